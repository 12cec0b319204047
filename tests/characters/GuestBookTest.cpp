#include "GuestsWorld.h"

#include "api/Guide.h"
#include "characters/customers/CustomerController.h"
#include "characters/customers/CustomerUserData.h"
#include "config/tables/CustomerCfgs.h"
#include "engine/draw/Camera.h"
#include "goods/bag/BagGoodsOperation.h"

namespace cafe {
namespace {

using GuestBookTest = GuestsWorld;

TEST_F(GuestBookTest, WhoMayComeOnceMayAlwaysCome) {
    const auto mayCome = [](CustomConfigFilter& filter) {
        std::string all;
        for (const CustomerCfg* const customer : filter.GetUnlock()) {
            all += customer->id().substr(4) + " ";
        }
        return all;
    };
    CustomConfigFilter filter(GameDataManager::CustomerCfgs().SimpleCustomers());
    EXPECT_EQ(mayCome(filter), "1021 1001 ");
    GoodsBagUtility::VIP().Add(8);
    EXPECT_EQ(mayCome(filter), "1021 1001 1002 1003 1005 ");
    GoodsBagUtility::VIP().ReleaseItem(8);
    CustomConfigFilter later(GameDataManager::CustomerCfgs().SimpleCustomers());
    EXPECT_EQ(mayCome(later), "1021 1001 1002 1003 1005 ");
}

TEST_F(GuestBookTest, DrawsEndAndAnswerWhatThereIs) {
    EXPECT_EQ(Customers().GetRandCustomer_FromCanCome(2).size(), 2U);
    EXPECT_EQ(Customers().GetRandCustomer_FromCanCome(0).size(), 0U);
    EXPECT_EQ(Customers().GetRandCustomer_FromCanCome(9).size(), 2U); // no more may come
    EXPECT_TRUE(Logged("死循环"));
    EXPECT_EQ(Customers().GetRandCustomer_FromCanCome(2, [](std::string_view id) { return id == "cus_1001"; }),
              std::vector<std::string>{"cus_1001"});
    EXPECT_EQ(Customers().SpawnCustom(""), nullptr);
    EXPECT_TRUE(Customers().HallCustoms().empty());
}

TEST_F(GuestBookTest, TheFirstOfAKindIsIntroducedOnceTheTimeIsKnown) {
    const auto isKnown = [] {
        return GameDataManager::Record<CustomerUserData>().GetOrNewCustomer("cus_1021")->IsCome;
    };
    const auto isShown = [] { return PopManager::Instance().IsOpening(PopName::Pop_NewCusEnter); };
    GetServerTime::Instance().SetKnown(false);
    Customers().SpawnCustom("cus_1021");
    Seconds(6);
    EXPECT_FALSE(isKnown() || isShown());
    GetServerTime::Instance().SetKnown(true);
    Customers().SpawnCustom("cus_1021");
    Customers().SpawnCustom("cus_1021");
    EXPECT_TRUE(isKnown());
    Seconds(4);
    EXPECT_FALSE(isShown());
    Seconds(2);
    EXPECT_TRUE(isShown());
    PopManager::Instance().Close(PopName::Pop_NewCusEnter);
    Seconds(6);
    EXPECT_FALSE(isShown());
}

TEST_F(GuestBookTest, SomebodyWhoIsGoneBeforeHisLooksComeLeavesNothingBehind) {
    Customers().SpawnCustom("cus_1021")->GetNode().Destroy();
    Frames(1);
    const std::size_t before = engine::Scene::Get().NodeCount();
    CustomerNode* const guest = Customers().SpawnCustom("cus_1021");
    guest->LoadSkin("Person_gamer"); // changes his clothes at the door
    guest->GetNode().Destroy();
    guest->LoadSkin("Person_rocker");
    Frames(5);
    EXPECT_EQ(engine::Scene::Get().NodeCount(), before);
}

struct Thoughts : GuestsWorld {
    using Types = BubblesNode_BulbleTypes;
    CustomerNode& guest = *Customers().SpawnCustom("cus_1021");
    BubblesNode& bubbles = guest.Bubbles();
};

TEST_F(Thoughts, OneAtATimeAndAWishStays) {
    const struct {
        const char* name;
        std::function<void()> happens;
        float seconds;
        Types shown;
    } kSteps[] = {
        {"a word", [&] { bubbles.ShowBubble_Chat("Chat_Wait1"); }, 3.3F, Types::ChatBubble},
        {"is over after a while", [] {}, 0.4F, Types::NoBubble},
        {"a word", [&] { bubbles.ShowBubble_Chat("Chat_Wait1"); }, 2, Types::ChatBubble},
        {"another one begins anew", [&] { bubbles.ShowBubble_Chat("Chat_Wait2"); }, 3.3F, Types::ChatBubble},
        {"a wish takes its place", [&] { bubbles.ShowBubble_PlayGame(nullptr, true, "pcgame_1002"); }, 9,
         Types::PlayGameBubble},
        {"and stays", [&] { bubbles.ShowBubble_Chat("Chat_Wait1"); }, 1, Types::PlayGameBubble},
        {"until it is tapped", [&] { bubbles.ClickGameBubble(); }, 0, Types::NoBubble},
        {"anger", [&] { bubbles.ShowBubble_Dispoint(1); }, 0.9F, Types::DisPointBubble},
        {"passes", [] {}, 0.2F, Types::NoBubble},
        {"the last word",
         [&] {
             bubbles.ShowBubble_NoLike("!");
             bubbles.SetLockBubble(true);
             bubbles.HideBubble();
         },
         9, Types::NotHaveLikeGameBubble},
        {"can't be followed", [&] { bubbles.ShowBubble_Chat("Chat_Wait1"); }, 1, Types::NotHaveLikeGameBubble},
    };
    for (const auto& step : kSteps) {
        SCOPED_TRACE(step.name);
        step.happens();
        Seconds(step.seconds);
        EXPECT_EQ(bubbles.BubbleState(), step.shown);
        EXPECT_TRUE(bubbles.GetNode().FindDeep(engine::EnumName(step.shown))->IsActive());
    }
}

TEST_F(Thoughts, WordsStayOnTheScreenWhereverHeWalks) {
    bubbles.ShowBubble_NoLike("Nothing for me here, so I'm off again.");
    const engine::Node& words = *bubbles.GetNode().FindDeep("NotHaveLikeGameBubble")->FindDeep("Body");
    const Rect view = engine::Camera::Main().View();
    const float middle = view.Min().x + view.width / 2;
    constexpr float kSwelling = 0.05F;
    for (const float x : {middle, view.Min().x + 0.4F, view.Min().x + view.width - 0.4F, middle}) {
        guest.GetNode().SetWorldPosition(Vec3(x, 0, 0));
        Frames(2);
        const Rect seen = words.WorldRect();
        EXPECT_GE(seen.Min().x, view.Min().x - kSwelling) << x;
        EXPECT_LE(seen.Min().x + seen.width, view.Min().x + view.width + kSwelling) << x;
    }
}

TEST_F(Thoughts, TheStaffsTapIsNotThePlayers) {
    std::string heard;
    struct Tutorial : api::Guide {
        void OnTouchGameBubble(std::string_view missing) const override { *heard += Format("player {} ", missing); }
        std::string* heard = nullptr;
    };
    api::StandIn<Tutorial> tutorial;
    tutorial.heard = &heard;
    bubbles.onClickGameBubble.Add(&bubbles, [&] { heard += "tap "; });
    bubbles.ShowBubble_PlayGame(nullptr, true, "pcgame_1002");
    bubbles.WangGuanClick();
    bubbles.WangGuanClick();
    EXPECT_EQ(std::exchange(heard, ""), "tap ");
    bubbles.ShowBubble_PlayGame(nullptr, true, "pcgame_1002");
    bubbles.ClickGameBubble();
    EXPECT_EQ(std::exchange(heard, ""), "tap player pcgame_1002 ");
}

} // namespace
} // namespace cafe
