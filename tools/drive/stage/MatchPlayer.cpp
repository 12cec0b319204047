/*
 * Plays a match on behalf of a script. NextStep reads the state of the scene and answers with a
 * single script command, changing nothing itself, while EndQuickGame closes the quick game that is
 * running. Both go through the same four quick games by way of WithQuickGame.
 */
#include "drive/stage/MatchPlayer.h"

#include "drive/stage/Cafe.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Scene.h"
#include "moba/match/MOBAController.h"
#include "moba/match/Window_MOBA.h"
#include "moba/qte/MOBAQteBaronGameController.h"
#include "moba/qte/MOBAQteGrassGameController.h"
#include "moba/qte/MOBAQteTurretGameController.h"
#include "moba/qte/MOBAQteUltGameController.h"
#include "moba/results/MOBATrophyResult.h"

namespace drive {
namespace {

using namespace cafe;

// Stops at the first game for which the action returns true, so one call of EndQuickGame ends one
// game at most. The action has to be generic, as it is called with each controller's own model.
template <class Action>
bool WithQuickGame(Action action) {
    return action(MOBAQteUltGameController::Instance().model) ||
           action(MOBAQteTurretGameController::Instance().model) ||
           action(MOBAQteGrassGameController::Instance().model) || action(MOBAQteBaronGameController::Instance().model);
}

} // namespace

bool MatchPlayer::EndQuickGame(bool isWon) {
    return WithQuickGame([isWon](auto& game) {
        // The flag is cleared and the result set before onFinish, so that whatever it calls finds
        // the game already ended and its result in place.
        if (!std::exchange(game.isGameRunning, false)) {
            return false;
        }
        game.isGameWin = isWon;
        game.onFinish(0);
        return true;
    });
}

std::optional<std::string> MatchPlayer::NextStep() {
    if (!MOBAController::Exists() || !MOBAController::Instance().IsPlaying()) {
        return std::nullopt;
    }
    const Window_MOBA* const window = engine::Scene::Get().FindFirst<Window_MOBA>();
    if (window == nullptr || WithQuickGame([](const auto& game) { return game.isGameRunning; })) {
        return window == nullptr ? "step 0.1" : "cause won";
    }
    const Vec2 middle = engine::Camera::Main().View().Center();
    if (const auto* const trophy = window->GetNode().GetBelow<MOBATrophyResult>();
        trophy != nullptr && trophy->GetNode().Find("Show")->IsActive()) {
        // The drag crosses the middle of the view, from 2 units on one side of it to 2 on the
        // other.
        constexpr Vec2 kLift{0, 2}; // the same finger goes on when it is in the light
        return Format("drag {} {} 0.5", Cafe::PlaceOnScreen(middle - kLift), Cafe::PlaceOnScreen(middle + kLift));
    }
    // An answer, or the way out; films stand above them. Everything else goes on for a tap anywhere.
    const auto buttons = window->GetNode().GetAllBelow<engine::Button>();
    return "tap " + Cafe::PlaceOnScreen(buttons.empty() ? middle : Vec2(buttons.back()->GetNode().WorldPosition()));
}

} // namespace drive
