#pragma once

#include "core/Kinds.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace cafe {

// What goods have to know of features that stand above them: conditions ask how far the player has come in each. Here
// everything answers for a café that has just opened. A feature puts the answers of its own records in that place,
// once, in a .cpp:
//
//     struct StreetAnswers final : StreetReader {
//         int Level() const override { return GameDataManager::Record<HallOutSideUserData>().Level; }
//     };
//     FEATURE_READER(StreetReader, StreetAnswers);
//
// Ask with `StreetReader::Get().Level()`.
template <class T>
class FeatureReader {
public:
    static const T& Get() { return *Current(); }
    // Answers who answered before.
    static const T* Set(const T* answers) { return std::exchange(Current(), answers); }

protected:
    ~FeatureReader() = default;

private:
    static const T*& Current() {
        static const T opening;
        static const T* current = &opening;
        return current;
    }
};

#define FEATURE_READER(Reader, Class)                                                                                  \
    static const Class k##Class;                                                                                       \
    [[maybe_unused]] static const auto* const kBefore##Class = ::cafe::Reader::Set(&k##Class)

// Decorations of the hall and of the VIP room, by id.
struct DecorationReader : FeatureReader<DecorationReader> {
    virtual ~DecorationReader() = default;
    virtual bool HasDecoration(std::string_view id) const; // also while it is being delivered
    // The one that stands there, empty when none does.
    virtual std::string GetUsedDecoration(HallDecorateTypeEnum type) const;
    // What all owned ones add up to.
    virtual std::int64_t GetPurchasedAwardTotal(AffectTypeEnum affect) const;
    // Puts an owned one in its place and saves that.
    virtual bool UseDecoration(std::string_view) const { return false; }
};

struct PcGameReader : FeatureReader<PcGameReader> {
    virtual ~PcGameReader() = default;
    virtual bool IsPurchased(std::string_view id) const;
};

struct PcComponentReader : FeatureReader<PcComponentReader> {
    virtual ~PcComponentReader() = default;
    virtual std::int64_t RunScore() const { return 0; } // not tested yet
};

struct StreetReader : FeatureReader<StreetReader> {
    virtual ~StreetReader() = default;
    virtual int Level() const { return 1; }
};

struct ExpatriatesReader : FeatureReader<ExpatriatesReader> {
    virtual ~ExpatriatesReader() = default;
    virtual bool IsCompeted(std::string_view) const { return false; } // that errand was run
};

struct DailyReader : FeatureReader<DailyReader> {
    virtual ~DailyReader() = default;
    virtual int LoginDays() const { return 1; } // today is the first
};

struct ClubReader : FeatureReader<ClubReader> {
    virtual ~ClubReader() = default;
    virtual bool IsUnlock() const { return false; }
    // None: there is no such member, or no such row.
    virtual std::optional<TeamMemberRankEnum> MemberRank(std::string_view id) const;
    virtual std::optional<int> AreaTotalLevel(ESportsAreaTypeEnum area) const;
};

struct MatchReader : FeatureReader<MatchReader> {
    virtual ~MatchReader() = default;
    virtual bool HasHistory(std::string_view) const { return false; } // the match was won to its end
    virtual int BestRanking() const { return 2147483647; }            // on the ladder; never ranked
};

// Branch stores. Cities, floors and rivals are counted from 0, in their order on the map.
struct BranchReader : FeatureReader<BranchReader> {
    virtual ~BranchReader() = default;
    virtual int UnlockCityProgress() const { return 0; } // the last city that is open
    virtual bool IsEnemyStoreBought(int /*city*/, std::string_view /*pkID*/) const { return false; }
    virtual int BoughtEnemyStores() const { return 0; } // in all cities
    // None: it isn't there, or isn't built.
    virtual std::optional<int> FloorLevel(int /*city*/, int /*floor*/) const { return std::nullopt; }
    // Is there a floor anywhere, built or not, below that level?
    virtual bool HasFloorBelow(int /*level*/) const { return false; }
};

struct VipRoomReader : FeatureReader<VipRoomReader> {
    virtual ~VipRoomReader() = default;
    virtual bool IsUnlock() const { return false; }
    virtual int GetAlreadyNum(std::string_view /*goodsID*/) const { return 0; } // won on the wheel today
};

} // namespace cafe
