/*
 * Runs the club's scene: it collects the areas, shows either the locked or the opened room, and
 * handles the purchase that opens it. The button leads to TryUnlockESports, which buys the club
 * and then hands out the first areas. It doesn't swap the rooms itself; UpdateUnlockNeeds does
 * that from the saved record, on being shown and on the unlock event. The experience button is
 * shown while the camera is on this scene and hidden when it leaves.
 */
#include "esports/scene/ESportsSceneNode.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendMethods.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "engine/templates/ComponentType.h"
#include "esports/ESportsUserData.h"
#include "esports/areas/ESportsAreaLevelUpPurchaseOperation.h"
#include "esports/scene/UnlockESportsPurchaseOperation.h"
#include "goods/screens/CurrencyButtons.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(ESportsSceneNode);

void ESportsSceneNode::Validate() {
    BaseSceneNode::Validate();
    // Cleared first, or a second run would list each area twice.
    areas_.clear();
    for (BaseESportsAreaNode* const area : GetNode().GetAllBelow<BaseESportsAreaNode>(true)) {
        areas_.emplace_back(area);
    }
}

void ESportsSceneNode::Created() {
    BaseSceneNode::Created();
    // GetInstance gives null until this has run.
    instance_ = this;
    _UnlockButton->onClick.Add(this, &ESportsSceneNode::TryUnlockESports);
    // Asks a fresh operation each time, so the answer follows what the player has at that moment.
    priceGround_->SetWouldBuy([] { return UnlockESportsPurchaseOperation().IsPossible(); });
}

void ESportsSceneNode::Shown() {
    BaseSceneNode::Shown();
    UpdateUnlockNeeds();
    MEventCentre::AddListener(this, MEventType::OnESportsUnlock_NoArgs, {this, &ESportsSceneNode::UpdateUnlockNeeds});
}

void ESportsSceneNode::Hidden() {
    MEventCentre::RemoveListener(this);
    BaseSceneNode::Hidden();
}

BaseESportsAreaNode* ESportsSceneNode::FindArea(ESportsAreaTypeEnum type) const {
    // Areas are told apart by type alone: with two of one type the first is found, and with none
    // the result is null.
    const auto found = std::ranges::find_if(areas_, [type](const auto& area) { return area->DecType() == type; });
    return found != areas_.end() ? found->Get() : nullptr;
}

BaseSceneNode* ESportsSceneNode::Right() const {
    return HallSceneNode::GetInstance();
}

// ---- the camera comes and goes

void ESportsSceneNode::OnFocus() {
    BaseSceneNode::OnFocus();
    // The button may not exist yet, or no longer; the scene then takes the focus without it.
    if (FuncButton_Exp* const experience = FuncButton_Exp::Instance()) {
        experience->ToggleVisible(true);
    }
}

void ESportsSceneNode::LoseFocust() {
    BaseSceneNode::LoseFocust();
    if (FuncButton_Exp* const experience = FuncButton_Exp::Instance()) {
        experience->ToggleVisible(false);
    }
}

// ---- opening the club

void ESportsSceneNode::UpdateUnlockNeeds() {
    const auto& settings = GameDataManager::GameSetting();
    const bool isUnlock = GameDataManager::Record<ESportsUserData>().GetIsUnlock();
    _UnlockNeedCoinText->SetText(ExtendMethods::ToLanguage(
        "UI_ESportsUnlock_Button_Format1",
        Format("{} {}", GameExtends::ToSpriteText("cash_icon"), settings.unlockesportsconsumecoin())));
    _UnlockNeedMembersText->SetText(ExtendMethods::ToLanguage(
        "UI_ESportsUnlock_NeedVIP_Format1",
        Format("{}  {}", GameExtends::ToSpriteText("vip_icon"), settings.unlockesportsneedmembers())));
    // Both are set from the same flag, so exactly one of the two rooms is active after each call.
    _LockTrans->SetActive(!isUnlock);
    opened_->SetActive(isUnlock);
}

void ESportsSceneNode::TryUnlockESports() {
    // A purchase that fails ends here, before any sound, effect or gift.
    if (!UnlockESportsPurchaseOperation().Purchase()) {
        return;
    }
    m_PlayOnUnlock->Play();
    MAudioManager::Instance().PlaySound("SoundEffect_GetManager");
    // The coach's corner and the desks come with it, unless they are there already.
    for (const auto type : {ESportsAreaTypeEnum::CoachArea, ESportsAreaTypeEnum::TeamMemberArea}) {
        // An area without a record is passed over, as is one beyond its default state, which would
        // otherwise be raised a level for free.
        if (const ESportsAreaDataGroup area(type);
            area._UserDataArgs != nullptr && ESportsAreaController::GetIsDefaultArea(area._UserDataArgs->ID)) {
            // SetClaimGoods is called directly, without Purchase, because this is a gift and not a
            // sale.
            ESportsAreaLevelUpPurchaseOperation present(type);
            present.showMessage = false;
            present.SetClaimGoods();
        }
    }
    UIManager::ShowMessageCenter("Msg_UnlockESports_Suc"); // again, since theirs have covered it
}

} // namespace cafe
