#pragma once

#include "startup/saves/BaseUserData.h"
#include "startup/saves/UserDataCD.h"

#include <limits>
#include <map>

namespace cafe {

enum class HallDecorateTypeEnum;

// How far the player has come with a decoration.
enum class HallDecStateEnum { Null = 0, Unfind = 1, NeedBuy = 2, Deliver = 3, HasBuy = 4, Using = 5 };
BOOST_DESCRIBE_ENUM(HallDecStateEnum, Null, Unfind, NeedBuy, Deliver, HasBuy, Using)

// When a decoration arrives. One that was bought before anybody knew the time sets out when it is known.
struct HallDecorationUserDataArgs_DeliverCD final : IUserDataCD {
    std::int64_t CompleteTimestamp = 0; // unix seconds; 0: it isn't on its way
    std::int64_t CDRecoverCycle = 0;    // how long the way was; 0: there was none

    static constexpr std::int64_t kWaits = -1; // has still to set out

    std::int64_t GetCompleteTimestamp() const override { return CompleteTimestamp; }
    void SetCompleteTimestamp(std::int64_t value) override { CompleteTimestamp = value; }
    std::int64_t GetCDRecoverCycle() const override { return CDRecoverCycle; }
    void SetCDRecoverCycle(std::int64_t value) override { CDRecoverCycle = value; }
    void SaveData() override;

    RECORD(HallDecorationUserDataArgs_DeliverCD, CompleteTimestamp, CDRecoverCycle)
};

// A decoration that the player owns.
struct HallDecorationUserDataArgs {
    std::string ID;
    mutable HallDecorationUserDataArgs_DeliverCD DeliverCD; // moves closer when the clock was put back

    HallDecorateTypeEnum DecType() const; // its place; none when no table knows it
    bool IsEquiping() const;              // it stands there
    bool IsDelivering() const { return TimeRemain() >= 1; }
    int TimeRemain() const; // seconds until it arrives

    static constexpr int kUnknownTime = std::numeric_limits<int>::max(); // while nobody knows the time

    RECORD(HallDecorationUserDataArgs, ID, DeliverCD)
};

// Every decoration that the player owns, in the hall and in the VIP room, and which one stands in each place.
//
//     GameDataManager::Record<HallDecorationUserData>().HasDecoration(id)
struct HallDecorationUserData final : BaseUserData<HallDecorationUserData> {
    using Args = HallDecorationUserDataArgs;

    // The piece is in the shop; that doesn't mean that the player may buy it yet.
    static bool CheckFind(std::string_view id);
    static HallDecStateEnum CheckState(std::string_view goodsID); // `Null`: no table has it

    const Args* FindDec(std::string_view decID) const; // null when it isn't owned
    Args* FindDec(std::string_view decID);
    bool HasDecoration(std::string_view id) const { return FindDec(id) != nullptr; } // also while it is delivered

    // Bought or given. Each once; false for what no table knows. `hasDeliverCD`: it takes its time to arrive.
    bool AddDec(const std::string& decID, bool hasDeliverCD);
    // Puts it in its place, if it is owned, has arrived and doesn't stand there yet. Whoever calls this saves.
    bool UseDecoration(const std::string& id);

    bool IsUsed(std::string_view id) const;
    // The one in a place; empty when there is none.
    std::string GetUsedDecoration(HallDecorateTypeEnum decType) const;
    // All pieces that the player owns, in the order in which they came.
    const std::vector<Args>& GetList_Purchased() const { return decorationsData; }

    // The time is known now: what has waited for that is sent.
    void StartDeliveries();
    // It arrives now. False when it isn't owned.
    bool EndDelivery(std::string_view id);

    void OnLoadFailAndNew() override;
    void FitToTables(TableFit& fit) override;
    bool AfterLoaded() override;

    std::vector<Args> decorationsData;
    std::map<std::string, std::string> usingDecorations; // by the place's name

    RECORD(HallDecorationUserData, decorationsData, usingDecorations)

private:
    bool Append(const std::string& decID, bool hasDeliverCD);
    bool CanStandIn(std::string_view id, std::string_view place) const;
    std::string StandIn(std::string_view place) const;
};

} // namespace cafe
