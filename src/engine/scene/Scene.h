#pragma once

#include "engine/scene/Node.h"

namespace engine {

// All nodes that there are, and the steps of their components.
class Scene : public Service<Scene> {
public:
    Scene();
    ~Scene();

    // Invisible, above everything; its children are the top of the scene.
    Node& Root() { return *root_; }

    // The first active node of that name, in the order of the tree.
    Node* Find(std::string_view name);
    // The first live component of that type.
    template <class T>
    T* FindFirst() {
        return root_->GetBelow<T>();
    }

    void RunFixedSteps();
    void RunSteps(); // with `Started` of all that are new
    void RunLateSteps();
    void RemoveDestroyed();

    // Rises with every change that could be seen: a picture stays good while these are the same.
    std::uint64_t LookVersion() const { return look_; }
    std::uint64_t OrderVersion() const { return order_; } // nodes came, went, appeared, or changed places in the tree
    void LookChanged() { ++look_; }
    void OrderChanged() {
        ++look_;
        ++order_;
    }

    // Nodes whose layout groups have to place their children again; handed over once.
    std::vector<Ref<Node>> TakeUnarranged();

    std::size_t NodeCount() const { return nodes_; }

private:
    friend class Node;
    friend class Component;

    // Components in the order in which they became live. Places are emptied during a loop and closed up after it.
    struct StepList {
        std::vector<Component*> components;
        bool hasGaps = false;
        void Add(Component& component) { components.push_back(&component); }
        void Remove(const Component& component);
        void Run(void (Component::*step)());
    };

    // Brings a branch in line after a change of an active flag at its top.
    void Refresh(Node& top);
    void Create(Component& component);
    void Show(Component& component);
    void Hide(Component& component);
    void End(Component& component);
    void Remove(Node& node);
    void Remove(Component& component);
    void Condemn(Node* node, Component* component) { condemned_.push_back({node, component}); }

    std::unique_ptr<Node> root_;
    StepList steps_, fixedSteps_, lateSteps_;
    std::vector<Ref<Component>> unstarted_;
    struct Condemned {
        Node* node;
        Component* component;
    };
    std::vector<Condemned> condemned_;
    // Taken out of the tree, but perhaps still executing a step.
    std::vector<std::unique_ptr<Node>> removedNodes_;
    std::vector<std::unique_ptr<Component>> removedComponents_;
    struct Later {
        Ref<Node> node;
        double moment;
    };
    std::vector<Later> later_;
    std::vector<Ref<Node>> unarranged_;
    std::uint64_t look_ = 1, order_ = 1;
    std::size_t nodes_ = 0;
};

} // namespace engine
