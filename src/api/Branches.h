#pragma once

#include "api/Feature.h"
#include "engine/base/Callback.h"

#include <cstdint>
#include <optional>

namespace engine {
class Node;
} // namespace engine

namespace cafe::api {

// How the player came to pieces of a shop manager's contract.
enum class PiecesFrom {
    Prize,
    Recruiting, // a scene of its own
    Gathering,  // a film doubles them
};

// Branch stores. Cities, floors and rivals are counted from 0, in their order on the map.
struct Branches : Feature<Branches> {
    virtual bool IsOnShow() const = 0; // one of their screens
    // The one whose store or rivals are shown; on the map of the cities the latest with a store, in the café the first.
    virtual int CityOnShow() const = 0;
    virtual int UnlockCityProgress() const = 0; // the last city that is open
    virtual bool IsEnemyStoreBought(int city, std::string_view pkID) const = 0;
    virtual int BoughtEnemyStores() const = 0; // in all cities
    // None: it isn't there, or isn't built.
    virtual std::optional<int> FloorLevel(int city, int floor) const = 0;
    // Is there a floor anywhere, built or not, below that level?
    virtual bool HasFloorBelow(int level) const = 0;
    virtual bool HasCity(int city) const = 0; // its flagship store is the player's
    virtual int ShopManagerCount() const = 0;
    // Pieces of a shop manager's contract: he is hired or gets them. Answers the scene that shows it, or nothing when
    // they are nobody's: they belong into the bag. Ask through `AwardHelper::AddItems`.
    virtual engine::Callback<> AddDebris(std::string_view goodsID, std::int64_t count, PiecesFrom from) const = 0;

    virtual void CloseAndGoToHall(engine::Callback<> then) const = 0;
    virtual engine::Node* HallButton() const = 0; // on the hall's wall; null while it isn't on show

    // Where missions and conditions lead, from anywhere. There the hand shows what to do.
    virtual void LeadToCity(int city) const = 0;
    virtual void LeadToFloor(int city, int floor) const = 0;
    virtual void LeadToRivals(int city, bool forDebris) const = 0; // the next one, or the gathering
    virtual void LeadToManagers(int city) const = 0;
    virtual void LeadToRecruiting(int city) const = 0;
};

} // namespace cafe::api
