/*
 * Leads the player by taps from the level-up button through the computers' pop and the list of
 * processor models to a purchase. IsDue holds it back until GuideManager has the Hardware guide
 * and the processor's conditions are met. IsNeedless, a processor above level 1, also serves after
 * the last tap, where it tells whether the purchase went through.
 */
#include "guide/tutorials/CGuide_Hardware2.h"

#include "engine/templates/ComponentType.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/computers/FuncButton_PCLevelUp.h"
#include "hall/computers/PCComponentController.h"
#include "hall/computers/PCComponentLevelUpPurchaseOperation.h"
#include "hall/computers/Pop_PCLevelUp.h"
#include "hall/computers/StackPop_GetNewPcComponent.h"
#include "hall/computers/StackPop_PcComponentInfo.h"
#include "services/analytics/MStatistics.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(CGuide_Hardware2);

namespace {

// Takes the first item in list order whose state is NeedBuy; null means that no item is in that
// state.
engine::Button* ModelForSale(const StackPop_GetNewPcComponent& models) {
    for (const PcComponentDyncScrollViewItem* const item : models.Items()) {
        if (item->_Rect->State() == PCComponentUIStateEnum::NeedBuy) {
            return item->_Rect->_OpenComponentInfo.Get();
        }
    }
    return nullptr;
}

} // namespace

// The first tutorial ends in the hunt, so this one follows the hunt wherever the chips came from.
bool CGuide_Hardware2::IsDue() const {
    constexpr int kChips = 10;
    if (!GuideManager::HasGuide(GuideGroupType::Hardware)) {
        return false;
    }
    // Comes before the chip count, so a player already at level 2 is due even with no chips.
    if (IsNeedless()) {
        return true;
    }
    if (GoodsBagUtility::GetGoods(GoodsID::ID_CHIP).GetGoodsCount() < kChips) {
        return false;
    }
    PCComponentLevelUpPurchaseOperation processor(PCComponentTypeEnum::CPU, false);
    processor.showMessage = false;
    return processor.IsMeetConditions();
}

bool CGuide_Hardware2::IsNeedless() const {
    return PCComponentController::GetLevel(PCComponentTypeEnum::CPU) > 1;
}

void CGuide_Hardware2::ReportAll() const {
    using enum MStatistics::Fresh;
    // The same three steps that the routine reports one by one, sent in one go and in the same
    // order.
    ReportStage(淘硬件, 开始硬件引导2);
    ReportStage(开始硬件引导2, 购买新硬件);
    ReportStage(购买新硬件, 完成门面升级引导);
}

engine::Button* CGuide_Hardware2::FirstButton() const {
    return ButtonOf<FuncButton_PCLevelUp>();
}

engine::Routine CGuide_Hardware2::OnStartGuide_Loop() {
    using enum MStatistics::Fresh;

    ReportStage(淘硬件, 开始硬件引导2);
    co_await IWaitUntilClickButton(FirstButton(), "cguide_1205");

    ReportStage(开始硬件引导2, 购买新硬件);
    co_await engine::Seconds(1);
    co_await IWaitForPop(PopName::Pop_PCLevelUp);
    const auto& computers = Pop<Pop_PCLevelUp>(PopName::Pop_PCLevelUp);
    co_await IWaitUntilClickButton(computers._cpu->_OpenNewPcComponent.Get(), "cguide_1206");

    co_await IWaitForPop(StackPopEnum::StackPop_GetNewPcComponent);
    engine::Button* const model =
        ModelForSale(Pop<StackPop_GetNewPcComponent>(StackPopEnum::StackPop_GetNewPcComponent));
    // The tap below needs a real button, so with nothing for sale the guide is passed here.
    if (model == nullptr) {
        co_await IPassGuide();
    }
    co_await IWaitUntilClickButton(model, "cguide_1207");

    co_await IWaitForPop(StackPopEnum::StackPop_PcComponentInfo);
    const auto& info = Pop<StackPop_PcComponentInfo>(StackPopEnum::StackPop_PcComponentInfo);
    co_await IWaitUntilClickButton(ButtonOf(info._PCComonentButtonAreaInfoBorad->_PurchaseButton.Get()), "cguide_1208");

    if (IsNeedless()) { // he has bought it
        ReportStage(购买新硬件, 完成门面升级引导);
        // The closing words wait until the info pop is no longer on top. Without a purchase they
        // are left out, and SetNext follows all the same.
        co_await IWaitFor([] { return !IsOnTop(StackPopEnum::StackPop_PcComponentInfo); });
        co_await IShowCharacterIfNeed("cguide_1209");
    }
    SetNext();
}

} // namespace cafe
