#pragma once

#include "core/OrderedMap.h"
#include "core/kinds/InBagItemTypeEnum.h"
#include "startup/saves/BaseUserData.h"

namespace cafe {

// So much of one goods lies in the bag.
struct InBagItemUserDataArgs {
    std::string ID;
    std::int64_t Count = 0;
    InBagItemTypeEnum Type = InBagItemTypeEnum::Nil; // as last found in the table; ask GetItemType

    // False when it was so already.
    bool SetCount(std::int64_t newCount);
    InBagItemTypeEnum GetItemType();

    RECORD(InBagItemUserDataArgs, ID, Count, Type)
};

// The player's bag: all his money, and whatever he can carry. Only `BagGoodsOperation` changes what is in it.
struct InBagItemUserData final : BaseUserData<InBagItemUserData> {
    OrderedMap<InBagItemUserDataArgs> Items; // in the order in which they first came
    int Capacity = 100;                      // so many different ones

    // Is it something for the bag at all? Logged when not.
    static bool CheckID(std::string_view itemID);

    // Null when there never was any. Not to be kept: the next new item may move it.
    InBagItemUserDataArgs* Find(std::string_view itemID);
    std::int64_t GetItemContByID(std::string_view itemID);
    // False when the bag is full or has it already.
    bool AddNewItem(std::string_view itemID, std::int64_t defaultValue);

    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;
    // The currencies are always there, at first with what a new café begins with.
    bool AfterLoaded() override;
    void OnLoadFailAndNew() override;

    std::unique_ptr<ISaveable> Copy() const override;

    RECORD(InBagItemUserData, Items, Capacity)

private:
    void AddCurrencies();
};

} // namespace cafe
