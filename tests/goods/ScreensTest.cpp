/*
 * Uses the goods' screens as a player would, by taps and waiting, and reads the outcome from the
 * nodes, the labels and the bag. The fixture loads the content and builds the goods manifest;
 * after that Give changes the real bag, and Cells and TextOf tell what the screen shows. Where a
 * check follows a change directly, the screen has to be up to date at once; where Wait stands
 * between, an animation gets its time. Services that a test must control are replaced by a StandIn
 * for as long as that object lives.
 */
#include "../QuietCafe.h"
#include "../ui/WidgetWorld.h"

#include "api/Adverts.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/RecyclingList.h"
#include "goods/GoodsFactory.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/bag/InBagItemUserData.h"
#include "goods/screens/AwardButton.h"
#include "goods/screens/Bottom_Bag.h"
#include "goods/screens/CurrencyButtons.h"
#include "goods/screens/GoodsItems.h"
#include "goods/screens/ItemsGrids.h"
#include "goods/screens/Pop_Bag.h"
#include "goods/screens/StackPop_InBagItem.h"
#include "goods/use/UseGoodsOperation.h"
#include "ui/MessageText.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"
#include "ui/widgets/UINotification.h"

namespace cafe {
namespace {

struct Whistle final : IUseConsumeRealize {
    bool CanUse() override { return true; }
    bool Use() override { return true; }
};
// This item has an effect that can always be used, so a hidden Use button in the first test can't
// be put down to a missing effect.
USE_EFFECT("item1003", Whistle);

// The goods' screens with the game's own content.
class GoodsScreensTest : public WidgetWorld {
protected:
    GoodsScreensTest() {
        goods_.reset(); // the real bag answers
        for (const char* const bundle : {"goods", "roleicon"}) {
            EXPECT_TRUE(engine::Bundles::Get().LoadNow(bundle));
        }
        GameDataManager::Init_GlobalGoodsManifest();
        GameFactoryManager::Instance().Init();
    }

