#include "drive/stage/BranchPlayer.h"

#include "api/Branches.h"
#include "branches/contest/SubbranchPKView.h"
#include "branches/contest/SubbranchPKViewScrollViewCellItem.h"
#include "branches/managers/SubbranchNewShopManagerUnlockView.h"
#include "branches/map/SubbranchFloatPanel.h"
#include "branches/rivals/PKDebrisAwardChose.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "drive/Finder.h"
#include "drive/stage/Cafe.h"
#include "ui/PopManager.h"
#include "ui/TransitionTool.h"
#include "ui/widgets/ViewController.h"

namespace drive {
namespace {

using namespace cafe;
using engine::Node;
using Step = std::optional<std::string>;

constexpr const char* kLook = "step 0.1";

Step TapOn(const Node* node) {
    const bool isThere = node != nullptr && node->IsActive();
    return isThere ? Step("tap " + Cafe::PlaceOnScreen(node->WorldRect().Center())) : std::nullopt;
}

// The first of them that can be seen.
Step TapFirstOf(const Node& screen, std::initializer_list<std::string_view> names) {
    for (const std::string_view name : names) {
        if (const Step tap = TapOn(screen.FindDeep(name))) {
            return tap;
        }
    }
    return std::nullopt;
}

Step NextInContest(const Node& contest) {
    if (contest.Find("Blocker")->IsActive()) {
        return kLook;
    }
    if (const Step tap = TapFirstOf(contest, {"Done", "Leave", "Auto"})) {
        return tap;
    }
    const auto places = contest.GetAllBelow<SubbranchPKViewTopSelectMemberItem>();
    if (std::ranges::all_of(places, [](const auto* place) { return place->GetMember() != nullptr; })) {
        return TapOn(contest.FindDeep("Ready"));
    }
    for (const auto* const card : contest.GetAllBelow<SubbranchPKViewScrollViewCellItem>()) {
        if (!card->GetNode().Find("Chosen")->IsActive()) {
            return TapOn(&card->GetNode());
        }
    }
    return kLook;
}

} // namespace

std::optional<std::string> BranchPlayer::NextStep() {
    const ViewBaseController* const top = ViewController::Instance().GetTop();
    const Node* const screen = top != nullptr ? top->Content() : nullptr;
    if (screen == nullptr) {
        return std::nullopt;
    }
    if (IsInReach("Know")) {
        return "tap Know"; // the card that explains contracts lies over everything
    }
    if (screen->Get<SubbranchPKView>() != nullptr) {
        return NextInContest(*screen);
    }
    if (screen->Get<SubbranchNewShopManagerUnlockView>() != nullptr) {
        return TapFirstOf(*screen, {"Hint", "Take"}).value_or(kLook);
    }
    if (screen->Get<PKDebrisAwardChose>() != nullptr) {
        return TapFirstOf(*screen, {"1"}).value_or(kLook); // one card out of three
    }
    constexpr const char* kBeside = "tap 4 1100";
    return TapFirstOf(*screen, {"PopClose", "Close", "Take"}).value_or(kBeside);
}

std::optional<std::string> BranchPlayer::NextStepToHall() {
    if (!api::Branches::Get().IsOnShow()) {
        return std::nullopt;
    }
    if (TransitionTool::Instance()->IsInSight()) {
        return kLook;
    }
    const Step step = NextStep();
    if (PopManager::Instance().HasPopOpenning() && (!step || IsInReach("Close"))) {
        return "tap Close"; // it may lie over their screens
    }
    if (step) {
        return step;
    }
    if (const auto* const income = engine::Scene::Get().FindFirst<SubbranchFloatPanel>(); income && income->IsOn()) {
        return "tap 4 600"; // beside it
    }
    const std::string door = SubbranchEnemyStoreMapViewController::Instance().View() ? "Back" : "ToHall";
    return IsInReach(door) ? "tap " + door : kLook; // a contest's next round is on its way
}

} // namespace drive
