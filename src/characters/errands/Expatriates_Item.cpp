/*
 * Draws one running errand and lets the player claim it. The list or popup hands over an id, from
 * which the texts, awards and full duration are filled in; after that each step reads the clock
 * again and redraws bar and button when the second changes. The remaining seconds in countDown_
 * decide both what the button looks like and whether a click counts. While shown, it also draws
 * itself anew when an errand is completed.
 */
#include "characters/errands/Expatriates_Item.h"

#include "characters/errands/ExpatriatesMissionOperation.h"
#include "characters/errands/ExpatriatesUserData.h"
#include "config/LanguageManager.h"
#include "config/tables/ExpatriatesCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsFactory.h"
#include "startup/GameDataManager.h"
#include "ui/PopBase.h"

namespace cafe {

COMPONENT(Expatriates_Item);

void Expatriates_Item::Created() {
    GameBase::Created();
    ClaimButton_->OnClick().Add(this, &Expatriates_Item::OnClickClaim);
}

void Expatriates_Item::Shown() {
    GameBase::Shown();
    MEventCentre::AddListener<OnExpatriatesCompleteArgs>(this, MEventType::OnExpatriatesComplete,
                                                         {this, [this](const auto&) { UpdateItem(); }});
}

void Expatriates_Item::Hidden() {
    GameBase::Hidden();
    MEventCentre::RemoveListener(this);
}

void Expatriates_Item::UpdateItem(int, const std::any& data) {
    // This form of any_cast gives null instead of throwing when the data holds another type, a
    // string literal for one; the id then becomes empty.
    const auto* const id = std::any_cast<std::string>(&data);
    id_ = id != nullptr ? *id : "";
    UpdateItem();
}

void Expatriates_Item::UpdateItem() {
    auto& errands = GameDataManager::Record<ExpatriatesUserData>();
    // The end is corrected before the clock is read, so the time left doesn't exceed the full
    // duration the bar is measured against.
    errands.SetEndsRight();
    const ExpatriatesUserDataArgs* const running = errands.Find(id_);
    // Once the errand is completed it is no longer found, and what was drawn last stays.
    if (running == nullptr) {
        return;
    }
    // Find returns an entry only for ids the table has, so this lookup can't be null.
    const ExpatriatesCfg& config = *GameDataManager::ExpatriatesCfgs().FindConfig(id_);
    ShowAwards(config, BonusItems_);
    maxTime_ = static_cast<float>(config.waittime());
    LookAtClock();
    UpdateCountdownProgress();
    Topic_->SetText(ExtendMethods::ToLanguage(config.missionnameid()));
    Content_->SetText(ExtendMethods::ToLanguage(config.missiondescriptionid()));
}

void Expatriates_Item::SetAwardText(std::string_view textID) {
    m_AwardText2->SetText(ExtendMethods::ToLanguage(textID));
}

void Expatriates_Item::ShowAwards(const ExpatriatesCfg& errand, const std::vector<Ref<GoodsItems>>& slots) {
    int award = 0;
    for (const Ref<GoodsItems>& slot : slots) {
        // With two awards and four slots, the first two are filled and the others hidden. Awards
        // beyond the last slot aren't drawn.
        slot->GetNode().SetActive(award < errand.awards_size());
        if (award < errand.awards_size()) {
            slot->SetGoods(GoodsFactory::Convert(errand.awards(award++)));
        }
    }
}

// ---- the time

void Expatriates_Item::Step() {
    const std::int64_t shown = countDown_;
    LookAtClock();
    // Steps come far more often than the number changes, so texts and button are left alone in
    // between.
    if (countDown_ != shown) {
        UpdateCountdownProgress();
    }
}

// Whoever is away goes on while the game is minimised, too. While nobody knows the time, the last one stays.
void Expatriates_Item::LookAtClock() {
    const ExpatriatesUserDataArgs* const running = GameDataManager::Record<ExpatriatesUserData>().Find(id_);
    if (std::int64_t now = 0; running != nullptr && GameDataManager::GetServerTimeStamp(now)) {
        // The end is raised to now at least, which keeps the rest from going negative: an end of
        // 1000 gives 10 at 990, and 0 at 1010.
        countDown_ = std::max(running->EndStamp, now) - now;
    }
}

void Expatriates_Item::UpdateCountdownProgress() {
    CountdownProgressBar_->SetProgress(static_cast<float>(countDown_), maxTime_,
                                       countDown_ > 0 ? ExtendMethods::ToDayHourMin(countDown_) : "");
    if (countDown_ > 0) {
        ClaimButton_->SetButton(AwardButtonStyleEnum::Disable, "进行中");
    } else {
        ClaimButton_->SetButton(AwardButtonStyleEnum::Able, "领取");
    }
}

void Expatriates_Item::OnClickClaim() {
    if (id_.empty() || countDown_ > 0) {
        return;
    }
    // CompleteMission checks the time once more by itself. The popup closes whatever it answers,
    // if there is one above this item.
    ExpatriatesMissionOperation(id_).CompleteMission();
    if (auto* const pop = GetNode().GetAbove<PopBase>()) {
        pop->Close();
    }
}

} // namespace cafe
