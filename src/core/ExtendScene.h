#pragma once

#include "core/Common.h"
#include "engine/anim/Tween.h"
#include "engine/scene/Node.h"

#include <functional>
#include <span>

namespace engine {
class Image;
class RecyclingList;
class Text;
} // namespace engine

namespace cafe {

using engine::Node;

namespace ExtendMethods {

// ---- the tree. Children may come and go meanwhile.
void ForeachChild(Node& parent, const std::function<void(Node&)>& setter);
// Everything below. An answer of true leaves out the siblings behind that child, but not what is below it.
void ForeachAllSub(Node* parent, const std::function<bool(Node&)>& setter);
std::string GetFullPath(const Node& current, bool appendSlashAtLast = false);
// Below `root`, by path. With `createNew` what is missing is made; otherwise null is the answer.
Node* GetChild(Node* root, std::string_view pathName, bool createNew = false);

void ToggleVisible(std::span<const Ref<Node>> nodes, bool visible);
Vec2 GetRandomWorldPoint(const Node& area);

// A copy of the image pops up, flies to the target in front of everything there, and is gone.
void CopyFlyToTarget(engine::Image& image, Node* flyTo, Node* traceLayer, float duration, Callback<> onComplete = {});

// ---- numbers that roll to their new value
engine::NewTween TweenTextNumber(engine::Text& text, std::string_view from, std::string_view to, float scrollTime);
// From "1.2K" to "3.4K"; `num` is the true number behind `to`.
engine::NewTween TweenTextBigNumber(engine::Text& text, std::int64_t num, std::string_view from, std::string_view to,
                                    float scrollTime);
template <class Owner, class F>
engine::NewTween DoTextNumber(Owner* owner, std::int64_t from, std::int64_t to, F onUpdate, float time) {
    Callback<std::int64_t>(owner, onUpdate)(from);
    return engine::Roll(owner, from, to, time, onUpdate);
}

} // namespace ExtendMethods

namespace EngineExtensions {

// Take `Node::FindDeep`, unless the node itself may be meant as well, or what is hidden mustn't be found.
//
// The node itself or one below, by name: the nearest level first, or the first in the tree's order.
Node* FindChild_ByName(Node& node, std::string_view Name);
Node* FindChildGameObjectByName(Node& parent, std::string_view childName);
// The same without the node itself. A hidden one is only looked into with `includeInactive`.
Node* GetChildByName(const Node& node, std::string_view name, bool includeInactive = true);

inline Node& SetActiveTry(Node& node, bool value) {
    node.SetActive(value);
    return node;
}
inline void SetPositionX(Node& node, float value) {
    const Vec3 place = node.WorldPosition();
    node.SetWorldPosition({value, place.y, place.z});
}
inline void SetPositionY(Node& node, float value) {
    const Vec3 place = node.WorldPosition();
    node.SetWorldPosition({place.x, value, place.z});
}
inline void SetPositionZ(Node& node, float value) {
    node.SetWorldPosition(Vec3(node.WorldPosition(), value));
}
inline void SetLocalPositionX(Node& node, float value) {
    const Vec3 place = node.Position();
    node.SetPosition(Vec3(value, place.y, place.z));
}
inline void SetLocalPositionY(Node& node, float value) {
    const Vec3 place = node.Position();
    node.SetPosition(Vec3(place.x, value, place.z));
}
inline void SetLocalPositionZ(Node& node, float value) {
    node.SetPosition(Vec3(node.Position(), value));
}
inline void SetAnchoredPositionX(Node& node, float value) {
    node.SetAnchored({value, node.Anchored().y});
}
inline void SetAnchoredPositionY(Node& node, float value) {
    node.SetAnchored({node.Anchored().x, value});
}
// In the middle of its parent, in its own size; `InitTransformLocal` also turns it upright.
inline void Reset(Node& node) {
    node.SetPosition(Vec3());
    node.SetScale(1);
}
inline void InitTransformLocal(Node& node) {
    Reset(node);
    node.SetRotation(0);
}
inline Vec3 GetPositionZ_Zero(const Node& node) {
    return Vec2(node.WorldPosition());
}
void RemoveAllChild(Node& node, const Node* exclude = nullptr, bool isImmediate = false);

// A pale one, which is also the answer.
Color SetRandomColor(engine::Image& image);

} // namespace EngineExtensions

struct ExtendClass {
    // From one bundle, or from any that is open. The image keeps its picture when there is no such.
    static void SetSprite(engine::Image* image, std::string_view name, std::string_view abName = "");
};

namespace GameExtends {
Ref<engine::Tween> ScrollTo(engine::RecyclingList& scroll, int index, float time);
} // namespace GameExtends

} // namespace cafe
