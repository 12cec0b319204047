/*
 * Raises a node's draw order through a sorting group and later undoes it. The first
 * `ForceSetOrder` for a node notes the group's order, layer and own-sorting flag in `m_Lifted`, or
 * that the group had to be added; later calls change the values and leave that record alone.
 * `ResetOrder` takes the record out and destroys the added group or writes the old values back.
 * The range query only reads and doesn't use the records.
 */
#include "ui/SortingOrderLayerTool.h"

#include "core/LLog.h"
#include "engine/draw/Graphic.h"

#include <limits>

namespace cafe {

using engine::Node;
using engine::SortingGroup;

void SortingOrderLayerTool::ForceSetOrder(Node* node, int order, engine::SortingLayer layer) {
    if (node == nullptr || node->IsGone()) {
        return;
    }
    auto& lifted = Instance().m_Lifted;
    const auto found = lifted.find(node->Id());
    SortingGroup* group = found != lifted.end() ? found->second.group.Get() : nullptr;
    // A record whose group has been destroyed counts as none, so the node is looked at afresh and
    // the record overwritten.
    if (group == nullptr) {
        if (node->GetBelow<engine::Graphic>() == nullptr) {
            return;
        }
        group = node->Get<SortingGroup>();
        const bool isNew = group == nullptr;
        group = isNew ? &node->Add<SortingGroup>() : group;
        // Read before the setters below. Lifted from 0 to 5 and then to 9, the node still goes
        // back to 0.
        lifted[node->Id()] = {node, group, isNew, group->Order(), group->Layer(), group->SortsForItself()};
    }
    if (!node->IsActive()) {
        LLog::w("层级", Format("{} 未激活，但是尝试修改其层级", node->Name()));
    }
    group->SetLayer(layer);
    group->SetOrder(order);
    group->SetSortsForItself(true);
}

void SortingOrderLayerTool::ResetOrder(Node* node) {
    auto& lifted = Instance().m_Lifted;
    if (node != nullptr) {
        const auto found = lifted.extract(node->Id());
        if (!found.empty() && found.mapped().group) {
            const SetOrderInfo& before = found.mapped();
            if (before.isNew) {
                before.group->Destroy();
            } else {
                before.group->SetLayer(before.layer);
                before.group->SetOrder(before.order);
                before.group->SetSortsForItself(before.ownSorting);
            }
        }
    }
    // Runs even for a null node, so that records of destroyed nodes don't pile up.
    std::erase_if(lifted, [](const auto& each) { return !each.second.node; });
}

bool SortingOrderLayerTool::GetSelfSortingOrderRange(Node* parent, int& min, int& max) {
    min = max = 0;
    if (parent == nullptr || parent->IsGone()) {
        return false;
    }
    min = std::numeric_limits<int>::max();
    int high = -min;
    for (const engine::Graphic* const graphic : parent->GetAllBelow<engine::Graphic>()) {
        const auto* const group = graphic->GetNode().GetAbove<SortingGroup>();
        // A graphic of order 2 in a group of order 10 counts as 10.
        const int order = group != nullptr ? group->Order() : graphic->Order();
        min = std::min(min, order);
        high = std::max(high, order);
    }
    max = std::max(min, high); // both the largest number where nothing is shown
    return true;
}

} // namespace cafe
