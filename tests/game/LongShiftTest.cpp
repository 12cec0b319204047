/*
 * Plays a fully owned and staffed café in steps of five seconds and fails once something stays
 * wrong for too long. Play moves the time on and looks at staff, guests and visitors after each
 * step; CloseAndCount then empties the hall and counts what is left over. A test plays a little,
 * counts, plays longer and counts again, so whatever piles up shows as a difference between the
 * two counts. The second, the ages of the worries and the arrivals carry over from one Play to the
 * next, while the time spent in closing isn't added to them.
 */
#include "Bookkeeper.h"
#include "StaffWorld.h"

#include "characters/special/SpecialCustomerNode.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "core/TimerManager.h"
#include "engine/anim/Tweens.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "goods/GoodsFactory.h"
#include "hall/decorations/HallDecController.h"
#include "hall/floor/DropAwardNode.h"
#include "hall/floor/RubbishNode.h"
#include "hall/games/PcGameUserData.h"
#include "hall/hunt/HardwareGameController.h"

#include <cstdlib>
#include <map>

namespace cafe {
namespace {

// A fully built café with all its staff and its visitors, left alone or left to a monkey. CAFE_LONG_HOURS=72 makes
// three days of each.
struct LongShiftTest : StaffWorld {
    // What begins and ends between two looks goes unseen, and a patience works in multiples of
    // this.
    static constexpr int kLook = 5; // seconds
    using Counts = std::map<std::string, std::size_t>;

    const std::array<std::string, 7> all{kAdmin, kCleaner, kAttendant, kSalesperson, kGuard, kRepairman, kCashier};
    Bookkeeper* books = nullptr;
    int second = 0, repairs = 0;
    std::map<std::string, int> lastFine;  // the second in which each worry was last seen to be groundless
    std::map<std::string, Vec2> places;   // of the staff
    // Entries stay after their owner has left, so an Id mustn't be given to somebody else later.
    std::map<std::uint64_t, int> arrived; // guests and visitors

    LongShiftTest() {
        Do("goods goods_vip +100000");
        for (const HallDecorateCfg& piece : GameDataManager::HallDecoratCfgs().HallDecorates()) {
            Own(piece.id());
        }
        for (const PcGameCfg& game : GameDataManager::PcGameCfgs().DesList()) {
            GameDataManager::Record<PcGameUserData>().BuyItem(game.id());
        }
        books = &View().GetNode().Add<Bookkeeper>();
        for (const std::string& id : all) {
            Hire(id);
        }
    }

    // The variable counts hours and may be a fraction, the argument counts minutes: "0.5" gives
    // 1800 seconds, and Length(60) without the variable 3600. Text without a number counts as 0.
    static int Length(int usualMinutes) {
        const char* const hours = std::getenv("CAFE_LONG_HOURS");
        return hours != nullptr ? static_cast<int>(std::atof(hours) * 3600) : usualMinutes * 60;
    }
    // Counts the node itself and all below it. Null counts as 0.
    static std::size_t NodesFrom(const engine::Node* node) {
        std::size_t count = node != nullptr ? 1 : 0;
        for (std::size_t i = 0; node != nullptr && i < node->Children().size(); ++i) {
            count += NodesFrom(node->Children()[i].get());
        }
        return count;
    }
    // A list may hold empty references, so its size doesn't tell whether somebody is there.
    template <class T>
    static bool IsAnybodyIn(const std::vector<Ref<T>>& people) {
        return std::ranges::any_of(people, [](const Ref<T>& person) { return !!person; });
    }

    // Fails once isFine has been false for longer than patience. The first call for a worry starts
    // its time, and each fine look starts it anew: last fine in second 100 with a patience of 30,
    // second 130 still passes and 135 fails. The text is the key, so it has to name the staff
    // member.
    void Expect(bool isFine, int patience, const std::string& worry) {
        int& since = lastFine.try_emplace(worry, second).first->second;
        since = isFine ? second : since;
        ASSERT_LE(second - since, patience) << worry << ", in second " << second;
    }

