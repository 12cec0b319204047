#pragma once

#include "core/ModelProperty.h"

namespace cafe {

// What the rules of the four quick games have in common. A model knows no screen: who shows it listens to its values,
// until the next `Reset`.
class MOBAQteModel : public Object {
public:
    bool isGameRunning = false; // time runs and taps count
    bool isGameWin = false;
    Callback<float> onFinish; // is told after how many seconds the result shall be shown

protected:
    void Reset();
    void Finish(bool isWin, float resultDelay); // once
};

} // namespace cafe
