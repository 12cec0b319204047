/*
 * Plays queued messages on one banner, one at a time. Each frame Step finds the banner's place,
 * then does one thing: it puts off the deadline while the banner is covered, starts the next
 * message, or moves the current one on when until_ has passed. A message passes through Show,
 * Finish and OnFinish; isLeaving_ tells which of the two deadlines until_ stands for. Ids are
 * saved when shown, and Add turns away those already saved.
 */
#include "ui/widgets/UINotification.h"

#include "api/Guide.h"
#include "api/Matches.h"
#include "api/VipRoom.h"
#include "core/KeyValueTools.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "startup/AssetBundleManager.h"
#include "ui/UIManager.h"
#include "ui/widgets/MakesWay.h"

#include <algorithm>
#include <utility>

namespace cafe {

COMPONENT(UINotification);

using engine::Clock;

namespace {

// Tutorials, games and matches have something to tap where it would lie.
bool IsPlayerBusy() {
    return api::Guide::Get().IsGuiding() || api::VipRoom::Get().IsMiniGameRun() || api::Matches::Get().IsPlaying();
}

} // namespace

void UINotification::Created() {
    GameBase::Created();
    way_ = GetNode().GetOrAdd<MakesWay>();
    home_ = GetNode().Anchored();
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
    FindPlace();
    if (way_->IsCovered()) {
        // Moving the deadline by the length of the frame makes the time stand still: what was left
        // before is left afterwards.
        until_ += Clock::Get().Delta();
    } else if (!shown_ && !infoQueue_.empty() && !cover_ && !IsPlayerBusy()) {
        UINotificationPlayInfo next = std::move(infoQueue_.front());
        infoQueue_.pop_front();
        // An outdated message is dropped without being shown or marked as seen; the one after it
        // gets its turn in the next frame.
        if (!next.isOld || !next.isOld()) {
            Show(std::move(next));
        }
    } else if (shown_ && Clock::Get().IsOver(until_)) {
        isLeaving_ ? OnFinish() : Finish();
    }
}

// Over the mission strip. Lists in pops reach further down than that. It doesn't slide: there are buttons on the way.
void UINotification::FindPlace() {
    Vec2 place = home_;
    if (highScreen_ && highScreen_->IsActive()) {
        place.y = GetNode().Parent()->Size().y - belowUpperEdge;
    } else if (button_ && button_->IsActive()) {
        // Where the anchor lies in the parent. With position 150 and anchored 50 it is 100; a
        // button top at 300 and a height of 80 then give 300 - 100 + 40 = 240.
        const float edge = GetNode().Position().y - GetNode().Anchored().y;
        const float top = GetNode().Parent()->FromWorld({0, button_->WorldRect().Top()}).y;
        place.y = top - edge + GetNode().Size().y / 2;
    } else if ((lowScreen_ && lowScreen_->IsActive()) || UIManager::TopPop() != nullptr) {
        place.y -= lower;
    }
    if (GetNode().Anchored() != place) {
        GetNode().SetAnchored(place);
        way_->Reappear();
    }
}

void UINotification::Show(UINotificationPlayInfo info) {
    shown_ = std::move(info);
    MainAnimator->GetNode().SetActive(true);
    MainAnimator->Play("Start");
    isLeaving_ = false;
    // With the default times the banner begins to leave after 3.3 seconds, entrance included.
    until_ = Clock::Get().Now() + EnterTime + Duration;
    TopicText->SetText(shown_->topic);
    TopicContent->SetText(shown_->content);
    CenterText->SetText(shown_->centerText);
    Item->SetActive(!shown_->awardID.empty());
    if (IGoodsCell* const cell = Item->IsActive() ? AwardCell() : nullptr) {
        cell->SetGoods(shown_->awardID,
                       shown_->awardCount > 1 ? shown_->awardCount : -1); // a single one needs no number
    }
    // Marked only now, so a message that was cleared from the queue can still be added again.
    if (!shown_->id.empty()) {
        KeyValueTools::SetString(shown_->id, "1");
    }
}

// The goods' own cell, made when it is first needed.
IGoodsCell* UINotification::AwardCell() {
    AssetBundleManager& bundles = AssetBundleManager::Instance();
    if (Item->ChildCount() == 0 && bundles.HasTemplate(ItemTemplate)) {
        bundles.MakeNode("prefabs", ItemTemplate, Item.Get())->SetActive(true);
    }
    return Item->GetBelow<IGoodsCell>();
}

void UINotification::Finish() {
    // A second call while it leaves would start the exit again and put off its end.
    if (shown_ && !isLeaving_) {
        isLeaving_ = true;
        until_ = Clock::Get().Now() + ExitTime;
        MainAnimator->Play("Finish");
    }
}

void UINotification::OnFinish() {
    MainAnimator->GetNode().SetActive(false);
    // Copied before the reset destroys it. The callback runs last, when the banner already counts
    // as free, so it may add another message.
    const Callback<> done = shown_->onComplete;
    shown_.reset();
    done();
}

void UINotification::ClearnAll(bool hideCurrent) {
    // The waiting ones vanish without their onComplete being called.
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
