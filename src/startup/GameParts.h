#pragma once

#include "core/Common.h"

#include <array>
#include <memory>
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

    template <class T>
    T* Find() const {
        return static_cast<T*>(parts_[PlaceOf<T>()].get());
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
    static std::size_t& PlaceOf() {
        static std::size_t place = 0;
        return place;
    }

    std::array<std::unique_ptr<Base>, kNames.size()> parts_;
};

} // namespace cafe
