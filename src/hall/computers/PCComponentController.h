#pragma once

#include "core/Singleton.h"
#include "core/events/HallEvents.h"

namespace cafe {

struct PcComponentBuff {
    bool isDebuff = false; // a turn takes longer, not shorter,
    float buffMul = 0;     // by so many percent
};

// How the café's computers change the time of a turn: slow ones, for a café of its size, keep everybody waiting.
class PCComponentController final : public Singleton<PCComponentController> {
public:
    // Nothing before the hall was entered.
    const PcComponentBuff& CurrentBuffState() const { return currentBuffState_; }
    const PcComponentBuff& UpdatePcComponentBuff();
    // From now on it follows the number of members.
    void AddUpdateBuffListener();

    Listeners<> onUpdateBuff;

private:
    friend class Singleton<PCComponentController>;
    PCComponentController() = default;
    void OnGoods(const OnBagGoodsItemCountChangedArgs& args);

    PcComponentBuff currentBuffState_;
};

} // namespace cafe
