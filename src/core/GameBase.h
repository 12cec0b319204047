#pragma once

#include "core/Common.h"
#include "engine/scene/Component.h"
#include "engine/scene/Node.h"

namespace cafe {

// Base of everything that the game puts on nodes.
class BaseMonoClass : public engine::Component {
    FIELDS(BaseMonoClass, Component)
};

// Something in the hall that can be paused and takes its place in depth.
class GameBase : public BaseMonoClass {
public:
    bool IsPause() const { return pause_; }
    void SetPause(bool pause);

    // Lower on the screen is nearer; of two at one height the one further left.
    static Vec3 GetSyncDeepPos(Vec3 globalPos);
    // To be called by whoever places or moves it.
    void SyncDeep() { GetNode().SetWorldPosition(GetSyncDeepPos(GetNode().WorldPosition())); }

    void Destroyed() override;
    // With `AutoSyncPos` here and on all above, it takes its depth when its template is loaded.
    void Validate() override;

    Listeners<> onDestroy;

protected:
    virtual void OnPauseToggle() {}

private:
    bool pause_ = false;
    bool AutoSyncPos = false;

    FIELDS(GameBase, BaseMonoClass, AutoSyncPos)
};

// Watches the game for one feature for as long as a game runs.
class BaseObserver : public Object {
public:
    virtual void Init() {} // as soon as it can be found
    virtual void Clear() = 0;
};

} // namespace cafe
