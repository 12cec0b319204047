#include "characters/errands/Expatriates_Item.h"

#include "characters/errands/ExpatriatesMissionOperation.h"
#include "characters/errands/ExpatriatesUserData.h"
#include "config/LanguageManager.h"
#include "config/tables/ExpatriatesCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "goods/GoodsFactory.h"
#include "startup/GameDataManager.h"
#include "ui/PopBase.h"

#include <cmath>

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
    const auto* const id = std::any_cast<std::string>(&data);
    id_ = id != nullptr ? *id : "";
    UpdateItem();
}

void Expatriates_Item::UpdateItem() {
    auto& errands = GameDataManager::Record<ExpatriatesUserData>();
    errands.SetEndsRight();
    const ExpatriatesUserDataArgs* const running = errands.Find(id_);
    if (running == nullptr) {
        return;
    }
    const ExpatriatesCfg& config = *GameDataManager::ExpatriatesCfgs().FindConfig(id_);
    ShowAwards(config, BonusItems_);
    maxTime_ = static_cast<float>(config.waittime());
    if (std::int64_t now = 0; GameDataManager::GetServerTimeStamp(now)) {
        countDown_ = static_cast<double>(std::max(running->EndStamp, now) - now);
    }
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
        slot->GetNode().SetActive(award < errand.awards_size());
        if (award < errand.awards_size()) {
            slot->SetGoods(GoodsFactory::Convert(errand.awards(award++)));
        }
    }
}

// ---- the time

void Expatriates_Item::Step() {
    if (countDown_ <= 0) {
        return;
    }
    const double shown = std::ceil(countDown_);
    countDown_ -= static_cast<double>(engine::Clock::Get().Delta());
    if (std::ceil(countDown_) != shown) {
        UpdateCountdownProgress();
    }
}

void Expatriates_Item::UpdateCountdownProgress() {
    const auto left = static_cast<std::int64_t>(std::ceil(countDown_));
    CountdownProgressBar_->SetProgress(static_cast<float>(left), maxTime_,
                                       left > 0 ? ExtendMethods::ToDayHourMin(left) : "");
    if (left > 0) {
        ClaimButton_->SetButton(AwardButtonStyleEnum::Disable, "进行中");
    } else {
        ClaimButton_->SetButton(AwardButtonStyleEnum::Able, "领取");
    }
}

void Expatriates_Item::OnClickClaim() {
    if (id_.empty() || countDown_ > 0) {
        return;
    }
    ExpatriatesMissionOperation(id_).CompleteMission();
    if (auto* const pop = GetNode().GetAbove<PopBase>()) {
        pop->Close();
    }
}

} // namespace cafe
