#pragma once

#include "goods/conditions/FeatureReaders.h"
#include "startup/saves/UserDataRecoverPoint.h"

namespace engine {
class Node;
} // namespace engine

namespace cafe {

// What the hall asks of the member of the staff who repairs computers. Without that feature there is none, and the pop
// offers only a film.
struct RepairmanReader : FeatureReader<RepairmanReader> {
    virtual ~RepairmanReader() = default;
    virtual bool Exists() const { return false; }
    virtual bool IsPurchased() const { return false; }
    virtual void ShowInfo() const {} // where he is hired
    // How often he can come; null while he isn't there.
    virtual IUserDataRecoverPointByTime* Points() const { return nullptr; }
    // Sends him to a place. Null when he can't come; no callback comes from one who is busy already.
    virtual engine::Node* Call(Vec2 /*place*/, Callback<> /*onStart*/, Callback<> /*onComplete*/) const {
        return nullptr;
    }
};

} // namespace cafe
