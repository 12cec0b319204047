#pragma once

#include "guide/tutorials/BaseGuidePoint.h"

namespace cafe {

// A tutorial of the hall whose time comes with what the player has. It is looked at whenever the bag changes, and at
// the start of each game, so one that was cut short begins again.
class GoodsGuidePoint : public BaseGuidePoint {
public:
    void Started() override;
    void Shown() override;
    void Hidden() override;

protected:
    virtual bool IsDue() const = 0;
    // Where it begins; null while that isn't on the screen.
    virtual engine::Button* FirstButton() const = 0;
    void CheckDue();

private:
    bool isDue_ = false;

    FIELDS(GoodsGuidePoint, BaseGuidePoint)
};

} // namespace cafe
