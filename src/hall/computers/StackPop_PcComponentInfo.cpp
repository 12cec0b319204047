#include "hall/computers/StackPop_PcComponentInfo.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(StackPop_PcComponentInfo);

void StackPop_PcComponentInfo::SetID(std::string_view rowID) {
    data_ = PcComponentDataGroup(rowID);
    _PCInfo->SetID(rowID);
    UpdateInfo();
}

void StackPop_PcComponentInfo::UpdateInfo() {
    _PCComonentConditionAreaInfoBorad->SetData(data_);
    _PCComonentConsumeAreaInfoBorad->SetData(data_);
    _PCComonentButtonAreaInfoBorad->SetData(data_);
}

} // namespace cafe
