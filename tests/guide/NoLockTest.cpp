/*
 * Plays each tutorial of kLessons under trouble and checks that the player always comes out of it.
 * The constructor brings a game to the moment before the tutorial and keeps a copy of its saves;
 * Begin restores that copy and brings the tutorial about, and Step follows it tap by tap.
 * ExpectWayOut then follows to the end and requires the mask and her lines to be gone and the menu
 * to answer. The tests differ in what comes between: an ended game, a slow or random player, lost
 * goods or closed screens.
 */
#include "../GameWorld.h"
#include "Lessons.h"
#include "api/Matches.h"
#include "api/VipRoom.h"
#include "drive/Finder.h"
#include "drive/Patch.h"
#include "engine/draw/DrawOrder.h"
#include "engine/text/Text.h"
#include "guide/GuideManager.h"
#include "guide/tutorials/BaseGuidePoint.h"
#include "hall/street/HallOutSideUserData.h"
#include "startup/GameDataManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"
#include "ui/widgets/ViewController.h"

namespace cafe {
namespace {

namespace fs = std::filesystem;

// Whatever happens in a tutorial, the player gets out of it.
struct NoLockTest : GameWorld, testing::WithParamInterface<Lesson> {
    NoLockTest() {
        // A lesson without preparations is that of a wholly new player, so nothing is played and
        // no other tutorial is marked. For the others all the rest are marked as seen, or one of
        // them could start in place of the one meant.
        if (!GetParam().before.empty()) {
            Do("enter");
            Do("cause regulars");
            DoAll(GetParam().before);
            for (const Lesson& other : kLessons) {
                if (other.type != GetParam().type) {
                    GuideManager::SetGuideComplete(other.type);
                }
            }
        }
        // The game is closed before its saves are copied, so that first_ holds a finished session
        // and nothing writes to it any more.
        Close();
        first_ = Keep();
    }

    static GuideManager& Guide() { return GuideManager::Instance(); }
    void DoAll(const std::vector<std::string>& commands) const {
        for (const std::string& command : commands) {
            Do(command);
        }
    }

    // ---- saves
    fs::path Keep() {
        // Counting up gives each copy a folder of its own, so earlier saves of the same test stay
        // as they were.
        const fs::path copy = shelf_ / std::to_string(++kept_);
        CopyAsAtOneMoment(options.saves, copy);
        return copy;
    }
    void StartFrom(const fs::path& save) {
        Close();
        // Cleared first, because copying over the folder would leave behind files that only the
        // later session had written.
        fs::remove_all(options.saves);
        fs::copy(save, options.saves, fs::copy_options::recursive);
        Start();
        Do("enter guided");
    }

