/*
 * Opens, closes and swaps windows and game views, and checks who is open, who lies in front and
 * where the camera looks. WindowTest adds templates for two bare windows; GameViewTest adds two
 * views on top of them and opens the main one without a transition. Bundles and transitions take
 * frames, so the tests ask for something, let frames pass and then look, or collect the answer in
 * a callback.
 */
#include "ScreensWorld.h"

#include "engine/templates/ComponentType.h"
#include "ui/names/GameViewName.h"
#include "ui/names/WindowName.h"

namespace cafe {
namespace {

class TestWindow final : public WindowBase {
public:
    FIELDS(TestWindow, WindowBase)
};
COMPONENT(TestWindow);

class TestView final : public Scripted<GameViewBase> {
public:
    FIELDS(TestView, GameViewBase)
};
COMPONENT(TestView);

constexpr WindowName kMain = WindowName::Window_Main, kMatch = WindowName::Window_MOBA;

class WindowTest : public ScreensWorld {
protected:
    WindowTest() {
        // The template is called like the enum value, and the checks on Front and on the log use
        // that same name.
        for (const WindowName name : {kMain, kMatch}) {
            Add(std::string(engine::EnumName(name)), "EqualizerBeat", "TestWindow");
        }
    }
    static WindowManager& Windows() { return WindowManager::Instance(); }
    // The last child is drawn in front. The layer must not be empty; the hall's own button remains
    // there when the windows are gone.
    static std::string Front() { return UIManager::WindowParent()->Children().back()->Name(); }
};

TEST_F(WindowTest, TheOneOpenedLastLiesInFront) {
    WindowBase* const main = Windows().Open(kMain, "prefabs");
    Windows().Open(kMatch, "prefabs");
    Windows().Open(kMain, "prefabs"); // is open, so nothing changes
    EXPECT_EQ(Front(), "Window_MOBA");
    EXPECT_EQ(main->OpenTimes(), 1);
    // Close only hides: opening again gives the same object, moved to the front, with its count of
    // openings at 2.
    Windows().Close(kMain);
    EXPECT_FALSE(main->GetNode().IsActive());
    EXPECT_EQ(Windows().Open(kMain, "prefabs"), main);
    EXPECT_EQ(Front(), "Window_Main");
    EXPECT_EQ(main->OpenTimes(), 2);

    // Unloading also forgets the window, so the Close after it finds nothing and writes a log
    // line, and the next Open has to make a new one.
    Windows().CloseAndUnload(kMatch, "newmoba");
    EXPECT_EQ(Windows().GetActive(kMatch), nullptr);
    Windows().Close(kMatch);
    EXPECT_TRUE(Logged("不存在可关闭窗口：Window_MOBA"));
    EXPECT_NE(Windows().Open(kMatch, "prefabs"), nullptr);

    Windows().CloseAll();
    // The nodes leave the layer only as the frame passes. The pointer in main must not be used
    // from here on.
    Frames(1);
    EXPECT_EQ(Front(), "HallButton");
    EXPECT_NE(Windows().Open(kMain, "prefabs"), nullptr);
}

TEST_F(WindowTest, OneWhoseBundleComesLateOpensOnlyIfItIsStillWanted) {
    ExpectError("Window_StickGame");
    struct Case {
        const char* what;
        WindowName name;
        // Runs after the window was asked for and before its bundle has come.
        std::function<void()> meanwhile;
        bool opens;
    };
    const Case cases[] = {
        {"as usual", kMatch, [] {}, true},
        {"asked for twice", kMatch, [] { Windows().LoadAndOpen(kMatch, "people"); }, true},
        {"closed", kMatch, [] { Windows().Close(kMatch); }, false},
        {"a new start of the game", kMatch, [] { Windows().CloseAll(); }, false},
        {"no such template", WindowName::Window_StickGame, [] {}, false},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        Windows().CloseAll();
        int answers = 0;
        TestWindow* opened = nullptr;
        // Each time another one, since a bundle stays open.
        const std::string bundle = Format("bundle{}", &each - cases);
        // The index makes the names: the second case loads "bundle1", the third "bundle2". The
        // second request within the second case names "people", which the first case has opened
        // already, and still this caller gets a single answer.
        Windows().LoadAndOpen<TestWindow>(each.name, &each == cases ? "people" : bundle, [&](TestWindow* window) {
            ++answers;
            opened = window;
        });
        each.meanwhile();
        // An answer has to come in every case, also when nothing opens, or this loop doesn't end.
        while (answers == 0) {
            Frames(1);
        }
        EXPECT_EQ(answers, 1);
        EXPECT_EQ(opened != nullptr && opened->IsOpen(), each.opens);
    }
}

class GameViewTest : public WindowTest {
protected:
    GameViewTest() {
        // The main view names a window as its UI, which opens and closes along with it; the other
        // view has none.
        Add("GameView_Main", "GameRoot", "TestView", {{"m_GameViewUI", engine::Doc::MakeText("Window_Main")}});
        Add("GameView_HardwareGame", "GameRoot", "TestView");
        main_ = Views().GetOrLoad<TestView>(GameViewName::GameView_Main);
        main_->Open({}, false);
        // Drops the steps of this first opening, so a test reads only its own.
        Steps().clear();
    }
    static GameViewManager& Views() { return GameViewManager::Instance(); }
    // The height tells the scenes apart: 0 in the hall, -50 when another view is open.
    static float EyeHeight() { return UIManager::UiCamera().GetNode().WorldPosition().y; }

