#include "drive/road/Player.h"

#include "characters/base/BubblesNode.h"
#include "characters/customers/CustomerFactory.h"
#include "characters/special/SpecialCustomerNode.h"
#include "config/tables/TutorialMissionCfgs.h"
#include "core/kinds/ActionConditionTypeEnum.h"
#include "drive/Finder.h"
#include "drive/road/BranchRoutes.h"
#include "drive/stage/Cafe.h"
#include "drive/stage/MatchPlayer.h"
#include "drive/stage/Milestones.h"
#include "engine/scene/LiveList.h"
#include "engine/time/Clock.h"
#include "esports/series/ESportsMatchUserData.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/conditions/ConditionHelper.h"
#include "guide/GuideManager.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "hall/boosts/ExtraCoinsController.h"
#include "hall/floor/DropAwardNode.h"
#include "hall/floor/RubbishNode.h"
#include "hall/street/OutsideController.h"
#include "mainview/street/Agent_OutsideChar.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/widgets/FuncButtonUnlockByVIP.h"

#include <algorithm>
#include <cmath>

namespace drive {
namespace {

using namespace cafe;

const Way kToMission{std::nullopt, {"MissionStrip/Mission", "Pop_TutorialMission/Panel/Inner/Go"}};

bool HasAward() {
    return GameDataManager::Record<TutorialMissionUserData>().HasDone();
}

// What can be tapped in the world.
template <class F>
std::optional<std::string> TapFirst(F&& isWanted) {
    for (const Ref<SpriteButton>& button : engine::LiveList<SpriteButton>::All()) {
        engine::Node& node = button->GetNode();
        if (const std::optional<std::string> tap = isWanted(node) ? TapOn(node) : std::nullopt) {
            return tap;
        }
    }
    return std::nullopt;
}

// It belongs to one of these.
template <class... Owners>
bool IsOf(const engine::Node& node) {
    return (... || (node.GetAbove<Owners>() != nullptr));
}

// Null when none of them is what the mission asks for.
template <class Errands>
const typename Errands::value_type* OfMission(const Errands& errands) {
    const TutorialMissionCfg* const mission = Mission();
    const auto found = std::ranges::find_if(errands, [mission](const Errand& each) {
        return mission != nullptr && engine::EnumName(each.kind) == mission->actiontype() &&
               (each.id.empty() || each.id == mission->value1());
    });
    return found != errands.end() ? &*found : nullptr;
}

// What leads on to the next cup: the area that it asks for, or its fee.
const Purchase* OfNextCup(const std::vector<Purchase>& all) {
    const auto cup = std::ranges::find(all, ActionConditionTypeEnum::GetChampion, &Purchase::kind);
    if (cup == all.end() || cup->IsAllowed()) {
        return cup != all.end() ? &*cup : nullptr;
    }
    const auto needed = std::ranges::find_if(all, [needs = cup->ware->GetPurchaseCondition()](const Purchase& each) {
        const ICondition* const missing = ConditionHelper::GetNotMeetCondition(needs);
        return each.kind == ActionConditionTypeEnum::PurchaseESportsArea &&
               missing->GetMainConditionValue().starts_with(each.id);
    });
    return needed != all.end() ? &*needed : nullptr;
}

} // namespace

const Player::Habit Player::kHabits[] = {
    {"follows the tutorial", &Player::FollowTutorial},
    {"plays a match", &Player::PlayMatch, Visit::AsBefore},
    {"plays an arcade game", &Player::PlayArcade, Visit::AsBefore},
    {"accepts what he is offered", &Player::AcceptOffer, Visit::AsBefore},
    {"hands out flyers", &Player::HandOutFlyers, Visit::AsBefore},
    {"minds his branch stores", &Player::MindBranches},
    {"buys what he likes", &Player::ShopAhead},
    {"takes the mission's award", &Player::TakeAward},
    {"plays for the mission", &Player::PlayForMission},
    {"plays for the cup", &Player::PlayForCup},
    {"buys", &Player::Buy},
    {"has guests pay double", &Player::DoubleCoins, Visit::AsBefore},
    {"does his chores", &Player::DoChores, Visit::AsBefore},
    {"looks after the guests", &Player::LookAfterGuests, Visit::Quiet},
    {"has computers mended", &Player::MendComputers, Visit::Quiet},
    {"goes home", &Player::GoHome, Visit::AsBefore},
};

std::string Player::NextStep() {
    wares_.reset();
    chores_.reset();
    for (const Habit& habit : kHabits) {
        if (const Step step = (this->*habit.nextStep)()) {
            doing_ = &habit;
            isQuiet_ = habit.visit == Visit::AsBefore ? isQuiet_ : habit.visit == Visit::Quiet;
            step_ = *step;
            return *step;
        }
    }
    doing_ = nullptr;
    isQuiet_ = true;
    return kThinks;
}

std::string Player::Doing() const {
    return doing_ != nullptr ? Format("{} ({}): {}", doing_->name, errand_, step_) : "waits";
}

// For a mission he takes the way that its Go button shows. What still lies open for another errand is closed first: it
// may have buttons of the same names.
std::string Player::Pursue(const Errand& errand, bool isForMission) {
    const std::string name = Format("{} {}", engine::EnumName(errand.kind), errand.id);
    if (errand_ != name && StackPopManager::Instance().HandingStackPop() != nullptr) {
        return GoHome().value_or("step 0.1");
    }
    errand_ = name;
    if (!isForMission) {
        return errand.Whole().NextStep();
    }
    const Step step = Way{std::nullopt, errand.doing}.StepInReach();
    return step ? *step : kToMission.NextStep();
}

const std::vector<Purchase>& Player::Wares() {
    return wares_ ? *wares_ : wares_.emplace(Purchases());
}
const std::vector<Errand>& Player::Chores() {
    return chores_ ? *chores_ : chores_.emplace(drive::Chores(Wares()));
}

// ---- what he is in the middle of

Player::Step Player::FollowTutorial() {
    return Backstage::Get().NextStepInGuide();
}
Player::Step Player::PlayMatch() {
    return MatchPlayer::NextStep();
}

Player::Step Player::PlayArcade() {
    return Cafe::NextStepInArcade();
}

Player::Step Player::AcceptOffer() {
    static const Way presents{std::nullopt,
                              {"Take", "Claim", "Pop_Expatriates/Panel/Inner/Accept", "Spin/Looks/Normal"}};
    if (!IsCovered()) {
        return std::nullopt;
    }
    return likesFilms_ && IsInReach("Double") ? Step("tap Double") : presents.StepInReach();
}

// A full café takes no more guests. When it stays full he goes home: its computers may all be broken.
Player::Step Player::HandOutFlyers() {
    constexpr double kPatience = 20;
    const double now = engine::Clock::Get().Real();
    hadRoom_ = CustomerFactory::IsCustomerQueueFull(false) ? hadRoom_ : now;
    const bool isOutside = GameViewManager::IsOpen(GameViewName::GameView_Outside) && !IsCovered();
    if (!isOutside || OutsideController::Instance().GetFlyerCount() < 1 || now - hadRoom_ > kPatience) {
        return std::nullopt;
    }
    const Step passerBy = TapFirst([](const engine::Node& node) { // each thinks about it once
        const auto* const who = node.GetAbove<Agent_OutsideChar>();
        return who != nullptr && who->CurEmoji() == Agent_OutsideChar_Emoji::Nil;
    });
    return passerBy ? passerBy : "step 0.2";
}

// ---- the hall, the mission, the shop

Player::Step Player::DoubleCoins() {
    static const Way toFilm{std::nullopt, {"ExtraCoin", "Pop_ExtraCoins/Panel/Inner/Film"}};
    const engine::Node* const button = likesFilms_ ? FindShown("ExtraCoin") : nullptr;
    const bool isOpen = button != nullptr && button->Get<FuncButtonUnlockByVIP>()->IsUnlock(false);
    return isOpen && !ExtraCoinsController::Instance().GetIfBuff() ? toFilm.StepInReach() : std::nullopt;
}

Player::Step Player::LookAfterGuests() {
    return TapFirst(IsOf<DropAwardNode, BubblesNode, SpecialCustomerNode, RubbishNode>);
}

// Somebody who would rather see his café grow than be told how: while an award waits for him, he buys furniture for up
// to half of his coins each, and his team's next levels.
Player::Step Player::ShopAhead() {
    if (!shopsAhead_ || !HasAward()) {
        return std::nullopt;
    }
    const std::int64_t half = GoodsBagUtility::GetGoods(GoodsID::ID_GOLD).GetGoodsCount() / 2;
    const auto liked = std::ranges::find_if(Wares(), [half](const Purchase& each) {
        const bool isLiked = each.kind == ActionConditionTypeEnum::PurchaseDec ||
                             each.kind == ActionConditionTypeEnum::PurchaseTeamMember;
        return isLiked && each.Coins() <= half && each.CanPay();
    });
    return liked != Wares().end() ? Step(Pursue(*liked, false)) : std::nullopt;
}

// Who shops ahead remembers it now and then.
Player::Step Player::TakeAward() {
    constexpr double kRound = 480, kMindsMissions = 300; // seconds
    const bool hasTime = !shopsAhead_ || std::fmod(engine::Clock::Get().Real(), kRound) < kMindsMissions;
    return HasAward() && hasTime ? Step(kToMission.NextStep()) : std::nullopt;
}

Player::Step Player::PlayForMission() {
    const Errand* const wanted = OfMission(Chores());
    return wanted != nullptr ? Step(Pursue(*wanted, true)) : std::nullopt;
}

// The team has entered for it, and has rested. What it wins leads on, so this doesn't wait until he has bought all.
Player::Step Player::PlayForCup() {
    if (!GameDataManager::Record<ESportsMatchUserData>().IsMatching()) {
        return std::nullopt;
    }
    const auto match = std::ranges::find(Chores(), ActionConditionTypeEnum::Competition, &Errand::kind);
    return match != Chores().end() ? Step(Pursue(*match, false)) : std::nullopt;
}

// The next cup, for it takes days; what the mission asks for, or the cup needs; or else the cheapest thing that doesn't
// delay that.
Player::Step Player::Buy() {
    if (shopsAhead_ && HasAward()) {
        return std::nullopt; // he has what he likes
    }
    const std::vector<Purchase>& all = Wares();
    const Purchase *const ofMission = OfMission(all), *const ofCup = OfNextCup(all);
    const bool mayEnter = ofCup != nullptr && ofCup->kind == ActionConditionTypeEnum::GetChampion && ofCup->CanPay();
    const Purchase* const wanted = ofMission != nullptr && !mayEnter ? ofMission : ofCup;
    if (wanted != nullptr && wanted->CanPay()) {
        return Pursue(*wanted, wanted == ofMission);
    }
    const bool isSaving = wanted != nullptr && wanted->IsAllowed();
    const Purchase* cheapest = nullptr;
    for (const Purchase& each : all) {
        const bool isBetter = cheapest == nullptr || each.Coins() < cheapest->Coins();
        if (isBetter && each.CanPay() && !(isSaving && each.Delays(*wanted))) {
            cheapest = &each;
        }
    }
    return cheapest != nullptr ? Step(Pursue(*cheapest, false)) : std::nullopt;
}

// ---- when nothing else is to be done

Player::Step Player::MendComputers() {
    const std::optional<Errand> repair = Repair();
    return repair ? Step(Pursue(*repair, false)) : std::nullopt;
}

Player::Step Player::DoChores() {
    if (Chores().empty()) {
        return std::nullopt;
    }
    isQuiet_ = Chores().front().isPastime;
    return Pursue(Chores().front(), false);
}

Player::Step Player::GoHome() {
    const Step step = Backstage::Get().NextStepToHall();
    return step ? step : Milestones::NextStepToRoom(GameViewSceneType::Hall);
}

} // namespace drive
