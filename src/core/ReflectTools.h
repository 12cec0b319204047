#pragma once

#include "engine/base/Wiring.h"

#include <algorithm>
#include <memory>
#include <optional>
#include <string_view>
#include <typeindex>
#include <vector>

namespace cafe {

// Classes of one family that nobody has to list: each says so in its own .cpp. They are known in the order of their
// names, whatever the order of the files; a family where the order counts gives each class its turn before that.
//
//     INHERIT(StaffBase, Staff_Cashier);
//     INHERIT(BaseObserver, HallDecObserver, 1);
//
//     std::unique_ptr<StaffBase> staff = ReflectTools::CreateByID<StaffBase>(id);
class ReflectTools {
public:
    template <class Base>
    struct Inherit {
        int turn;
        std::string_view name;
        std::type_index type;
        std::unique_ptr<Base> (*make)();
    };
    template <class Base>
    static const std::vector<Inherit<Base>>& All() {
        return Family<Base>();
    }
    template <class Base>
    static std::vector<std::string_view> Names() {
        std::vector<std::string_view> names;
        std::ranges::transform(All<Base>(), std::back_inserter(names), &Inherit<Base>::name);
        return names;
    }
    // The class's place among them; none when it never said INHERIT.
    template <class Base>
    static std::optional<std::size_t> PlaceOf(std::type_index type) {
        const auto& all = All<Base>();
        const auto found = std::ranges::find(all, type, &Inherit<Base>::type);
        return found != all.end() ? std::optional(static_cast<std::size_t>(found - all.begin())) : std::nullopt;
    }

    // New objects of all classes.
    template <class Base, class F>
    static void CreateInherit(F init) {
        for (const Inherit<Base>& type : All<Base>()) {
            init(type.make());
        }
    }
    // A new object of the class whose objects answer `ID()` with that id; null when there is none.
    template <class Base>
    static std::unique_ptr<Base> CreateByID(std::string_view id) {
        for (const Inherit<Base>& type : All<Base>()) {
            if (auto made = type.make(); made->ID() == id) {
                return made;
            }
        }
        return nullptr;
    }

    // Called by INHERIT, before the game starts.
    template <class Base, class Class>
    static bool Register(std::string_view name, int turn = 0) {
        std::vector<Inherit<Base>>& all = Family<Base>();
        if (std::ranges::count(all, name, &Inherit<Base>::name) != 0) {
            return engine::Wiring::Twice("class", name);
        }
        const auto make = []() -> std::unique_ptr<Base> { return std::make_unique<Class>(); };
        const auto order = [](const Inherit<Base>& one) { return std::pair(one.turn, one.name); };
        const auto place = std::ranges::upper_bound(all, std::pair(turn, name), {}, order);
        all.insert(place, {turn, name, typeid(Class), make});
        return true;
    }

private:
    template <class Base>
    static std::vector<Inherit<Base>>& Family() {
        static std::vector<Inherit<Base>> family;
        return family;
    }
};

#define INHERIT(Base, Class, ...)                                                                                      \
    [[maybe_unused]] static const bool kInherit##Class =                                                               \
        ::cafe::ReflectTools::Register<Base, Class>(#Class __VA_OPT__(, ) __VA_ARGS__)

} // namespace cafe
