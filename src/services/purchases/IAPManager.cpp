/*
 * Sells products through a registered store and hands each paid order to whoever awaits it. Launch
 * hooks Create to the SDK's start, and Init reads the product table and the undelivered orders. An
 * answer to BuyProduct goes through BuyResult, one for an older order through PaidLate; both have
 * Note write the order down before Deliver gives out the goods. An order with no receiver waits in
 * buyResultStack_, from which DeliverLate takes one every few seconds. The store and the table may
 * arrive in either order.
 */
#include "services/purchases/IAPManager.h"

#include "core/KeyValueTools.h"
#include "platform/Settings.h"
#include "platform/Tools.h"
#include "platform/VexSDK.h"
#include "services/purchases/GiftCodes.h"
#include "startup/Moments.h"

namespace cafe {

AT_MOMENT(Launch, [] { VexSDK::Instance().onInit.Add({&IAPManager::Create}); });

// ---- start

void IAPManager::Init() {
    // A failed read is tried again at the next Init; a good one is kept.
    isInit_ = isInit_ || ReadConfig();
    if (!isInit_) {
        return;
    }
    buyResultStack_ = orders_.Read();
    // Only the copy shrinks: an order for an unknown product stays in the file, for a run whose
    // table has that product.
    std::erase_if(buyResultStack_, [this](const auto& order) { return GetIAPItemByID(order.product) == nullptr; });
    if (iap_) {
        iap_->Init(config_);
    }
}

bool IAPManager::ReadConfig() {
    const std::string path = Format("VexSDK/IAP/{}/IAPConfig", VexSDK::ChannelName());
    if (!Settings::Instance().Has(path)) {
        Log::i(Format("===========[{}]下没有内购配置文件 [IAPConfig.json] ,跳过内购初始化===================", path));
        iapType_ = IAPTYPE::None;
        return false;
    }
    Log::i(Format("==当前加载的内购配置[{}]", path));
    std::optional<IAPConfig> config = Settings::Read<IAPConfig>(path);
    if (!config) {
        Log::e("=============[ 内购 ] 配置文件错误!=================");
        return false;
    }
    config_ = std::move(*config);
    Log::i("=============[ 内购 ] 配置初始成功=================");
    return true;
}

bool IAPManager::IsInit() const {
    if (!isInit_) {
        Log::i("----------------- 内购还未初始化成功 -----------");
    }
    return isInit_;
}

void IAPManager::RegisterIAP(IAPTYPE iAPtype, std::unique_ptr<IIAP> iap) {
    iapType_ = iAPtype;
    iap_ = std::move(iap);
    // Here if the table was read before the store came; otherwise Init does it.
    if (isInit_) {
        iap_->Init(config_);
    }
    iap_->SetExtraGameData({this, &IAPManager::PaidLate});
}

// ---- products

template <class T>
const IAPItem* IAPManager::Find(T IAPItem::*member, const T& value) const {
    const auto item = std::ranges::find(config_.iAPConfig, value, member);
    return item != config_.iAPConfig.end() ? &*item : nullptr;
}

const IAPItem* IAPManager::GetIAPItemByID(int ID) const {
    return Find(&IAPItem::ID, ID);
}
const IAPItem* IAPManager::GetIAPItemByProductID(const std::string& productId) const {
    return Find(&IAPItem::Product_ID, productId);
}
const IAPItem* IAPManager::GetIAPItemByCnDescribe(const std::string& text) const {
    return Find(&IAPItem::CN_Describe, text);
}

std::string IAPManager::GetProdectPrice(int ID) const {
    if (!IsInit()) {
        return "";
    }
    const IAPItem* const item = GetIAPItemByID(ID);
    if (item == nullptr) {
        Log::e("----------------- 获取商品价格错误!");
        return "";
    }
    return std::to_string(item->CN_Price);
}

// Runs through all rows, so the last one with that number counts: with CN_BuyNum 60 and then 80
// for the same ID the answer is 80. GetIAPItemByID gives the first one instead.
int IAPManager::GetBuyNumByID(int ID) const {
    int count = -1;
    for (const IAPItem& item : config_.iAPConfig) {
        if (item.ID == ID) {
            count = item.CN_BuyNum;
        }
    }
    if (count < 0) {
        Log::w(Format("==配置表中没有对应的商品ID:{}", ID));
    }
    return count;
}

void IAPManager::GiftExchange(const std::string& giftCode, Callback<const GiftInfo*> giftCall) {
    if (VexSDK::Instance().PlatformName != PlatformEnum::ZLP) {
        GiftCodes::Exchange(giftCode, std::move(giftCall));
    } else if (iap_) { // that platform has codes of its own
        iap_->GiftExchange(giftCode, std::move(giftCall));
    } else {
        giftCall(nullptr);
    }
}

// ---- buying

void IAPManager::BuyProduct(int ID, PaySuccess paySuccess) {
    const IAPItem* const item = IsInit() ? GetIAPItemByID(ID) : nullptr;
    if (item == nullptr || !iap_) {
        Log::w(Format("== IAPManager can't sell product {}", ID));
        paySuccess(false, {ID, 0});
        return;
    }
    // A new purchase takes the place of the one under way, whose receiver is dropped without an
    // answer. If that one is paid after all and was for another product, its ID no longer matches
    // and the order goes to ExtraGameData.
    buyID_ = ID;
    onPaySuccess_ = std::move(paySuccess);
    // A store without names for its orders may still answer twice.
    const std::string ownName = Tools::RandomString(24, true);
    iap_->BuyProduct(*item, {this, [=, this](bool isPaid, const std::string& product, const std::string& order) {
                                 if (product != std::to_string(ID)) {
                                     Log::w("===购买的ID和返回的ID不同,不做处理");
                                     return;
                                 }
                                 Log::i("===IAPRegister BuyResult");
                                 BuyResult(isPaid, ID, order.empty() ? ownName : order);
                             }});
}

void IAPManager::BuyResult(bool isPaid, int ID, const std::string& name) {
    const bool isAwaited = onPaySuccess_ && ID == buyID_;
    if (!isPaid) {
        if (isAwaited) {
            // Emptied before it is called, so a receiver that starts another purchase from here
            // doesn't lose its new callback.
            std::exchange(onPaySuccess_, {})(false, {ID, 0});
        }
        return;
    }
    // A repeated order ends here without an answer, and a waiting receiver stays set for the real
    // one.
    const std::optional<PaidOrders::Order> order = Note(name, ID);
    if (!order) {
        return;
    }
    if (isAwaited) {
        Log::i(Format("== IAPManager BuyResult productId {0}", ID));
        Deliver(*order, std::exchange(onPaySuccess_, {}));
    } else {
        Log::w("== IAPManager OnPaySuccess is  NULL");
        ExtraGameData(*order);
    }
}

// None when it was reported before.
std::optional<PaidOrders::Order> IAPManager::Note(const std::string& name, int ID) {
    const std::optional<PaidOrders::Order> order = orders_.Note(name, ID);
    if (order) {
        Log::i("====付费用户状态保存=======");
        // Set on payment, not on delivery, so IsIAPBuy is true even while the goods still wait.
        KeyValueTools::SetInt("IAPBuy", 1);
    }
    return order;
}

void IAPManager::Deliver(const PaidOrders::Order& order, const PaySuccess& receiver) {
    // Goods first, mark second, both in one go: the player's save then holds either both or
    // neither. A receiver that puts the goods off would break this.
    receiver(true, {order.product, GetBuyNumByID(order.product)});
    PaidOrders::Delivered(order);
}

void IAPManager::RestoreTransaction(Callback<bool> restoreCall) {
    if (iap_) {
        iap_->RestoreTransaction(std::move(restoreCall));
    } else {
        restoreCall(false);
    }
}

bool IAPManager::IsIAPBuy() {
    return KeyValueTools::GetInt("IAPBuy") > 0;
}

// ---- paid late

void IAPManager::SetOnExtraGameData(PaySuccess onExtraGameData) {
    if (extraGameData_) {
        Log::w("已经设置过 OnExtraGameData");
        return;
    }
    extraGameData_ = std::move(onExtraGameData);
}

void IAPManager::PaidLate(bool isPaid, const std::string& product, const std::string& name) {
    Log::i("==补单来了-------ID:" + product);
    const int ID = ExtendMethods::ToInt(product, -1);
    if (!isPaid || ID < 0) {
        Log::w("==补单 ID解析错误-------ID:" + product);
        return;
    }
    // Written down before the table is asked, so that an order for an unknown product isn't lost.
    const std::optional<PaidOrders::Order> order = Note(name, ID);
    if (order && GetIAPItemByID(ID) != nullptr) { // else a later version of the game may know it
        ExtraGameData(*order);
    }
}

void IAPManager::ExtraGameData(const PaidOrders::Order& order) {
    if (!extraGameData_) {
        Log::i("==补单--等待处理补单中-------");
        buyResultStack_.push_back(order);
        return;
    }
    Log::i(Format("----补单成功,等待前端处理!----:{0}", order.product));
    Deliver(order, extraGameData_);
}

// Never ends, and waits before it looks. Orders 1, 2 and 3 come out as 3 after about 3 s, 2 after
// 6 and 1 after 9, as long as a receiver is set; without one they stay put.
engine::Routine IAPManager::DeliverLate() {
    while (true) {
        co_await engine::Seconds(3);
        if (!buyResultStack_.empty() && extraGameData_) {
            const PaidOrders::Order latest = buyResultStack_.back();
            buyResultStack_.pop_back();
            ExtraGameData(latest);
        }
    }
}

} // namespace cafe
