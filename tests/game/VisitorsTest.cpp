/*
 * Plays the visits of special customers from arrival to farewell, with taps, adverts, restarts and
 * killed processes in between. A test usually brings a visitor by number, lets game time run until
 * a condition holds, and compares coins, goods or seats with the amounts in the settings.
 * ExpectToLeave closes most visits, and its suffix tells one kind of farewell from another. The
 * fixture adds helpers that read the floor, the thief's loot, an open offer or the teacher's
 * search. State carries over a restart only through the saves, and KillAfter and the calls to Open
 * rely on that.
 */
#include "../QuietCafe.h"
#include "VisitorsWorld.h"

#include "characters/customers/CustomerUserData.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_BanZhuRen.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_DaoYou.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_Thief.h"
#include "characters/special/student/Pop_FindStudent.h"
#include "characters/staff/screens/StackPop_StaffInfo.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/kinds/AffectTypeEnum.h"
#include "goods/GoodsFactory.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/decorations/HallDecController.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/floor/DropAwardNode.h"
#include "hall/seats/HallPCController.h"
#include "services/adverts/AdsPlayManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "ui/names/PopName.h"

#include <csignal>
#include <set>
#include <sys/wait.h>
#include <unistd.h>

namespace cafe {
namespace {

struct VisitorsTest : VisitorsWorld {
    static Ref<DropAwardNode> Drop(std::int64_t count, Vec2 place, DropAbleAwardType type = DropAbleAwardType::Coins) {
        return dynamic_cast<DropAwardNode*>(GoodsFactory::CreateDropAwardInstance(type, count, place));
    }
    // A pile that was picked up may still be in the list while it flies, so it counts as nothing
    // here. Otherwise it would be counted twice once the player has the coins.
    static std::int64_t CoinsLying() {
        std::int64_t sum = 0;
        for (const DropAward* const drop : DropAward::All()) {
            sum += drop->AwardType() == DropAbleAwardType::Coins && !drop->HasPicked() ? drop->GoodsAward().Count() : 0;
        }
        return sum;
    }
    // The cast is to a reference, so a visitor with another role throws std::bad_cast instead of
    // giving a false zero.
    static std::int64_t Loot(const Visitor& thief) {
        return dynamic_cast<SpecialCustomer_Overwrite_Thief&>(*thief->BehaviourImplement()).HasThiefAmount();
    }
    // Reads the cells of the window itself, so a test compares the payment with what the player
    // was shown. The window must be open.
    static std::vector<DefaultGoods> Offered(PopName pop) {
        std::vector<DefaultGoods> goods;
        const Ref<PopBase> shown = PopManager::Instance().GetActive(pop);
        for (const GoodsItems* const cell : shown->GetNode().GetAllBelow<GoodsItems>()) {
            goods.push_back(cell->Goods());
        }
        return goods;
    }
    static FindStudentGame& Search() {
        return PopManager::Instance().GetActive<Pop_FindStudent>(PopName::Pop_FindStudent)->Game();
    }
    // Another process plays this on our saves and is killed; then we start on what it has left.
    template <class F>
    void KillAfter(F scene) {
        Close(); // no thread may be running at a fork
        const pid_t player = fork();
        ASSERT_GE(player, 0);
        if (player == 0) {
            try {
                Open();
                Do("cause regulars");
                GameDataSaveBufferHelper::Start(std::chrono::milliseconds(0));
                scene();
                GameDataSaveBufferHelper::WriteAll();
                raise(SIGKILL);
            } catch (const std::exception& refusal) {
                std::cerr << refusal.what() << '\n';
            }
            // Reached when the scene throws. _exit keeps the child from running on into the
            // parent's tests, and the signal check in the parent then fails because the child
            // ended normally.
            _exit(1);
        }
        int status = 0;
        ASSERT_EQ(waitpid(player, &status, 0), player);
        ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL);
        Open();
        EXPECT_TRUE(Visitors().empty());
    }
    // Brings the teacher and begins her game. The goods_vip come first because the search needs
    // enough suspects: without them, as in the test with too few, it refuses to start.
    Visitor StartSearch() const {
        Do("goods goods_vip +10");
        const Visitor teacher = BringAndHear(2009);
        Do("tap Start");
        return teacher;
    }
    // Taps the first suspect who is, or is not, the pupil looked for, and stops there, since one
    // tap decides the game.
    void Guess(bool isRight) const {
        for (const UIStudent* const suspect : Search().GetNode().GetAllBelow<UIStudent>()) {
            if ((suspect->ReadID() == Search().RightID()) == isRight) {
                Do("tap " + suspect->GetNode().Name());
                break;
            }
        }
        Do("step 0.4");
    }
};

// ---- those who make trouble

TEST_F(VisitorsTest, TheThiefTakesOnlyCoinsThatNobodyElseHas) {
    const std::int64_t before = Coins();
    const auto contested = Drop(70, {-1.2F, 0.6F}), card = Drop(1, {0.2F, 0.6F}, DropAbleAwardType::VIP);
    Drop(500, {1.2F, -2.2F});
    const Visitor thief = Bring(2001);
    // The pile has to be picked up late, when he has already chosen it and is almost there; taken
    // earlier, it would merely send him to the other one.
    ASSERT_TRUE(Until([&] { return (Vec2(thief->GetNode().WorldPosition()) - Vec2{-1.2F, 0.6F}).Length() < 0.25F; }));
    contested->PickUp(); // it is still in the air when he gets there
    ASSERT_TRUE(Until([&] { return Loot(thief) > 0; }));
    EXPECT_EQ(Loot(thief), 500);
    ExpectToLeave(thief, "_Bye");
    // The 70 went to the player and the 500 to the thief, so nothing is left on the floor but the
    // card, which he doesn't take.
    EXPECT_EQ(Coins() - before, 70);
    EXPECT_EQ(CoinsLying(), 0);
    EXPECT_TRUE(card);
}

TEST_F(VisitorsTest, AThiefWhoseLookHasNoDustCloudStealsAndIsDrivenOutAllTheSame) {
    ExpectError("bodyContents lenth = 0");
    Drop(70, {-1.2F, 0.6F});
    const Visitor thief = Customers().SpawnSpecialCustom("special_cus_2001");
    thief->LoadSkin("Person_gamer");
    Answer("step 0.3");
    EXPECT_TRUE(Logged("bodyContents lenth = 0"));
    ASSERT_TRUE(Until([&] { return Loot(thief) == 70; }));
    // The first thief parameter is the number of taps that drive him out; he is tapped only once
    // he has the 70 coins.
    for (int hits = std::stoi(Setting().spcusthiefparams(0)); hits > 0; --hits) {
        Do("tap Touch");
    }
    ExpectToLeave(thief, "_Out");
}

TEST_F(VisitorsTest, PartingWordsAreReadEvenAmongCoins) {
    const Visitor vagrant = Bring(2004);
    Do("step 3");
    // Lays nine small piles, three by three, around the place of his bubble.
    for (const float x : {-0.6F, 0.0F, 0.6F}) {
        for (const float y : {0.9F, 1.3F, 1.7F}) {
            Drop(1, Vec2(vagrant->GetNode().WorldPosition()) + Vec2{x, y});
        }
    }
    vagrant->BehaviourImplement()->SetExit();
    const auto& words = *vagrant->Bubble().GetNode().Find("Styles/ChatBubble");
    Do("step 0.2");
    // The looks run from 0.3 to 1.0 seconds after he is told to go, and the words must be fully
    // opaque at each of them.
    for (int look = 0; look < 8; ++look) {
        Do("step 0.1");
        EXPECT_EQ(words.Get<engine::AlphaGroup>()->Alpha(), 1) << look;
    }
}

TEST_F(VisitorsTest, TapsDriveTroublemakersOut) {
    // The first parameter of each role is the number of taps that he withstands.
    const std::pair<int, std::string> cases[]{{2001, Setting().spcusthiefparams(0)},
                                              {2004, Setting().spcusbegparams(0)},
                                              {2007, Setting().spcusbreakerparams(0)}};
    for (const auto& [number, strength] : cases) {
        SCOPED_TRACE(number);
        const Visitor visitor = Bring(number);
        const Ref<SpecialCustomer_Overwrite_Template> role = visitor->BehaviourImplement();
        const int hits = std::stoi(strength);
        Do("step 1");
        // Stops one tap short, so that he is still in the hall for the guard. With 5 hits the bar
        // would read 4/5, 3/5, 2/5 and 1/5.
        for (int left = hits - 1; left > 0; --left) {
            Do("tap Touch");
            EXPECT_FLOAT_EQ(visitor->SliderBar().GetNode().GetBelow<engine::FillBar>()->Value(),
                            static_cast<float>(left) / static_cast<float>(hits));
        }
        EXPECT_FALSE(role->IsBadGuy()) << "the guard leaves him to the player at first";
        Do("step 4");
        EXPECT_TRUE(role->IsBadGuy());
        EXPECT_FALSE(role->HasExit());
        // Stands for the blow that was left out. The second call must change nothing, as a tap and
        // the guard may both finish him.
        role->SetExpelPerson();
        EXPECT_TRUE(role->HasExit());
        role->SetExpelPerson();
        EXPECT_FALSE(visitor->SliderBar().GetNode().IsActive());
        ExpectToLeave(visitor, "_Out");
    }
    EXPECT_EQ(HallPCController::Instance().GetDamagedCount(), 0) << "the magnet man was stopped in time";
}

TEST_F(VisitorsTest, TheVagrantSmellsUntilHeTurnsToGo) {
    const Visitor vagrant = Bring(2004);
    const Ref<CustomerNode> guest = Customers().SpawnCustom("cus_1021", CustomerBehaviorCondition::EnterByPublicity);
    bool hasSat = false;
    ASSERT_TRUE(Until(
        [&] {
            // Remembers a seat taken at any moment, because the guest is gone when the wait ends.
            // The reference is tested first, as it turns empty with him.
            hasSat |= guest && guest->BehaviorState()->GetBool("IsArrivePC");
            return !guest;
        },
        22));
    EXPECT_FALSE(hasSat);
    EXPECT_TRUE(HallDecController::IsSmelly());
    ASSERT_TRUE(Until([&] { return IsLeaving(vagrant); }));
    // The smell has to end as soon as he turns to go, not when he is through the door.
    EXPECT_FALSE(api::Customers::Get().IsBegInScene());
    ExpectToLeave(vagrant, "_Bye");
}

TEST_F(VisitorsTest, TheMagnetManBreaksHisNumberOfComputers) {
    ExpectToLeave(Bring(2007), "_Bye");
    // The second parameter is the number of computers he breaks when nobody stops him.
    EXPECT_EQ(HallPCController::Instance().GetDamagedCount(), std::stoi(Setting().spcusbreakerparams(1)));
}

TEST_F(VisitorsTest, NobodyPlaysWhereTheMagnetManIsAtWork) {
    const Visitor magnetMan = Bring(2007);
    while (!IsLeaving(magnetMan)) {
        // Fills the line whenever there is room, so that somebody is usually looking for a seat
        // while he works.
        if (!Customers().IsCustomerQueueFull(false)) {
            Customers().SpawnCustom("cus_1021", CustomerBehaviorCondition::EnterByPublicity);
        }
        Do("step 0.5");
        for (const Ref<Hall_PC_Site>& seat : HallPCController::Instance().HallPCGroups()->GetAllPC()) {
            const bool isBroken = seat->GetRepareDamage()->GetDamagedInfo().GetIfDamageState();
            // A computer may be broken or in use, but the two together would mean that a guest was
            // not sent away or that one sat down at a broken one.
            ASSERT_FALSE(isBroken && seat->GetUseDecUser() != nullptr) << seat->GetNode().Path();
        }
    }
}

// ---- those who bring something

TEST_F(VisitorsTest, TheRichManThrowsMoneyAtEachTap) {
    // Left alone, he goes without dropping a coin; only taps make him pay.
    ExpectToLeave(Bring(2006), "_Bye");
    EXPECT_EQ(CoinsLying(), 0);

    const Visitor richMan = Bring(2006);
    Do("step 7");
    for (int tap = 0; tap < 3; ++tap) {
        richMan->onClick();
        Do("step 0.5");
    }
    // The taps multiply the product of the two parameters. With 2 and 10 there, three taps would
    // leave 3 * 2 * 10 = 60 coins.
    EXPECT_EQ(CoinsLying(),
              3 * std::stoi(Setting().spcusrichmanparams(1)) * std::stoi(Setting().spcusrichmanparams(2)));
    ExpectToLeave(richMan, "_Out");
}

TEST_F(VisitorsTest, TheGuideBringsHerGroupOnlyForAFilm) {
    // The capture takes the number of a fresh object once, when the lambda is made. Guests created
    // later have higher numbers, so those already in the hall are not counted. Places in the list
    // may be empty, hence the check before the number is read.
    const auto guestsSince = [first = engine::Object().Id()] {
        return std::ranges::count_if(Customers().HallCustoms(),
                                     [&](auto& guest) { return guest && guest->Id() > first; });
    };
    Visitor guide = BringAndHear(2002);
    Do("tap Close");
    ExpectToLeave(guide, "_Out");
    // Nobody has come by now, so the count after the film below is that of the second visit alone.
    EXPECT_EQ(guestsSince(), 0);

    guide = BringAndHear(2002);
    Do("tap Film");
    ASSERT_TRUE(Until([&] { return IsLeaving(guide); }));
    EXPECT_EQ(guestsSince(), std::stoi(Setting().spcusguiderparams(0)));
    ExpectToLeave(guide, "_Bye");
}

TEST_F(VisitorsTest, SheComesBackWithTheRestOfAGroupThatTheEndOfTheGameHasStopped) {
    using Guide = SpecialCustomer_Overwrite_DaoYou;
    BringAndHear(2002);
    Do("tap Film");
    // Ends the game when two of the group have come, which leaves a remainder to be kept.
    ASSERT_TRUE(Until([&] { return Guide::GroupLeft() == std::stoi(Setting().spcusguiderparams(0)) - 2; }));
    Open();
    // Read after the new start, so it is the saved remainder and not the one from before.
    const int left = Guide::GroupLeft();
    ASSERT_GT(left, 0);
    const std::ptrdiff_t others = std::ssize(Customers().HallCustoms());
    Do("visitors on");
    ASSERT_TRUE(Until([] { return Guide::GroupLeft() == 0; }, 60));
    // Counts the difference, because guests who were there at the start are no part of the group.
    EXPECT_EQ(std::ssize(Customers().HallCustoms()) - others, left);
    EXPECT_TRUE(Until([] { return Visitors().empty() || IsLeaving(Visitors().front()); }));
}

TEST_F(VisitorsTest, TheGuidesGroupWaitsForRoomInTheLine) {
    const Visitor guide = BringAndHear(2002);
    // The line must be full before the film is over, or the group could walk straight in.
    while (!Customers().IsCustomerQueueFull(false)) {
        Customers().SpawnCustom("cus_1021", CustomerBehaviorCondition::EnterByPublicity);
        Do("step 0.2");
    }
    const auto first = engine::Object().Id();
    Do("tap Film");
    std::set<std::uint64_t> served;
    const auto isAllServed = [&] {
        // Goes through a copy, so a click that changes the list of guests cannot invalidate the
        // loop.
        for (const Ref<CustomerNode>& guest : std::vector(Customers().HallCustoms())) {
            if (guest) {
                guest->Bubbles().WangGuanClick();
                if (guest->Id() > first && guest->BehaviorState()->GetBool("BarCounterHandler")) {
                    // The state at the counter is passing, and a guest may be seen in it several
                    // times. A set of numbers keeps those who have moved on and counts each one
                    // once.
                    served.insert(guest->Id());
                }
            }
        }
        return std::ssize(served) == std::stoi(Setting().spcusguiderparams(0));
    };
    EXPECT_TRUE(Until(isAllServed, 150)) << served.size();
    EXPECT_TRUE(IsLeaving(guide));
}

TEST_F(VisitorsTest, AnOfferPaysWhatItShowsOnceAndOnlyForAFilm) {
    struct Case {
        int number;
        PopName pop;
        std::string reason;
    };
    // The streamer's share of members is three percent, rounded down, so 1000 of them are enough
    // for a gift that isn't zero.
    Do("goods goods_vip +1000");
    for (const Case& each : {Case{2003, PopName::Pop_SpCus_BringGoods, "特殊客人带货主播弹框"},
                             Case{2008, PopName::Pop_SpCus_BringGoods, "特殊客人带货主播弹框"},
                             Case{2005, PopName::Pop_SpCus_Salesman, "特殊客人推销员弹框"}}) {
        for (const bool isWatched : {true, false}) {
            SCOPED_TRACE(Format("{} {}", each.number, isWatched));
            Do(isWatched ? "advert watch" : "advert skip");
            Do("events");
            const Visitor visitor = BringAndHear(each.number);
            EXPECT_NE(Do("events").find(each.reason), std::string::npos);
            EXPECT_TRUE(AdsPlayManager::Banner().IsShowBanner_H5());
            const std::vector<DefaultGoods> offered = Offered(each.pop);
            ASSERT_FALSE(offered.empty());
            // The amounts due are fixed before the button is touched: what is in the bag, plus the
            // offer if the film is watched to its end.
            std::vector<std::int64_t> due;
            for (const DefaultGoods& goods : offered) {
                due.push_back(Count(goods.GetGoodsID()) + (isWatched ? goods.Count() : 0));
            }
            const Ref<PreinstallButton> film =
                PopManager::Instance().GetActive(each.pop)->GetNode().GetBelow<PreinstallButton>();
            // Two clicks in a row must start one film and pay once.
            film->onClick();
            film->onClick();
            // After a film the window closes by itself. After a skipped one it must still be open
            // when the 15 seconds are over, so the result of the wait equals isWatched.
            EXPECT_EQ(Until([&] { return !IsOpen(each.pop); }, 15), isWatched);
            Do("enter");
            ExpectToLeave(visitor, "");
            for (std::size_t i = 0; i < offered.size(); ++i) {
                EXPECT_EQ(Count(offered[i].GetGoodsID()), due[i]);
            }
            EXPECT_FALSE(AdsPlayManager::Banner().IsShowBanner_H5());
        }
    }
}

TEST_F(VisitorsTest, TheCourierBringsAnythingForTraining) {
    std::set<std::string> brought;
    // The choice varies from visit to visit, so the loop goes on until five kinds were seen, but
    // for 30 visits at most. An item outside the expected five would take a place in the set and
    // fail the comparison.
    for (int visit = 0; visit < 30 && brought.size() < 5; ++visit) {
        BringAndHear(2005);
        const DefaultGoods parcel = Offered(PopName::Pop_SpCus_Salesman).at(0);
        brought.insert(parcel.GetGoodsID());
        GoodsBagUtility::GetGoods(parcel.GetGoodsID()).Add(5);
        Do("tap Close");
    }
    EXPECT_EQ(brought, (std::set<std::string>{"item1001", "item1002", "item1003", "item1004", "item1005"}));
}

TEST_F(VisitorsTest, TheStreamersGiftsGrowWithTheCafe) {
    // Closes the offer without a film, so looking at a gift doesn't add to the stock from which
    // the next one is reckoned.
    const auto gift = [this](int number) {
        BringAndHear(number);
        const std::vector<DefaultGoods> offered = Offered(PopName::Pop_SpCus_BringGoods);
        Do("tap Close");
        return offered;
    };
    const std::string& share = Setting().spcus2003_params(0); // "factor:most"
    // The part before the colon is multiplied by the income of the decorations bought; the other
    // part is the limit that the last gift of members runs into.
    const DefaultGoods coins("goods_gold", ExtendMethods::ToLong(ExtendMethods::SubString(share, ':')) *
                                               HallDecController::GetPurchasedAwardTotal(AffectTypeEnum::placeAward));
    EXPECT_EQ(gift(2003), std::vector{coins}) << "three percent of a few members are none";
    // Tops the members up to exactly 199. Three percent are 5.97, and 5 are given.
    Do(Format("goods goods_vip +{}", 199 - Count("goods_vip")));
    EXPECT_EQ(gift(2003), (std::vector{coins, DefaultGoods("goods_vip", 5)}));
    // Three percent of 1000199 would be 30005, so this gift shows the limit of 3000.
    Do("goods goods_vip +1000000");
    EXPECT_EQ(gift(2003).back(), DefaultGoods("goods_vip", 3000));

    // The second streamer's gift depends on the highest match reached. This one reports the last
    // match in the table, whose practice rewards are then the ones to look for.
    struct Champion : quiet::Matches {
        std::string GetMaxMatchID() const override { return GameDataManager::ESportsMatchCfgs().DesList().back().id(); }
    };
    const api::StandIn<Champion> champion;
    const std::vector<DefaultGoods> offered = gift(2008);
    ASSERT_EQ(offered.size(), 1U);
    EXPECT_TRUE(std::ranges::any_of(GameDataManager::ESportsMatchCfgs().DesList().back().practice(), [&](auto& entry) {
        // The gift is one of the practice entries at twice its upper count: an entry of up to 4
        // would give 8.
        return offered[0] == DefaultGoods(entry.maygetgoods(), 2 * std::stoll(entry.randomcount(1)));
    }));
}

// ---- the head teacher and her pupils

TEST_F(VisitorsTest, TheFoundPupilIsUnmaskedAndChasedOut) {
    for (const char* const pupil : {"special_cus_2010", "special_cus_2011"}) {
        // Makes both pupils unknown, so whichever is found must be introduced at the end.
        GameDataManager::Record<CustomerUserData>().GetOrNewCustomer(pupil)->IsCome = false;
    }
    const Visitor teacher = StartSearch();
    // Kept now, because the search and its window are gone once the guess is made.
    const std::string disguise = GameDataManager::CustomerCfgs().FindConfig(Search().RightID())->itemprefab();
    Guess(true);
    // A second right answer in the same moment must neither pay again nor bring a second pupil.
    Search().SelectRightID(); // a second finger
    EXPECT_EQ(Visitors().size(), 1U) << "she waits until her thanks are taken";
    Do("tap Film");
    ASSERT_TRUE(Until([] { return Visitors().size() == 2; }));
    const Visitor pupil = Visitors().back();
    Do("step 1");
    // The film doubles the thanks; a repeated payment would show here as more than twice the
    // award.
    EXPECT_EQ(Count("goods_coin"), 2 * SpecialCustomer_Overwrite_BanZhuRen::GetAward().Count());
    EXPECT_FALSE(PopManager::Instance().HasPopOpenning());
    EXPECT_EQ(pupil->RoleInstance()->Name(), disguise);

    // From here the lines must come in this order. Each wait begins when the line before was seen,
    // and its limit of 1.2 seconds keeps the quarrel from stalling. The pupil has dropped the
    // disguise by the first of them.
    ASSERT_TRUE(Until([&] { return Says(pupil, "Chat_PupilStartled"); }, 5));
    EXPECT_TRUE(pupil->RoleInstance()->Name().starts_with("Person_pupil"));
    EXPECT_TRUE(Until([&] { return Says(teacher, "站到，看我不把你屁股打开花！"); }, 1.2));
    EXPECT_TRUE(Until([&] { return Says(pupil, "风紧扯呼！"); }, 1.2));
    EXPECT_TRUE(Until([&] { return Says(teacher, "你莫跑，站到！"); }, 1.2));
    EXPECT_TRUE(Until([&] { return Says(teacher, "special_cus_2009_Bye"); }, 1.2));
    EXPECT_FALSE(IsOpen(PopName::Pop_NewCusEnter)) << "he is introduced when the scene is over";
    EXPECT_TRUE(Until([] { return Visitors().empty(); }, 8));
    EXPECT_TRUE(Until([] { return IsOpen(PopName::Pop_NewCusEnter); }, 6));
}

TEST_F(VisitorsTest, HerThanksAreThereBeforeTheirPopIs) {
    StartSearch();
    // The bag is waiting to open, so the window with the thanks cannot appear. The award must be
    // in the saves nevertheless, for the game ends before anybody could take it.
    PopManager::Instance().Open(PopName::Pop_Bag); // has the next turn
    Guess(true);
    EXPECT_FALSE(IsOpen(PopName::Pop_FindStudentClaimAward));
    Open();
    EXPECT_EQ(Count("goods_coin"), SpecialCustomer_Overwrite_BanZhuRen::GetAward().Count());
}

TEST_F(VisitorsTest, CluesComeOneByOneUntilTheTimeIsUp) {
    const Visitor teacher = StartSearch();
    Do("step 0.5");
    // A row holds the clock, the clues still covered and the seconds to the next row. Eight
    // seconds lead from 00:29 to 00:21 and one more to 00:20, where a mask falls; the same happens
    // at 00:10. The readings just before guard against a clue that comes early.
    for (const auto& [time, covered, wait] : {std::tuple("00:29", 2, 8),
                                              {"00:21", 2, 1},
                                              {"00:20", 1, 9},
                                              {"00:11", 1, 1},
                                              {"00:10", 0, 9},
                                              {"00:01", 0, 1}}) {
        EXPECT_TRUE(Has(time)) << time;
        EXPECT_EQ(std::ranges::count_if(Search().GetNode().GetAllBelow<FindStudentDescription>(),
                                        [](auto* clue) { return clue->GetNode().Find("Mask")->IsActive(); }),
                  covered)
            << time;
        Do(Format("step {}", wait));
    }
    EXPECT_TRUE(IsOpen(PopName::Pop_FindStudentFail));
    ExpectToLeave(teacher, "_Out");
}

TEST_F(VisitorsTest, AWrongGuessOrNoneWinsNothing) {
    Visitor teacher = StartSearch();
    Guess(false);
    EXPECT_TRUE(IsOpen(PopName::Pop_FindStudentFail));
    Do("tap Close");
    ExpectToLeave(teacher, "_Out");

    teacher = StartSearch();
    Do("tap Close");
    ExpectToLeave(teacher, "_Out");
    // Longer than the whole search, so a clock that ran on after the window was closed would open
    // the window of failure here.
    Do("step 30");
    EXPECT_FALSE(PopManager::Instance().HasPopOpenning()) << "the clock has stopped with the game";
    EXPECT_TRUE(Visitors().empty());
    EXPECT_EQ(Count("goods_coin"), 0);
}

TEST_F(VisitorsTest, WithTooFewSuspectsTheTeacherLeaves) {
    ExpectError("获得随机客人");
    ExpectError("无法开始,ids count =2");
    const Visitor teacher = Bring(2009);
    AwaitCall(teacher);
    // The bubble is clicked directly, since no window will follow that the test could wait for.
    teacher->Bubble().OnClickExclamationBubble();
    Answer("step 0.2");
    EXPECT_FALSE(PopManager::Instance().HasPopOpenning());
    ExpectToLeave(teacher, "_Bye");
}

// ---- when things go wrong

TEST_F(VisitorsTest, NobodyStaysForEverAndNobodyGoesUnseen) {
    for (Hall_PC_Site* const seat : HallPCController::Instance().GetUseablePCs()) { // nothing for the magnet man
        const HallPCDamagedInfo& wear = seat->GetRepareDamage()->GetDamagedInfo();
        HallPCController::Instance().SetIsDamaged(wear.type, wear.orientation, true);
    }
    // These are 11 visitors in the hall at once, the number expected again after the long absence.
    for (int number = 2001; number <= 2011; ++number) {
        Bring(number);
    }
    for (const HallDecorateCfg& piece : GameDataManager::HallDecoratCfgs().HallDecorates()) {
        if (piece.dectype().starts_with("Desk")) { // under their feet
            // Exchanges the desks while visitors stand at them or are on their way, so nobody can
            // count on the place he was heading for.
            Record<HallDecorationUserData>().AddDec(piece.id(), false);
            Record<HallDecorationUserData>().UseDecoration(piece.id());
        }
    }
    View().Close();
    // While the hall is closed their time must stand still: after 200 seconds all 11 are there and
    // none has turned to go.
    Do("step 200");
    EXPECT_EQ(std::ranges::count_if(Visitors(), std::not_fn(&IsLeaving)), 11);
    View().Open({}, false);
    View().ToggleAutoEnterCustomer(false);
    // Once the hall is seen again, patience ends even a visit that is stuck; the 15 seconds are
    // for walking out.
    EXPECT_TRUE(Until([] { return Visitors().empty(); }, SpecialCustomer_Overwrite_Template::kPatience + 15));
}

TEST_F(VisitorsTest, AnOfferWhosePopIsDroppedEndsTheVisit) {
    const Visitor guide = Bring(2002);
    AwaitCall(guide);
    // This window takes the turn, so the guide's offer is still waiting when the queue is cleared.
    // She never gets an answer and has to leave by herself.
    PopManager::Instance().Open(PopName::Pop_FindStudentFail);
    guide->Bubble().OnClickExclamationBubble();
    Do("step 0.2");
    PopManager::Instance().ClearProcess(true);
    ExpectToLeave(guide, "_Out");
}

TEST_F(VisitorsTest, AKillNeitherUndoesATheftNorLosesAGift) {
    Do("goods goods_vip +1000");
    const std::int64_t wealth = Coins() + CoinsLying(), members = Count("goods_vip");
    KillAfter([this] {
        Drop(70, {-1.2F, 0.6F});
        Drop(500, {1.2F, -2.2F});
        const Visitor thief = Bring(2001);
        // Waits for the first pile only. Of the 570 coins he holds 70 when the process dies, so
        // 500 remain to the player.
        Until([&] { return Loot(thief) > 0; });
        Do("step 0.1"); // he has it in his hand
    });
    EXPECT_EQ(Coins() + CoinsLying(), wealth + 500);

    KillAfter([this] {
        BringAndHear(2003);
        Do("tap Film");
        Do("step 1");
    });
    EXPECT_EQ(Count("goods_vip"), members) << "the film wasn't over";

    KillAfter([this] {
        BringAndHear(2003);
        Do("tap Film");
        // The window closes when the film has been paid for, and the kill follows at once. The
        // gift must already be in the saves: with 1000 members, 30 more.
        Until([] { return !IsOpen(PopName::Pop_SpCus_BringGoods); });
    });
    EXPECT_EQ(Count("goods_vip"), members + members * 3 / 100);
    EXPECT_GT(Coins() + CoinsLying(), wealth + 500);
}

TEST_F(VisitorsTest, ANewGuestsIntroductionIsClosedByATapAnywhereOnceItWasSeen) {
    for (const char* const where : {"320 500", "20 1000"}) {
        PopManager::Instance().Open<PopBase>(PopName::Pop_NewCusEnter)->SetID("cus_1021");
        for (const bool isSeen : {false, true}) {
            Do("step 0.5");
            ASSERT_TRUE(IsOpen(PopName::Pop_NewCusEnter));
            // A drag from a point to itself in 0.05 seconds is a tap there. The first comes half a
            // second after opening and must be ignored; the second, another half second later,
            // closes the window.
            Do(Format("drag {0} {0} 0.05", where));
            EXPECT_EQ(IsOpen(PopName::Pop_NewCusEnter), !isSeen) << where;
        }
    }
}

TEST_F(VisitorsTest, ANewGuestWaitsForOtherWindowsAndForTheNextStart) {
    const auto isShown = [] { return IsOpen(PopName::Pop_NewCusEnter); };
    // Makes him a new guest again, whose arrival calls for the introduction.
    Record<CustomerUserData>().GetOrNewCustomer("cus_1004")->IsCome = false;
    Customers().SpawnCustom("cus_1004");
    StackPop_StaffInfo::Show("staff_1001");
    Do("step 7");
    EXPECT_FALSE(isShown()) << "it would lie behind";
    Open();
    EXPECT_TRUE(Until(isShown, 12));
    // Long enough for the introduction to count as seen, so the next start must not repeat it.
    Do("step 1.1");
    Open();
    Do("step 12");
    EXPECT_FALSE(isShown()) << "once is enough";

    Record<CustomerUserData>().GetOrNewCustomer("cus_1005")->IsCome = false;
    // Here the introduction is in the queue behind the bag. When the bag closes, the staff window
    // is already open, so the introduction steps back and has to be kept for the next start.
    PopManager::Instance().Open(PopName::Pop_Bag);
    Customers().SpawnCustom("cus_1005");
    Do("step 7");
    StackPop_StaffInfo::Show("staff_1001");
    PopManager::Instance().Close(PopName::Pop_Bag);
    Do("step 1");
    EXPECT_FALSE(isShown()) << "it had to give way";
    Open();
    EXPECT_TRUE(Until(isShown, 12));
}

TEST_F(VisitorsTest, TheGameMayEndInTheMiddleOfAnyScene) {
    for (const bool isRestart : {true, false}) {
        SCOPED_TRACE(isRestart);
        const auto end = [&] {
            // The two ways to end a game are the restart command and opening it anew. The cast to
            // void gives both branches the same type.
            isRestart ? void(Do("restart")) : Open();
            Do("step 1");
            Do("enter");
            Do("cause regulars");
            View().ToggleAutoEnterCustomer(false);
            EXPECT_TRUE(Visitors().empty());
        };
        // Taken anew in each round, because the second begins with what the first has left.
        const std::int64_t wealth = Coins() + CoinsLying(), thanks = Count("goods_coin");
        Drop(70, {-1.2F, 0.6F});
        Drop(500, {1.2F, -2.2F});
        const Visitor thief = Bring(2001);
        Bring(2007);
        ASSERT_TRUE(Until([&] { return Loot(thief) > 0; }));
        end();
        // Of 70 + 500 coins he had taken the 70.
        EXPECT_EQ(Coins() + CoinsLying(), wealth + 500) << "what he had is gone, the rest is not";

        BringAndHear(2003);
        end();
        // An offer that nobody answered pays nothing and costs nothing.
        EXPECT_EQ(Coins() + CoinsLying(), wealth + 500);

        StartSearch();
        Guess(true);
        end();
        // The right guess alone earns the single award, though its window was never answered; the
        // film would only have doubled it.
        EXPECT_EQ(Count("goods_coin"), thanks + 1) << "it was won";
    }
}

} // namespace
} // namespace cafe
