#pragma once

#include "core/ClassName.h"
#include "core/Common.h"
#include "engine/base/Wiring.h"

#include <array>
#include <memory>
#include <optional>
#include <stdexcept>

namespace cafe {

// Objects that are there for as long as a game runs, one of each class, like the factories. One list has all their
// names in the order in which they are made; each feature brings its own. Those that aren't there yet are left out.
template <class Base, const auto& kNames>
class GameParts {
public:
    static constexpr std::size_t Place(std::string_view name) {
        for (std::size_t i = 0; i < kNames.size(); ++i) {
            if (kNames[i] == name) {
                return i;
            }
        }
        throw std::logic_error(std::string(name) + " isn't in the list");
    }

    // Before the game starts. A class with an `Init` has that called as soon as it can be found.
    template <class T, std::size_t place>
    static bool Register() {
        Maker& maker = Makers()[place];
        if (maker.make != nullptr) {
            return engine::Wiring::Twice("class", kNames[place]);
        }
        maker.make = []() -> std::unique_ptr<Base> { return std::make_unique<T>(); };
        if constexpr (requires(T & part) { part.Init(); }) {
            maker.init = [](Base& part) { static_cast<T&>(part).Init(); };
        }
        PlaceOf<T>() = place;
        return true;
    }

    // One that fails is logged and missing; the others are made.
    void MakeAll() {
        for (std::size_t i = 0; i < kNames.size(); ++i) {
            const Maker& maker = Makers()[i];
            parts_[i].reset();
            if (maker.make != nullptr) {
                Callback<>([&] { parts_[i] = maker.make(); })();
            }
            if (parts_[i] && maker.init != nullptr) {
                Callback<>([&] { maker.init(*parts_[i]); })();
            }
        }
    }
    void Forget() {
        for (std::unique_ptr<Base>& part : parts_) {
            part.reset();
        }
    }

    // Null while it isn't made; of a class that was never registered, with an error.
    template <class T>
    T* Find() const {
        const std::optional<std::size_t> place = PlaceOf<T>();
        if (!place) {
            engine::log::Error("wiring", "{} was never registered", ClassName(typeid(T)));
            return nullptr;
        }
        return static_cast<T*>(parts_[*place].get());
    }
    template <class F>
    void ForEach(F&& call) const {
        for (const std::unique_ptr<Base>& part : parts_) {
            if (part) {
                Callback<>([&] { call(*part); })();
            }
        }
    }

private:
    struct Maker {
        std::unique_ptr<Base> (*make)() = nullptr;
        void (*init)(Base&) = nullptr;
    };
    static std::array<Maker, kNames.size()>& Makers() {
        static std::array<Maker, kNames.size()> makers{};
        return makers;
    }
    template <class T>
    static std::optional<std::size_t>& PlaceOf() {
        static std::optional<std::size_t> place;
        return place;
    }

    std::array<std::unique_ptr<Base>, kNames.size()> parts_;
};

} // namespace cafe
