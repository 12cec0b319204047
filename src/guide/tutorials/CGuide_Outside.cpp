/*
 * Leads the player from the street button to the better shop front and its purchase. It becomes
 * due when his VIP count reaches what the first level's configuration asks and the upgrade's
 * conditions are met, or the front is already above level 1. That same level test, IsNeedless,
 * later decides whether he hears the closing words and is asked for a rating.
 */
#include "guide/tutorials/CGuide_Outside.h"

#include "config/tables/HallOutsideCfgs.h"
#include "core/LLog.h"
#include "engine/templates/ComponentType.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/street/FuncButton_Outside.h"
#include "hall/street/HallOutSideUserData.h"
#include "hall/street/OutsideLevelupPurchaseOperation.h"
#include "hall/street/Pop_OutsideLevelUp.h"
#include "mainview/street/GameView_Outside.h"
#include "services/analytics/MStatistics.h"
#include "services/sharing/RateUsController.h"
#include "startup/GameDataManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(CGuide_Outside);

bool CGuide_Outside::IsMeetVIP() {
    constexpr std::string_view kFirstLevel = "outside_dec_level_1";
    const HallOutsideCfg* const level = GameDataManager::HallOutsideCfgs().FindConfig(kFirstLevel);
    // Without its configuration the first level has no VIP threshold to compare with, so the guide
    // is logged as not due.
    if (level == nullptr) {
        LLog::e("新手引导", Format("店外引导没有找到第一级配置 {}", kFirstLevel));
        return false;
    }
    // The threshold itself counts: if needvip is 20, a count of 20 passes and 19 doesn't.
    return GoodsBagUtility::VIP().GetGoodsCount() >= level->needvip();
}

bool CGuide_Outside::IsDue() const {
    // The VIP test stands before the others, so even a front already improved isn't due below the
    // threshold.
    if (!IsMeetVIP()) {
        return false;
    }
    OutsideLevelupPurchaseOperation levelUp;
    levelUp.showMessage = false;
    return IsNeedless() || levelUp.IsMeetConditions();
}

bool CGuide_Outside::IsNeedless() const {
    return GameDataManager::Record<HallOutSideUserData>().Level > 1;
}

void CGuide_Outside::ReportAll() const {
    ReportStage(MStatistics::Fresh::完成门面升级引导, MStatistics::Fresh::会员达到150);
    MStatistics::OnLevel(MStatisticsEnum::TalkingDataLevel::开始门面升级引导);
}

engine::Button* CGuide_Outside::FirstButton() const {
    return ButtonOf<FuncButton_Outside>();
}

engine::Routine CGuide_Outside::OnStartGuide_Loop() {
    // Both reports go out before the first tap, whether or not he buys in the end.
    ReportAll();
    co_await IWaitUntilClickButton(FirstButton(), "cguide_1501");

    co_await IWaitForView(GameViewName::GameView_Outside);
    co_await engine::Seconds(0.5F);
    co_await IWaitUntilClickButton(View<GameView_Outside>(GameViewName::GameView_Outside).LevelUp3DButton(),
                                   "cguide_1502");

    co_await IWaitForPop(PopName::Pop_OutsideLevelUp);
    const auto& pop = Pop<Pop_OutsideLevelUp>(PopName::Pop_OutsideLevelUp);
    co_await IWaitUntilClickButton(ButtonOf(pop.ButtonZone()->LevelUpButton()), "cguide_1503");

    // The half second lies between the tap and the level test that tells whether he has bought.
    co_await engine::Seconds(0.5F);
    if (IsNeedless()) { // he has bought it
        co_await IShowCharacterIfNeed("cguide_1504");
    }
    SetNext();
}

// Only who has his new shop front is asked how he likes the game.
void CGuide_Outside::OnGuideOver() {
    if (IsNeedless()) {
        RateUsController::Instance().OpenRateUsView();
    }
}

} // namespace cafe
