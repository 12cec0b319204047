/*
 * Plays purchases against a store that the test answers by hand, and checks what reaches the
 * buyer. TestStore keeps the callbacks it is given in static fields, so a test can answer an order
 * late, wrongly or twice. Begin builds the shop anew over the files that exist, and Kill ends a
 * run with or without its queued saves. The callbacks write to one string, which Heard empties as
 * it reads. The later tests exchange gift codes with a local server and send TolvexIAP the
 * messages of a phone.
 */
#include "../platform/LocalServer.h"
#include "../platform/PlatformWorld.h"

#include "core/KeyValueTools.h"
#include "platform/AndroidJavaClassMgr.h"
#include "platform/HttpRequest.h"
#include "platform/NativeAnswers.h"
#include "platform/NativeLoadingDialog.h"
#include "platform/Tools.h"
#include "platform/VexSDK.h"
#include "services/purchases/IAPManager.h"
#include "services/purchases/TolvexIAP.h"
#include "startup/GameDataManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"

namespace cafe {
namespace {

// A store that does what a test tells it.
struct TestStore final : IIAP {
    // Static, because the manager owns the store and the tests hold no pointer to it. BuyProduct
    // overwrites answer, so it belongs to the latest order; late takes payments that no open order
    // is waiting for.
    static inline BuyResult answer, late;
    static inline int sold;

    void Init(const IAPConfig& config) override { sold = static_cast<int>(config.iAPConfig.size()); }
    void BuyProduct(const IAPItem&, BuyResult buyResult) override { answer = buyResult; }
    void RestoreTransaction(Callback<bool> restoreCall) override { restoreCall(true); }
    void GiftExchange(const std::string&, Callback<const GiftInfo*> giftCall) override { giftCall(nullptr); }
    void SetExtraGameData(BuyResult call) override { late = call; }
};

struct PurchaseTest : PlatformWorld {
    PurchaseTest() { Begin(); }
    ~PurchaseTest() override { TestStore::answer = TestStore::late = {}; }

    // The program starts, on what an earlier run has left in its files.
    void Begin() {
        // The singletons go first, so that what follows comes from the files and not from memory.
        // The products have to be set before the store is registered, because its Init receives
        // them.
        Singletons::DisposeAll();
        SLTools::Init(engine::Engine::Get().Options().saves);
        GameDataSaveBufferHelper::Start();
        Settings::Instance().Set("VexSDK/VexSDKSetting", "{}");
        // Product 1 has a BuyNum of 60 and a CN_BuyNum of 50, and the tests expect 50. ID 2 comes
        // twice: a lookup finds the last entry with its 300, while the first, with its
        // ProductType, still counts as a subscription item.
        Settings::Instance().Set("VexSDK/IAP/GooglePlay/IAPConfig", R"({"iAPConfig": [
            {"ID": 1, "Product_ID": "pile", "BuyNum": 60, "CN_BuyNum": 50, "CN_Price": 6, "CN_Describe": "一堆"},
            {"ID": 2, "CN_BuyNum": 1, "ProductType": 3}, {"ID": 2, "CN_BuyNum": 300}]})");
        if (IAPManager::Exists()) {
            IAPManager::Instance().GetNode().DestroyNow();
        }
        IAPManager::Create();
        IAPManager::Instance().RegisterIAP(IAPTYPE::EngineIAP, std::make_unique<TestStore>());
    }
    // Without a last word. What had been saved is in its file, or nothing of it.
    void Kill(bool wasSaved) {
        if (wasSaved) {
            GameDataSaveBufferHelper::WriteAll();
        } else {
            GameDataSaveBufferHelper::Clear();
        }
        Begin();
    }

    // Notes a result as text: product 1, paid, becomes "shop 1 50;" and product 2, refused, "shop
    // no 2 0;".
    IAPManager::PaySuccess Hear(const std::string& who) {
        return {&owner, [this, who](bool isPaid, const IAPResult& result) {
                    heard += Format("{} {}{} {};", who, isPaid ? "" : "no ", result.ID, result.BuyNum);
                }};
    }
    void Buy(int product) { IAPManager::Instance().BuyProduct(product, Hear("shop")); }
    void HandOutLate() { IAPManager::Instance().SetOnExtraGameData(Hear("late")); }
    std::string Heard() { return std::exchange(heard, ""); }

    std::string heard;
};

TEST_F(PurchaseTest, AnOrderIsAnsweredOnceAndOnlyForItsProduct) {
    EXPECT_EQ(TestStore::sold, 3);
    Buy(1);
    // Neither a foreign product nor an empty one settles the order or uses it up: the right answer
    // is still accepted afterwards.
    TestStore::answer(true, "2", "");
    TestStore::answer(true, "", "");
    EXPECT_EQ(Heard(), "");
    EXPECT_FALSE(IAPManager::IsIAPBuy());
    TestStore::answer(true, "1", "");
    TestStore::answer(true, "1", "");
    EXPECT_EQ(Heard(), "shop 1 50;");
    EXPECT_TRUE(IAPManager::IsIAPBuy());

    Buy(2);
    TestStore::answer(false, "2", "");
    TestStore::answer(false, "2", "");
    Buy(77);
    EXPECT_EQ(Heard(), "shop no 2 0;shop no 77 0;");
}

