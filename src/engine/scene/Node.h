#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A named object in the scene's tree: a place, an active flag, children in order, and components.
//
// Every node is a rectangle that may be empty. Its place is where its pivot lies. On a screen, anchors tie it to the
// parent's rectangle: `Anchored()` is the way from the anchor to the pivot. Where parent and child have no size, that
// is simply the position.
class Node final : public Object {
public:
    enum class Keep { Local, World };

    // A new node is the last child of its parent; without one it lies at the top of the scene.
    static Node& Make(std::string name, Node* parent = nullptr);
    ~Node() override;

    const std::string& Name() const { return name_; }
    void SetName(std::string name);
    // Counted from the start of the scene, so that a run that is repeated finds the same ones.
    std::uint64_t Number() const;
    // All names from the top: "CanvasRoot/Pops/Pop_Skin".
    std::string Path() const;

    // ---- tree
    Node* Parent() const { return parent_; }
    void SetParent(Node& parent, Keep keep = Keep::Local);
    const std::vector<std::unique_ptr<Node>>& Children() const { return children_; }
    std::size_t ChildCount() const { return children_.size(); }
    Node* Child(std::size_t index) const { return index < children_.size() ? children_[index].get() : nullptr; }
    std::size_t SiblingIndex() const;
    // Taken out first, then put in, so that the node really has this index afterwards (or the last one there is).
    void SetSiblingIndex(std::size_t index);
    void SetFirstSibling() { SetSiblingIndex(0); }
    void SetLastSibling() { SetSiblingIndex(static_cast<std::size_t>(-1)); }
    bool IsBelow(const Node& other) const;

    // A direct child by name, or a deeper one by path ("Panel/Title"), hidden ones too.
    Node* Find(std::string_view path) const;
    // The first one of that name anywhere below, nearest level first.
    Node* FindDeep(std::string_view name) const;

    // ---- active
    bool IsActive() const { return activeAbove_ && active_; }
    bool IsActiveSelf() const { return active_; }
    void SetActive(bool active);

    // The whole branch is gone for everybody at once, and taken out of the scene at the end of the frame.
    void Destroy();
    void Destroy(float afterSeconds);
    // Taken out of the scene at once.
    void DestroyNow();

    // ---- place, relative to the parent's pivot and in the parent's units
    Vec3 Position() const;
    void SetPosition(Vec3 position);
    void SetPosition(Vec2 position) { SetPosition(Vec3(position, z_)); }
    float Rotation() const { return rotation_; } // degrees, counter-clockwise
    void SetRotation(float degrees);
    float Turn() const { return turn_; } // degrees about the upright axis, seen as a narrower or mirrored picture
    void SetTurn(float degrees);
    Vec3 Scale() const { return scale_; }
    void SetScale(Vec3 scale);
    void SetScale(float scale) { SetScale(Vec3(scale, scale, scale)); }

    Vec3 WorldPosition() const;
    void SetWorldPosition(Vec3 position);
    Vec2 WorldScale() const;
    float WorldRotation() const;
    // From this node's units to the world's.
    const Affine& ToWorld() const;
    Vec2 FromWorld(Vec2 point) const { return ToWorld().Inverse() * point; }

