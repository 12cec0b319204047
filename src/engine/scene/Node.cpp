/*
 * Keeps the tree of nodes and works out where each one lies in the world. A parent owns its
 * children, and a change of place only marks the branch as out of date; the world transform is
 * computed when somebody asks, parents first. Changes of size or content also put arranging nodes
 * on a list in the scene. Showing, hiding and removal are passed to the scene, after the flags
 * here have been set.
 */
#include "engine/scene/Node.h"

#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <numbers>

namespace engine {

Node& Node::Make(std::string name, Node* parent) {
    Scene& scene = Scene::Get();
    Node& above = parent != nullptr ? *parent : scene.Root();
    // The constructor is private, so make_unique cannot reach it. The reference taken next stays
    // valid when ownership moves into the parent's list.
    auto made = std::unique_ptr<Node>(new Node(std::move(name)));
    Node& node = *made;
    node.parent_ = &above;
    node.activeAbove_ = above.IsActive();
    above.children_.push_back(std::move(made));
    ++scene.nodes_;
    scene.OrderChanged();
    above.ContentChanged();
    return node;
}

Node::~Node() {
    // A node may outlive the scene during shutdown, and then there is no count left to lower.
    if (Scene::Exists()) {
        --Scene::Get().nodes_;
    }
}

void Node::SetName(std::string name) {
    name_ = std::move(name);
}

std::uint64_t Node::Number() const {
    return Id() - Scene::Get().Root().Id();
}

std::string Node::Path() const {
    // The root's name is left out: B below A below the root gives "A/B".
    if (parent_ == nullptr || parent_->parent_ == nullptr) {
        return name_;
    }
    return parent_->Path() + "/" + name_;
}

// ---- tree

void Node::SetParent(Node& parent, Keep keep) {
    // Moving a node into its own branch would cut that branch off from the root and close it into
    // a ring.
    if (parent_ == &parent || &parent == this || parent.IsBelow(*this)) {
        return;
    }
    // The world values must be read while the old parent still applies.
    const Vec3 place = WorldPosition();
    const Vec2 scale = WorldScale();
    const float rotation = WorldRotation();
    Node* const before = parent_;
    std::unique_ptr<Node> self = TakeOut();
    parent_ = &parent;
    parent.children_.push_back(std::move(self));
    // More than a move: the size of a stretched node depends on its parent, so it may change as
    // well.
    Resized();
    if (keep == Keep::World) {
        // World values are turned back into local ones. A world scale of 2 under a parent of 4
        // becomes 0.5, and a rotation of 90 under 30 becomes 60. A parent scale of 0 cannot be
        // undone, so it gives 0.
        const Vec2 above = parent.WorldScale();
        SetRotation(rotation - parent.WorldRotation());
        SetScale({above.x != 0 ? scale.x / above.x : 0, above.y != 0 ? scale.y / above.y : 0, scale_.z});
        SetWorldPosition(place);
    }
    before->ContentChanged();
    parent.ContentChanged();
    Scene::Get().OrderChanged();
    Scene::Get().Refresh(*this);
}

std::unique_ptr<Node> Node::TakeOut() {
    auto& siblings = parent_->children_;
    const auto place = std::find_if(siblings.begin(), siblings.end(), [&](const auto& n) { return n.get() == this; });
    // Ownership is moved out before the slot is erased, or erasing would delete this node. Needs a
    // parent. The caller must keep the result, since dropping it destroys the branch.
    std::unique_ptr<Node> self = std::move(*place);
    siblings.erase(place);
    parent_ = nullptr;
    return self;
}

std::size_t Node::SiblingIndex() const {
    if (parent_ == nullptr) {
        return 0;
    }
    const auto& siblings = parent_->children_;
    const auto place = std::find_if(siblings.begin(), siblings.end(), [&](const auto& n) { return n.get() == this; });
    return static_cast<std::size_t>(place - siblings.begin());
}

void Node::SetSiblingIndex(std::size_t index) {
    if (parent_ == nullptr) {
        return;
    }
    auto& siblings = parent_->children_;
    const auto from = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    // Clamped, so a huge index means the last place.
    const auto to = siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size() - 1));
    if (from == to) {
        return;
    }
    // Rotating shifts only the nodes in between and keeps their order. In A B C D, moving B to
    // index 2 gives A C B D; moving D to index 1 gives A D B C.
    if (from < to) {
        std::rotate(from, from + 1, to + 1);
    } else {
        std::rotate(to, from, from + 1);
    }
    Scene::Get().OrderChanged();
    parent_->ContentChanged();
}

bool Node::IsBelow(const Node& other) const {
    for (const Node* node = parent_; node != nullptr; node = node->parent_) {
        if (node == &other) {
            return true;
        }
    }
    return false;
}

