/*
 * Plays the tutorials by text commands, much as a player would tap through them, and checks which
 * group is playing, what the records hold and what the log and the events tell. A test enters with
 * some groups marked complete, gives goods until a tutorial's conditions hold, lets time pass and
 * then looks at the playing group. The last tests turn to the director itself, the dialogue box
 * and the hand that gives hints. They share the one GuideManager, whose completed groups decide
 * what a later start begins.
 */
#include "../GameWorld.h"
#include "Lessons.h"
#include "api/Guide.h"
#include "characters/base/BubblesNode.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/HallOutsideCfgs.h"
#include "core/ExtendMethods.h"
#include "core/kinds/PCComponentTypeEnum.h"
#include "engine/draw/DrawOrder.h"
#include "engine/scene/Scene.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "engine/text/Text.h"
#include "guide/chain/FuncButton_TutorialMission.h"
#include "guide/tutorials/BaseGuidePoint.h"
#include "hall/boosts/ExtraCoinsController.h"
#include "hall/computers/PCComponentController.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/street/HallOutSideUserData.h"
#include "moba/match/MOBAController.h"
#include "startup/GameDataManager.h"
#include "startup/saves/UserDataModel.h"
#include "ui/names/PopName.h"

namespace cafe {
namespace {

using Group = GuideGroupType;

struct TutorialsTest : GameWorld {
    static GuideManager& Guide() { return GuideManager::Instance(); }
    static Group Playing() { return Guide().CurrentGuideID(); }
    // From now on he is led, but for these.
    void EnterHavingSeen(std::initializer_list<Group> seen) const {
        Do("enter");
        Do("cause regulars");
        // The marks go between the two entries: the guided one already finds them, whereas
        // FirstHall would otherwise begin as soon as he is in.
        for (const Group group : seen) {
            GuideManager::SetGuideComplete(group);
        }
        Do("enter guided");
    }
    void Give(std::string_view id, int count) const {
        // The count is a change, not a new total, so its sign is always written: 29 becomes "+29"
        // and -500 stays "-500".
        Do(Format("goods {} {:+}", id, count));
        Do("step 0.2");
    }
    // Entering again gives a waiting tutorial its moment. Goods given while the shop is open start
    // nothing until this has run, and the short step lets the tutorial begin before the caller
    // looks.
    void Calm() const {
        Do("enter guided");
        Do("step 0.2");
    }
};

TEST_F(TutorialsTest, ANewcomerWhoTapsOnlyWhereTheHandPointsGetsThroughHisFirstVisit) {
    Do("enter guided"); // past consent, comic and scratch card
    ASSERT_EQ(Playing(), Group::FirstHall);
    Do("visitors on");
    Do("follow");

    const auto& furniture = GameDataManager::Record<HallDecorationUserData>();
    EXPECT_TRUE(furniture.IsUsed("Dec_Desk2_1") && furniture.IsUsed("Dec_PC2_1"));
    // The sum is 150, so a balance of just 150 fails: something must have come in on top of it.
    EXPECT_GT(Coins(), 500 - 150 - 200) << "the first guest has paid";
    EXPECT_TRUE(PopManager::Instance().IsOpening(PopName::Pop_TutorialMission));
    EXPECT_EQ(Do("log").find("passed over"), std::string::npos);
    const std::string events = Do("events");
    for (const char* const stage : {"成功取名", "成功购买电脑", "捡钱", "完成招揽客人", "结束新手引导"}) {
        EXPECT_NE(events.find(stage), std::string::npos) << stage;
    }

    Start();
    Do("enter guided");
    EXPECT_EQ(Playing(), Group::Null);
}

TEST_F(TutorialsTest, WhatTheFirstGuestSaysIsNotBehindTheMask) {
    Do("enter guided");
    Do("follow PlayGameBubble");
    while (Has("PlayGameBubble")) {
        Do("follow once");
    }
    engine::Scene::Get().FindFirst<BubblesNode>()->ShowBubble_Chat("Nice place");
    const auto& drawn = engine::DrawOrder::Get().Items();
    // The list is in drawing order, so whatever follows the mask's own item is painted over it.
    // The text is looked for from there on; if the mask weren't drawn at all, the range would be
    // empty and the check would fail too.
    const auto mask = std::ranges::find_if(
        drawn, [](const auto& item) { return &item.graphic->GetNode() == &Guide().Mask()->GetNode(); });
    EXPECT_TRUE(std::any_of(mask, drawn.end(), [](const auto& item) {
        const auto* const words = dynamic_cast<const engine::Text*>(item.graphic);
        return words != nullptr && words->GetText() == "Nice place";
    }));
}

TEST_F(TutorialsTest, ARestartEndsTheFirstVisitAndElevenMembersLeaveItOut) {
    Do("enter guided");
    Do("follow Pop_Menu");
    Give("goods_vip", 10);
    const auto restart = [this] {
        Do("restart");
        Do("step 1.5");
        EXPECT_FALSE(Guide().IsGuiding() || Guide().Mask()->IsLive());
        Do("enter guided");
    };
    restart();
    EXPECT_EQ(Playing(), Group::FirstHall);
    // Ten members still let the first visit begin anew. This one makes eleven, and the visit is
    // left out but counts as complete.
    Give("goods_vip", 1);
    restart();
    EXPECT_FALSE(Guide().Mask()->IsLive());
    EXPECT_TRUE(GuideManager::HasGuide(Group::FirstHall));
}

TEST_F(TutorialsTest, EachWaitsForItsMembersAndForACalmMomentOfItsOwn) {
    EnterHavingSeen({Group::FirstHall});
    Give("goods_vip", 29);
    Calm();
    EXPECT_EQ(Playing(), Group::Null);

    // With 29 members nothing began. The 26 more make 55, but the open shop holds both tutorials
    // back until Calm enters again.
    Do("tap Shop");
    Give("goods_vip", 26); // enough for two tutorials
    EXPECT_EQ(Playing(), Group::Null);
    for (int i = 0; i < 2; ++i) {
        Calm();
        ASSERT_TRUE(Guide().IsGuiding());
        Do("follow");
        EXPECT_EQ(GuideManager::HasGuide(Group::ExtraCoins) && GuideManager::HasGuide(Group::Hardware), i == 1);
    }
    EXPECT_EQ(Do("log").find("passed over"), std::string::npos);
}

TEST_F(TutorialsTest, NothingIsPointedAtThatThePlayerCannotPayFor) {
    EnterHavingSeen({Group::FirstHall, Group::ExtraCoins, Group::Hardware});
    // Members and chips are plentiful while the coins are taken away, so the money decides: no
    // lesson plays now, and Hardware2 does as soon as 450 coins arrive.
    Give("goods_gold", -500);
    Give("goods_chip", 10);
    Give("goods_vip", 125);
    Calm();
    EXPECT_EQ(Playing(), Group::Null);

    Give("goods_gold", 450);
    ASSERT_EQ(Playing(), Group::Hardware2);
    Do("follow");
    EXPECT_EQ(PCComponentController::GetLevel(PCComponentTypeEnum::CPU), 2);

    Start();
    Do("enter guided");
    Give("goods_gold", 1500);
    ASSERT_EQ(Playing(), Group::Outside);
    Do("follow");
    EXPECT_EQ(GameDataManager::Record<HallOutSideUserData>().Level, 2);
    EXPECT_TRUE(PopManager::Instance().IsOpening(PopName::Pop_RateUs));
}

TEST_F(TutorialsTest, TheBenchmarkIsAskedForOnceAndTheStatisticsHearOfWhatIsNeedless) {
    EnterHavingSeen({Group::FirstHall, Group::ExtraCoins});
    Do("tap ZoneLeft");
    Do("step 2");
    Give("goods_vip", 55); // the hall's buttons see that at the next start
    // Hardware is not followed to its end in the first round, and still the second start must not
    // begin it again.
    for (const Group playing : {Group::Hardware, Group::Null}) {
        Start();
        Calm();
        EXPECT_EQ(Playing(), playing);
    }

    Do("events");
    // Level 2 is what following Hardware2 would have brought. With that already reached the chip
    // starts no lesson, yet the group is marked complete and its stages are reported as if it had
    // been played.
    GameDataManager::Record<PcComponentUserData>().Find(PCComponentTypeEnum::CPU)->Level = 2;
    Give("goods_chip", 1);
    EXPECT_EQ(Playing(), Group::Null);
    EXPECT_TRUE(GuideManager::HasGuide(Group::Hardware2));
    const std::string events = Do("events");
    for (const char* const stage : {"淘硬件", "开始硬件引导2", "购买新硬件"}) {
        EXPECT_NE(events.find(stage), std::string::npos) << events;
    }
}

// Who closed the game during his first ladder match has none.
TEST_F(TutorialsTest, TheStrengthsWaitForTheFirstShards) {
    Do("enter ladder");
    Give("goods_mobadebris", -60);
    // With the other lessons marked complete, what plays afterwards depends on the shards.
    for (const Lesson& other : kLessons) {
        if (other.type != Group::MOBA_Debrise) {
            GuideManager::SetGuideComplete(other.type);
        }
    }
    Start();
    Do("enter guided");
    Do("tap ZoneLeft");
    Do("step 2");
    EXPECT_EQ(Playing(), Group::Null);

    Give("goods_mobadebris", 6);
    MOBAController::Instance().onCloseGameView(); // the match that has brought them
    Do("step 0.2");
    EXPECT_EQ(Playing(), Group::MOBA_Debrise);
}

TEST_F(TutorialsTest, TheVipRoomsFirstIncomeIsThereOnceHoweverOftenItsLessonBegins) {
    EnterHavingSeen({});
    Do("cause won_match_1003");
    Do("cause lesson_VipRoom_PlaceAward");
    Give("goods_vip", 1200);
    Give("goods_gold", 200000);
    for (const char* const line :
         {"restart", "step 1.5", "enter guided", "tap ZoneRight", "step 1.5", "enter guided", "tap Unlock", "step 4"}) {
        Do(line);
    }
    const auto waiting = [] { return GameDataManager::Record<UserDataModel>().VIPPlaceAward.awardCount; };
    ASSERT_EQ(Playing(), Group::VipRoom_PlaceAward);
    const std::int64_t first = waiting();
    EXPECT_GT(first, 0);
    // No unlocking this time, as the room is already open. The lesson begins once more, and if
    // each beginning paid the first income, waiting would then be above first.
    for (const char* const line :
         {"restart", "step 1.5", "enter guided", "step 1.5", "enter guided", "tap ZoneRight", "step 4"}) {
        Do(line);
    }
    ASSERT_EQ(Playing(), Group::VipRoom_PlaceAward);
    EXPECT_EQ(waiting(), first);
}

TEST_F(TutorialsTest, DoubleCoinsNeedNoFilmAndTheQuestionAboutNotificationsStays) {
    EnterHavingSeen({Group::FirstHall});
    Do("advert none");
    Give("goods_vip", 30);
    Calm();
    ASSERT_EQ(Playing(), Group::ExtraCoins);
    Do("follow");
    EXPECT_TRUE(ExtraCoinsController::Instance().GetIfBuff());
    EXPECT_TRUE(PopManager::Instance().IsOpening(PopName::Pop_OpenNotification));
}

TEST_F(TutorialsTest, APresentThatIsDeliveredStartsNothing) {
    EnterHavingSeen({Group::FirstHall});
    // Put straight into the record, without any tap in the shop. The lesson about deliveries must
    // neither play nor be marked complete, so that it is still there later.
    GameDataManager::Record<HallDecorationUserData>().AddDec("Dec_Desk1_2", true);
    Do("step 0.2");
    EXPECT_EQ(Playing(), Group::Null);
    EXPECT_FALSE(GuideManager::HasGuide(Group::Deliver));
}

TEST_F(TutorialsTest, TheTablesKeepThemApart) {
    constexpr int kBetween = 10; // members
    Do("enter");
    const auto& settings = GameDataManager::GameSetting();
    const auto street = GameDataManager::HallOutsideCfgs().FindConfig("outside_dec_level_1")->needvip();
    EXPECT_LE(settings.unlockextracoinneedvip(), GameSettings::StartGuideExtraCoinsNeedVIP);
    EXPECT_GE(settings.unlockhardwareneedvip(), GameSettings::StartGuideExtraCoinsNeedVIP + kBetween);
    EXPECT_LT(settings.outsidelevelupneedvip(), street);

    int firstDelivery = std::numeric_limits<int>::max();
    for (const HallDecorateCfg& piece : GameDataManager::HallDecoratCfgs().HallDecorates()) {
        if (piece.deliversecond() > 0 && !piece.unlocks().empty() && piece.unlocks(0).type() == "needVIP") {
            firstDelivery = std::min(firstDelivery, ExtendMethods::ToInt(piece.unlocks(0).value(0)));
        }
    }
    EXPECT_GE(firstDelivery, settings.unlockhardwareneedvip() + kBetween);
    // Five gaps of ten members: a first delivery at 100, say, asks for a street at 150 or more.
    EXPECT_LE(firstDelivery + 5 * kBetween, street) << "by then members come three times as fast";
}

// ---- the director and the dialogue

struct NotedStep final : BaseGuidePoint {
    FIELDS(NotedStep, BaseGuidePoint)
};
COMPONENT(NotedStep);

TEST_F(TutorialsTest, StepsPlayByTheirOrderAndOneWithoutAWayOnEndsTheTutorial) {
    using engine::Doc;
    EnterHavingSeen({Group::FirstHall});
    // With this one switched off Subbranch4 has no step left. StartGuide still answers true, but
    // the tutorial ends without being marked complete.
    engine::Scene::Get().Root().FindDeep("GuideBranchDouble")->SetActive(false); // its own step
    ASSERT_TRUE(Guide().StartGuide(Group::Subbranch4));
    Do("step 0.1");
    EXPECT_FALSE(GuideManager::HasGuide(Group::Subbranch4)) << "it had no step";

    // They are made out of order: c comes first with order 2, while a and b share order 1.
    for (const auto& [name, order] : {std::pair("c", "2"), {"a", "1"}, {"b", "1"}, {"d", "3"}}) {
        const Doc fields =
            Doc::MakeMap({{"m_GuideGroupType", Doc::MakeText("Subbranch4")}, {"m_Order", Doc::MakeText(order)}});
        engine::Templates::Get().Add(name, Doc::MakeMap({{"NotedStep", fields}}));
        engine::Templates::Get().Make(name).SetActive(true);
    }
    std::string played;
    // The second call meets a tutorial that is already playing and may add nothing: "a" and the
    // dot must each turn up once in played.
    for (int twice = 0; twice < 2; ++twice) {
        Guide().StartGuide(
            Group::Subbranch4, [&](BaseGuidePoint& step) { played += step.GetNode().Name(); },
            [&] { played += Guide().IsGuiding() ? "." : "late"; });
    }
    // Two calls of Next lead from a to b and on to c. Nobody calls it for c, and within the five
    // seconds after that the tutorial ends by itself, so d never plays. The dot shows that the end
    // was told while IsGuiding still held.
    for (int steps = 0; steps < 2; ++steps) {
        Do("step 1");
        Guide().Next();
    }
    Do("step 5");
    EXPECT_EQ(played, "abc.");
    EXPECT_FALSE(Guide().Mask()->IsLive());
    EXPECT_FALSE(Guide().StartGuide(Group::Subbranch4));
}

TEST_F(TutorialsTest, ATapFinishesHerLineAndAHastyOneDoesNotSkipIt) {
    Do("enter guided");
    AnimCharacterTips& bean = *Guide().CharacterTips();
    const DialogueBox& box = *bean.GetNode().Get<DialogueBox>();
    int ends = 0;
    bean.ShowGuide({"A line that takes its time", "And one more"}, [&] { ++ends; });
    Do("tap GoOn");
    EXPECT_FALSE(box.IsTyping());
    // Comes right after the tap that finished the line and is ignored, so the first line is still
    // there. Half a second later the same tap goes on.
    Do("tap GoOn");
    EXPECT_TRUE(Has("A line that"));
    Do("step 0.5");
    Do("tap GoOn");
    EXPECT_TRUE(box.IsTyping() && Has("And one more"));
    Do("step 1");
    Do("tap GoOn");
    EXPECT_FALSE(bean.IsTalking());
    EXPECT_EQ(ends, 1);
}

// ---- hints

TEST_F(TutorialsTest, HintsTakeTurnsForAnIdleBeginnerOnly) {
    EnterHavingSeen({Group::FirstHall, Group::ExtraCoins});
    api::Guide::Get().RestartHints();
    // When the hand came, in half seconds, and what it pointed at.
    const auto watch = [this](int seconds) {
        std::vector<std::pair<int, Vec2>> hints;
        // Time counts half seconds. last begins at -2, so that a hand already there at time 0
        // counts as new, since 0 - 1 is not -2.
        for (int time = 0, last = -2; time < seconds * 2; ++time) {
            Do("step 0.5");
            if (Has(" Pop_") && !Has(" Pop_Menu")) { // a new guest, or news
                Tap("Close");
            }
            if (const std::optional<Vec2> place = Guide().HandTips()->Place()) {
                // Notes this time and compares the one noted before it. A hand seen at 10, 11 and
                // 12 gives one entry at 10; seen again at 22, it gives another, as 12 is not 21.
                if (std::exchange(last, time) != time - 1) {
                    hints.emplace_back(time, *place);
                }
            }
        }
        return hints;
    };

    const auto hints = watch(40);
    ASSERT_GE(hints.size(), 2U);
    // Time 10 is the eleventh look, so at least 5.5 seconds have gone by without a hint.
    EXPECT_GE(hints.front().first, 10);
    for (std::size_t i = 1; i < hints.size(); ++i) {
        EXPECT_GE(hints[i].first - hints[i - 1].first, 11);
    }
    const Vec2 strip = GuideHandTips::PlaceOf(FuncButton_TutorialMission::Instance()->GetNode());
    const auto toMissions =
        std::ranges::find_if(hints, [&](const auto& hint) { return (hint.second - strip).Length() < 0.1F; });
    ASSERT_NE(toMissions, hints.end());
    // find_if gives the first hint at the strip, and time 60 puts it past 30 seconds; hints before
    // that must point elsewhere.
    EXPECT_GE(toMissions->first, 60);

    Do("tap Shop");
    Do("step 3");
    EXPECT_TRUE(watch(10).empty());
    Give("goods_vip", 51);
    Calm();
    EXPECT_TRUE(watch(10).empty());

    // Asked for by a touch, the hand comes at once, even where the idle hints have ended.
    api::Guide::Get().OnTouchGameBubble("pcgame_1002");
    EXPECT_TRUE(Guide().HandTips()->Place().has_value());
    EXPECT_EQ(api::Guide::Get().HintedGameID(), "pcgame_1002");
}

} // namespace
} // namespace cafe