    // ---- rectangle
    Vec2 Anchored() const { return anchored_; }
    void SetAnchored(Vec2 offset);
    Vec2 AnchorMin() const { return anchorMin_; }
    Vec2 AnchorMax() const { return anchorMax_; }
    void SetAnchors(Vec2 min, Vec2 max);
    Vec2 Pivot() const { return pivot_; }
    void SetPivot(Vec2 pivot);
    // The real size. Setting it adjusts what is added to the anchored part.
    Vec2 Size() const;
    void SetSize(Vec2 size);
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }
    // What is added to the part of the parent's size between the anchors.
    Vec2 SizeDelta() const { return sizeDelta_; }
    void SetSizeDelta(Vec2 delta);
    // The rectangle in the own units, with the pivot at 0, 0.
    Rect LocalRect() const;
    // The smallest upright rectangle in the world that holds it.
    Rect WorldRect() const;

    // ---- arranging: a layout group says that it places the children of this node
    void SetArranges(bool arranges);
    bool Arranges() const { return arranges_; }
    // What the node holds needs another room now (a new text, a child came): groups here and above look again.
    void ContentChanged();

    // ---- components
    template <class T>
    T& Add() {
        auto made = std::make_unique<T>();
        T& component = *made;
        Attach(std::move(made), Component::StepsOf<T>());
        return component;
    }
    // The first one of that type, also by a base class or an interface.
    template <class T>
    T* Get() const;
    template <class T>
    T& GetOrAdd() {
        T* found = Get<T>();
        return found != nullptr ? *found : Add<T>();
    }
    // On this node or the nearest one above.
    template <class T>
    T* GetAbove() const;
    // On this node or below, in the order of the tree.
    template <class T>
    T* GetBelow(bool hiddenToo = false) const;
    template <class T>
    std::vector<T*> GetAllBelow(bool hiddenToo = false) const;
    const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }

    // Calls `visit(Node&)` for this node and all below, parents first; a false answer skips what lies below that node.
    template <class F>
    void Visit(F&& visit);

    void Attach(std::unique_ptr<Component> component, std::uint8_t steps);

private:
    friend class Scene;
    friend class Component;

    explicit Node(std::string name) : name_(std::move(name)) {}

    std::unique_ptr<Node> TakeOut();
    void Moved();   // place, rotation, scale
    void Resized(); // size, with everything that hangs on it
    void MarkGone();
    void Update() const; // world place after a change above or here
    Vec2 AnchorPoint() const;

    std::string name_;
    Node* parent_ = nullptr;
    std::vector<std::unique_ptr<Node>> children_;
    std::vector<std::unique_ptr<Component>> components_;

    Vec2 anchored_, sizeDelta_;
    Vec2 anchorMin_{0.5F, 0.5F}, anchorMax_{0.5F, 0.5F}, pivot_{0.5F, 0.5F};
    Vec3 scale_{1, 1, 1};
    float z_ = 0, rotation_ = 0, turn_ = 0;

    mutable Affine world_;
    mutable float worldZ_ = 0, worldScaleZ_ = 1;
    mutable bool moved_ = true; // `world_` is out of date here and everywhere below

    bool active_ = true;
    bool activeAbove_ = false; // all nodes above are active, up to the scene
    bool arranges_ = false;
    bool unarranged_ = false; // waits in the scene's list
};

// ---- templates

template <class T>
T* Node::Get() const {
    for (const auto& component : components_) {
        if (T* found = dynamic_cast<T*>(component.get()); found != nullptr && !component->IsGone()) {
            return found;
        }
    }
    return nullptr;
}

template <class T>
T* Node::GetAbove() const {
    for (const Node* node = this; node != nullptr; node = node->parent_) {
        if (T* found = node->Get<T>()) {
            return found;
        }
    }
    return nullptr;
}

template <class T>
T* Node::GetBelow(bool hiddenToo) const {
    if (!hiddenToo && !active_) {
        return nullptr;
    }
    if (T* found = Get<T>()) {
        return found;
    }
    for (const auto& child : children_) {
        if (T* found = child->GetBelow<T>(hiddenToo)) {
            return found;
        }
    }
    return nullptr;
}

template <class T>
std::vector<T*> Node::GetAllBelow(bool hiddenToo) const {
    std::vector<T*> all;
    const_cast<Node*>(this)->Visit([&](Node& node) {
        if (!hiddenToo && !node.active_) {
            return false;
        }
        for (const auto& component : node.components_) {
            if (T* found = dynamic_cast<T*>(component.get()); found != nullptr && !component->IsGone()) {
                all.push_back(found);
            }
        }
        return true;
    });
    return all;
}

template <class F>
void Node::Visit(F&& visit) {
    if (!visit(*this)) {
        return;
    }
    for (std::size_t i = 0; i < children_.size(); ++i) {
        children_[i]->Visit(visit);
    }
}

} // namespace engine
