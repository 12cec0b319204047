#pragma once

#include "core/MEventType.h"
#include "guide/goals/ActionCondition.h"

#include <functional>

namespace cafe {

// Counts what the player does towards one goal. It knows which events belong to each action type; what the count
// means and where it is kept is up to the kind of goal: a daily mission, an achievement, a mission of the chain, news.
//
// Types that describe a state (something is owned, open, or on a level) also look at it when they are armed. All
// others count from then on.
class BaseActionConditionObsever : public Object {
public:
    virtual const std::string& ObserveID() const = 0; // of the goal

    // Arms it, once in its life.
    void Init();
    void DisInit();

protected:
    virtual bool HasLocalData() const = 0; // without a place for the count it isn't armed
    virtual const ActionCondition& GetConfig() const = 0;
    virtual void AdProgress(std::int64_t ad) = 0;
    virtual void SetProgress(std::int64_t count) = 0;

    // Stops at the largest number there is.
    static std::int64_t Sum(std::int64_t progress, std::int64_t ad);

private:
    using Type = ActionConditionTypeEnum;
    using State = std::function<bool()>;
    using Level = std::function<std::optional<int>()>;

    void InitObsever();
    // Each answers false for a type that isn't its own.
    bool WatchGoods(Type type);
    bool WatchHall(Type type);
    bool WatchPurchases(Type type);
    bool WatchClub(Type type);
    bool WatchVipRoom(Type type);
    bool WatchBranches(Type type);

    // ---- the ways to count. `hear` and `concerns` are given the event's record, if it has one.
    template <class Args, class F>
    void On(MEventType event, F hear);
    template <class Args = void>
    void Count(MEventType event);
    template <class Args, class F>
    void CountIf(MEventType event, F concerns);
    template <class Args, class F>
    void CountState(MEventType event, F concerns, const State& holds);
    template <class Args, class F>
    void Mirror(MEventType event, F concerns, const Level& level);
    void CountRise(std::string_view goodsID);
    void CountNowIf(bool holds);

    // The id, where a type wants exactly an id and a target: missions of the chain and news can't use those.
    std::optional<std::string> IdOfPair() const;
    template <class E>
    std::optional<E> IdAs() const;

    bool inited_ = false;
    std::string id_; // whom or what the action is about
};

} // namespace cafe
