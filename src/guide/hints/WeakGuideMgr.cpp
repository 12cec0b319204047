/*
 * Shows an idle beginner a tapping hand, one hint at a time. A repeating timer calls
 * CheckRunWeakGuide, which first asks whether the moment suits and then walks through the turns
 * until one has something to point at. OnPlayerDid works against it: it puts off the hint for what
 * the player has just done and may take the hand away. Turns, the last hint's time and its type
 * are the shared state. MenuBtnWeakGuide stands apart from the rounds and is set off by a wish for
 * a certain game.
 */
#include "guide/hints/WeakGuideMgr.h"

#include "api/Guide.h"
#include "characters/base/BubblesNode.h"
#include "characters/customers/CustomerNode.h"
#include "core/TimeHelper.h"
#include "core/TimerManager.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/drops/DropAward.h"
#include "guide/GuideHandTips.h"
#include "guide/chain/FuncButton_TutorialMission.h"
#include "guide/tutorials/CGuideHelper.h"
#include "hall/decorations/HallDecController.h"
#include "hall/games/PcGameUserData.h"
#include "hall/seats/Hall_PCGroup.h"
#include "hall/street/FuncButton_Outside.h"
#include "mainview/GameView_Main.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/names/GameViewName.h"
#include "ui/widgets/FuncButtons.h"
#include "ui/widgets/SpriteButton.h"

#include <algorithm>

namespace cafe {
namespace {

constexpr int kHintedMembers = 50, kMenuHintedMembers = 100; // at most
constexpr int kHintRest = 6, kMissionHintRest = 31;          // seconds

// Null while the button doesn't exist, which callers take as nothing to point at.
template <class Func>
const engine::Node* HintedButton() {
    return Func::Instance() != nullptr ? &Func::Instance()->GetNode() : nullptr;
}

// One that can be fulfilled.
const engine::Node* FirstWish() {
    const auto IsOwned = [](const std::string& game) {
        return GameDataManager::Record<PcGameUserData>().IsPurchased(game);
    };
    const auto* const view = GameViewManager::Instance().GetActive<GameView_Main>(GameViewName::GameView_Main);
    for (const Ref<Hall_PC_Site>& seat : view->HallScene()->PCGroups()->GetAllPC()) {
        // An empty seat and a user who is no CustomerNode both end up as null and are skipped.
        const auto* const guest = seat->PersonInSite() ? dynamic_cast<CustomerNode*>(seat->GetUseDecUser()) : nullptr;
        if (guest != nullptr && guest->Bubbles().IsGameBubble() && IsOwned(guest->HopeGameID())) {
            return &guest->Bubbles().GetNode().GetBelow<SpriteButton>()->GetNode();
        }
    }
    return nullptr;
}

} // namespace

void WeakGuideMgr::Init() {
    // Counting from now keeps the hand away at the start: the mission strip must wait 31 seconds,
    // the others 6.
    turns_.fill({TimeHelper::GetServerTime_Now(), false});
    TimerManager::Instance().AddTimerRepeat("WeakGuideMgr", 2, {this, &WeakGuideMgr::CheckRunWeakGuide});
}

void WeakGuideMgr::OnPlayerDid(WeakGuideType what) {
    turns_[static_cast<std::size_t>(what)].lastTime = TimeHelper::GetServerTime_Now();
    const bool leavesHall = what == WeakGuideType::XuanChuan || what == WeakGuideType::TutMiss;
    // A hint for the street or the mission strip isn't needed to hide the hand, as doing either
    // hides whatever it points at. The other actions hide it only if the last hint was their own.
    // While a real guide runs, the hand belongs to that guide and is left alone.
    if ((leavesHall || what == nowGuideType_) && !api::Guide::Get().IsGuiding()) {
        api::Guide::Get().HideHandTip();
    }
}

bool WeakGuideMgr::IsGoodMoment(std::int64_t now) const {
    // After a hint at second 100, the next may come at 106 at the earliest, whatever its type.
    return GoodsBagUtility::VIP().GetGoodsCount() <= kHintedMembers && now - lastTriggerTime_ >= kHintRest &&
           !api::Guide::Get().IsGuiding() && !CGuideHelper::HasPop() && CGuideHelper::IsInHall();
}

void WeakGuideMgr::CheckRunWeakGuide() {
    const std::int64_t now = TimeHelper::GetServerTime_Now();
    if (!IsGoodMoment(now)) {
        return;
    }
    // A new round begins only when each type has had its turn, so one type can't crowd out the
    // rest.
    if (std::ranges::all_of(turns_, &Turn::isOver)) {
        for (Turn& turn : turns_) {
            turn.isOver = false;
        }
    }
    for (std::size_t i = 0; i < turns_.size(); ++i) {
        const auto type = static_cast<WeakGuideType>(i);
        Turn& turn = turns_[i];
        // A type that is still resting is skipped without being marked as over, so it keeps its
        // turn in this round.
        if (turn.isOver || now - turn.lastTime < (type == WeakGuideType::TutMiss ? kMissionHintRest : kHintRest)) {
            continue;
        }
        // Marked before the target is looked for: a type with nothing to point at loses its turn
        // until the next round.
        turn.isOver = true;
        if (const engine::Node* const target = TargetOf(type)) {
            PointAt(*target);
            // Being shown counts like having done it, so both the type's own rest and the common
            // one start here.
            turn.lastTime = lastTriggerTime_ = now;
            nowGuideType_ = type;
            return;
        }
    }
}

const engine::Node* WeakGuideMgr::TargetOf(WeakGuideType type) {
    switch (type) {
    case WeakGuideType::XuanChuan: // flyers are of no use while guests stand in line
        return HallDecController::GetCurrentBarCounterQueueCount() < 1 ? HintedButton<FuncButton_Outside>() : nullptr;
    case WeakGuideType::YouXiTip:
        return FirstWish();
    case WeakGuideType::PickUpCoin: {
        const std::vector<DropAward*> drops = DropAward::All();
        return drops.empty() ? nullptr : &drops.front()->GetNode();
    }
    case WeakGuideType::TutMiss:
        return HintedButton<FuncButton_TutorialMission>();
    }
    return nullptr;
}

void WeakGuideMgr::PointAt(const engine::Node& target) {
    constexpr int kTaps = 3;
    api::Guide::Get().ShowHandTip(GuideHandTips::PlaceOf(target), kTaps);
}

void WeakGuideMgr::MenuBtnWeakGuide(std::string_view gameID) {
    const engine::Node* const shop = HintedButton<FuncButton_Menu>();
    const bool isOnSale = PcGameUserData::GetState(gameID) == PCGameStateEnum::NeedBuy;
    // Only a game that still has to be bought is worth the way to the shop. Up to 100 members are
    // allowed here, against 50 for the idle hints.
    if (shop == nullptr || !isOnSale || GoodsBagUtility::VIP().GetGoodsCount() > kMenuHintedMembers) {
        return;
    }
    // Kept for whoever asks through WeakLockGameID. No turn is used up, and lastTriggerTime_ stays
    // as it was.
    weakLockGameID_ = gameID;
    menuWeakGuideTime_ = TimeHelper::GetServerTime_Now();
    PointAt(*shop);
}

} // namespace cafe
