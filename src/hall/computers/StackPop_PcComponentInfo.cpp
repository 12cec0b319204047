/*
 * Hands one model's data to three boards: conditions, costs and buttons. SetID chooses the model,
 * and a change in the bag's goods rebuilds the data for the same model and fills the boards again.
 */
#include "hall/computers/StackPop_PcComponentInfo.h"

#include "config/tables/PcComponentCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(StackPop_PcComponentInfo);

// The hall goes on earning behind the pop.
void StackPop_PcComponentInfo::Created() {
    StackPopBase::Created();
    const auto refresh = [this](const OnBagGoodsItemCountChangedArgs&) {
        // The listener is added once, at creation, so it also hears changes while the pop is
        // closed or has no model yet. The test comes before config is dereferenced.
        if (IsOpen() && data_.IsEnable()) {
            data_ = PcComponentDataGroup(data_.config->id());
            UpdateInfo();
        }
    };
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged, {this, refresh});
}

void StackPop_PcComponentInfo::SetID(std::string_view rowID) {
    data_ = PcComponentDataGroup(rowID);
    // The picture of the part depends on the ID alone, so UpdateInfo leaves it out.
    _PCInfo->SetID(rowID);
    UpdateInfo();
}

void StackPop_PcComponentInfo::UpdateInfo() {
    _PCComonentConditionAreaInfoBorad->SetData(data_);
    _PCComonentConsumeAreaInfoBorad->SetData(data_);
    _PCComonentButtonAreaInfoBorad->SetData(data_);
}

} // namespace cafe
