#pragma once

#include "engine/ui/RecyclingList.h"
#include "hall/deliveries/DeliverObserver.h"
#include "ui/PopBase.h"

namespace cafe {

// All that is on its way, the next arrival first.
class Pop_Deliver final : public PopBase {
public:
    void Created() override;

protected:
    void Opened() override;

private:
    void UpdateList();
    void FillRow(int index, engine::Node& row);

    Ref<engine::RecyclingList> _ScrollView;
    Ref<engine::Node> _NoneText;
    Ref<engine::Node> street_; // with the van on its way
    std::vector<DeliverObserver::Info> list;

    FIELDS(Pop_Deliver, PopBase, _ScrollView, _NoneText, street_)
};

} // namespace cafe
