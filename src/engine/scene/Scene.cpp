/*
 * Carries components through their life, from created and shown to hidden and destroyed. Refresh
 * compares a branch with its flags and sends the differences through Create and Show, or Hide;
 * these also enter components in the step lists and take them out. RunSteps calls Started for
 * newcomers before the common step. Condemned nodes and components wait for RemoveDestroyed, which
 * ends them and frees them last, so it must not be called from within a component's step.
 */
#include "engine/scene/Scene.h"

#include "engine/base/Log.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace engine {
namespace {

// An error ends the step in which it happened, nothing else.
template <class F>
void Guarded(const Component& component, F&& step) {
    try {
        step();
    } catch (const std::exception& e) {
        log::Error("scene", "{}: {}", component.GetNode().Path(), e.what());
    }
}

} // namespace

Scene::Scene() : root_(new Node("Scene")) {
    // Set by hand, because Refresh takes this flag from the parent and the root has none.
    root_->activeAbove_ = true;
    ++nodes_;
}

Scene::~Scene() {
    while (root_->ChildCount() > 0) {
        root_->children_.back()->DestroyNow();
    }
    RemoveDestroyed();
}

Node* Scene::Find(std::string_view name) {
    Node* found = nullptr;
    root_->Visit([&](Node& node) {
        if (found != nullptr || !node.active_ || node.IsGone()) {
            return false;
        }
        if (node.name_ == name && &node != root_.get()) {
            found = &node;
        }
        return found == nullptr;
    });
    return found;
}

// ---- steps

void Scene::StepList::Remove(const Component& component) {
    // The place is emptied, not erased, because Run may be in the middle of the list. If B at
    // index 1 of A, B, C removed A, an erase would move C to 1 and the loop, going on at 2, would
    // miss it.
    const auto place = std::find(components.begin(), components.end(), &component);
    if (place != components.end()) {
        *place = nullptr;
        hasGaps = true;
    }
}

void Scene::StepList::Run(void (Component::*step)()) {
    const std::size_t count = components.size(); // those that come now begin with the next frame
    // Goes by index, since a step may add components and so move the vector's storage. One hidden
    // and shown again meanwhile stands beyond count and waits for the next run.
    for (std::size_t i = 0; i < count; ++i) {
        Component* const component = components[i];
        if (component != nullptr && component->started_ && !component->IsGone()) {
            Guarded(*component, [&] { (component->*step)(); });
        }
    }
    if (hasGaps) {
        std::erase(components, nullptr);
        hasGaps = false;
    }
}

void Scene::RunFixedSteps() {
    fixedSteps_.Run(&Component::FixedStep);
}
void Scene::RunLateSteps() {
    lateSteps_.Run(&Component::LateStep);
}

void Scene::RunSteps() {
    // The size is read anew each time: a component shown by a Started call joins this list and is
    // started in the same pass.
    for (std::size_t i = 0; i < unstarted_.size(); ++i) {
        Component* const component = unstarted_[i].Get();
        if (component != nullptr && component->live_ && !component->started_) {
            // Set before the call, so a Started that throws isn't tried again.
            component->started_ = true;
            Guarded(*component, [&] { component->Started(); });
        }
    }
    unstarted_.clear();
    steps_.Run(&Component::Step);
}

// ---- coming and going

void Scene::Refresh(Node& top) {
    // Collected first, because the calls below may change the tree; as Refs, because they may also
    // end a component that still waits here.
    std::vector<Ref<Component>> changed;
    top.Visit([&](Node& node) {
        // Needs a parent, so top can't be the root, and the parent's own flag must be renewed
        // before its children's.
        node.activeAbove_ = node.parent_->IsActive();
        for (const auto& component : node.components_) {
            if (component->live_ != (node.IsActive() && component->enabled_)) {
                changed.emplace_back(*component);
            }
        }
        return true;
    });
    // All are created before the first is shown, so that they find each other ready.
    for (const Ref<Component>& component : changed) {
        if (component && component->node_->IsActive()) {
            Create(*component);
        }
    }
    for (const Ref<Component>& component : changed) {
        if (!component) {
            continue;
        }
        if (component->node_->IsActive()) {
            Show(*component);
        } else {
            Hide(*component);
        }
    }
}

