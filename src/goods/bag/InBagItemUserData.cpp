#include "goods/bag/InBagItemUserData.h"

#include "config/tables/InBagItemCfgs.h"
#include "core/ExtendMethods.h"
#include "core/KeyValueTools.h"
#include "core/LLog.h"
#include "cvgame/GameSetting.pb.h"
#include "goods/Goods.h"
#include "goods/GoodsID.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(InBagItemUserData);

bool InBagItemUserDataArgs::SetCount(std::int64_t newCount) {
    if (newCount == Count) {
        return false;
    }
    Count = newCount;
    if (ID == GoodsID::ID_VIP) {
        KeyValueTools::SetString(GoodsID::ID_VIP, std::to_string(newCount));
    }
    return true;
}

InBagItemTypeEnum InBagItemUserDataArgs::GetItemType() {
    if (Type == InBagItemTypeEnum::Nil) {
        if (const InBagItemCfg* const config = GameDataManager::InBagItemCfgs().FindConfig(ID)) {
            engine::ParseEnum(config->itemtype(), Type);
        }
    }
    return Type;
}

bool InBagItemUserData::CheckID(std::string_view itemID) {
    const bool isKnown = GameDataManager::InBagItemCfgs().FindConfig(itemID) != nullptr;
    if (!isKnown) {
        LLog::e("", Format("背包物品 ID不合法 [{}]", itemID));
    }
    return isKnown;
}

InBagItemUserDataArgs* InBagItemUserData::Find(std::string_view itemID) {
    return CheckID(itemID) ? Items.Find(itemID) : nullptr;
}

std::int64_t InBagItemUserData::GetItemContByID(std::string_view itemID) {
    const InBagItemUserDataArgs* const item = Find(itemID);
    return item != nullptr ? item->Count : 0;
}

bool InBagItemUserData::AddNewItem(std::string_view itemID, std::int64_t defaultValue) {
    if (std::cmp_greater_equal(Items.size(), Capacity) || Items.Find(itemID) != nullptr) {
        return false;
    }
    Items.Add(itemID, {.ID = std::string(itemID)}).SetCount(defaultValue);
    return true;
}

bool InBagItemUserData::IsPlausible() const {
    constexpr int kLargestCapacity = 10'000; // the bag's screen has a cell for each place
    return Capacity >= 0 && Capacity <= kLargestCapacity;
}

void InBagItemUserData::FitToTables(TableFit& fit) {
    fit.SetAsideUnknown(&InBagItemUserData::Items, GameDataManager::InBagItemCfgs());
    fit.Change(Capacity, std::max(Capacity, InBagItemUserData().Capacity), "Capacity"); // or no coin might fit in
    for (auto& [id, item] : Items) {
        item.ID = id;
        // A debt would never end. More than today's table allows stays the player's, until he has spent it.
        fit.Change(item.Count, std::max<std::int64_t>(item.Count, 0), id);
        if (std::exchange(item.Type, InBagItemTypeEnum::Nil) != InBagItemTypeEnum::Nil) {
            item.GetItemType(); // the table may file it elsewhere now
        }
    }
}

bool InBagItemUserData::AfterLoaded() {
    AddCurrencies();
    // The preferences are written sooner than the records. After a kill they may count a card that lies in the hall
    // again.
    KeyValueTools::SetString(GoodsID::ID_VIP, std::to_string(GetItemContByID(GoodsID::ID_VIP)));
    return true;
}

void InBagItemUserData::OnLoadFailAndNew() {
    const std::int64_t members = ExtendMethods::ToLong(KeyValueTools::GetString(GoodsID::ID_VIP, "0"));
    AddCurrencies();
    InBagItemUserDataArgs& vip = *Items.Find(GoodsID::ID_VIP);
    vip.SetCount(std::max(vip.Count, members)); // they survive a lost bag
    SaveData(); // so that a bag without a file is a lost one, and never just one that wasn't saved yet
}

void InBagItemUserData::AddCurrencies() {
    const GameSetting& setting = GameDataManager::GameSetting();
    AddNewItem(GoodsID::ID_GOLD, setting.defaultcoins());
    AddNewItem(GoodsID::ID_VIP, setting.defaultvip());
    AddNewItem(GoodsID::ID_EXP, setting.defaultexp());
    AddNewItem(GoodsID::ID_CHIP, setting.defaultchip());
    for (const std::string_view id :
         {GoodsID::ID_VIPGOLD, GoodsID::ID_MOBADEBRIS, GoodsID::ID_Reputation, GoodsID::ID_Diamond}) {
        AddNewItem(id, 0);
    }
}

// It is saved with every coin, and a plain copy is much faster than a member by member one.
std::unique_ptr<ISaveable> InBagItemUserData::Copy() const {
    return std::make_unique<InBagItemUserData>(*this);
}

} // namespace cafe
