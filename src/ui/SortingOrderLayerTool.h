#pragma once

#include "core/Singleton.h"
#include "engine/draw/SortingGroup.h"
#include "engine/scene/Node.h"

#include <map>

namespace cafe {

// Lifts something in front of everything else for a while, and puts it back exactly as it was.
class SortingOrderLayerTool final : public Singleton<SortingOrderLayerTool> {
public:
    static constexpr int kBehindScreens = -1; // in front of the hall

    // A second call changes the order; `ResetOrder` still leads back to the very first. An empty node stays as it is.
    static void ForceSetOrder(engine::Node* node, int order, engine::SortingLayer layer = engine::SortingLayer::UI);
    static void ResetOrder(engine::Node* node);

    // The lowest and highest order of what is shown there; of groups the group's. False without a node.
    static bool GetSelfSortingOrderRange(engine::Node* parent, int& min, int& max);

private:
    struct SetOrderInfo {
        Ref<engine::Node> node;
        Ref<engine::SortingGroup> group;
        bool isNew; // it was added to lift the node
        int order;  // before
        engine::SortingLayer layer;
        bool ownSorting;
    };
    std::map<std::uint64_t, SetOrderInfo> m_Lifted; // by the node's identity
};

} // namespace cafe
