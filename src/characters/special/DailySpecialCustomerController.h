#pragma once

#include "core/Singleton.h"

namespace cafe {

// Whether special customers come by themselves. Only scripts switch that off: they must be able to tell who is in the
// hall.
class DailySpecialCustomerController final : public Singleton<DailySpecialCustomerController> {
public:
    static constexpr bool kOutlivesGame = true;

    bool mayCome = true;

private:
    friend class Singleton<DailySpecialCustomerController>;
    DailySpecialCustomerController() = default;
};

} // namespace cafe
