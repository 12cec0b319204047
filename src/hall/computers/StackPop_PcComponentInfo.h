/*
 * Declares a pop whose three boards all draw on one shared data group, so that they speak of the
 * same model.
 */
#pragma once

#include "hall/computers/PCComonentInfoBorads.h"
#include "hall/computers/PCComponentRect.h"
#include "ui/names/PopName.h"

namespace cafe {

// One model, and what it takes to have it.
class StackPop_PcComponentInfo final : public StackPopBase {
public:
    PopName ParentPop() const override { return PopName::Pop_PCLevelUp; }

    void Created() override;

    // To be called before UpdateInfo, which shows whatever data_ holds.
    void SetID(std::string_view rowID);
    void UpdateInfo();

    Ref<PCComonentButtonAreaInfoBorad> _PCComonentButtonAreaInfoBorad;

private:
    Ref<PCComponentRect> _PCInfo;
    Ref<PCComonentConditionAreaInfoBorad> _PCComonentConditionAreaInfoBorad;
    Ref<PCComonentConsumeAreaInfoBorad> _PCComonentConsumeAreaInfoBorad;
    // Replaced as a whole, by SetID or when the goods change, and then passed to each board.
    PcComponentDataGroup data_;

    FIELDS(StackPop_PcComponentInfo, StackPopBase, _PCInfo, _PCComonentConditionAreaInfoBorad,
           _PCComonentConsumeAreaInfoBorad, _PCComonentButtonAreaInfoBorad)
};

} // namespace cafe