    // ---- playing
    void Begin() {
        // Otherwise the first tap of this run could be taken for a repetition of the last one of
        // the run before.
        lastTap_.clear();
        StartFrom(first_);
        DoAll(GetParam().begin);
        Do("step 0.2");
        // A failed assertion leaves only this function, so callers wrap Begin in
        // ASSERT_NO_FATAL_FAILURE to stop as well.
        ASSERT_EQ(Guide().CurrentGuideID(), GetParam().type);
    }
    // To behind the next tap on something new; her lines don't count. False when the tutorial is over then.
    bool Step() {
        std::string tap;
        do {
            tap = Do("follow once");
        } while (Guide().IsGuiding() && (tap == "tap GoOn\n" || tap == lastTap_));
        lastTap_ = tap;
        return Guide().IsGuiding();
    }
    // What the player is to tap, as it is drawn.
    static std::vector<engine::DrawOrder::Item> Target() {
        std::vector<engine::DrawOrder::Item> target;
        const auto steps = BaseGuidePoint::FindEnabledGuideGroup(GetParam().type);
        std::ranges::copy_if(engine::DrawOrder::Get().Items(), std::back_inserter(target), [&](const auto& item) {
            return std::ranges::any_of(steps,
                                       [&](const auto& step) { return step->IsFocusOn(item.graphic->GetNode()); });
        });
        return target;
    }
    static std::string HiddenWords() {
        std::string hidden;
        for (const engine::DrawOrder::Item& item : Target()) {
            const auto* const text = dynamic_cast<const engine::Text*>(item.graphic);
            if (text != nullptr && !text->GetText().empty()) {
                const Rect letters = drive::InWorld(text->GetNode(), text->Measure().letters);
                // Measures the letters and not the node, whose empty margin the hand may well
                // cover.
                hidden += Guide().HandTips()->Covers().Overlaps(letters) ? text->GetText() : "";
            }
        }
        return hidden;
    }
    // Rectangles are larger than what they show, so the few pixels under the finger have to tell.
    static bool PointsAtSomething() {
        constexpr float kFinger = 0.1F;
        constexpr int kGlass = 0xc0;
        // The hand must have a place here; callers ask for it before.
        const Vec2 tip = *Guide().HandTips()->Place();
        const drive::Patch patch({tip.x - kFinger / 2, tip.y - kFinger / 2, kFinger, kFinger});
        engine::DrawList list;
        patch.Begin(list);
        for (const engine::DrawOrder::Item& item : Target()) {
            // Only the target's own items are drawn into the patch, so that neither the mask nor
            // the background can pass for it. One pixel less clear than kGlass is enough.
            item.graphic->Draw(list, item.alpha);
        }
        return std::ranges::any_of(patch.Clearness(list), [](int clear) { return clear < kGlass; });
    }
    // The director's watch is for what nobody has foreseen: a script must not lean on it.
    void ExpectNotPassedOver() const {
        const std::string log = Do("log");
        EXPECT_EQ(log.find("passed over"), std::string::npos) << log;
    }
    void ExpectWayOut() const {
        ASSERT_EQ(Answer("follow"), "ok");
        EXPECT_FALSE(Guide().Mask()->IsLive());
        EXPECT_EQ(Guide().CharacterTips(), nullptr);
        ASSERT_EQ(Answer("enter guided"), "ok");
        const std::string answer = Answer("tap Menu");
        EXPECT_TRUE(answer == "ok" || api::VipRoom::Get().IsMiniGameRun() || api::Matches::Get().IsPlaying())
            << answer; // one of them leads into a game
    }
    // The same trouble before the first step, and behind every so many.
    void ExpectWayOutAfter(int stride, const std::function<void()>& trouble) {
        // There is no condition because the end comes from Step: with a stride of 3 the tutorial
        // is begun anew and disturbed after 0, 3, 6 steps and so on, until it is over before the
        // next disturbance is due.
        for (int steps = 0;; steps += stride) {
            SCOPED_TRACE(testing::Message() << "after step " << steps);
            ASSERT_NO_FATAL_FAILURE(Begin());
            for (int i = 0; i < steps; ++i) {
                if (!Step()) {
                    return;
                }
            }
            trouble();
            Do("step 0.1");
            ExpectWayOut();
            // Getting out isn't enough: the tutorial also has to count as seen, or it could come
            // again.
            EXPECT_TRUE(GuideManager::HasGuide(GetParam().type));
        }
    }

private:
    fs::path shelf_ = TestFolder("shelf"), first_;
    int kept_ = 0;
    std::string lastTap_;
};

TEST_P(NoLockTest, TheGameEndsAfterAnyStep) {
    ASSERT_NO_FATAL_FAILURE(Begin());
    std::vector<fs::path> saves;
    do {
        // Writes at once, as if the game ended here. The first save is taken before any step, and
        // none after the step that ends the tutorial.
        GameDataSaveBufferHelper::WriteAll();
        saves.push_back(Keep());
    } while (Step());
    ExpectNotPassedOver();

    for (const fs::path& save : saves) {
        SCOPED_TRACE(save);
        StartFrom(save);
        Do("step 0.2");
        ExpectWayOut();
        ExpectNotPassedOver();
        // A tutorial that needs commands to begin may not come back by itself from the save, so it
        // may still be unseen. One without them has to return and be finished.
        EXPECT_TRUE(GuideManager::HasGuide(GetParam().type) || !GetParam().begin.empty());
    }
}

TEST_P(NoLockTest, TheHandPointsAtWhatItMeansAndHidesNoWordsOfIt) {
    // The list holds a copy of the first size, so changing the options inside the loop is harmless
    // to it. Begin starts the game again for each size.
    for (const Vec2 screen : {options.size, Vec2{768, 1024}}) {
        SCOPED_TRACE(screen.x);
        options.size = screen;
        ASSERT_NO_FATAL_FAILURE(Begin());
        while (Guide().IsGuiding()) {
            // Gives the hand up to 1.5 seconds to find a place, and then 0.6 more to settle. A
            // step without a hand is let through.
            for (int i = 0; i < 15 && !Guide().HandTips()->Place(); ++i) {
                Do("step 0.1");
            }
            Do("step 0.6");
            const bool isPointing = Guide().HandTips()->Place() && !Target().empty();
            const std::string hidden = isPointing ? HiddenWords() : "";
            const bool isOnIt = !isPointing || PointsAtSomething();
            // Following changes the screen, so hand and words are judged before it; the
            // expectations come after it only to name the tap in their messages.
            const std::string tap = Do("follow once");
            EXPECT_EQ(hidden, "") << tap;
            EXPECT_TRUE(isOnIt) << tap;
        }
    }
}

TEST_P(NoLockTest, ASlowPlayerWhoAlsoLeavesForHoursIsNotTakenForALockedOne) {
    ASSERT_NO_FATAL_FAILURE(Begin());
    for (int taps = 0; Guide().IsGuiding(); ++taps) {
        ASSERT_LT(taps, 100);
        // Each round waits one second longer than the longest dead end the director allows, and
        // only then makes a tap.
        DoAll({"pause", "clock +10000", "resume", Format("step {}", GuideManager::kLongestDeadEnd + 1), "follow once"});
    }
    ExpectNotPassedOver();
}

TEST_P(NoLockTest, ThePlayerTapsAtRandom) {
    ASSERT_NO_FATAL_FAILURE(Begin());
    for (int seed = 1; Guide().IsGuiding(); ++seed) {
        ASSERT_LT(seed, 100);
        // The round is the seed, so the same taps come again in a repeated run.
        Do(Format("monkey 3 {}", seed));
        Do("follow once");
    }
    Do("step 1");
    ExpectNotPassedOver();
    EXPECT_FALSE(Guide().Mask()->IsLive());
    EXPECT_TRUE(GuideManager::HasGuide(GetParam().type));
}

TEST_P(NoLockTest, GoodsFlyersAndTheClockAreTakenAway) {
    ExpectWayOutAfter(3, [this] {
        for (const char* const id : {"goods_gold", "goods_chip", "goods_diamond"}) {
            if (const auto count = std::stoll(Do(Format("goods {}", id))); count > 0) {
                // Takes away exactly what is there, which leaves nothing of each kind.
                Do(Format("goods {} -{}", id, count));
            }
        }
        GameDataManager::Record<HallOutSideUserData>().Flyer.count = 0;
        Do("clock off");
    });
}

TEST_P(NoLockTest, ItsScreensAreClosedAndAnotherPopComes) {
    ExpectWayOutAfter(1, [] {
        // Closing one may uncover the next, so the top is asked for anew until none is left.
        while (StackPopBase* const top = StackPopManager::Instance().HandingStackPop()) {
            top->Close();
        }
        PopManager::Instance().ClearProcess(true);
        ViewController::Instance().Clear();
        if (GameViewBase* const street = GameViewManager::Instance().GetActive(GameViewName::GameView_Outside)) {
            street->Close();
        }
        // Comes last, since the clearing above would take it away too.
        PopManager::Instance().Open(PopName::Pop_Settings);
    });
}

// The names of the tests come from the lesson's PrintTo, so a type may stand only once in
// kLessons: googletest refuses two equal names.
INSTANTIATE_TEST_SUITE_P(, NoLockTest, testing::ValuesIn(kLessons), testing::PrintToStringParamName());

} // namespace
} // namespace cafe
