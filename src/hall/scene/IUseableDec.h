#pragma once

#include "hall/scene/INavCharacterBridge.h"
#include "hall/scene/PartRef.h"

namespace cafe {

class IDecUser;

// Something that people use: the bar, a seat at a desk.
class IUseableDec {
public:
    // Leads the user there and serves him. `useResult` hears how that went: true when he was served, false when it
    // can't be. Somebody who leaves the game on the way is forgotten.
    virtual void UseDec(IDecUser& user, Callback<bool> useResult) = 0;
    virtual bool GetIsUseableSiteNow() const = 0;
    virtual engine::Node& GetGameObject() const = 0;

protected:
    ~IUseableDec() = default;
};

// Somebody who uses such things.
class IDecUser {
public:
    virtual INavCharacterBridge& GetNav() = 0;
    virtual void PlayAnim(std::string_view animStateName) = 0;
    virtual engine::Node& GetTransform() const = 0;

    virtual void BeforeStartUseDec(IUseableDec& dec) = 0;
    virtual void AfterUseDec(IUseableDec& dec) = 0;
    virtual IUseableDec* GetUsingDec() const = 0; // null while he uses none

    // Sits at a computer now.
    virtual void OnArrivePC() {}

protected:
    ~IDecUser() = default;
};

using DecUserRef = PartRef<IDecUser>;
inline DecUserRef RefTo(IDecUser& user) {
    return {user, user.GetTransform()};
}

} // namespace cafe
