#include "ui/widgets/UINotification.h"

#include "core/KeyValueTools.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "ui/UIManager.h"
#include "ui/WidgetHooks.h"

#include <algorithm>

namespace cafe {

COMPONENT(UINotification);

using engine::Clock;

void UINotification::Created() {
    GameBase::Created();
    if (UIManager* const root = UIManager::Instance()) {
        root->UINotification = this;
    }
}

void UINotification::Add(UINotificationPlayInfo newInfo) {
    if (newInfo.id.empty() || KeyValueTools::GetString(newInfo.id) != "1") {
        infoQueue_.push_back(std::move(newInfo));
    }
}

void UINotification::Step() {
    if (!shown_ && !infoQueue_.empty()) {
        UINotificationPlayInfo next = std::move(infoQueue_.front());
        infoQueue_.pop_front();
        Show(std::move(next));
    } else if (shown_ && Clock::Get().IsOver(until_)) {
        isLeaving_ ? OnFinish() : Finish();
    }
}

void UINotification::Show(UINotificationPlayInfo info) {
    shown_ = std::move(info);
    isLeaving_ = false;
    until_ = Clock::Get().Now() + EnterTime + Duration;
    TopicText->SetText(shown_->topic);
    TopicContent->SetText(shown_->content);
    CenterText->SetText(shown_->centerText);
    if (Item) {
        Item->SetActive(!shown_->awardID.empty());
        if (auto* const cell = Item->Get<IGoodsCell>(); cell != nullptr && !shown_->awardID.empty()) {
            cell->SetGoods(shown_->awardID, shown_->awardCount);
        }
    }
    MainAnimator->GetNode().SetActive(true);
    MainAnimator->Play("Start");
    if (!shown_->id.empty()) {
        KeyValueTools::SetString(shown_->id, "1");
    }
}

void UINotification::Finish() {
    if (shown_ && !isLeaving_) {
        isLeaving_ = true;
        until_ = Clock::Get().Now() + ExitTime;
        MainAnimator->Play("Finish");
    }
}

void UINotification::OnFinish() {
    MainAnimator->GetNode().SetActive(false);
    const Callback<> done = shown_->onComplete;
    shown_.reset();
    done();
}

void UINotification::ClearnAll(bool hideCurrent) {
    infoQueue_.clear();
    if (hideCurrent) {
        Finish();
    }
}

bool UINotification::HasNeedInfo(const std::function<bool(const UINotificationPlayInfo&)>& condition,
                                 bool includeDisplaying) const {
    return (includeDisplaying && shown_ && condition(*shown_)) || std::ranges::any_of(infoQueue_, condition);
}

} // namespace cafe
