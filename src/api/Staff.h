#pragma once

#include "api/Feature.h"
#include "engine/scene/Node.h"
#include "startup/saves/UserDataRecoverPoint.h"

namespace cafe::api {

// Those who work in the hall.
struct Staff : Feature<Staff> {
    virtual void CheckStaffEnable() const = 0;    // everybody who is hired comes into the hall
    virtual void SetWorking(bool isOn) const = 0; // their skills go on, or rest
    virtual bool IsSalespersonWorking() const = 0;
    // Seconds until the last of them may be levelled up again; 0: nobody waits. The largest int while nobody knows the
    // time.
    virtual int LongestLevelUpCD() const = 0;

    virtual bool IsRepairmanPurchased() const = 0;
    virtual void ShowRepairmanInfo() const = 0; // where he is hired
    // How often he can come; null while he isn't there.
    virtual IUserDataRecoverPointByTime* RepairPoints() const = 0;
    // Sends him to a place. Null when he can't come; no callback comes from one who is busy already.
    virtual engine::Node* CallRepairman(Vec2 place, Callback<> onStart, Callback<> onComplete) const = 0;
};

} // namespace cafe::api
