#pragma once

#include "core/Common.h"
#include "core/Singleton.h"

class HallOutsideCfg;

namespace cafe {

// The flyers, and the way into the street.
class OutsideController final : public Singleton<OutsideController> {
public:
    static constexpr const char* kBundle = "street";

    Listeners<> onFlyerCountChanged;

    // Also takes in those that have come back since it was last asked.
    int GetFlyerCount();
    static int GetFlyerRecoverMax();
    static bool GetIfRecoverFull();
    static int GetRecoverNextTimeRemain(); // seconds
    void AddFlyerCountByAds();
    // The caller has made sure that there is one.
    void ReleaseFlyer();

    static const HallOutsideCfg* GetCurrentLevelConfig(); // null where the table has a gap
    static std::int64_t GetRecoverCycle();                // seconds a flyer

    // Opens the street at once, unless its pictures are still loading.
    void OpenOutView();
};

} // namespace cafe