void Scene::Create(Component& component) {
    if (!component.enabled_ || component.IsGone()) {
        return;
    }
    component.live_ = true;
    if (!component.created_) {
        component.created_ = true;
        Guarded(component, [&] { component.Created(); });
    }
}

void Scene::Show(Component& component) {
    if (!component.live_ || component.shown_) {
        return;
    }
    component.shown_ = true;
    if ((component.steps_ & Component::kStep) != 0) {
        steps_.Add(component);
    }
    if ((component.steps_ & Component::kFixedStep) != 0) {
        fixedSteps_.Add(component);
    }
    if ((component.steps_ & Component::kLateStep) != 0) {
        lateSteps_.Add(component);
    }
    if (!component.started_) {
        unstarted_.emplace_back(component);
    }
    Guarded(component, [&] { component.Shown(); });
}

void Scene::Hide(Component& component) {
    component.live_ = false;
    if (component.hasRoutines_) {
        component.hasRoutines_ = false;
        Routines::Get().StopAllOf(component);
    }
    // A component switched off between Create and Show has no entries yet and gets no Hidden. It
    // may have begun routines in Created, though, so those are stopped above.
    if (!component.shown_) {
        return;
    }
    component.shown_ = false;
    if ((component.steps_ & Component::kStep) != 0) {
        steps_.Remove(component);
    }
    if ((component.steps_ & Component::kFixedStep) != 0) {
        fixedSteps_.Remove(component);
    }
    if ((component.steps_ & Component::kLateStep) != 0) {
        lateSteps_.Remove(component);
    }
    Guarded(component, [&] { component.Hidden(); });
}

void Scene::End(Component& component) {
    Hide(component);
    if (component.created_) {
        // Cleared first, so that a second End of the same component calls nothing.
        component.created_ = false;
        Guarded(component, [&] { component.Destroyed(); });
    }
}

void Scene::Remove(Node& node) {
    if (node.parent_ == nullptr) {
        return; // gone with a node above, or at once
    }
    node.Visit([&](Node& below) {
        for (std::size_t i = 0; i < below.components_.size(); ++i) {
            End(*below.components_[i]);
        }
        return true;
    });
    Node& parent = *node.parent_;
    removedNodes_.push_back(node.TakeOut());
    parent.ContentChanged();
    OrderChanged();
}

void Scene::Remove(Component& component) {
    End(component);
    auto& siblings = component.node_->components_;
    const auto place =
        std::find_if(siblings.begin(), siblings.end(), [&](const auto& c) { return c.get() == &component; });
    removedComponents_.push_back(std::move(*place));
    siblings.erase(place);
    OrderChanged();
}

void Scene::RemoveDestroyed() {
    for (std::size_t i = 0; i < later_.size(); ++i) {
        if (!later_[i].node || Clock::Get().IsOver(later_[i].moment)) {
            if (Node* const node = later_[i].node.Get()) {
                node->Destroy();
            }
            // Steps back after the erase: when entry 1 of three goes, entry 2 moves to 1, i falls
            // to 0 and the loop raises it to 1 again. From 0 it wraps round and comes back to 0.
            later_.erase(later_.begin() + static_cast<std::ptrdiff_t>(i--));
        }
    }
    for (std::size_t i = 0; i < condemned_.size(); ++i) { // the list may grow meanwhile
        // A copy, since the list may move its storage when it grows during Remove.
        const Condemned next = condemned_[i];
        if (next.node != nullptr) {
            Remove(*next.node);
        } else {
            Remove(*next.component);
        }
    }
    condemned_.clear();
    // Components go before nodes, so node_ still points to a node while their destructors run.
    removedComponents_.clear();
    removedNodes_.clear();
}

std::vector<Ref<Node>> Scene::TakeUnarranged() {
    std::vector<Ref<Node>> list;
    list.swap(unarranged_);
    for (const Ref<Node>& node : list) {
        if (node) {
            // Lets the node be listed again. Nodes that are gone stay in the list as empty Refs,
            // which the caller has to pass over.
            node->unarranged_ = false;
        }
    }
    return list;
}

} // namespace engine
