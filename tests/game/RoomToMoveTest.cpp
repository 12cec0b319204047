/*
 * Plays an hour in the hall, once with a few pieces and once with all of them, and measures how
 * often people and bubbles get in each other's way. PlayAnHour goes on by a second, Look gathers
 * who and what is visible and hands it to LookAtPeople and LookAtBubbles, and then
 * LookAfterTheHall taps what waits. Looking comes before tending, so a look still sees the bubbles
 * that the taps of the same second answer. The counters grow over all looks and are held against
 * their limits at the end.
 */
#include "HallPlayer.h"

#include "characters/customers/CustomerFactory.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Scene.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/games/PcGameUserData.h"
#include "hall/seats/HallPCController.h"
#include "hall/seats/Hall_PCGroup.h"
#include "startup/GameDataManager.h"

#include <iostream>

namespace cafe {
namespace {

// An hour in the hall, looked at once a second as a player sees it.
struct RoomToMoveTest : HallPlayer {
    static constexpr int kSeconds = 3600;

    struct Person {
        // Serves as identity: LookAtBubbles compares it with a bubble's owner, so that nobody's
        // own bubble counts as lying on his face. It is used within one look and not kept.
        const engine::Node* node;
        Vec2 feet;
        float size; // 1 is as drawn, 120 px high
        bool isSeated, isWalking;
    };
    struct Bubble {
        const engine::Node* owner;
        Rect area;
        bool isSpoken;
    };

    // In so many of the looks ...
    int peopleInEachOther = 0, bubbleOnBubble = 0, bubbleOnFace = 0, bubbleOnTap = 0, bubbleOffScreen = 0;
    int said = 0, readable = 0; // spoken bubbles, over all looks

    // Goes straight to the record, past the shop, its price and its conditions.
    static void Own(const std::string& decoration) {
        auto& owned = GameDataManager::Record<HallDecorationUserData>();
        owned.AddDec(decoration, false);
        owned.UseDecoration(decoration);
    }
    // Takes the margin off all four sides: a width of 1 with a margin of 0.08 leaves 0.84. A
    // negative margin makes the rectangle larger, which LookAtBubbles uses for the screen.
    static Rect Inset(Rect r, float by) { return {r.x + by, r.y + by, r.width - 2 * by, r.height - 2 * by}; }
    // Pictures have a shadow around them.
    static Rect Seen(const engine::Sprite& sprite) { return Inset(sprite.WorldBounds(), 0.08F); }
    // A node without an AlphaGroup of its own counts as clear. At exactly 0.5 it counts as faded.
    static bool IsClear(const engine::Node& node) {
        const auto* const veil = node.Get<engine::AlphaGroup>();
        return veil == nullptr || veil->Alpha() > 0.5F;
    }

    void Look() {
        std::vector<Person> people;
        std::vector<Bubble> bubbles;
        for (const Ref<CustomerNode>& guest : GameFactoryManager::Find<CustomerFactory>()->HallCustoms()) {
            // Whoever is mostly faded is left out together with his bubble, so he can neither
            // stand in somebody nor hide anything.
            if (!guest || !IsClear(guest->GetNode())) {
                continue;
            }
            const engine::Node& node = guest->GetNode();
            people.push_back({&node, node.WorldPosition(), node.WorldScale().y,
                              dynamic_cast<Hall_PC_Site*>(guest->GetUsingDec()) != nullptr,
                              guest->GetNav().IsMoving()});
            // The name of the bubble's state is also the name of the node that shows it. The
            // result is dereferenced at once, so a state needs a node of that name below the
            // bubbles.
            const engine::Node& shown =
                *guest->Bubbles().GetNode().FindDeep(engine::EnumName(guest->Bubbles().BubbleState()));
            if (const auto* const sprite = shown.Get<engine::Sprite>()) {
                bubbles.push_back({&node, Seen(*sprite), false});
            } else if (const engine::Node* const body = shown.Find("Body")) {
                // Counted before the look at its alpha: a spoken bubble that is faded raises said
                // but not readable, and that difference is what the share of readable ones
                // measures.
                ++said;
                if (IsClear(shown)) {
                    ++readable;
                    bubbles.push_back({&node, Inset(body->WorldRect(), 0.08F), true});
                }
            }
        }
        // The order matters: the admin joins the list after this call, so standing close to her
        // isn't counted, but a bubble on her face is.
        LookAtPeople(people);
        const engine::Node& admin = *engine::Scene::Get().Root().FindDeep("Staff_staff_1001");
        people.push_back({&admin, admin.WorldPosition(), admin.WorldScale().y, false, false});
        LookAtBubbles(bubbles, people);
    }

    // Two on their feet are in each other when those are nearer than a body is wide.
    void LookAtPeople(const std::vector<Person>& people) {
        bool found = false;
        for (const Person& a : people) {
            for (const Person& b : people) {
                // Comparing addresses within the one vector takes each pair once and nobody with
                // himself. The limit grows with the first one's size: at size 1, feet that are 0.3
                // apart are too near, at size 0.8 the limit is 0.288 and they are not.
                found |= &a < &b && !a.isSeated && !b.isSeated && (a.feet - b.feet).Length() < 0.36F * a.size;
            }
        }
        // Adds 1 at most, however many pairs were found, so the sum counts looks and can be
        // divided by kSeconds.
        peopleInEachOther += found;
    }

