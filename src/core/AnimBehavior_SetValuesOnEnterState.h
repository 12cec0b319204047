/*
 * Holds the parameter values that an animator state applies on entry. OnEnter passes the animator
 * to SetValues, which goes through the four lists; an empty list changes nothing.
 */
#pragma once

#include "engine/anim/StateBehaviour.h"

#include <string>
#include <vector>

namespace cafe {

// SetValues unpacks these records by position, so the name must stay in front of the value.
struct AnimatorParametersInfo_Bool {
    std::string parametersName;
    bool setValue = false;
    RECORD(AnimatorParametersInfo_Bool, parametersName, setValue)
};
struct AnimatorParametersInfo_Float {
    std::string parametersName;
    float setValue = 0;
    RECORD(AnimatorParametersInfo_Float, parametersName, setValue)
};
struct AnimatorParametersInfo_Int {
    std::string parametersName;
    int setValue = 0;
    RECORD(AnimatorParametersInfo_Int, parametersName, setValue)
};
// A trigger is only fired, so there is no value to keep.
struct AnimatorParametersInfo_Trigger {
    std::string parametersName;
    RECORD(AnimatorParametersInfo_Trigger, parametersName)
};

// Sets parameters of its animator whenever its state is entered.
class AnimBehavior_SetValuesOnEnterState final : public engine::StateBehaviour {
public:
    void OnEnter(engine::Animator& animator) override { SetValues(animator); }
    // Changes the animator but not the lists, so it can be repeated on every entry.
    void SetValues(engine::Animator& animator) const;

private:
    std::vector<AnimatorParametersInfo_Bool> setBoolValues;
    std::vector<AnimatorParametersInfo_Float> setFloatValues;
    std::vector<AnimatorParametersInfo_Int> setIntValues;
    std::vector<AnimatorParametersInfo_Trigger> setTriggerValues;

    // A new kind of parameter needs its list here and a loop in SetValues.
    FIELDS(AnimBehavior_SetValuesOnEnterState, StateBehaviour, setBoolValues, setFloatValues, setIntValues,
           setTriggerValues)
};

} // namespace cafe
