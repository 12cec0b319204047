#pragma once

#include "core/GameBase.h"
#include "engine/time/Routine.h"
#include "guide/goals/BaseActionConditionObsever.h"

namespace cafe {

// Brings each piece of news once, when it has happened and the player has nothing else before him.
class PopupEventObserver final : public BaseObserver {
public:
    void Init() override;
    void Clear() override;

    // One will come up within half a second, unless the player opens something.
    bool IsDue() const;

private:
    class MObsever;

    void OnComp(BaseActionConditionObsever& obs);
    void RequestOpenPopup();
    engine::Routine IRequestOpenPopup();
    std::string RequestKey() const;

    std::vector<std::unique_ptr<BaseActionConditionObsever>> allEventsLisener_;
};

} // namespace cafe