Node* Node::Find(std::string_view path) const {
    const std::size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (const auto& child : children_) {
        // The first child that fits decides: if the rest of the path fails below it, a sibling of
        // the same name is not tried.
        if (child->name_ == first && !child->IsGone()) {
            return slash == std::string_view::npos ? child.get() : child->Find(path.substr(slash + 1));
        }
    }
    return nullptr;
}

Node* Node::FindDeep(std::string_view name) const {
    // Each round asks the nodes of one level for a direct child of that name, then goes on to
    // their children.
    std::vector<const Node*> level{this}, next;
    while (!level.empty()) {
        for (const Node* node : level) {
            if (Node* found = node->Find(name)) {
                return found;
            }
            for (const auto& child : node->children_) {
                next.push_back(child.get());
            }
        }
        level.swap(next);
        next.clear();
    }
    return nullptr;
}

// ---- active

void Node::SetActive(bool active) {
    if (active_ == active) {
        return;
    }
    active_ = active;
    Scene::Get().OrderChanged();
    if (parent_ != nullptr) {
        parent_->ContentChanged();
    }
    // Below an inactive node the branch stays inactive whichever way this flag goes, so nothing
    // needs to be shown or hidden.
    if (activeAbove_) {
        Scene::Get().Refresh(*this);
    }
}

void Node::Destroy() {
    // A second call does nothing, and neither does a call on the root.
    if (!IsGone() && parent_ != nullptr) {
        MarkGone();
        Scene::Get().Condemn(this, nullptr);
    }
}

void Node::Destroy(float afterSeconds) {
    // Nothing is marked yet, so searches still find the node while it waits.
    Scene::Get().later_.push_back({*this, Clock::Get().Now() + static_cast<double>(afterSeconds)});
}

void Node::DestroyNow() {
    if (parent_ != nullptr) {
        MarkGone();
        Scene::Get().Remove(*this);
    }
}

void Node::MarkGone() {
    // Components are marked along with their nodes because Get and GetAllBelow ask the component,
    // not its node.
    Visit([](Node& node) {
        node.SetGone();
        for (const auto& component : node.components_) {
            component->SetGone();
        }
        return true;
    });
}

// ---- place

Vec2 Node::AnchorPoint() const {
    if (parent_ == nullptr) {
        return {};
    }
    const Vec2 size = parent_->Size();
    // With separate anchors the pivot picks the point between them. In a parent 200 wide with its
    // pivot at 0.5, anchors at 1 give (1 - 0.5) * 200 = 100 to the right of that pivot.
    const Vec2 at{Lerp(anchorMin_.x, anchorMax_.x, pivot_.x), Lerp(anchorMin_.y, anchorMax_.y, pivot_.y)};
    return (at - parent_->pivot_) * size;
}

Vec3 Node::Position() const {
    return Vec3(AnchorPoint() + anchored_, z_);
}

void Node::SetPosition(Vec3 position) {
    // Only the offset from the anchor is stored: position 80 with the anchor point at 100 becomes
    // -20.
    const Vec2 anchored = Vec2(position) - AnchorPoint();
    if (anchored == anchored_ && position.z == z_) {
        return;
    }
    anchored_ = anchored;
    z_ = position.z;
    Moved();
}

void Node::SetAnchored(Vec2 offset) {
    if (offset != anchored_) {
        anchored_ = offset;
        Moved();
    }
}

void Node::SetRotation(float degrees) {
    if (degrees != rotation_) {
        rotation_ = degrees;
        Moved();
    }
}

void Node::SetTurn(float degrees) {
    if (degrees != turn_) {
        turn_ = degrees;
        Moved();
    }
}

void Node::SetScale(Vec3 scale) {
    if (scale != scale_) {
        scale_ = scale;
        Moved();
    }
}

void Node::Moved() {
    // Reported before the early return, so a change counts even if nobody has asked for the place
    // since the last one.
    Scene::Get().LookChanged();
    if (moved_) {
        return; // then everything below is out of date already
    }
    moved_ = true;
    for (const auto& child : children_) {
        child->Moved();
    }
}

void Node::Update() const {
    if (!moved_) {
        return;
    }
    constexpr float kRadians = std::numbers::pi_v<float> / 180;
    const Vec2 place = AnchorPoint() + anchored_;
    Affine own{scale_.x, 0, 0, scale_.y, place.x, place.y};
    if (turn_ != 0) {
        // The turn only changes the width: 60 degrees halves it, and 180 degrees makes it
        // negative, a mirrored picture.
        own.xx *= std::cos(turn_ * kRadians);
    }
    if (rotation_ != 0) {
        const float c = std::cos(rotation_ * kRadians), s = std::sin(rotation_ * kRadians);
        // Scale comes before rotation, so the node is stretched along its own axes and then
        // turned.
        own = {c * own.xx, s * own.xx, -s * own.yy, c * own.yy, place.x, place.y};
    }
    if (parent_ != nullptr) {
        // The parent has to be current first. This also keeps the rule Moved relies on: no node is
        // up to date below one that is not.
        parent_->Update();
        world_ = parent_->world_ * own;
        // Depth has its own scale: a parent at 10 with depth scale 2 puts a child with z 3 at 16.
        worldZ_ = parent_->worldZ_ + z_ * parent_->worldScaleZ_;
        worldScaleZ_ = parent_->worldScaleZ_ * scale_.z;
    } else {
        world_ = own;
        worldZ_ = z_;
        worldScaleZ_ = scale_.z;
    }
    moved_ = false;
}

