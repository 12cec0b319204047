/*
 * Gives tests the whole start of the game, with an empty hall and a finger that taps. The
 * constructor loads the resources and replaces the work of nine start and end steps with notes in
 * startSteps, and the destructor puts the old work back. A test prepares the device, creates the
 * GameManager, and then runs frames through Until while the title and the hall appear. The views
 * write into the same list, so the order between features and views can be checked.
 */
#pragma once

#include "../core/CoreWorld.h"

#include "core/MEventCentre.h"
#include "engine/draw/Camera.h"
#include "engine/files/Bundles.h"
#include "engine/files/Preferences.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Templates.h"
#include "platform/consent/Pop_PermissionsRequest.h"
#include "startup/GameSteps.h"
#include "ui/GameViewBase.h"
#include "ui/start/GameManager.h"
#include "ui/start/Window_Start.h"

#include <fstream>

namespace cafe {

// What happened, in order: steps of features, events, views.
inline std::vector<std::string> startSteps;

// Stands for the café.
class TestHall final : public GameViewBase {
protected:
    void Opened() override { startSteps.emplace_back("hall opens"); }
    void Closed() override { startSteps.emplace_back("hall closes"); }

    FIELDS(TestHall, GameViewBase)
};

// The whole start, from the first frame, with a finger and an empty hall.
class StartWorld : public CoreWorld {
protected:
    StartWorld() {
        using engine::Doc;
        EXPECT_TRUE(engine::Bundles::Get().LoadNow("resources"));
        // The hall is opened from this template, so it holds nothing but a TestHall.
        engine::Templates::Get().Add("GameView_Main", Doc::MakeMap({{"TestHall", Doc::MakeMap({})}}));
        // The list is shared by all tests of the program, so what an earlier one left must go.
        startSteps.clear();
        Watch<GameStep::ThinkingRun_Init>("ThinkingRun");
        Watch<GameStep::MStatistics_Init>("MStatistics");
        Watch<GameStep::AdsPlayManager_Init>("AdsPlayManager");
        Watch<GameStep::GuideManager_Init>("GuideManager");
        Watch<GameStep::MLocalNotificationManager_Init>("MLocalNotificationManager");
        Watch<GameStep::RubbishNode_SerializeAll>("keep rubbish");
        Watch<GameStep::DropAwardNode_SerializeAll>("keep drops");
        Watch<GameStep::SubbranchPlaceAwardUtility_RecordOffline>("keep branches");
        Watch<GameStep::GoodsBagUtility_Clear>("forget the bag");
    }
    ~StartWorld() override {
        // The steps are global and would otherwise keep writing notes in later tests. Each step is
        // watched once here, so the order of putting back doesn't matter.
        for (const auto& [step, before] : before_) {
            GameSteps::Set(step, before);
        }
    }

    // Somebody who has played on this device before.
    static void ComeBack() {
        // Agreement and identity check are marked as done and a save file exists, so this must
        // happen before the game is created.
        engine::Preferences::Get().Set("IsAgreement", "1");
        engine::Preferences::Get().Set("AuthenticationSuc", "1");
        std::ofstream(engine::Engine::Get().Options().saves / "DailyUserData") << "{}";
    }
    static std::vector<std::string> TakeSteps() { return std::exchange(startSteps, {}); }

    // Counts frames and not real time: 30 seconds are at most 1800 frames. The condition is asked
    // before each frame and once more at the end, so it must bear being asked repeatedly.
    template <class F>
    bool Until(F condition, double seconds = 30) {
        for (int i = 0; i < seconds * 60 && !condition(); ++i) {
            Frames(1);
        }
        return condition();
    }
    void Tap(std::string_view name) {
        const engine::Node* const node = engine::Scene::Get().Root().FindDeep(name);
        ASSERT_NE(node, nullptr) << name;
        const Vec2 place = engine::Camera::Main().ToScreen(node->WorldRect().Center());
        // Both happen before the next frame, so the game sees a short tap at the centre of the
        // node. The two frames afterwards let it react.
        engine::Input::Get().PutDown(place);
        engine::Input::Get().PutUp(place);
        Frames(2);
    }

    static Window_Start* Title() { return WindowManager::Instance().GetActive<Window_Start>(WindowName::Window_Start); }
    // The title may not exist yet or already be gone, so that is asked first.
    static bool CanLogin() { return Title() != nullptr && Title()->ClickEnabled && Title()->Title()->CanLogin(); }
    static bool IsInHall() { return GameManager::IsGameInied() && Title() == nullptr; }
    // Through the title into the hall.
    void EnterAgain() {
        ComeBack();
        GameManager::Create();
        ASSERT_TRUE(Until(&CanLogin));
        Tap("ClickRange");
        ASSERT_TRUE(Until(&IsInHall));
        // The hall is already there while the transition still covers it; a test should go on only
        // once the view is free.
        ASSERT_TRUE(Until([] { return !TransitionTool::Instance()->IsCovering(); }));
    }

    template <GameStep step>
    void Watch(const char* name) {
        // Each step is its own instance of this template and so has its own name here. The lambda
        // needs no capture, but the text must live on, as literals do.
        static const char* said;
        said = name;
        // Set returns the work it replaces, which the destructor needs.
        before_.emplace_back(step, GameSteps::Set(step, [] { startSteps.emplace_back(said); }));
    }

private:
    std::vector<std::pair<GameStep, GameSteps::Work>> before_; // what features do then
};

} // namespace cafe
