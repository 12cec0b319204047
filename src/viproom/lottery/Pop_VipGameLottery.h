#pragma once

#include "ui/PopBase.h"
#include "viproom/lottery/LotteryGame.h"

namespace cafe {

// The lottery wheel after a VIP game.
class Pop_VipGameLottery final : public PopBase {
public:
    static Pop_VipGameLottery* OpenPop(); // null without its template
    void SetWheel(const LotteryWheel& wheel) { _Lottery->SetWheel(wheel); }

private:
    Ref<LotteryGame> _Lottery;

    FIELDS(Pop_VipGameLottery, PopBase, _Lottery)
};

} // namespace cafe