    void LookAtBubbles(const std::vector<Bubble>& bubbles, const std::vector<Person>& people) {
        if (bubbles.empty()) {
            return;
        }
        std::vector<Rect> taps;
        for (const auto* const sprite : engine::Scene::Get().Root().GetAllBelow<engine::Sprite>()) {
            if (sprite->IsTouchable()) {
                taps.push_back(Seen(*sprite));
            }
        }
        // A pixel more: whoever speaks may walk on between two looks for a place.
        const Rect screen = Inset(engine::Camera::Main().View(), -engine::Sprite::kUnit);
        bool onBubble = false, onFace = false, onTap = false, offScreen = false;
        for (const Bubble& bubble : bubbles) {
            const Rect& area = bubble.area;
            for (const Bubble& other : bubbles) {
                // Compares addresses and not areas, so two bubbles at the very same place still
                // count as one on the other.
                onBubble |= &other != &bubble && area.Overlaps(other.area);
            }
            for (const Person& other : people) {
                // The face is a single point at 85 % of the height above the feet. People who walk
                // are left out, as are the speaker's own features.
                const Vec2 nose = other.feet + Vec2{0, 0.85F * other.size};
                onFace |= other.node != bubble.owner && !other.isWalking && area.Contains(nose);
            }
            for (const Rect& tap : taps) {
                // A bubble that can be tapped is in both lists. Both rectangles come from Seen, so
                // they are equal and it doesn't count as covering itself. For the others the
                // centre decides: covering an edge is allowed.
                onTap |= tap != area && area.Contains(tap.Center());
            }
            // Two opposite corners are enough for an upright rectangle: if both are inside, the
            // rest is too.
            offScreen |= !screen.Contains(area.Min()) || !screen.Contains(area.Min() + area.Size());
        }
        bubbleOnBubble += onBubble;
        bubbleOnFace += onFace;
        bubbleOnTap += onTap;
        bubbleOffScreen += offScreen;
    }

    // An owner who is attentive, but not quick: wishes wait up to 3 s, coins and rubbish up to 20 s.
    void LookAfterTheHall(int second) const {
        // Since 21 is a multiple of 3, the rarer round for coins, rubbish and repairs falls on
        // seconds that get past this check: 0, 21, 42 and so on.
        if (second % 3 != 0) {
            return;
        }
        Do("enter"); // somebody new may have introduced himself
        for (SpriteButton* const button : engine::Scene::Get().Root().GetAllBelow<SpriteButton>()) {
            const std::string& name = button->GetNode().Name();
            if (name == "PlayGameBubble" || (second % 21 == 0 && (name.starts_with("Drop_") || name == "Rubbish"))) {
                button->OnClick();
            }
        }
        for (const Ref<Hall_PC_Site>& seat : HallPCController::Instance().HallPCGroups()->GetAllPC()) {
            const HallPCDamagedInfo& wear = seat->GetRepareDamage()->GetDamagedInfo();
            if (second % 21 == 0 && wear.GetIfDamageState()) {
                HallPCController::Instance().SetRepare(wear.type, wear.orientation);
            }
        }
    }

    void PlayAnHour() {
        // Comes before the first look, because Look dereferences the node Staff_staff_1001 without
        // asking whether it is there.
        Do("cause staff_1001");
        for (int second = 0; second < kSeconds; ++second) {
            Do("step 1");
            Look();
            LookAfterTheHall(second);
        }
        std::cout << Format("people in each other {:.1f} %, bubbles on a bubble {:.1f} %, on a face {:.1f} %, on a tap "
                            "{:.1f} %, off the screen {:.1f} %; of {} spoken {:.0f} % readable\n",
                            Percent(peopleInEachOther), Percent(bubbleOnBubble), Percent(bubbleOnFace),
                            Percent(bubbleOnTap), Percent(bubbleOffScreen), said, Percent(readable, said));
        EXPECT_LT(Percent(peopleInEachOther), 8) << "half of it in the door, through which all come and go";
        EXPECT_LT(Percent(bubbleOnBubble), 2);
        EXPECT_LT(Percent(bubbleOnFace), 7) << "only by somebody who tells why he leaves";
        // One look in 3600 is 0.028 % and passes, two are 0.056 % and fail.
        EXPECT_LT(Percent(bubbleOnTap), 0.05);
        EXPECT_EQ(bubbleOffScreen, 0);
        // More than one spoken bubble for each look on average. It also keeps the share below
        // meaningful, which has said as its divisor.
        EXPECT_GT(said, kSeconds) << "the café should be full of life";
        EXPECT_GT(Percent(readable, said), 60);
    }
    // The 100.0 comes first so that the whole sum is done in floating point; 72 looks of 3600 give
    // 2.0, which is no longer below a limit of 2.
    static double Percent(int count, int of = kSeconds) { return 100.0 * count / of; }
};

TEST_F(RoomToMoveTest, InAYoungHall) {
    Do("goods goods_vip +20");
    for (const char* const piece : {"Dec_Desk2_1", "Dec_PC2_1", "Dec_Desk3_1", "Dec_PC3_1", "Dec_Snacks_1"}) {
        Own(piece);
    }
    PlayAnHour();
}

TEST_F(RoomToMoveTest, InAFullyBuiltHall) {
    // So many members that the hall is judged with its crowd as well as with all its furniture.
    Do("goods goods_vip +100000");
    for (const HallDecorateCfg& piece : GameDataManager::HallDecoratCfgs().HallDecorates()) {
        Own(piece.id());
    }
    for (const PcGameCfg& game : GameDataManager::PcGameCfgs().DesList()) {
        GameDataManager::Record<PcGameUserData>().BuyItem(game.id());
    }
    PlayAnHour();
}

} // namespace
} // namespace cafe