    static void Give(const char* id, std::int64_t count) { GoodsBagUtility::GetGoods(id).Add(count); }
    std::string Message() { return TextOf(UIManager::Instance()->floatText->GetNode(), "Label"); }
    // What stands in the cells of a list, "" for an empty place.
    static std::vector<std::string> Cells(const engine::Node& node) {
        std::vector<std::string> cells;
        const auto* const list = node.GetBelow<engine::RecyclingList>();
        // The list has nodes for the rows in sight and gives null for others, so this reads from
        // the top down to the first row without one. When the top is scrolled away, the result is
        // empty.
        for (int i = 0; i < list->Count() && list->Row(i) != nullptr; ++i) {
            const auto& goods = list->Row(i)->Get<InBagItem>()->CatchGoods();
            cells.push_back(goods ? goods->GetGoodsID() + " " + goods->GetGoodsCount() : "");
        }
        return cells;
    }
};

TEST_F(GoodsScreensTest, TheBagOpensWithEnoughMembers) {
    Add("Bag_Test", "RoundButton", "FuncButton_Bag");
    const auto& button = Show<FuncButton_Bag>("Bag_Test");
    Frames(1);
    // There are no members yet, so the tap tells the condition and doesn't open the bag.
    Tap(button.GetNode());
    EXPECT_EQ(Message(), "会员达到 15 人后开放");
    // Exactly the number asked for, so the border itself has to count as enough.
    Give("goods_vip", 15);
    Give("item1001", 2);
    Give("item1003", 1);
    Give("item2001", 7);
    Tap(button.GetNode());
    Wait(0.5);
    const auto* const pop = PopManager::Instance().GetActive<Pop_Bag>(PopName::Pop_Bag);
    ASSERT_TRUE(pop != nullptr && pop->IsOpening());

    std::vector<std::string> cells = Cells(pop->GetNode());
    EXPECT_GE(cells.size(), 12U); // an empty place each, as far as one can see
    // How many empty places follow depends on the height of the list, so the comparison is cut to
    // the two items and one empty place.
    cells.resize(3);
    EXPECT_EQ(cells, (std::vector<std::string>{"item1001 2", "item1003 1", ""}));
    GoodsBagUtility::GetGoods("item1001").ReleaseItem(2); // while the player looks
    // No frame has passed since the release: the open list has to refresh at once and close the
    // gap, so the next item moves up to the front.
    EXPECT_EQ(Cells(pop->GetNode()).front(), "item1003 1");
    Tap(*pop->GetNode().FindDeep("MaterialsTab"));
    EXPECT_EQ(Cells(pop->GetNode()).front(), "item2001 7");
    Tap(*pop->GetNode().FindDeep("ItemsTab"));

    // With item1001 gone, one item is left on this tab, so row 1 is an empty place and row 0 is
    // item1003.
    Tap(*pop->GetNode().GetBelow<engine::RecyclingList>()->Row(1)); // an empty place says nothing
    EXPECT_TRUE(StackPopManager::Instance().IsCloseAll());
    Tap(*pop->GetNode().GetBelow<engine::RecyclingList>()->Row(0));
    Wait(0.5);
    const auto* const item =
        StackPopManager::Instance().GetInstance<StackPop_InBagItem>(StackPopEnum::StackPop_InBagItem);
    ASSERT_TRUE(item != nullptr);
    EXPECT_FALSE(item->GetNode().FindDeep("Use")->IsActive()) << "it helps at a training only";
}

TEST_F(GoodsScreensTest, TheBagHasRoomForAnAdvertBanner) {
    struct Banner : api::Adverts {
        void ShowBanner_H5() const override { isRaised = true; }
        void HideBanner_H5() const override { isRaised = false; }
        // The methods it answers for are const, so the flag has to be mutable to be set in them.
        mutable bool isRaised = false;
    };
    const api::StandIn<Banner> banner;
    // Opened through the manager and not by the button, so no members are needed here.
    PopBase* const bag = PopManager::Instance().Open(PopName::Pop_Bag);
    Wait(0.5);
    EXPECT_TRUE(banner.isRaised);
    bag->Close();
    Wait(0.5);
    EXPECT_FALSE(banner.isRaised);
}

TEST_F(GoodsScreensTest, OnlyAManagerWhoCanBeMetIsNotMasked) {
    auto& cell = Show<DebrisBagItem>("DebrisBagItem");
    // One cell takes all three entries in turn, masked, free and masked again, so a mask left over
    // from the entry before would be noticed.
    const std::pair<std::any, bool> cases[] = {
        {MoreDebrisCfg{{"itemShopMgr1001", -1}, 0, "later"}, true},
        {MoreDebrisCfg{{"itemShopMgr1001", -1}, 1, ""}, false},
        {std::any(), true}, // an empty place
    };
    for (const auto& [entry, isMasked] : cases) {
        cell.UpdateItem(0, entry);
        EXPECT_EQ(cell.GetNode().FindDeep("Mask")->IsActive(), isMasked);
    }
}

TEST_F(GoodsScreensTest, TellsEverythingAboutAnItem) {
    Give("goods_diamond", 12345);
    StackPop_InBagItem::Show("goods_diamond", false);
    // The reference is kept for the whole test: Show fills the same pop again, so the later checks
    // read the new item from the same nodes.
    const engine::Node& pop = StackPopManager::Instance().GetInstance(StackPopEnum::StackPop_InBagItem)->GetNode();
    // Large counts are shortened: 12345 is shown as 12.3K.
    EXPECT_EQ(pop.FindDeep("OwnCount")->Get<engine::Text>()->GetText(), "拥有：12.3K");
    EXPECT_FALSE(pop.FindDeep("Use")->IsActive());
    EXPECT_FALSE(pop.FindDeep("AllObtained")->IsActive());

    // Wood for desks that are all bought already.
    struct Rich : quiet::Decorations {
        bool HasDecoration(std::string_view) const override { return true; }
    };
    StackPop_InBagItem::Show("item3001", false);
    EXPECT_FALSE(pop.FindDeep("AllObtained")->IsActive());
    {
        const api::StandIn<Rich> rich;
        StackPop_InBagItem::Show("item3001", false);
        EXPECT_TRUE(pop.FindDeep("AllObtained")->IsActive());
    }

    StackPop_InBagItem::Show("itemShopMgr3001", true); // it can't be used for anything
    EXPECT_TRUE(pop.FindDeep("Badge")->IsActive());
    EXPECT_FALSE(pop.FindDeep("Use")->IsActive());
}

TEST_F(GoodsScreensTest, CountersRollAndTakeWhatFlies) {
    const engine::Node& coins = Show<FuncButton_Gold>("Counter_Gold").GetNode();
    const engine::Node& gems = Show<FuncButton_Diamond>("Counter_Diamond").GetNode();
    const auto& exp = Show<FuncButton_Exp>("Counter_Exp");
    Frames(1);
    EXPECT_EQ(TextOf(coins, "Number"), "500"); // at once
    Give("goods_gold", 100);
    // Long enough for the number to have left 500 and too short for it to reach 600, which proves
    // that it rolls and doesn't jump.
    Wait(0.25);
    const int between = ExtendMethods::ToInt(TextOf(coins, "Number"));
    EXPECT_TRUE(between > 500 && between < 600) << between;
    Give("goods_gold", 400); // a new number while it rolls
    Give("goods_diamond", 1200);
    // The second gift came in the middle of a roll. The counter must still end at the newest sum,
    // 500 + 100 + 400 = 1000, and not at the 600 it was heading for.
    Wait(0.55);
    EXPECT_EQ(TextOf(coins, "Number"), "1000");
    // Diamonds are shortened on their counter, while 1000 coins are written out.
    EXPECT_EQ(TextOf(gems, "Number"), "1.2K");

    EXPECT_FALSE(exp.GetNode().Find("Shown")->IsActive());
    FuncButton_Exp::Instance()->ToggleVisible(true);
    EXPECT_TRUE(exp.GetNode().Find("Shown")->IsActive());

    int landed = 0;
    // Counts the landings. The callback has to come in any case, even when nothing can fly, or
    // whoever waits for it would wait for ever.
    const Callback<> land = [&landed] { ++landed; };
    FuncButton_Gold::MoveToWithEffect(&engine::Node::Make("Coin"), land);
    FuncButton_VIP::MoveToWithEffect(&engine::Node::Make("Card"), land); // isn't on the screen
    // The coin is still on its way. This one is the card's: without a counter to fly to, the
    // callback runs at once.
    EXPECT_EQ(landed, 1);
    FuncButton_Diamond::FlyDiamondToUI(nullptr, land);
    // Nothing was passed that could fly, so this one is called at once, too; the coin's own
    // landing follows within the wait and makes three.
    EXPECT_EQ(landed, 2);
    Wait(0.6);
    EXPECT_EQ(landed, 3);
}

TEST_F(GoodsScreensTest, RowsOfGoods) {
    engine::Node& row = Make("GoodsRow");
    row.SetActive(true);
    auto& group = *row.Get<GoodsItemsGroup>();
    const auto shown = [&] {
        std::vector<std::string> texts;
        for (const GoodsItems* const cell : row.GetAllBelow<GoodsItems>()) {
            texts.push_back(TextOf(cell->GetNode(), "Count"));
        }
        return texts;
    };
    using Texts = std::vector<std::string>;
    // SetGoods leaves out entries with a count of 0, so three entries make two cells.
    group.SetGoods({{"goods_gold", 1200}, {"item1001", 0}, {"item1002", 3}});
    EXPECT_EQ(shown(), (Texts{"1200", "3"}));
    // Keeps the entry with 0. The first 1200 stands before the diamonds and is written out; the
    // same number after them is short, so the order of entries decides the look.
    group.SetGoodsNoCheck({{"goods_gold", 1200}, {"item1001", 0}, {"goods_diamond", 4500}, {"goods_gold", 1200}});
    EXPECT_EQ(shown(), (Texts{"1200", "0", "4.5K", "1.2K"}));
    group.SetGoods({{"goods_gold", 1200}}); // once short, always short
    EXPECT_EQ(shown(), (Texts{"1.2K"}));

    auto& cost = Show<GoodsItems_Consume>("GoodsConsume");
    // One coin more than there is: what is held turns red in front of the price.
    cost.SetGoods("goods_gold", 501);
    EXPECT_EQ(TextOf(cost.GetNode(), "Count"), "<Color=#FF1D72>500</Color>/501");
    Give("goods_gold", 1);
    // The label follows the bag by itself; SetGoods isn't called again and no frame passes.
    EXPECT_EQ(TextOf(cost.GetNode(), "Count"), "501/501");
    cost.SetGoods({"goods_gold", 89324}, true);
    EXPECT_EQ(TextOf(cost.GetNode(), "Count"), "<Color=#FF1D72>501</Color>/89324") << "in any row";
    Tap(cost.GetNode());
    EXPECT_TRUE(StackPopManager::Instance().GetInstance(StackPopEnum::StackPop_InBagItem) != nullptr);
}

TEST_F(GoodsScreensTest, GridsOverOtherPops) {
    StackPopManager& pops = StackPopManager::Instance();
    // Opens the pop with the same two entries each time, so the second opening differs from the
    // first just by what the game remembers.
    const auto open = [&] {
        auto* const pop = pops.Open<StackPop_DebrisItemsGrid_4>(StackPopEnum::StackPop_DebrisItemsGrid_4);
        pop->SetData("UI_Goods_DebrisInfo", {MoreDebrisCfg{{"itemShopMgr1001", -1}, 1, ""},
                                             MoreDebrisCfg{{"itemShopMgr4001", -1}, 0, "later"}});
        Wait(0.5);
        return pop;
    };
    auto* managers = open();
    EXPECT_TRUE(managers->GetNode().FindDeep("Info")->IsActive()); // the first time it explains itself
    EXPECT_FALSE(managers->GetNode().FindDeep("Ribbon")->IsActive());
    Tap(*managers->GetNode().FindDeep("Know"));
    Wait(0.5);
    EXPECT_FALSE(managers->GetNode().FindDeep("Info")->IsActive());
    EXPECT_TRUE(managers->GetNode().FindDeep("Ribbon")->IsActive());
    // Row 1 is the manager with the text "later", and a tap on that cell tells this text.
    Tap(*managers->GetNode().GetBelow<engine::RecyclingList>()->Row(1));
    EXPECT_EQ(Message(), "later");
    managers->Close();
    managers = open();
    EXPECT_FALSE(managers->GetNode().FindDeep("Info")->IsActive());
    managers->Close();

    StackPop_AddItemsGrid::OpenAll();
    Wait(0.5);
    auto* const all = pops.GetInstance(StackPopEnum::StackPop_AddItemsGrid);
    EXPECT_EQ(Cells(all->GetNode()).front(), "itemShopMgr1001 0");
    Tap(*all->GetNode().GetBelow<engine::RecyclingList>()->Row(0));
    // The tap gave 50 pieces, and the cell shows them without waiting for a frame.
    EXPECT_EQ(Cells(all->GetNode()).front(), "itemShopMgr1001 50");

    auto& prizes = *pops.Open<StackPop_ItemsGrid_4>(StackPopEnum::StackPop_ItemsGrid_4);
    auto& list = *prizes.GetNode().GetBelow<engine::RecyclingList>();
    prizes.SetData("UI_Goods_DebrisInfo", {DefaultGoods("item1001", -1)}, 24);
    // Goes to the last of the 24 places, so that row 0 gets out of sight and has no node.
    list.JumpTo(23);
    EXPECT_EQ(list.Row(0), nullptr);
    // New goods in the same open pop: the place the player had scrolled to must not be kept.
    prizes.SetData("UI_Goods_DebrisInfo", {DefaultGoods("item1002", -1)}, 24);
    EXPECT_NE(list.Row(0), nullptr) << "each list begins at its top";
}

TEST_F(GoodsScreensTest, TheBannerShowsGoods) {
    MEventCentre::Broadcast(MEventType::OnGameInited_NoArgs);
    auto& banner = *UIManager::Instance()->UINotification;
    banner.Add({.id = "", .topic = "new", .awardID = "item1001", .awardCount = 3});
    Wait(1);
    // The 3 comes from the notice itself, as nothing was put into the bag in this test.
    EXPECT_EQ(TextOf(banner.GetNode().GetBelow<GoodsItems>()->GetNode(), "Count"), "3");
}

TEST_F(GoodsScreensTest, StripAndButton) {
    Give("item1002", 4);
    Bottom_Bag* const strip = Bottom_Bag::Create({"item1001", "item1002"});
    ASSERT_TRUE(strip != nullptr);
    strip->SetTopic("UI_Bag_Title");
    Frames(1);
    // The strip shows the goods it was given, in that order and even with a count of 0, and adds
    // no empty places.
    EXPECT_EQ(Cells(strip->GetNode()), (std::vector<std::string>{"item1001 0", "item1002 4"}));
    EXPECT_TRUE(strip->FindItem("item1002") != nullptr);
    EXPECT_TRUE(strip->FindItem("item1005") == nullptr);
    // The item is on the strip but not in the bag, so the tap explains that instead of doing
    // something with it.
    Tap(strip->FindItem("item1001")->GetNode());
    EXPECT_EQ(Message(), "还没有这件物品");
    strip->Close();

    auto& button = Show<AwardButton>("AwardButton");
    int clicks = 0;
    button.OnClick().Add(&button, [&clicks] { ++clicks; });
    // A disabled button still gets the tap but must not pass it on to its listeners.
    button.SetButton(AwardButtonStyleEnum::Disable, "UI_Bag_Use");
    Tap(button.GetNode());
    EXPECT_EQ(clicks, 0);
    button.SetButton(AwardButtonStyleEnum::Able, "UI_Null");
    // The style is the same as in the call before, so the new text is passed over and the label
    // keeps the words of UI_Null.
    button.SetButton(AwardButtonStyleEnum::Able, "UI_Bag_Use"); // the label changes with the look only
    EXPECT_EQ(TextOf(button.GetNode(), "Label"), "无");
    Frames(25); // or it would be the second half of a double tap
    Tap(button.GetNode());
    EXPECT_EQ(clicks, 1);
}

// ---- payments that lie in the hall

struct TestHall final : GameViewBase {
    void Opened() override {}
    void Closed() override {}
    FIELDS(TestHall, GameViewBase)
};
// Both types are registered under their names, because Add asks for them below by text.
COMPONENT(TestHall);
COMPONENT(DropAward);

TEST_F(GoodsScreensTest, ManyPaymentsBecomeHeaps) {
    // All awards fall on the same spot, so whether they join depends on kind, number and state and
    // not on the distance.
    const auto drop = [](DropAbleAwardType type, int count) {
        return GoodsFactory::CreateDropAwardInstance(type, count, {1, -2});
    };
    constexpr auto Coins = DropAbleAwardType::Coins, VIP = DropAbleAwardType::VIP;
    EXPECT_EQ(drop(Coins, 5), nullptr); // there is no hall
    EXPECT_TRUE(Logged("大厅未初始化"));
    Add("GameView_Main", "RedDot", "TestHall");
    Add("Drop_coins", "RedDot", "DropAward");
    Add("Drop_vip", "RedDot", "DropAward");
    GameViewManager::Instance().GetOrLoad(GameViewName::GameView_Main)->OpenView();

    // An award of 0 isn't laid down at all.
    EXPECT_EQ(drop(Coins, 0), nullptr);
    std::int64_t fallen = 0;
    // Up to 29 awards each lie for themselves, 1 + 2 + ... + 29 = 435 coins in all.
    for (int i = 1; i < 30; ++i) {
        EXPECT_EQ(drop(Coins, i)->GoodsAward(), DefaultGoods("goods_gold", i));
        fallen += i;
    }
    EXPECT_EQ(DropAward::All().size(), 29U);
    DropAward* const last = DropAward::All().back();
    EXPECT_FLOAT_EQ(last->GetNode().WorldPosition().z, -1.999F);

    // With 29 lying there, the next coins are added to the last heap, which had 29: 29 + 100 + 100
    // = 229.
    EXPECT_EQ(drop(Coins, 100), last); // in one frame, and again
    EXPECT_EQ(drop(Coins, 100), last);
    EXPECT_EQ(last->GoodsAward().Count(), 229);
    EXPECT_NE(drop(VIP, 1), last);
    EXPECT_NE(drop(Coins, 100), last); // the last one is of another kind now
    // Both coin heaps at hand are marked: the one with 229 and the new one that was laid after the
    // members.
    last->SetPicked();
    DropAward::All().back()->SetPicked();
    // Index 28 is the heap of 229. It is picked, so these coins have to go elsewhere.
    EXPECT_NE(drop(Coins, 100), DropAward::All()[28]); // nothing is added to what is on its way already
    // Four drops of 100 coins were made since the loop, two of them into one heap. The member
    // isn't counted here or below.
    fallen += 400;

    Frames(2);
    std::int64_t lying = 0;
    for (const DropAward* const each : DropAward::All()) {
        lying += each->AwardType() == Coins ? each->GoodsAward().Count() : 0;
    }
    // 435 + 400 = 835 coins have to be there, picked heaps included: joining may change the number
    // of heaps but never the sum.
    EXPECT_EQ(lying, fallen);
}

} // namespace
} // namespace cafe
