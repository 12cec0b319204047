/*
 * Builds a small world in which the real start can run: the resource bundle, a main view with
 * nothing but TestHall in it, and watchers that write the moments of the start into startSteps.
 * Tests derive from StartWorld, choose with ComeBack or EnterAgain how far the player is, and move
 * time on with Frames, Until and Tap. startSteps is one list for the whole program, so the
 * constructor clears it for the next test.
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
#include "game/GameManager.h"
#include "game/Window_Start.h"
#include "platform/consent/Pop_PermissionsRequest.h"
#include "startup/Moments.h"
#include "ui/GameViewBase.h"
#include "ui/names/WindowName.h"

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
        // Whoever opens GameView_Main gets TestHall, which only notes that it opened or closed.
        engine::Templates::Get().Add("GameView_Main", Doc::MakeMap({{"TestHall", Doc::MakeMap({})}}));
        startSteps.clear();
        Watch(Moment::Launch, "launch");
        Watch(Moment::Prepare, "prepare");
        Watch(Moment::Ready, "watched");
        Watch(Moment::Keep, "keep");
        Watch(Moment::TearDown, "tear down");
    }

    // Somebody who has played on this device before.
    static void ComeBack() {
        // Must run before GameManager::Create. The two preferences spare the player the agreement,
        // and watchCommic in the file below spares him the comic.
        engine::Preferences::Get().Set("IsAgreement", "1");
        engine::Preferences::Get().Set("AuthenticationSuc", "1");
        std::ofstream(engine::Engine::Get().Options().saves / "DailyUserData") << "{}";
        std::ofstream(engine::Engine::Get().Options().saves / "TempUserData") << R"({"datas":{"watchCommic":"1"}})";
    }
    // Hands the list over and leaves an empty one, so a step is seen by one expectation only.
    static std::vector<std::string> TakeSteps() { return std::exchange(startSteps, {}); }

    // Looks at the condition before each frame, so no frame passes if it holds already. 30 seconds
    // are at most 1800 frames. The condition is asked once more at the end, so it should change
    // nothing itself.
    template <class F>
    bool Until(F condition, double seconds = 30) {
        for (int i = 0; i < seconds * 60 && !condition(); ++i) {
            Frames(1);
        }
        return condition();
    }
    void Tap(std::string_view name) {
        const engine::Node* const node = engine::Scene::Get().Root().FindDeep(name);
        // A missing node fails the test but only leaves Tap; the caller goes on.
        ASSERT_NE(node, nullptr) << name;
        const Vec2 place = engine::Camera::Main().ToScreen(node->WorldRect().Center());
        engine::Input::Get().PutDown(place);
        engine::Input::Get().PutUp(place);
        Frames(2);
    }

    // Skips the frames of the comic, and scratches its card open.
    void PassComic() {
        ASSERT_TRUE(Until([] { return Title()->Plot() != nullptr; }));
        Tap("Skip");
        Frames(40);
        engine::Input& input = engine::Input::Get();
        input.PutDown({320, 669});
        // Five rows, y from 550 to 790, with four points each make 20 moves. A frame runs before
        // each, so that they arrive one by one as a finger's would.
        for (int y = 550; y < 820; y += 60) {
            for (const float x : {150.0F, 260.0F, 380.0F, 490.0F}) {
                Frames(1);
                input.PutMove({x, static_cast<float>(y)});
            }
        }
        input.PutUp({320, 669});
        ASSERT_TRUE(Until([] { return Title()->Plot() == nullptr; }));
    }

    static Window_Start* Title() { return WindowManager::Instance().GetActive<Window_Start>(WindowName::Window_Start); }
    // The order keeps a missing title from being used: the later parts are read only if there is
    // one.
    static bool CanLogin() { return Title() != nullptr && Title()->ClickEnabled && Title()->Title()->CanLogin(); }
    // Both parts are needed, as the game can be ready while the title is still up.
    static bool IsInHall() { return GameManager::IsGameInied() && Title() == nullptr; }
    // Through the title into the hall.
    void EnterAgain() {
        ComeBack();
        GameManager::Create();
        ASSERT_TRUE(Until(&CanLogin));
        Tap("ClickRange");
        ASSERT_TRUE(Until(&IsInHall));
        // The title is gone before the cover is, so a test that went on at once would begin under
        // it.
        ASSERT_TRUE(Until([] { return !TransitionTool::Instance()->IsCovering(); }));
    }

    void Watch(Moment moment, const char* name) {
        // The lambda keeps the bare pointer, so name has to outlive the watching; the callers pass
        // literals.
        Moments::Of(moment).Add(&watcher_, [name] { startSteps.emplace_back(name); });
    }

private:
    Object watcher_;
};

} // namespace cafe
