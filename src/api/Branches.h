#pragma once

#include "api/Feature.h"
#include "engine/base/Callback.h"

#include <cstdint>
#include <optional>

namespace engine {
class Node;
} // namespace engine

namespace cafe::api {

// Branch stores. Cities, floors and rivals are counted from 0, in their order on the map.
struct Branches : Feature<Branches> {
    virtual bool IsOnShow() const { return false; }      // one of their screens
    virtual int UnlockCityProgress() const { return 0; } // the last city that is open
    virtual bool IsEnemyStoreBought(int /*city*/, std::string_view /*pkID*/) const { return false; }
    virtual int BoughtEnemyStores() const { return 0; } // in all cities
    // None: it isn't there, or isn't built.
    virtual std::optional<int> FloorLevel(int /*city*/, int /*floor*/) const { return std::nullopt; }
    // Is there a floor anywhere, built or not, below that level?
    virtual bool HasFloorBelow(int /*level*/) const { return false; }
    virtual bool HasCity(int /*city*/) const { return false; } // its flagship store is the player's
    virtual int ShopManagerCount() const { return 0; }
    // Pieces of a shop manager's contract came as a prize: he is hired or gets them, and everybody sees it. False while
    // there is nobody for that: they belong into the bag. Ask through `AwardHelper::AddAndShowGetItem`.
    virtual bool AddAndShowDebris(std::string_view /*goodsID*/, std::int64_t /*count*/, bool /*isRecruited*/,
                                  bool /*canDouble*/) const {
        return false;
    }

    virtual void CloseAndGoToHall(engine::Callback<> then) const { then(); }
    virtual engine::Node* HallButton() const { return nullptr; } // on the hall's wall; null while it isn't on show

    // Where missions and conditions lead, from anywhere. There the hand shows what to do.
    virtual void LeadToCity(int /*city*/) const {}
    virtual void LeadToFloor(int /*city*/, int /*floor*/) const {}
    virtual void LeadToRivals(int /*city*/, bool /*forDebris*/) const {} // the next one, or the gathering
    virtual void LeadToManagers(int /*city*/) const {}
    virtual void LeadToRecruiting(int /*city*/) const {}
};

} // namespace cafe::api
