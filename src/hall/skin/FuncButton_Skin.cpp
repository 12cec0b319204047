/*
 * Runs the hall's skin button, which shows the skin's name or, while one is held, the time that is
 * left. Started finds the skin's row and begins the countdown, and the "BuySkin" event from
 * Pop_Skin begins it again after a purchase. Each tick redraws the button, and the last one stops
 * the timer and has the hall redressed.
 */
#include "hall/skin/FuncButton_Skin.h"

#include "config/LanguageManager.h"
#include "config/tables/HallSkinCfg.h"
#include "core/TimerManager.h"
#include "engine/templates/ComponentType.h"
#include "hall/decorations/HallSkinUserData.h"
#include "hall/scene/HallSceneNode.h"
#include "platform/EventCenter.h"
#include "platform/Tools.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(FuncButton_Skin);

namespace {

constexpr const char* kSkinTimer = "FuncButton_Skin";

} // namespace

void FuncButton_Skin::Started() {
    FuncButton::Started();
    cfgItem_ = GameDataManager::HallSkinCfg().FindConfig(skinID);
    // UpdateTime dereferences cfgItem_, so without a row neither the timer nor the event may be
    // set up.
    if (cfgItem_ == nullptr) {
        GetNode().SetActive(false);
        return;
    }
    m_ButtonText->SetText(ExtendMethods::ToLanguage(cfgItem_->buttonlanguage()));
    AddRepeatTimer();
    EventCenter::AddEvent(this, "BuySkin", {this, [this](const std::any&) { AddRepeatTimer(); }});
}

void FuncButton_Skin::Destroyed() {
    // At shutdown either service may be gone before this button, so each is asked for first.
    if (EventCenter::Exists()) {
        EventCenter::RemoveEvent(this);
    }
    if (TimerManager::Exists()) {
        TimerManager::Instance().Destroy(kSkinTimer);
    }
    FuncButton::Destroyed();
}

void FuncButton_Skin::OnClickButton() {
    PopManager::Instance().Open(PopName::Pop_Skin);
}

void FuncButton_Skin::AddRepeatTimer() {
    if (GameDataManager::Record<HallSkinUserData>().GetCDTimeRemain() > 0) {
        TimerManager::Instance().AddTimerRepeat(kSkinTimer, 1, {this, &FuncButton_Skin::CountDown});
    }
    // Drawn at once, also when no timer is needed, so the text does not wait for the first tick.
    UpdateTime();
}

void FuncButton_Skin::CountDown() {
    UpdateTime();
    // Read again after the drawing: at 0 the name is already back, and the timer has nothing left
    // to count.
    if (GameDataManager::Record<HallSkinUserData>().GetCDTimeRemain() < 1) {
        TimerManager::Instance().Destroy(kSkinTimer);
        if (HallSceneNode* const hall = HallSceneNode::GetInstance()) {
            hall->UpdateSkinPrefab(); // its time is over, so the furniture looks as before
        }
    }
}

void FuncButton_Skin::UpdateTime() {
    constexpr std::int64_t kDay = 86400; // the clock's form has no days
    const std::int64_t left = GameDataManager::Record<HallSkinUserData>().GetCDTimeRemain();
    if (left >= 1) {
        // 86399 still takes the clock's form, 86400 the one with days.
        TimeRemain_->SetText(left < kDay ? Tools::FormatTime1(left) : ExtendMethods::ToDayHourMin(left));
    }
    m_ButtonText->GetNode().SetActive(left < 1);
    TimeRemain_->GetNode().SetActive(left >= 1);
    GetNode().SetActive(HallSkins::IsSkinOpen(*cfgItem_));
}

} // namespace cafe