    void LookAtStaff() {
        for (const std::string& id : all) {
            const StaffNode& staff = Staff(id);
            const bool isDue = StaffModel::GetStaffSkillState(id) == StaffSkillStateEnum::Using;
            // Stores the new place while comparing it with the one from the look before. At the
            // first look the old place is a default Vec2.
            const bool hasMoved = std::exchange(places[id], staff.Place()) != staff.Place();
            // The repairman comes when he is called and keeps no hours, so he only has to move now
            // and then while he is inside.
            if (id == kRepairman) {
                Expect(!staff.IsInside() || hasMoved, 30, id + " never finishes");
                continue;
            }
            // While a special customer is in the hall, the guard may be on shift outside his
            // hours.
            const bool isWatching = id == kGuard && IsAnybodyIn(Customers().SpecialCustomers());
            Expect(IsOnShift(id) == isDue || isWatching, 10, id + " doesn't keep his hours");
            // The admin and the guard belong inside at all times, the others only while their
            // skill is in use.
            Expect(staff.IsInside() == (isDue || id == kAdmin || id == kGuard), 45,
                   id + " is on the wrong side of the door");
            // Only the cleaner and the cashier have to keep moving, and only while they are due.
            Expect(hasMoved || !isDue || (id != kCleaner && id != kCashier), 20, id + " stands about");
        }
    }

    // The stay is measured from the first look that finds the person. A failed ASSERT leaves only
    // this function; Play stops because it asks HasFatalFailure.
    template <class T>
    void LookAt(const std::vector<Ref<T>>& people, int longestStay) {
        for (const Ref<T>& person : people) {
            if (person) {
                const int since = arrived.try_emplace(person->Id(), second).first->second;
                ASSERT_LE(second - since, longestStay) << person->ReadID() << " never leaves, in second " << second;
            }
        }
    }

    // Nobody but the player can have a seat repaired, and without seats there would be nothing to see.
    void KeepSeatsWhole() {
        for (const Ref<Hall_PC_Site>& seat : Seats().HallPCGroups()->GetAllPC()) {
            // While a repairman is busy, other broken seats wait for a later look. The count is
            // set before each call, so it doesn't matter what earlier calls left of it.
            if (IsBroken(*seat) && Seats().ReparingStaff() == nullptr) {
                StaffModel::SetAddepareManCount(1);
                Seats().CallRepairman(*seat->GetRepareDamage());
                ++repairs;
            }
        }
    }

    // Turns the stream of guests and visitors on at each call, since CloseAndCount turns it off.
    void Play(int seconds, bool withMonkey) {
        View().ToggleAutoEnterCustomer(true);
        Do("visitors on");
        Do("cause special_cus_2001");
        for (const int end = second + seconds; second < end && !HasFatalFailure(); second += kLook) {
            // The second goes along with the monkey, so no two of his commands in a test are the
            // same.
            Do(withMonkey ? Format("monkey {} {}", kLook, second) : Format("step {}", kLook));
            KeepSeatsWhole();
            LookAtStaff();
            LookAt(Customers().HallCustoms(), 600);
            // Visitors wait while the player is elsewhere.
            if (!withMonkey) {
                LookAt(Customers().SpecialCustomers(), 300);
            }
        }
    }

