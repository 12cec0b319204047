#pragma once

#include "engine/text/Text.h"
#include "hall/deliveries/DeliverObserver.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// On the wall while something is on its way: counts down to the next arrival, and opens the list.
class FuncButton_Deliver final : public FuncButton<FuncButton_Deliver> {
public:
    void Shown() override;
    void Hidden() override;

protected:
    void OnClickButton() override;

private:
    void UpdateClosest();
    void ShowTime(int seconds);

    Ref<engine::Text> _TimeRemain;
    Ref<engine::Node> _Visible;
    Ref<DeliverObserver> deliveries_;
    DeliverObserver::Info _LastObserve;
    Ref<engine::Tween> _NumberScrollTween;
    int shownSeconds_ = -1;

    FIELDS(FuncButton_Deliver, BaseFuncButton, _TimeRemain, _Visible)
};

} // namespace cafe