    TestView* main_;
};

TEST_F(GameViewTest, LeadsIntoAnotherSceneAndBack) {
    using enum GameViewName;
    EXPECT_TRUE(Windows().GetActive(kMain)->IsOpen());
    TestView* game = nullptr;
    Views().LoadAndOpen<TestView>(GameView_HardwareGame, "prefabs", [&](TestView* view) { game = view; });
    // After 20 frames the cover is still closing, so the old scene must stay; after 70 the swap is
    // done.
    Frames(20);
    EXPECT_TRUE(main_->IsOpen()); // until nothing can be seen
    Frames(50);
    ASSERT_NE(game, nullptr);
    EXPECT_TRUE(game->IsOpen());
    EXPECT_FALSE(main_->IsOpen());
    EXPECT_FALSE(Windows().GetActive(kMain)->IsOpen());
    EXPECT_EQ(EyeHeight(), -50);
    EXPECT_EQ(Views().LastOpenGameView(), game);
    // This is the view that closing the game leads back to.
    EXPECT_EQ(Views().GameViewRecall(), main_);
    EXPECT_EQ(game->GetNode().WorldPosition().y, -50); // right below the camera

    bool isBack = false;
    Views().CloseAndUnload(GameView_HardwareGame, "prefabs", [&] { isBack = true; });
    Frames(100);
    EXPECT_TRUE(isBack);
    EXPECT_TRUE(main_->IsOpen());
    EXPECT_EQ(Views().GetActive(GameView_HardwareGame), nullptr);
    EXPECT_EQ(EyeHeight(), 0);
    // Both ways the new view opens before the old one closes, so there is no moment without an
    // open view.
    EXPECT_EQ(Steps(), (std::vector<std::string>{"GameView_HardwareGame opened", "GameView_Main closed",
                                                 "GameView_Main opened", "GameView_HardwareGame closed"}));
}

// A swipe in the open hall would bring the camera back.
TEST_F(GameViewTest, TheCoverStaysUntilTheBundleHasCome) {
    const auto& cover = *TransitionTool::Instance()->GetNode().Find("Equalizer")->Get<engine::Animator>();
    std::string state;
    // The state is taken at the moment the view is handed over. "FadeIn" there means that the
    // cover had not begun to leave while the bundle was loading.
    Views().LoadAndOpen(GameViewName::GameView_HardwareGame, "hardwaregame",
                        [&](GameViewBase*) { state = cover.StateName(); });
    Frames(100);
    EXPECT_EQ(state, "FadeIn");
    EXPECT_FALSE(TransitionTool::Instance()->IsInSight());
}

TEST_F(GameViewTest, OneTakesThePlaceOfAnother) {
    using enum GameViewName;
    TestView& game = *Views().GetOrLoad<TestView>(GameView_HardwareGame);
    struct Case {
        const char* what;
        std::function<void()> act;
        bool isMainOpen, isGameOpen;
    };
    // The cases follow on from each other. Opening with a name closes that view, but a view that
    // is open already closes nobody: in the fifth case the game is still open from the third, so
    // the main view stays.
    const Case cases[] = {
        {"into it", [] { Views().OpenAndCloseMainView(GameView_HardwareGame); }, false, true},
        {"and back", [] { Views().CloseAndOpenMainView(GameView_HardwareGame); }, true, false},
        {"by itself", [&] { game.Open(GameView_Main); }, false, true},
        {"over it", [this] { main_->Open(TransitionType::Null); }, true, true},
        {"which is there already", [&] { game.Open(GameView_Main); }, true, true},
        {"all of them", [] { Views().CloseAllActive(); }, false, false},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        each.act();
        Frames(100);
        EXPECT_EQ(main_->IsOpen(), each.isMainOpen);
        EXPECT_EQ(game.IsOpen(), each.isGameOpen);
    }
}

TEST_F(GameViewTest, ASceneThatIsMissingLeavesThePlayerWhereHeWas) {
    ExpectError("GameView_Outside");
    int answers = 0;
    // The caller is answered once with null, and the transition that was started for it still has
    // to end.
    Views().LoadAndOpen(GameViewName::GameView_Outside, "nowhere", [&](GameViewBase* view) {
        EXPECT_EQ(view, nullptr);
        ++answers;
    });
    Frames(100);
    EXPECT_EQ(answers, 1);
    EXPECT_TRUE(main_->IsOpen());
    EXPECT_EQ(EyeHeight(), 0);
    EXPECT_TRUE(IsHallFree());
}

TEST_F(GameViewTest, ANewStartOfTheGameMakesNewScenesAndPlaces) {
    // This error belongs to the question for a place in the main scene after everything was
    // removed.
    ExpectError("大厅未初始化");
    GameRootManager& root = *GameRootManager::Instance();
    engine::Node* const drops = root.GetChild(GameViewName::GameView_Main, "Floor/Drops");
    EXPECT_EQ(drops->Path(), "GameRoot/GameView_Main/Floor/Drops");
    // The two forms of GetChild, by view and by full path, find the same node.
    EXPECT_EQ(&root.GetChild("GameView_Main/Floor/Drops"), drops);
    // The manager must notice that the node it handed out is gone and make another; drops can't be
    // used after this.
    drops->DestroyNow();
    EXPECT_TRUE(root.GetChild("GameView_Main/Floor/Drops").IsActive()); // a new one

    root.RemoveAll();
    Views().RemoveAll();
    Windows().CloseAll();
    Frames(1);
    EXPECT_EQ(root.GetNode().ChildCount(), 0U);
    // The form that takes a view needs its scene to be there and gives null without it.
    EXPECT_EQ(root.GetChild(GameViewName::GameView_Main, "Floor/Drops"), nullptr);
    // main_ belongs to the scene that was removed, so the view is loaded anew and brings its
    // window back with it.
    Views().GetOrLoad(GameViewName::GameView_Main)->Open({}, false);
    EXPECT_TRUE(Windows().GetActive(kMain)->IsOpen());
}

} // namespace
} // namespace cafe
