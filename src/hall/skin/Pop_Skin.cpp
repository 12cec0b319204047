/*
 * Runs the pop in which a hall skin is earned by a film and then switched on and off.
 * UpdateBtnState derives the buttons from the saved skin, and LockAdOpenSkin chooses between
 * switching, playing the film and refusing. GetSkin stores the reward and tells the skin button
 * through the "BuySkin" event, while UpdateHallSkinPrefab changes the hall itself.
 */
#include "hall/skin/Pop_Skin.h"

#include "config/LanguageManager.h"
#include "config/tables/HallSkinCfg.h"
#include "core/MEventCentre.h"
#include "core/TimeHelper.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/decorations/HallSkinUserData.h"
#include "hall/scene/HallSceneNode.h"
#include "platform/EventCenter.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(Pop_Skin);

void Pop_Skin::Created() {
    PopBase::Created();
    m_VideoBtn->onClick.Add(this, &Pop_Skin::LockAdOpenSkin);
}

void Pop_Skin::Step() {
    PopBase::Step();
    // isSwitch_ remembers that the buttons were drawn for a held skin. UpdateBtnState clears it,
    // so the redraw happens once and not on each step.
    if (isSwitch_ && GameDataManager::Record<HallSkinUserData>().GetBuySkin() == nullptr) {
        UpdateBtnState(); // its time is over
    }
}

void Pop_Skin::Shown() {
    PopBase::Shown();
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(
        this, MEventType::OnBagGoodsItemCountChanged,
        {this, [this](const auto&) { UpdateBtnState(); }}); // members come
}

// Pairs with Shown, so a hidden pop does not redraw with each change in the bag.
void Pop_Skin::Hidden() {
    PopBase::Hidden();
    MEventCentre::RemoveListener(this);
}

void Pop_Skin::Opened() {
    UpdateBtnState();
    if (const HallSkinCfgItem* const skin = GameDataManager::HallSkinCfg().FindConfig(skinID)) {
        m_ContentText->SetText(ExtendMethods::ToLanguage(skin->descriptionid()));
    }
    TKAnalytics::show_button("设施皮肤弹框");
}

bool Pop_Skin::IsUnlocked() {
    return GoodsBagUtility::VIP().GetGoodsCount() >= kNeedVIP;
}

// Three cases: a held skin gets a switch, no skin with enough members gets the film button, and no
// skin without them gets the disabled look. It has to run after each change to the record, since
// the buttons do not follow it by themselves.
void Pop_Skin::UpdateBtnState() {
    const HallSkinItem* const held = GameDataManager::Record<HallSkinUserData>().GetBuySkin();
    isSwitch_ = held != nullptr;
    // Despite its name, IsOff at 0 is read as not worn: that is when the offer is to turn the skin
    // on.
    const bool waitsToBeWorn = held != nullptr && held->IsOff == 0;
    m_CloseSkinBtn->SetActive(waitsToBeWorn);
    m_VideoBtn->GetNode().SetActive(!waitsToBeWorn);
    if (held == nullptr && IsUnlocked()) {
        m_VideoBtn->SetRewardText("获得主题");
    } else if (held == nullptr) {
        m_VideoBtn->SetDisableText("获得主题");
    } else {
        m_VideoBtn->SetNormalText(waitsToBeWorn ? "开启主题" : "关闭主题");
    }
}

// Serves both buttons, as Btn_CloseSkin calls it too. A held skin is switched to the opposite
// state; otherwise the member count decides between the film and a refusal that names the 150
// needed.
void Pop_Skin::LockAdOpenSkin() {
    const HallSkinItem* const held = GameDataManager::Record<HallSkinUserData>().GetBuySkin();
    if (held != nullptr && isSwitch_) {
        UpdateHallSkinPrefab(held->ID, held->IsOff == 0);
    } else if (IsUnlocked()) {
        // The id is copied, so the reward is for the skin that was asked for when the film began.
        AdsPlayManager::Reward().Play({this, [this, id = skinID] { GetSkin(id); }}, "Ads_Reward_BuySkin");
    } else {
        UIManager::Refuse(ExtendMethods::ToLanguage("Msg_UnlockBag_NeedVIP_Format1", kNeedVIP));
    }
}

void Pop_Skin::GetSkin(const std::string& id) {
    const HallSkinCfgItem* const skin = GameDataManager::HallSkinCfg().FindConfig(id);
    if (skin == nullptr) {
        return;
    }
    // The end of the skin's time is saved as text: at server time 1000 with a usetime of 600 it is
    // "1600". The record is written before the event, because the skin button reads the remaining
    // time from it at once.
    GameDataManager::Record<HallSkinUserData>().SetBuySkin(
        id, std::to_string(TimeHelper::GetServerTime_Now() + skin->usetime()));
    UpdateBtnState();
    EventCenter::SendEvent("BuySkin");
}

// The furniture changes while the screen is covered.
void Pop_Skin::UpdateHallSkinPrefab(const std::string& id, bool flag) {
    // Saved before the transition, so the choice is already in the record when the hall is
    // redressed.
    GameDataManager::Record<HallSkinUserData>().SetOnOff(id, flag ? 1 : 0);
    Close();
    const auto redress = [] {
        if (HallSceneNode* const hall = HallSceneNode::GetInstance()) {
            hall->UpdateSkinPrefab();
        }
    };
    TransitionTool::Instance()->Play(TransitionType::Music, {this, redress});
}

} // namespace cafe
