/*
 * Shows one city on the map: its progress, its income per second and the animation of its button.
 * Each refresh builds a fresh model from the config and the saved data, reduces it to one state
 * and plays the animation of that state. The flag for a seen unlock goes the other way: the view
 * writes it to the saved data when the unlock animation ends, and the next refresh moves on from
 * there.
 */
#include "branches/map/SubbranchMapCityItemView.h"

#include "branches/income/SubbranchFormula.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "config/LanguageManager.h"
#include "core/DecimalMark.h"
#include "core/ExtendMethods.h"
#include "core/ExtendScene.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "goods/Goods.h"
#include "ui/TransitionTool.h"

namespace cafe {

COMPONENT(SubbranchMapCityItemView);

namespace {

constexpr std::string_view kUnlocks = "Subbranch_Map_City_Button_UnLockAnimation";
constexpr std::string_view kBuilds = "Subbranch_Map_City_Button_BuildFlagShip_Animation";

std::string_view AnimationOf(SubbranchCityStatusEnum state) {
    switch (state) {
    case SubbranchCityStatusEnum::Locked:
        return "Subbranch_Map_City_Button_Locked";
    case SubbranchCityStatusEnum::UnlockNotPlayUnlockAnim:
        return kUnlocks;
    case SubbranchCityStatusEnum::UnlockAreadyPlayUnlockAnimNoFlagShip:
        return "Subbranch_Map_City_Button_Unlocked_NoFlagShip";
    case SubbranchCityStatusEnum::UnlockFlagShipNoDiamond:
        return "Subbranch_Map_City_Button_Unlocked_FlagShip";
    case SubbranchCityStatusEnum::UnlockFlagShipHaveDiamond:
        return "Subbranch_Map_City_Button_Unlocked_FlagShip_Diamond";
    }
    return "";
}

} // namespace

// ---- what it shows

SubbranchMapCityItemViewModel SubbranchMapCityItemViewModel::GetMapCityItemViewModel(int city) {
    // A city without user data keeps the defaults: locked, with 0 rivals' stores bought out of
    // maxProgress.
    SubbranchMapCityItemViewModel model;
    model.maxProgress = Subbranch::GetEnemyStoreConfigCount(city);
    if (const SubbranchUserData_City* const data = Subbranch::GetCityUserData(city)) {
        model.progress = Subbranch::GetEnemyStoreHasBuyCount(city);
        model.isLock = false;
        model.isPlayUnlockAnim = data->isPlayUnlockAnim;
        model.hasBuyFlagShip = data->hasBuyFlagShip;
        model.hasbonus = SubbranchPlaceAwardUtility::CheckCityOfflineAwardCanGet(city);
    }
    return model;
}

// The first step that is still missing decides, so the order of the tests matters. A city with a
// bought flagship store but an unseen unlock still gives UnlockNotPlayUnlockAnim, whatever income
// waits there.
SubbranchCityStatusEnum SubbranchMapCityItemViewModel::GetCurrentCityState() const {
    if (isLock) {
        return SubbranchCityStatusEnum::Locked;
    }
    if (!isPlayUnlockAnim) {
        return SubbranchCityStatusEnum::UnlockNotPlayUnlockAnim;
    }
    if (!hasBuyFlagShip) {
        return SubbranchCityStatusEnum::UnlockAreadyPlayUnlockAnimNoFlagShip;
    }
    return hasbonus ? SubbranchCityStatusEnum::UnlockFlagShipHaveDiamond
                    : SubbranchCityStatusEnum::UnlockFlagShipNoDiamond;
}

void SubbranchMapCityItemView::Init(int city) {
    city_ = city;
    // The unlock counts as seen at the end event, not at the start. If the map closes before that,
    // the flag stays false and the lock bursts again next time.
    animator->AddEvent("City_Unlocks", engine::Animator::kEnd, {this, &SubbranchMapCityItemView::OnUnlockSeen});
    if (const SubbranchCfg* const config = Subbranch::GetCityConfig(city)) { // else it stays locked
        ExtendClass::SetSprite(m_ZoneIcon.Get(), config->MapCityIconResName, Subbranch::ab_map);
        m_CityName->SetText(ExtendMethods::ToLanguage(config->CityNameID));
    }
}

void SubbranchMapCityItemView::RefreshView() {
    const auto model = SubbranchMapCityItemViewModel::GetMapCityItemViewModel(city_);
    m_ProgressText->SetText(Format("{}/{}", model.progress, model.maxProgress));
    SetPerSecAward();
    PlayCityButtonAnim(model.GetCurrentCityState());
}

// Adds the rate of the rivals' stores bought in this city to the buffed rate of each floor. A
// locked city has no user data, so its text is hidden.
void SubbranchMapCityItemView::SetPerSecAward() {
    const SubbranchUserData_City* const data = Subbranch::GetCityUserData(city_);
    m_PerSecAwardTxt->GetNode().SetActive(data != nullptr);
    if (data == nullptr) {
        return;
    }
    auto rate = static_cast<float>(data->curEnemyStoreAwardPerSec);
    for (int floor = 0; floor < Subbranch::kFloors; ++floor) {
        rate += SubbranchFormula::GetPerSecOfflineAwardWithBuff(city_, floor);
    }
    constexpr float kShortFrom = 1000;
    // A rate of 12.5 is written with two decimals; from 1000 on, the rate becomes a count in the
    // short form for big numbers.
    const std::string number = rate < kShortFrom ? ExtendMethods::ToDecimal(rate, 2)
                                                 : ExtendMethods::ToBigNumStr(SubbranchFormula::ToCount(rate));
    m_PerSecAwardTxt->SetText(
        ExtendMethods::ToLanguage("{0}/s", GameExtends::ToSpriteText(GoodsResNameString::RES_ICON_DIAMOND) + number));
}

// ---- how it moves

void SubbranchMapCityItemView::PlayCityButtonAnim(SubbranchCityStatusEnum state) {
    // The lock bursts when the curtain is gone, or nobody would see it.
    if (state == SubbranchCityStatusEnum::UnlockNotPlayUnlockAnim && TransitionTool::Instance()->IsInSight()) {
        // Only this call is changed, not the saved flag, so a later refresh asks again and plays
        // the unlock once the curtain is gone.
        state = SubbranchCityStatusEnum::Locked;
    }
    // The map refreshes every second. Without the second test the wanted animation would start
    // anew each time, and without the first the state's animation would cut off the building of
    // the flagship store.
    if (const std::string_view wanted = AnimationOf(state);
        !animator->IsPlaying(kBuilds) && !animator->IsPlaying(wanted)) {
        animator->Play(wanted);
    }
}

void SubbranchMapCityItemView::OnUnlockSeen() {
    if (SubbranchUserData_City* const data = Subbranch::GetCityUserData(city_)) {
        data->isPlayUnlockAnim = true;
        data->SaveData();
    }
}

void SubbranchMapCityItemView::PlayBuildFlagShip() {
    // Left unseen, the unlock would be the wanted animation again after the building, and the lock
    // would burst on a city that already has its flagship store.
    OnUnlockSeen(); // he may have been quicker than the lock
    MAudioManager::Instance().PlaySound("SoundEffect_Build");
    animator->Play(kBuilds);
}

} // namespace cafe
