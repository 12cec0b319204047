#pragma once

#include "engine/ui/TouchArea.h"
#include "startup/BundleNames.h"
#include "ui/UIManager.h"
#include "ui/WindowManager.h"
#include "ui/names/WindowName.h"
#include "viproom/games/MiniGameController.h"
#include "viproom/games/MiniGameScorePanel.h"
#include "viproom/games/SubMiniGameModel.h"

namespace cafe {

// The way of every game from the opening of its window to its result. A game says what stands in its window, what a tap
// does, and when it is over:
//
//     class StickGameController final : public SubMiniGame<StickGameController, Window_StickGame, StickGameModel> {
//     public:
//         StickGameController() : SubMiniGame(WindowName::Window_StickGame, MMCustomResManifest::stickgame) {}
//
//     private:
//         void InitGame() override;   // the scene and the model, as they stand behind the intro
//         void StartGame() override;  // the intro is over
//         void ResetScene() override; // ends what goes on outside the window: timers, sounds
//
// and, once in its .cpp: MINI_GAME(StickGameController, "Game1002");
// Its model is made with the controller and used for every play. An `ArcadeScore` in its window shows the points.
template <class Game, class Window, class Model>
class SubMiniGame : public Singleton<Game>, public ISubMiniGameController {
public:
    bool GetViewIsVisible() const final { return window_ && window_->IsOpen(); }
    const std::string& GameID() const final { return model_.GetGameID(); }
    engine::Node* GetMainViewRoot() const final { return window_ ? &window_->GetNode() : nullptr; }
    Model& GetModel() { return model_; }

    void OpenView(OnComplete onComplete, Callback<> onFail) final {
        if (stage_ != Stage::Closed) {
            return; // one play at a time
        }
        stage_ = Stage::Intro;
        const auto opened = [this, onComplete, onFail](Window* window) {
            if (window == nullptr) {
                stage_ = Stage::Closed;
                onFail();
                return;
            }
            window_ = window;
            engine::TouchArea::Ensure(window->GetNode()); // or taps would reach the café's buttons behind it
            onComplete_ = onComplete;
            if (auto* const panel = window->GetNode().template GetBelow<MiniGameScorePanel>(true)) {
                panel->Follow(model_);
            }
            InitGame();
            MiniGameController::Instance().OpenStartPanel(GameID(), window->GetNode(), {this, &SubMiniGame::Begin});
        };
        WindowManager::Instance().LoadAndOpen<Window>(windowName_, engine::EnumName(bundle_),
                                                      Callback<Window*>(this, opened));
    }

    void CloseView() final {
        if (window_) {
            ResetScene();
        }
        model_.isGameRunning.SetValue(false);
        window_ = nullptr;
        onComplete_ = {};
        stage_ = Stage::Closed;
        WindowManager::Instance().CloseAndUnload(windowName_, engine::EnumName(bundle_));
    }

protected:
    SubMiniGame(WindowName window, MMCustomResManifest bundle) : windowName_(window), bundle_(bundle) {
        model_.lotteryCount.onValueChanged.Add(this, [] { UIManager::ShowMessageCenter("Msg_AddGame"); });
    }

    virtual void InitGame() = 0;
    virtual void StartGame() = 0;
    virtual void ResetScene() {} // the window goes by itself

    // There while a play is on.
    Window* GetWindow() const { return window_.Get(); }

    // Won, lost or out of time: what the play has brought is the player's. The second end of a play does nothing. The
    // result comes after `delay` seconds, so that he sees what happened.
    void FinishGame(bool isWin, float delay = 0) {
        if (stage_ != Stage::Running) {
            return;
        }
        stage_ = Stage::Over;
        model_.isWin.SetValue(isWin);
        model_.isGameRunning.SetValue(false);
        window_->StartRoutine(ShowResult(MiniGameController::ClaimAwards(model_), delay));
    }

private:
    enum class Stage { Closed, Intro, Running, Over };

    void Begin() {
        if (stage_ == Stage::Intro) {
            stage_ = Stage::Running;
            model_.isGameRunning.SetValue(true);
            StartGame();
        }
    }

    engine::Routine ShowResult(MiniGamePlayResultModel result, float delay) {
        if (delay > 0) {
            co_await engine::Seconds(delay);
        }
        MiniGameController::Instance().OpenResultPanel(
            model_, window_->GetNode(), {this, [this, result] { std::exchange(onComplete_, {})(result); }});
    }

    WindowName windowName_;
    MMCustomResManifest bundle_;
    Stage stage_ = Stage::Closed;
    Ref<Window> window_;
    Model model_;
    OnComplete onComplete_;
};

} // namespace cafe