const Affine& Node::ToWorld() const {
    Update();
    return world_;
}

Vec3 Node::WorldPosition() const {
    Update();
    return {world_.dx, world_.dy, worldZ_};
}

void Node::SetWorldPosition(Vec3 position) {
    if (parent_ == nullptr) {
        SetPosition(position);
        return;
    }
    // FromWorld brings the parent up to date, so its depth values may be read only after this
    // call.
    const Vec2 local = parent_->FromWorld(position);
    const float scale = parent_->worldScaleZ_;
    SetPosition(Vec3(local, scale != 0 ? (position.z - parent_->worldZ_) / scale : 0));
}

Vec2 Node::WorldScale() const {
    const Vec2 own{scale_.x, scale_.y};
    // Scales are multiplied axis by axis up the tree; turn and rotation are not considered.
    return parent_ != nullptr ? parent_->WorldScale() * own : own;
}

float Node::WorldRotation() const {
    return parent_ != nullptr ? parent_->WorldRotation() + rotation_ : rotation_;
}

// ---- rectangle

Vec2 Node::Size() const {
    // With both anchors on one point, the delta is the whole size. Otherwise, anchors at 0 and 1
    // in a parent 200 wide with a delta of -20 give 180.
    if (anchorMin_ == anchorMax_ || parent_ == nullptr) {
        return sizeDelta_;
    }
    return parent_->Size() * (anchorMax_ - anchorMin_) + sizeDelta_;
}

void Node::SetSize(Vec2 size) {
    // The difference is the part that the anchors provide. If that is 200, a wanted width of 150
    // stores a delta of -50.
    SetSizeDelta(size - (Size() - sizeDelta_));
}

void Node::SetSizeDelta(Vec2 delta) {
    if (delta != sizeDelta_) {
        sizeDelta_ = delta;
        Resized();
    }
}

void Node::SetAnchors(Vec2 min, Vec2 max) {
    if (min != anchorMin_ || max != anchorMax_) {
        anchorMin_ = min;
        anchorMax_ = max;
        Resized();
    }
}

void Node::SetPivot(Vec2 pivot) {
    if (pivot != pivot_) {
        pivot_ = pivot;
        Resized();
    }
}

void Node::Resized() {
    Moved();
    ContentChanged();
    for (const auto& child : children_) {
        // Children with joined anchors keep their size, and Moved has already marked their place.
        // Stretched ones pass the change on to their own children.
        if (child->anchorMin_ != child->anchorMax_) {
            child->Resized();
        }
    }
}

void Node::SetArranges(bool arranges) {
    arranges_ = arranges;
    ContentChanged();
}

void Node::ContentChanged() {
    Scene& scene = Scene::Get();
    // An arranging parent has to look again too, since this node may need more room. The flag
    // keeps a node from being queued twice.
    for (Node* node : {this, parent_}) {
        if (node != nullptr && node->arranges_ && !node->unarranged_) {
            node->unarranged_ = true;
            scene.unarranged_.emplace_back(node);
        }
    }
}

Rect Node::LocalRect() const {
    const Vec2 size = Size();
    // The pivot is the origin: a size of 100 by 40 with the pivot in the middle starts at -50,
    // -20.
    return {-pivot_.x * size.x, -pivot_.y * size.y, size.x, size.y};
}

Rect Node::WorldRect() const {
    const Rect own = LocalRect();
    const Affine& world = ToWorld();
    // All four corners are needed, since after a rotation or mirroring any of them may be the
    // outermost. A square of 100 turned by 45 degrees gets a rectangle about 141 wide.
    const Vec2 corners[] = {world * Vec2{own.x, own.y}, world * Vec2{own.Right(), own.y},
                            world * Vec2{own.x, own.Top()}, world * Vec2{own.Right(), own.Top()}};
    Vec2 low = corners[0], high = corners[0];
    for (const Vec2 corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return Rect::Between(low, high);
}

// ---- components

void Node::Attach(std::unique_ptr<Component> component, std::uint8_t steps) {
    Component& added = *component;
    // The link to the node must be set before the scene is called, because a component's own steps
    // may use GetNode.
    added.node_ = this;
    added.steps_ = steps;
    components_.push_back(std::move(component));
    Scene& scene = Scene::Get();
    scene.OrderChanged();
    // On an active node this happens before Add returns, so values the caller fills in afterwards
    // come too late for these two calls.
    if (IsActive()) {
        scene.Create(added);
        scene.Show(added);
    }
}

} // namespace engine
