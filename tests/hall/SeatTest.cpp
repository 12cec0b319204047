#include "../QuietCafe.h"
#include "HallWorld.h"

#include "core/GameAccel.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "hall/seats/Hall_PCGroup.h"
#include "hall/seats/Pop_ReparePC.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/adverts/mediation/PimrakAdSdk.h"
#include "ui/MessageText.h"
#include "ui/names/PopName.h"

namespace cafe {
namespace {

using enum HallPCOrientationEnum;
constexpr HallDecorateTypeEnum kPC1 = HallDecorateTypeEnum::PC1;

// Comes when he is called, and works as long as the test wants.
struct TestRepairman : quiet::Staff, IUserDataRecoverPointByTime {
    bool IsRepairmanPurchased() const override { return true; }
    IUserDataRecoverPointByTime* RepairPoints() const override { return const_cast<TestRepairman*>(this); }
    // Keeps the callbacks and runs neither, so the job stays in the state "called" until a test
    // calls start() and then complete().
    engine::Node* CallRepairman(Vec2, Callback<> onStart, Callback<> onComplete) const override {
        start = std::move(onStart);
        complete = std::move(onComplete);
        return &engine::Node::Make("Repairman");
    }
    // Mutable because CallRepairman is const and still has to store them.
    mutable Callback<> start, complete;

    // Points begin at the maximum of 3. The setter of the timestamp drops its value, so the last
    // recovery stays at kFull whatever is spent.
    float GetRecoverCycle() const override { return 600; }
    float GetRecoverMax() const override { return 3; }
    float GetStoreMax() const override { return 3; }
    float GetCurrentValue() const override { return points; }
    void SetCurrentValue(float value) override { points = value; }
    std::int64_t GetLastRecoverTimestamp() const override { return kFull; }
    void SetLastRecoverTimestamp(std::int64_t) override {}
    void SaveData() override {}
    float points = 3;
};

struct SeatTest : HallWorld {
    api::StandIn<TestRepairman> repairman;

    // Bound when the fixture is built, so the hall must already have its first two seats by then.
    // Seat numbers start at 1.
    Hall_PC_Site& top = *Seats().GetPC(1);
    Hall_PC_Site& bottom = *Seats().GetPC(2);

