#pragma once

#include "engine/base/Wiring.h"

#include <algorithm>
#include <memory>
#include <string_view>
#include <vector>

namespace cafe {

// Classes of one family that nobody has to list: each says so in its own .cpp, and a factory makes one of each to ask
// it for its id.
//
//     INHERIT(StaffBase, Staff_Cashier);
//
//     std::unique_ptr<StaffBase> staff;
//     ReflectTools::CreateInherit<StaffBase>([&](std::unique_ptr<StaffBase> made) {
//         if (made->ID() == id) { staff = std::move(made); }
//     });
class ReflectTools {
public:
    // New objects of all classes, in the order of their names.
    template <class Base, class F>
    static void CreateInherit(F init) {
        for (const Inherit<Base>& type : All<Base>()) {
            init(type.make());
        }
    }

    template <class Base, class Class>
    static bool Register(std::string_view name) {
        std::vector<Inherit<Base>>& all = All<Base>();
        const auto place = std::ranges::lower_bound(all, name, {}, &Inherit<Base>::name);
        if (place != all.end() && place->name == name) {
            return engine::Wiring::Twice("class", name);
        }
        all.insert(place, {name, []() -> std::unique_ptr<Base> { return std::make_unique<Class>(); }});
        return true;
    }

private:
    template <class Base>
    struct Inherit {
        std::string_view name;
        std::unique_ptr<Base> (*make)();
    };
    // Filled before the game starts, whatever the order of the files.
    template <class Base>
    static std::vector<Inherit<Base>>& All() {
        static std::vector<Inherit<Base>> all;
        return all;
    }
};

#define INHERIT(Base, Class)                                                                                           \
    [[maybe_unused]] static const bool kInherit##Class = ::cafe::ReflectTools::Register<Base, Class>(#Class)

} // namespace cafe