TEST_F(PurchaseTest, WhatIsPaidLateWaitsForSomebodyToHandItOut) {
    // Nobody has registered yet. Two of the five messages may remain: b is repeated under the same
    // order, c was not paid, and gold is no product.
    TestStore::late(true, "1", "a");
    TestStore::late(true, "2", "b");
    TestStore::late(true, "2", "b");
    TestStore::late(false, "1", "c");
    TestStore::late(true, "gold", "d");
    Frames(600);
    HandOutLate();
    IAPManager::Instance().SetOnExtraGameData(Hear("somebody else"));
    // Waiting payments come one by one with a pause between, the one received last first: product
    // 2 within these 180 frames, product 1 within the next.
    Frames(180);
    EXPECT_EQ(Heard(), "late 2 300;");
    Frames(180);
    EXPECT_EQ(Heard(), "late 1 50;");
    TestStore::late(true, "1", "e");
    EXPECT_EQ(Heard(), "late 1 50;");

    Buy(1); // and then something else, before that is paid
    const IIAP::BuyResult first = TestStore::answer;
    Buy(2);
    // The second order has taken the place of the first, so this payment goes the late way, while
    // the order for product 2 stays open for g.
    first(true, "1", "f");
    TestStore::answer(true, "2", "g");
    EXPECT_EQ(Heard(), "late 1 50;shop 2 300;");
    Frames(600);
    EXPECT_EQ(Heard(), "");
}

TEST_F(PurchaseTest, AnEndBetweenPaymentAndDeliveryCostsNothingAndGivesNothingTwice) {
    const auto after = [&](const char* what) {
        HandOutLate();
        Frames(600);
        EXPECT_EQ(Heard(), what);
    };
    TestStore::late(true, "1", "nobody was there");
    // The queue is dropped here, so the payment must have been kept outside it as soon as it came.
    Kill(false);
    after("late 1 50;");
    Kill(false); // what he got was not in a file yet
    after("late 1 50;");
    Kill(true);
    after("");
    TestStore::late(true, "1", "nobody was there"); // the store hasn't heard that it arrived
    // The listener from the last call of after is still registered, so silence means that the
    // order was recognised across the restart.
    EXPECT_EQ(Heard(), "");

    // The same holds for a purchase answered in the shop, even with an empty order text: unsaved,
    // it comes back as a late payment; saved, it doesn't.
    Buy(2);
    TestStore::answer(true, "2", "");
    EXPECT_EQ(Heard(), "shop 2 300;");
    Kill(false);
    after("late 2 300;");
    Kill(true);
    after("");
}

TEST_F(PurchaseTest, WithoutProductsNothingIsSold) {
    Settings::Instance().Set("VexSDK/VexSDKSetting", R"({"channelName": "Nowhere"})");
    VexSDKSetting::GetChannelName(true);
    // The product list under GooglePlay is still in the settings, but the channel is another one
    // and the new manager gets no store. Buying must be answered all the same.
    IAPManager::Instance().GetNode().DestroyNow();
    IAPManager::Create();
    Buy(1);
    EXPECT_EQ(Heard(), "shop no 1 0;");
    EXPECT_EQ(IAPManager::Instance().GetProdectPrice(1), "");
}

TEST_F(PurchaseTest, ProductsAreFoundByAllTheirNames) {
    const IAPManager& shop = IAPManager::Instance();
    EXPECT_EQ(shop.GetProdectPrice(1), "6");
    EXPECT_EQ(shop.GetBuyNumByID(2), 300); // of the last one
    EXPECT_EQ(shop.GetBuyNumByID(3), -1);
    EXPECT_EQ(shop.GetIAPItemByProductID("pile"), shop.GetIAPItemByID(1));
    EXPECT_EQ(shop.GetIAPItemByCnDescribe("一堆"), shop.GetIAPItemByID(1));
    EXPECT_EQ(shop.GetIAPItemByID(3), nullptr);
    EXPECT_EQ(shop.Config().GetSubscriptionItems().size(), 1U);
}

// ---- gift codes

struct GiftTest : PurchaseTest {
    GiftTest() {
        VexSDK::Instance().PlatformName = PlatformEnum::Other;
        engine::Preferences::Get().Set("IsAgreement", "1");
    }
    std::string Exchange(const std::string& code) {
        std::string gift = "?";
        IAPManager::Instance().GiftExchange(code, {&owner, [&](const GiftInfo* info) {
                                                       gift = info != nullptr ? info->value + " " + info->propType : "";
                                                   }});
        EXPECT_TRUE(Until([&] { return gift != "?"; }));
        EXPECT_FALSE(NativeLoadingDialog::Instance().IsShown());
        return gift;
    }
};