    // What there is when the last guest has gone, the floor is clean and the staff rests.
    Counts CloseAndCount() {
        Do("visitors off");
        Do("advert skip");
        const auto isOver = [] {
            return !IsAnybodyIn(Customers().HallCustoms()) && !IsAnybodyIn(Customers().SpecialCustomers()) &&
                   DropAward::All().empty() && !Staff(kRepairman).IsInside();
        };
        // Plays at least one round even in an empty hall, and at most 200, which are 1000 seconds.
        // If somebody is still there after that, the check below fails and prints the tree.
        for (int i = 0; i < 200 && (i == 0 || !isOver()); ++i) {
            engine::Input::Get().PutBack();
            Answer("enter");
            View().ToggleAutoEnterCustomer(false);
            Do(Format("step {}", kLook));
        }
        EXPECT_TRUE(isOver()) << Do("tree");
        for (const Ref<Hall_PC_Site>& seat : Seats().HallPCGroups()->GetAllPC()) {
            EXPECT_EQ(seat->GetUseDecUser(), nullptr) << seat->GetNode().Path();
        }
        EXPECT_EQ(HallDecController::GetCurrentBarCounterQueueCount(), 0);
        // This can only add up once no award lies about any more, which isOver has waited for.
        EXPECT_EQ(books->landed + books->stolen, books->paid[DropAbleAwardType::Coins]);

        // The staff rests during the count, so that both counts of a test are taken in the same
        // state, and is sent back to work afterwards for the next Play.
        std::ranges::for_each(all, &SendToRest);
        Do("step 30");
        do { // some rubbish falls by itself
            std::ranges::for_each(RubbishNode::All(), [](RubbishNode* piece) { piece->PickRubbish(false); });
            Do("step 2");
        } while (!RubbishNode::All().empty());
        std::size_t inHall = 0;
        for (const char* const parent : {"Customers", "SpecialCustom", "Staffs", "DropAward", "Rubbish"}) {
            inHall += NodesFrom(View().GetNode().Find(parent));
        }
        const Counts counts{{"nodes in the hall", inHall},
                            {"routines", engine::Routines::Get().Count()},
                            {"timers", TimerManager::Instance().Count()},
                            {"tweens", engine::Tweens::Get().Count()}};
        std::ranges::for_each(all, &SendToWork);
        return counts;
    }
};

TEST_F(LongShiftTest, TheCafeRunsByItself) {
    const std::int64_t coins = Coins();
    Play(300, false);
    const Counts morning = CloseAndCount();
    // Taken after the first closing, so that what is made once and then kept already belongs to
    // it.
    const std::size_t nodes = engine::Scene::Get().NodeCount();
    Play(Length(60), false);
    EXPECT_EQ(CloseAndCount(), morning);
    EXPECT_LE(engine::Scene::Get().NodeCount(), nodes + 60) << "a pop or a sound stays once it is made, but no more";
    // Both sides run from the start of the test through both plays. Coins that come or go in any
    // way but by landing would set them apart.
    EXPECT_EQ(Coins() - coins, books->landed);
    EXPECT_GT(books->landed, 10'000) << "the café should be full of life";
    EXPECT_GT(repairs, 0);
}

TEST_F(LongShiftTest, TheyWorkOnBehindAHunt) {
    ASSERT_TRUE(HardwareGameController::Instance().SpendPlayAndOpen());
    Do("step 3");
    // The counter is hidden: this one falls and lands in one frame.
    const std::int64_t landed = books->landed;
    dynamic_cast<DropAwardNode&>(*GoodsFactory::CreateDropAwardInstance(DropAbleAwardType::Coins, 1400, {}))
        .PickUp(false);
    EXPECT_EQ(books->landed - landed, 1400);
    Play(60, false);
    // The 1400 from above are included, so something must have been earned behind the hunt as
    // well.
    EXPECT_GT(books->landed - landed, 1400);
    CloseAndCount();
}

TEST_F(LongShiftTest, NoMonkeyBringsItToAHalt) {
    constexpr std::size_t kOfScreens = 10; // he opens ever more of them, and some keep a timer or a routine
    Play(120, true);
    const Counts morning = CloseAndCount();
    Play(Length(12), true);
    const Counts evening = CloseAndCount();
    // The hall has to be exactly as empty as before. The allowance below is for each kind by
    // itself: 12 timers in the morning permit 22 in the evening.
    EXPECT_EQ(evening.at("nodes in the hall"), morning.at("nodes in the hall"));
    for (const char* const kind : {"routines", "timers", "tweens"}) {
        EXPECT_LE(evening.at(kind), morning.at(kind) + kOfScreens) << kind;
    }
}

} // namespace
} // namespace cafe
