/*
 * Shows the VIP room as locked or open, sells it, and picks free devices for guests. Validate
 * collects the places, and Created sets the instance through which the static methods reach them.
 * Whether the room is open is read from the saved records, at each showing and again when the room
 * is unlocked or a match is completed. GiveFirstBar may run any number of times, as it stops once
 * the bar is owned.
 */
#include "viproom/room/VIPRoomSceneNode.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendLists.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchUserData.h"
#include "goods/use/UseGoodsOperation.h"
#include "hall/decorations/HallDecPurchaseOperation.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"
#include "viproom/VipRoomUserData.h"
#include "viproom/room/UnlockVipRoomPurchaseOperation.h"

namespace cafe {

COMPONENT(VIPRoomSceneNode);

namespace {

bool IsCupWon() {
    // An entry in the history counts as the win; what it holds isn't looked at.
    return GameDataManager::Record<ESportsMatchUserData>().FindHistory(VIPRoomSceneNode::kNeededSeries) != nullptr;
}

} // namespace

void VIPRoomSceneNode::Validate() {
    BaseSceneNode::Validate();
    // Emptied first, or a second run would list each place twice.
    _VipRoomNodes.clear();
    for (BaseDecorateNode* const place : GetNode().GetAllBelow<BaseDecorateNode>(true)) {
        _VipRoomNodes.emplace_back(place);
    }
}

void VIPRoomSceneNode::Created() {
    BaseSceneNode::Created();
    instance_ = this;
    _UnlockButton->onClick.Add(this, &VIPRoomSceneNode::Btn_UnlockVipRoom);
    // The purchase itself has no conditions, so the cup is asked for here and again in
    // Btn_UnlockVipRoom.
    priceGround_->SetWouldBuy([] { return IsCupWon() && UnlockVipRoomPurchaseOperation().IsPossible(); });
}

void VIPRoomSceneNode::Shown() {
    BaseSceneNode::Shown();
    GiveFirstBar(); // the program may have ended right after the room was bought
    UpdateUnlockNeeds();
    // Heard only while the room is shown. What changes in between is caught by the update above at
    // the next showing.
    MEventCentre::AddListener(this, MEventType::OnVipRoomUnlock_NoArgs, {this, &VIPRoomSceneNode::UpdateUnlockNeeds});
    MEventCentre::AddListener<OnESportsMatchCompleteArgs>(this, MEventType::OnESportsMatchComplete,
                                                          {this, [this](const auto&) { UpdateUnlockNeeds(); }});
}

void VIPRoomSceneNode::Hidden() {
    MEventCentre::RemoveListener(this);
    BaseSceneNode::Hidden();
}

BaseSceneNode* VIPRoomSceneNode::Left() const {
    return HallSceneNode::GetInstance();
}

VIPRoomDecorateBase* VIPRoomSceneNode::GetUnUseDevice() {
    std::vector<VIPRoomDecorateBase*> free;
    if (const VIPRoomSceneNode* const room = GetInstance()) {
        for (const Ref<BaseDecorateNode>& place : room->_VipRoomNodes) {
            // Other places, such as the bar, fail this cast and are never offered.
            auto* const device = dynamic_cast<VIPRoomDecorateBase*>(place.Get());
            if (device != nullptr && device->IsPurchased() && !device->IsPersonUse()) {
                free.push_back(device);
            }
        }
    }
    // Without a room the list is empty too, and is treated like a room in which everything is
    // taken.
    return ExtendMethods::GetRandElement(free);
}

// ---- opening the room

void VIPRoomSceneNode::UpdateUnlockNeeds() {
    const bool isUnlock = GameDataManager::Record<VipRoomUserData>().IsUnlock;
    _UnlockNeedCoinText->SetText(ExtendMethods::ToLanguage(
        "UI_ESportsUnlock_Button_Format1",
        Format("{} {}", GameExtends::ToSpriteText("cash_icon"), GameDataManager::GameSetting().unlockviproom())));
    needsCup_->SetActive(!IsCupWon());
    _LockTrans->SetActive(!isUnlock);
    opened_->SetActive(isUnlock);
}

void VIPRoomSceneNode::Btn_UnlockVipRoom() {
    // Tested before Purchase, so that without the cup no coins are spent.
    if (!IsCupWon()) {
        UIManager::Refuse("需要电竞省级比赛夺冠");
    } else if (UnlockVipRoomPurchaseOperation().Purchase()) {
        m_PlayOnUnlock->Play();
        MAudioManager::Instance().PlaySound("SoundEffect_GetManager");
        // Purchase has set `IsUnlock` by now; before that this call would do nothing.
        GiveFirstBar();
    }
}

// Once: it needs no delivery and stands there at once.
void VIPRoomSceneNode::GiveFirstBar() {
    auto& decorations = GameDataManager::Record<HallDecorationUserData>();
    // Owning the bar is the mark that it was given, so no flag of its own is saved.
    if (!GameDataManager::Record<VipRoomUserData>().IsUnlock || decorations.HasDecoration(kFirstBar)) {
        return;
    }
    HallDecPurchaseOperation present(kFirstBar);
    present.showMessage = false;
    // Claimed directly and not through Purchase, since the bar is a present. It has to be owned
    // before its delivery can be ended and the bar put in its place.
    present.SetClaimGoods();
    decorations.EndDelivery(kFirstBar);
    UseHallDecOperation(kFirstBar).Use();
}

} // namespace cafe
