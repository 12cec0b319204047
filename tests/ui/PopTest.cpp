/*
 * Asks the pop manager for pops in many orders and checks which one is seen, what is told to whom,
 * and that the hall takes taps again afterwards. A request makes the pop at once but shows it on a
 * later frame, so the tests can script or destroy it while it waits. Pops and their pages write
 * their steps into one shared list, which gives the order across objects. Closing a pop and
 * running a frame brings up the next one in the queue.
 */
#include "ScreensWorld.h"

#include "core/events/AppEvents.h"
#include "engine/templates/ComponentType.h"
#include "ui/names/PopName.h"

namespace cafe {

// The class stands in the shared header, so it is registered outside the unnamed namespace and
// here alone; the page tests name it in their templates too.
COMPONENT(TestPop);

namespace {

// Writes into the same list as the pop that owns it, so the order between the two can be compared.
class TestPage final : public PopPage {
public:
    void OnBasePopOpened() override { screenSteps.emplace_back("page opened"); }
    void OnBasePopClosed() override { screenSteps.emplace_back("page closed"); }
    FIELDS(TestPage, PopPage)
};
COMPONENT(TestPage);

class PopTest : public ScreensWorld {
protected:
    PopTest() {
        for (const char* const name : {"Pop_Bag", "Pop_Menu", "Pop_Skin"}) {
            Add(name, "PopFrame", "TestPop");
        }
    }
    // Returns the pop while it may still be waiting to be shown. The result is dereferenced
    // unchecked, so the name needs a template that can be built.
    static TestPop& Ask(PopName name, PopManager::ExcuteOnPopCreate handle = {}) {
        PopManager::Instance().Open(name, std::move(handle));
        return *PopManager::Instance().GetActive<TestPop>(name);
    }
    // Names are joined without a gap, so two pops seen at once give "Pop_BagPop_Menu", which
    // equals no expected name. Children that are no pops are passed over.
    static std::string Shown() {
        std::string shown;
        for (const auto& pop : UIManager::PopParent()->Children()) {
            shown += pop->IsActive() && pop->Get<PopBase>() != nullptr ? pop->Name() : "";
        }
        return shown;
    }
};

TEST_F(PopTest, TellsEverybodyInOrder) {
    using engine::Doc;
    Add("Pop_Mission", "PopFrame", "TestPop", {{"SubPages", Doc::MakeList({Doc::MakeText("Page")})}},
        {{"Page", Doc::MakeMap({{"TestPage", {}}})}});
    const auto heard = [](const OnPopStateChangedArgs& args) {
        const bool isOpen = args.changeState == OnPopStateChangedArgs::ChangeState::Open;
        Steps().emplace_back(isOpen ? "event open" : "event close");
    };
    MEventCentre::AddListener<OnPopStateChangedArgs>(MEventType::OnPopStateChanged, heard);
    TestPop& pop = Ask(PopName::Pop_Mission, [](PopBase&) { Steps().emplace_back("handle"); });
    // A second callback replaces the first on these pops, so "dropped" must be missing from the
    // steps.
    pop.SetOnCloseCallback([] { Steps().emplace_back("dropped"); });
    pop.SetOnCloseCallback([] { Steps().emplace_back("callback"); });
    // Asking alone shows nothing; the pop comes with the next frame.
    EXPECT_EQ(Shown(), "");
    Frames(1);
    Tap(*pop.GetNode().FindDeep("Close"));
    // On opening, the pop hears first, then its pages, then the listeners, then whoever asked. On
    // closing, the callback runs before the event goes out.
    EXPECT_EQ(Steps(), (std::vector<std::string>{"Pop_Mission opened", "page opened", "event open", "handle",
                                                 "Pop_Mission closed", "page closed", "callback", "event close"}));
    EXPECT_TRUE(IsHallFree());
}

TEST_F(PopTest, ShowsThemOneAfterTheOther) {
    // One object handed to two requests, which is what makes them count as the same callback.
    const PopManager::ExcuteOnPopCreate handle = [](PopBase&) {};
    struct Case {
        const char* what;
        std::function<void()> asks;
        std::vector<std::string> shown;
    };
    // The commas run the requests from left to right. A waiting request swallows a second one with
    // the same name and callback; another callback, or a pop that is already shown, makes a second
    // turn. In the case shown without waiting, the bag opens past the queue and is closed, and the
    // later request for it still comes after the menu.
    const Case cases[] = {
        {"in the order of asking", [] { Ask(PopName::Pop_Skin), Ask(PopName::Pop_Bag); }, {"Pop_Skin", "Pop_Bag"}},
        {"the same twice", [] { Ask(PopName::Pop_Bag), Ask(PopName::Pop_Bag); }, {"Pop_Bag"}},
        {"the same callback", [&] { Ask(PopName::Pop_Bag, handle), Ask(PopName::Pop_Bag, handle); }, {"Pop_Bag"}},
        {"another callback", [&] { Ask(PopName::Pop_Bag), Ask(PopName::Pop_Bag, handle); }, {"Pop_Bag", "Pop_Bag"}},
        {"while it is shown",
         [this] { Ask(PopName::Pop_Bag), Frames(1), Ask(PopName::Pop_Bag); },
         {"Pop_Bag", "Pop_Bag"}},
        {"shown without waiting, and closed",
         [] { Ask(PopName::Pop_Menu), Ask(PopName::Pop_Bag).Open(), Ask(PopName::Pop_Bag).Close(); },
         {"Pop_Menu", "Pop_Bag"}},
        {"dropped",
         [] {
             Ask(PopName::Pop_Menu), Ask(PopName::Pop_Bag);
             // Takes the bag out while both wait, so the menu is followed by nothing.
             PopManager::Instance().RemoveProcess(PopName::Pop_Bag, false);
         },
         {"Pop_Menu"}},
        {"destroyed while it waits",
         [] {
             // The request outlives its node here. The queue has to skip it and go on to the menu.
             Ask(PopName::Pop_Bag).GetNode().DestroyNow();
             Ask(PopName::Pop_Menu);
         },
         {"Pop_Menu"}},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        each.asks();
        Frames(1);
        // Each name must be seen alone and keep taps from the hall. It is then closed, and one
        // frame is enough for the next to come.
        for (const std::string& name : each.shown) {
            EXPECT_EQ(Shown(), name);
            EXPECT_FALSE(IsHallFree());
            PopName pop{};
            // The cases hold names as text for comparing, while closing needs the enum value.
            engine::ParseEnum(name, pop);
            PopManager::Instance().Close(pop);
            Frames(1);
        }
        EXPECT_EQ(Shown(), "");
        EXPECT_TRUE(IsHallFree());
    }
}

// Whatever a pop does to itself, the next one comes, and in the end the hall can be tapped again.
TEST_F(PopTest, NeverBlocksTheScreen) {
    ExpectError("Pop_Bag: no goods");
    // The scripts below hold this pointer and the flag by reference, so both can be set anew for
    // each case before the scripts run.
    TestPop* pop = nullptr;
    bool isAgain = false;
    struct Case {
        const char* what;
        std::function<void()> opened, closed;
    };
    const auto nothing = [] {};
    const Case cases[] = {
        {"closes itself while it opens", [&] { pop->Close(); }, nothing},
        {"ends itself while it opens", [&] { pop->GetNode().Destroy(); }, nothing},
        {"ends itself at once", [&] { pop->GetNode().DestroyNow(); }, nothing},
        {"ends itself while it closes", nothing, [&] { pop->GetNode().DestroyNow(); }},
        {"fails while it opens", [] { throw std::runtime_error("no goods"); }, nothing},
        {"fails while it closes", nothing, [] { throw std::runtime_error("no goods"); }},
        {"reopens itself while it closes", nothing,
         [&] {
             // exchange returns the old value: false at the first close, so the pop reopens, and
             // true at the second, so it stays closed. Without the flag it would reopen at each
             // close.
             if (!std::exchange(isAgain, true)) {
                 pop->Open();
             }
         }},
        {"ends the game", [] { PopManager::Instance().CloseAll(); }, nothing},
        {"asks for itself again", nothing,
         [&] {
             if (!std::exchange(isAgain, true)) {
                 Ask(PopName::Pop_Bag);
             }
         }},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        isAgain = false;
        pop = &Ask(PopName::Pop_Bag);
        // Set between asking and the next frame, while the pop isn't shown yet. Both scripts are
        // replaced in each round, so none is carried over from the case before.
        pop->opened = each.opened;
        pop->closed = each.closed;
        // Waits behind the bag to prove that the queue still moves after whatever the bag does.
        Ask(PopName::Pop_Menu);
        Frames(1);
        // The longest cases need three rounds: the bag, the bag a second time, and the menu. The
        // fourth is to spare.
        for (int i = 0; i < 4; ++i) {
            for (const PopName name : {PopName::Pop_Bag, PopName::Pop_Menu}) {
                // Some cases have already ended the bag by themselves, so a pop is closed only if
                // it is open.
                if (PopManager::Instance().IsOpening(name)) {
                    PopManager::Instance().Close(name);
                }
            }
            Frames(1);
        }
        EXPECT_EQ(Shown(), "");
        EXPECT_FALSE(PopManager::Instance().HasPopOpenning());
        EXPECT_TRUE(IsHallFree());
        PopManager::Instance().CloseAll();
        Frames(1);
    }
}

// A pop that is still queued doesn't count as closed. The waiter must sit through sixty frames
// behind the menu and sixty more while the bag is seen, and go on one frame after the bag closes.
TEST_F(PopTest, WhoWaitsForOneHearsWhenItWasSeenAndClosed) {
    struct Host final : engine::Component {
        bool isOver = false;
        // The pop pointer is used inside the coroutine, so the pop has to exist while the routine
        // waits.
        engine::Routine Wait(PopBase* pop) {
            co_await pop->IWaitUntilClose(0.1F);
            isOver = true;
        }
    };
    Ask(PopName::Pop_Menu);
    Host& host = engine::Node::Make("Host").Add<Host>();
    host.StartRoutine(host.Wait(&Ask(PopName::Pop_Bag))); // behind the menu
    Frames(60);
    EXPECT_FALSE(host.isOver);
    PopManager::Instance().Close(PopName::Pop_Menu);
    Frames(60);
    EXPECT_FALSE(host.isOver);
    PopManager::Instance().Close(PopName::Pop_Bag);
    Frames(1);
    EXPECT_TRUE(host.isOver);
}

TEST_F(PopTest, ATemplateThatFailsIsNamedAndLeavesNothingBehind) {
    ExpectError("no component NoSuchClass");
    ExpectError("Pop_WxTest in [subbranch]");
    Add("Pop_Lottery", "PopFrame", "NoSuchClass");
    // The first name has no template added here, the second has one with an unknown class. Both
    // must give null instead of throwing.
    for (const PopName name : {PopName::Pop_SubbranchSwapShopManagerView, PopName::Pop_Lottery}) {
        for (int i = 0; i < 2; ++i) {
            EXPECT_EQ(PopManager::Instance().Open(name), nullptr);
            // The first try logs the name, the second fails silently.
            EXPECT_EQ(Logged(engine::EnumName(name)), i == 0); // once is enough
        }
    }
    // A bundle that isn't open yet may still have it.
    EXPECT_EQ(PopManager::Instance().Open(PopName::Pop_WxTest, "subbranch"), nullptr);
    // The template turns up after a failed try. The same request then works, so that failure must
    // not be remembered for good.
    Add("Pop_WxTest", "PopFrame", "TestPop");
    EXPECT_NE(PopManager::Instance().Open(PopName::Pop_WxTest, "subbranch"), nullptr);
    PopManager::Instance().CloseAll();
    Frames(1);
    EXPECT_TRUE(IsHallFree());
}

} // namespace
} // namespace cafe
