/*
 * Takes the nodes whose content changed, climbs from each to its outermost arranging ancestor and
 * works down from there, first for widths and then for heights. On the way down a node gets its
 * own length before its group places the children, because the room to share depends on it. Sizing
 * can report new changes, so this repeats for a limited number of rounds.
 */
#include "engine/ui/Layout.h"

#include "engine/scene/Scene.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/LayoutItem.h"

#include <algorithm>

namespace engine {

void Layout::Update() {
    // Whoever changes size tells its surroundings, which are then looked at once more; usually nothing is left to do.
    constexpr int kRounds = 8;
    for (int round = 0; round < kRounds; ++round) {
        const std::vector<Ref<Node>> changed = Scene::Get().TakeUnarranged();
        if (changed.empty()) {
            return;
        }
        // A group's size may matter to the group around it, so the outermost one begins.
        std::vector<Node*> outermost;
        for (const Ref<Node>& each : changed) {
            Node* node = each.Get();
            if (node == nullptr || !node->IsActive()) {
                continue; // it tells again when it is shown
            }
            while (node->Parent() != nullptr && node->Parent()->Arranges()) {
                node = node->Parent();
            }
            // Two changed children of one group climb to the same node, which needs arranging only
            // once a round.
            if (std::find(outermost.begin(), outermost.end(), node) == outermost.end()) {
                outermost.push_back(node);
            }
        }
        for (Node* const node : outermost) {
            Arrange(*node, Axis::X);
            Arrange(*node, Axis::Y);
        }
    }
}

void Layout::Arrange(Node& node, Axis axis) {
    if (const auto* const fit = node.Get<FitContent>(); fit != nullptr && fit->IsEnabled() && fit->Fits(axis)) {
        SetSize(node, axis, Wanted(node, axis, true));
    }
    if (auto* const group = node.Get<LayoutGroup>(); group != nullptr && group->IsEnabled()) {
        group->Arrange(axis);
    }
    for (const auto& child : node.Children()) {
        if (child->Arranges() && child->IsActive()) {
            Arrange(*child, axis);
        }
    }
}

float Layout::Wanted(const Node& node, Axis axis, bool fits) {
    const auto* const item = node.Get<LayoutItem>();
    const auto* const fit = node.Get<FitContent>();
    float size = Along(axis, node.Size());
    if (item != nullptr && Along(axis, item->Preferred()) > 0) {
        size = Along(axis, item->Preferred());
    } else if (fits || size == 0 || (fit != nullptr && fit->Fits(axis))) {
        // A group is asked for this axis alone, while its PreferredSize would work out both.
        if (const auto* const group = node.Get<LayoutGroup>()) {
            size = group->Preferred(axis);
        } else if (const auto* const content = node.Get<HasPreferredSize>()) {
            size = Along(axis, content->PreferredSize());
        }
    }
    if (item != nullptr && Along(axis, item->Max()) > 0) {
        size = std::min(size, Along(axis, item->Max()));
    }
    // The minimum comes last and so beats the maximum: content of 30 with a maximum of 20 and a
    // minimum of 25 gives 25.
    return item != nullptr ? std::max(size, Along(axis, item->Min())) : size;
}

void Layout::SetSize(Node& node, Axis axis, float length) {
    Vec2 size = node.Size();
    // An unchanged length is not set again, so that a settled layout can leave the next round
    // empty.
    if (Along(axis, size) != length) {
        Along(axis, size) = length;
        node.SetSize(size);
    }
}

} // namespace engine
