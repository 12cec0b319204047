/*
 * Teaches how a bought piece is delivered, inside the pop where it was bought. While shown, the
 * step listens for added pieces, and one with a delivery time makes it check the pop a frame later
 * and start its own group. The script explains the remaining time, offers the advert button as
 * free, then waits for the use button.
 */
#include "guide/tutorials/CGuide_Deliver.h"

#include "config/tables/HallDecoratCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "hall/shop/StackPop_BuyFitment.h"
#include "startup/GameDataManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(CGuide_Deliver);

void CGuide_Deliver::Shown() {
    BaseGuidePoint::Shown();
    MEventCentre::AddListener<OnAddDecoratSucArgs>(this, MEventType::OnAddDecoratSuc,
                                                   {this, &CGuide_Deliver::OnAddDecoratSuc});
}

void CGuide_Deliver::Hidden() {
    BaseGuidePoint::Hidden();
    MEventCentre::RemoveListener(this);
}

void CGuide_Deliver::OnAddDecoratSuc(const OnAddDecoratSucArgs& args) {
    const HallDecorateCfg* const piece = GameDataManager::HallDecoratCfgs().FindConfig(args.ID);
    // A piece with a delivery time of 0 has nothing to explain.
    if (piece != nullptr && piece->deliversecond() > 0 && !GuideManager::HasGuide(Group())) {
        StartRoutine(IReadyToGuide());
    }
}

// It plays in the piece's pop. A piece that was a present has none, and the next one that is bought will do.
engine::Routine CGuide_Deliver::IReadyToGuide() {
    co_await engine::NextFrame{};
    if (IsOnTop(StackPopEnum::StackPop_BuyFitment) && !GuideManager::Instance().IsBusy() &&
        Pop<StackPop_BuyFitment>(StackPopEnum::StackPop_BuyFitment)._DeliverText->_DeliverAdsButton->IsLive()) {
        GuideManager::Instance().StartGuide(Group());
    }
}

// A slow reader may see the piece arrive by itself.
engine::Routine CGuide_Deliver::OnStartGuide_Loop() {
    co_await IWaitForPop(StackPopEnum::StackPop_BuyFitment);
    const auto& pop = Pop<StackPop_BuyFitment>(StackPopEnum::StackPop_BuyFitment);
    // Held as a Ref, so that the waits below can tell when the button is gone.
    const Ref<engine::Button> use = ButtonOf(pop._UseButton.Get());
    delivery_ = pop._DeliverText;
    co_await IWaitUntilMakeSure(delivery_->_DeliverRemainTime->GetNode(), "cguide_1101");

    // Asked again after the tap, since the state may have changed while she talked.
    if (delivery_ && delivery_->_DeliverAdsButton->IsLive()) {
        delivery_->freeAdFlag = true;
        delivery_->_DeliverAdsButton->SetRewardText("UI_Button_Free", false);
        // The last argument lets the script go on if the button is hidden before it is tapped.
        co_await IWaitUntilClickButton(ButtonOf(delivery_->_DeliverAdsButton.Get()), "cguide_1102", 0, true, true);
    }

    co_await IWaitFor([use] { return use && use->IsLive(); });
    co_await IWaitUntilClickButton(use, "cguide_1103");
    co_await IShowCharacterIfNeed("cguide_1104");
    SetNext();
}

void CGuide_Deliver::OnLeaveForNextGuide() {
    // The base stops the script first, so it can't set the flag again. The flag is taken back here
    // and not in the script, which may be cut off before its end.
    BaseGuidePoint::OnLeaveForNextGuide();
    if (delivery_) {
        delivery_->freeAdFlag = false;
    }
}

} // namespace cafe