TEST_F(GiftTest, ACodeBringsWhatTheServiceNamesAndNothingElse) {
    std::string answer;
    LocalServer server([&](const std::string&) { return answer; });
    Settings::Instance().Set("GiftCodes", Format(R"({{"address": "{}"}})", server.Url("/gift")));
    const auto tell = [](const std::string& json) { return LocalServer::Ok(Tools::Base64Encode(json) + "\n"); };
    // Here num is a product ID and not an amount: "1" leads to product 1 and its 50, "2" to 300.
    // Without a propType the gift is golds, and a missing status doesn't prevent it. A wrong type,
    // an unknown product or an error status gives nothing.
    const std::pair<std::string, const char*> cases[] = {
        {tell(R"({"propType": "golds", "num": "1", "status": "1"})"), "50 golds"},
        {tell(R"({"num": "2"})"), "300 golds"},
        {tell(R"({"num": "1", "status": "-1"})"), ""},
        {tell(R"({"num": "9"})"), ""}, // no such product
        {tell(R"({"num": "all"})"), ""},
        {tell(R"({"num": [1]})"), ""},
        {tell("[]"), ""},
        {"", ""}, // silence
        {LocalServer::Ok("<html>"), ""},
        {LocalServer::Ok(""), ""},
        {LocalServer::Status("503 Busy", Tools::Base64Encode(R"({"num": "1"})")), ""},
    };
    for (const auto& [text, gift] : cases) {
        answer = text;
        HttpRequest::Instance().timeout = text.empty() ? 1 : 15;
        EXPECT_EQ(Exchange("AB12C"), gift) << text;
    }

    answer = cases[0].first;
    const std::size_t asked = server.Requests().size();
    EXPECT_EQ(Exchange("&a=#%"), "50 golds");
    EXPECT_TRUE(server.Requests().back().starts_with("GET /gift?gameid=%26a%3D%23%25&exchange=yes HTTP"));
    // Four characters, seven and none are refused. The count below shows that they never reached
    // the server: since asked was taken, just the escaped code was sent.
    EXPECT_EQ(Exchange("1234") + Exchange("1234567") + Exchange(""), "");
    engine::Preferences::Get().Set("IsAgreement", "0");
    EXPECT_EQ(Exchange("AB12C"), "");
    EXPECT_EQ(server.Requests().size(), asked + 1);
    EXPECT_EQ(TakeLog().find("AB12C"), std::string::npos);
}

// ---- the makers' payment service

struct PayingPhone final : AndroidJavaClassMgr {
    static inline std::vector<std::string> calls;
    bool IsNative() const override { return true; }
    bool CallStatic(const std::string& javaClass, std::string_view method,
                    const std::vector<std::string>& arguments) override {
        calls.push_back(javaClass + "." + std::string(method) + " " + arguments.back());
        return false; // it answers nothing
    }
};

TEST_F(PurchaseTest, ThePaymentServiceIsBelievedOnlyAboutWhatWasOrdered) {
    Settings::Instance().Set("TolvexIAP", R"({"javaClass": "Pay", "appId": "12", "privateKey": "secret"})");
    const auto buy = [&](const char* price) {
        TolvexIAP::Instance().BuyProduct(
            "1", "1", price, "coins", {&owner, [&](bool isPaid, const std::string& product, const std::string& order) {
                                           heard += (isPaid ? "paid " : "not ") + product + " " + order + ";";
                                       }});
    };
    buy("6");
    EXPECT_EQ(Heard(), "not 1 ;"); // a desktop has no such service

    AndroidJavaClassMgr::Use(std::make_unique<PayingPhone>());
    PayingPhone::calls.clear();
    TolvexIAP::Instance().init();
    // A price that is no number is refused before the phone is called, hence two calls below: init
    // and the second purchase.
    buy("free");
    EXPECT_EQ(Heard(), "not 1 ;");
    buy("6");
    ASSERT_EQ(PayingPhone::calls.size(), 2U);
    EXPECT_EQ(PayingPhone::calls[0], "Pay.init secret");
    EXPECT_TRUE(PayingPhone::calls[1].starts_with(R"(Pay.Pay {"productId":"1","productName":"coins")"));
    const auto answer = [&](const char* text) {
        NativeAnswers::Tell("TolvexIAP", "OnPaySuc", text);
        Frames(2);
        return Heard();
    };
    // Product 2 was not ordered, so the message is dropped and the order for 1 stays open. The
    // message has its ID as a number, the order as text, and they must still match.
    EXPECT_EQ(answer(R"({"payResult": 0, "productId": 2, "orderID": "x"})"), "");
    EXPECT_EQ(answer(R"({"payResult": 0, "productId": 1, "orderID": "x"})"), "paid 1 x;");
    EXPECT_EQ(answer(R"({"payResult": 0, "productId": 1, "orderID": "x"})"), "");
    buy("6");
    // Unreadable text tells the buyer no, with product -1, but doesn't close the order: the proper
    // message after it still counts.
    EXPECT_EQ(answer("rubbish"), "not -1 ;");
    EXPECT_EQ(answer(R"({"payResult": 0, "productId": 1, "orderID": "y"})"), "paid 1 y;");
    Settings::Instance().Set("TolvexIAP", R"({"privateKey": "secret)"); // a file that was cut off
    TolvexIAP::Instance().init();
    EXPECT_EQ(TakeLog().find("secret"), std::string::npos);
}

} // namespace
} // namespace cafe
