#pragma once

#include "core/GameBase.h"

#include <memory>
#include <optional>

namespace cafe {

struct OnAddDecoratSucArgs;
struct OnDeliverCompleteArgs;

// One delivery that is followed.
class DeliverObserveInfo {
public:
    explicit DeliverObserveInfo(std::string id);
    // Tells everybody, once, when it has arrived (OnDeliverComplete).
    void UpdateRemain();

    std::string ID;
    int _TimeRemain = 0; // seconds, at the last update
    bool _IsComplete = false;

private:
    std::optional<std::size_t> entry_; // its place among the owned decorations, which only grow; none: not owned
};

// Follows all decorations that are on their way, and knows which one comes next.
class DeliverObserver final : public BaseObserver {
public:
    using Info = std::shared_ptr<DeliverObserveInfo>;

    Listeners<const std::string&> onUpdateDeliverInfo; // each tick, for each delivery
    Listeners<> onUpdateClosestDeliverInfo;            // after that
    Info _ObserverClosestInfo;                         // null: nothing is on its way

    DeliverObserver();
    void Clear() override;

    // The deliveries still on their way; the others are forgotten.
    std::vector<Info> GetNotComplete();
    // False for what isn't owned.
    static bool TryGetDeliverTimeRemain(std::string_view id, int& timeRemain);

private:
    void CheckFromUserDataDelivers();
    void OnAddDecoratSuc(const OnAddDecoratSucArgs& args);
    void StartTraceDeliver();
    void FinishTraceDeliver();
    void TraceDeliever();
    void OnDeliverComplete(const OnDeliverCompleteArgs& args);

    std::vector<Info> _ObserveInfosDic; // in the order in which they set out
    std::vector<Info> ticking_;         // a copy for one tick, whose listeners change the list
};

} // namespace cafe