    static void Break(HallDecorateTypeEnum type, HallPCOrientationEnum side) { Seats().SetIsDamaged(type, side, true); }
    // Which of the three marks are seen on a seat.
    static std::string Marks(const Hall_PC_Site& seat) {
        // Each active mark adds its name and a space: a broken seat gives "Mark ", a whole one an
        // empty string, and two marks at once would both be listed.
        std::string seen;
        for (const char* const mark : {"Mark", "Waits", "Works"}) {
            seen += seat.GetNode().FindDeep(mark)->IsActive() ? std::string(mark) + " " : "";
        }
        return seen;
    }
    void Tap(const Hall_PC_Site& seat) {
        // World units become tap units by a factor of 100, and the finger lands 30 above the
        // origin of the mark: a mark at (1, 2) is tapped at (100, 230).
        ScreensWorld::Tap(Vec2(seat.GetNode().FindDeep("Mark")->WorldPosition()) * 100 + Vec2{0, 30});
        Frames(30);
    }
    static std::string Message() {
        return UIManager::Instance()->floatText->GetNode().GetBelow<engine::Text>()->GetText();
    }
    static Pop_ReparePC* Pop() { return PopManager::Instance().GetActive<Pop_ReparePC>(PopName::Pop_ReparePC); }
};

TEST_F(SeatTest, ASeatIsFreeWhenItStandsThereIsWholeAndNobodyHasIt) {
    EXPECT_EQ(Seats().GetUseablePCs().size(), 2U) << "the first desk";
    Place("Dec_Desk2_1");
    EXPECT_EQ(Seats().GetUseablePCs().size(), 2U) << "a desk without a computer";
    // The desk alone added nothing; the computer on it adds its two sides, so 2 becomes 4.
    Place("Dec_PC2_1");
    EXPECT_EQ(Seats().GetUseablePCs().size(), 4U);
    Break(kPC1, Top);
    EXPECT_EQ(Seats().GetUseablePC(false), &bottom);
    // The seat is taken by the call itself, before any frame has passed, so the next search must
    // already skip it.
    bottom.UseDec(Guest(), {});
    EXPECT_EQ(Seats().GetUseablePC(false), Seats().GetPC(3)) << "its guest is on his way";
    // 0 and 13 lie outside the seat numbers and give null.
    EXPECT_EQ(Seats().GetPC(0), nullptr);
    EXPECT_EQ(Seats().GetPC(13), nullptr);
}

TEST_F(SeatTest, AVisitLeavesTheSeatAsItWasButForTheWear) {
    TestGuest& guest = Guest();
    // Sitting down may move the guest's node under another parent, so the old one is remembered to
    // check that FinishUse puts it back.
    const engine::Node* const home = guest.GetNode().Parent();
    std::string result;
    bottom.UseDec(guest, {&guest, [&](bool isSeated) { result = isSeated ? "sits" : "lost"; }});
    Frames(5);
    EXPECT_EQ(result, "sits");
    EXPECT_EQ(guest.heard, (std::vector<std::string>{"Back", "sits"}));
    EXPECT_EQ(guest.GetUsingDec(), &bottom);
    auto& computer = *bottom.GetPC()->Instance()->Get<engine::Animator>();
    EXPECT_TRUE(computer.IsPlaying("OpenPC"));

    Place("Dec_PC1_2");
    // The animator is fetched anew because the new computer may bring another instance; the
    // reference above belongs to the earlier one.
    EXPECT_TRUE(bottom.GetPC()->Instance()->Get<engine::Animator>()->IsPlaying("OpenPC")) << "the new one goes on";

    bottom.FinishUse(guest);
    EXPECT_EQ(guest.GetNode().Parent(), home);
    EXPECT_EQ(Vec2(guest.GetNode().WorldPosition()), Vec2(bottom.GetArriveDecPosition()));
    EXPECT_TRUE(bottom.GetIsUseableSiteNow());
    EXPECT_EQ(Seats().GetUseTimes(kPC1, Bottom), 1);
}

TEST_F(SeatTest, WhoNeverArrivesKeepsNoSeat) {
    TestGuest &lost = Guest(), &gone = Guest();
    lost.isLost = true;
    std::string result;
    top.UseDec(lost, {&lost, [&](bool isSeated) { result = isSeated ? "sits" : "lost"; }});
    bottom.UseDec(gone, {});
    // Both seats are held while their guests are on the way, though neither will sit down.
    EXPECT_TRUE(Seats().GetUseablePCs().empty());
    // This guest disappears without any answer, unlike the lost one, whose callback reports false.
    // Both seats have to come free.
    gone.GetNode().Destroy();
    Frames(5);
    EXPECT_EQ(result, "lost");
    EXPECT_EQ(Seats().GetUseablePCs().size(), 2U);
}

TEST_F(SeatTest, OnlyATakenSeatShowsThatItRunsFaster) {
    const engine::Node& sign = *top.GetNode().FindDeep("Fast");
    top.UseDec(Guest(), {});
    GameAccel::SetTimeScale(2);
    EXPECT_FALSE(sign.IsActive()) << "nobody sits here yet";
    Frames(5);
    EXPECT_TRUE(sign.IsActive());
    // The sign goes off at 1.5 already, so it takes more than any speed above 1 to show it.
    GameAccel::SetTimeScale(1.5F);
    EXPECT_FALSE(sign.IsActive());
    // The scale is set through a static call and not through this seat, so it is put back to
    // normal at the end.
    GameAccel::SetTimeScale(1);
}

// ---- wear

TEST_F(SeatTest, SeatsBreakMoreLikelyTheLongerTheyWereUsed) {
    // The chance grows in a line between the two limits: 15 uses between 10 and 20 give 5 / 10 =
    // 0.5. Outside them only a range is asked for, so 21 uses must give more than 1. Equal limits
    // must not divide by zero: 10 uses give 0 and 11 give 1.
    struct {
        int uses, from, to;
        float least, most;
    } const cases[] = {
        {0, 10, 20, -9, 0},     {10, 10, 20, 0, 0}, {15, 10, 20, 0.5F, 0.5F}, {20, 10, 20, 1, 1},
        {21, 10, 20, 1.01F, 9}, {10, 10, 10, 0, 0}, {11, 10, 10, 1, 1},
    };
    for (const auto& each : cases) {
        const float chance = HallPCController::DamageChance(each.uses, each.from, each.to);
        EXPECT_GE(chance, each.least) << each.uses;
        EXPECT_LE(chance, each.most) << each.uses;
    }
}

TEST_F(SeatTest, WearBreaksSevenSeatsAtMostAndARepairCountsFromTheStart) {
    const HallPCDamagedInfo& wear = top.GetRepareDamage()->GetDamagedInfo();
    Seats().SetUseTimes(kPC1, Top, 20'000); // sure to break
    for (int i = 0; i < 7; ++i) {
        // Two sides for each type: i = 0 and 1 break both sides of type 4, and i = 6 breaks the
        // top of type 10, which makes seven different seats.
        Break(static_cast<HallDecorateTypeEnum>(4 + 2 * (i / 2)), i % 2 == 0 ? Top : Bottom);
    }
    EXPECT_FALSE(wear.SimulateDamage()) << "seven are broken";
    Seats().SetRepare(HallDecorateTypeEnum::PC2, Top);
    EXPECT_TRUE(wear.SimulateDamage());
    // Breaking leaves the use count alone; the repair further down sets it to 0.
    EXPECT_EQ(Seats().GetUseTimes(kPC1, Top), 20'000);
    EXPECT_EQ(Marks(top), "Mark ");

    GameDataSaveBufferHelper::WriteAll();
    // With the records forgotten after writing, the damage read next has to come from the save and
    // not from memory.
    GameDataManager::ForgetRecords();
    EXPECT_TRUE(Seats().GetIsDamaged(kPC1, Top));
    Seats().SetRepare(kPC1, Top);
    EXPECT_EQ(Seats().GetUseTimes(kPC1, Top), 0);
    EXPECT_EQ(Marks(top), "");
}

// ---- repair

TEST_F(SeatTest, ATapOnTheMarkAndAFilmRepairThatSeat) {
    PimrakRegister::OnBeforeSceneLoadRuntimeMethod();
    AdsPlayManager::EndFilmsWith(FilmEnd::Watch);
    // A reward film takes some frames to become ready, and the tap on the film button comes after
    // that.
    while (!AdsPlayManager::Reward().IsRewardReady()) {
        Frames(1);
    }
    Break(kPC1, Top);
    Break(kPC1, Bottom);
    Tap(bottom);
    ASSERT_NE(Pop(), nullptr);
    ScreensWorld::Tap(*Pop()->GetNode().FindDeep("Film"));
    Pop()->SetSite(top); // the pop may show another seat by the time the film is over
    Frames(600);
    // The repair belongs to the seat that was tapped when the film began, not to the one the pop
    // shows at its end.
    EXPECT_FALSE(Seats().GetIsDamaged(kPC1, Bottom));
    EXPECT_TRUE(Seats().GetIsDamaged(kPC1, Top));
}

TEST_F(SeatTest, TheRepairmanHasOneJobAtATimeAndIsPaidForWorkOnly) {
    Break(kPC1, Top);
    Break(kPC1, Bottom);
    Tap(top);
    ASSERT_NE(Pop(), nullptr);
    ScreensWorld::Tap(*Pop()->GetNode().FindDeep("Man"));
    // Calling him swaps the mark of this seat from "Mark" to "Waits"; no point is spent yet.
    EXPECT_EQ(Marks(top), "Waits ");
    Frames(30);
    Tap(bottom);
    EXPECT_FALSE(Pop()->IsOpening()) << "he is busy";
    EXPECT_EQ(Message(), "修理工正忙着呢");
    Tap(top);
    EXPECT_EQ(Message(), "修理工马上就到");

    // Repairing the other seat must not end the job that is still open here.
    Seats().SetRepare(kPC1, Bottom); // by a film
    EXPECT_EQ(Marks(top), "Waits ") << "he still comes here";
    repairman.start();
    EXPECT_EQ(Marks(top), "Works ");
    Tap(top);
    EXPECT_EQ(Message(), "修理工正忙着呢");
    repairman.complete();
    EXPECT_EQ(Marks(top), "");
    EXPECT_FALSE(Seats().GetIsDamaged(kPC1, Top));
    // One finished job costs one point, 3 - 1 = 2, and it is taken on completion.
    EXPECT_EQ(repairman.points, 2);

    Break(kPC1, Top);
    Seats().CallRepairman(*top.GetRepareDamage());
    Seats().SetRepare(kPC1, Top); // a film was faster
    // The seat was whole before he began, so no mark appears and completion costs nothing: the
    // points stay at 2. He still counts as busy until complete() runs.
    repairman.start();
    EXPECT_EQ(Marks(top), "");
    EXPECT_NE(Seats().ReparingStaff(), nullptr) << "he is still here";
    repairman.complete();
    EXPECT_EQ(repairman.points, 2);
    EXPECT_EQ(Seats().ReparingStaff(), nullptr);
}

} // namespace
} // namespace cafe
