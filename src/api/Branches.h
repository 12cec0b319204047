#pragma once

#include "api/Feature.h"

#include <optional>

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
};

} // namespace cafe::api
