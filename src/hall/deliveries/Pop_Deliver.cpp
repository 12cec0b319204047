/*
 * Lists the deliveries under way, sorted by the time they have left. UpdateList takes a new list
 * from the observer at each opening and at each arrival, and the scroll view gets its rows from
 * that list through FillRow.
 */
#include "hall/deliveries/Pop_Deliver.h"

#include "core/ExtendLists.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "hall/deliveries/DeliverDyncScrollViewItem.h"
#include "startup/GameObserverManager.h"

namespace cafe {

COMPONENT(Pop_Deliver);

void Pop_Deliver::Created() {
    PopBase::Created();
    _ScrollView->Bind(this, &Pop_Deliver::FillRow);
    MEventCentre::AddListener<OnDeliverCompleteArgs>(MEventType::OnDeliverComplete,
                                                     {this, [this](const auto&) { UpdateList(); }});
}

void Pop_Deliver::Opened() {
    PopBase::Opened();
    UpdateList();
}

void Pop_Deliver::UpdateList() {
    auto* const deliveries = GameObserverManager::Find<DeliverObserver>();
    // The listener is added at creation, so an arrival can also be reported while the pop isn't
    // open.
    if (!IsOpening() || deliveries == nullptr) {
        return;
    }
    list = deliveries->GetNotComplete();
    ExtendMethods::OrderBy(list, [](const DeliverObserver::Info& each) { return each->_TimeRemain; });
    // The list has to be filled and sorted before this, because FillRow looks up its rows by
    // index.
    _ScrollView->SetCount(static_cast<int>(list.size()));
    _NoneText->SetActive(list.empty());
    constexpr std::ptrdiff_t kFull = 4; // rows, between which only stripes of it would be seen
    // One to three rows show the street; none, or four and more, hide it.
    street_->SetActive(!list.empty() && std::ssize(list) < kFull);
}

void Pop_Deliver::FillRow(int index, engine::Node& row) {
    if (index < 0 || index >= std::ssize(list)) {
        LLog::e("", Format("参数{0} 不合规范", index));
        return;
    }
    row.Get<DeliverDyncScrollViewItem>()->SetID(list[static_cast<std::size_t>(index)]->ID);
}

} // namespace cafe
