/*
 * Walks and changes the node tree, rolls numbers in texts and sends copies of images flying. Steps
 * that call back or destroy work on references listed beforehand by ChildrenOf, so the tree may
 * change under them. A flying copy starts beside its original, is lifted out of clipping windows
 * and sorted above its target before its sequence begins. Rolling a short number first turns the
 * shown text back into an amount. The searches by name or path answer null when nothing fits.
 */
#include "core/ExtendScene.h"

#include "core/DecimalMark.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "engine/anim/Moves.h"
#include "engine/anim/Sequence.h"
#include "engine/base/Random.h"
#include "engine/draw/Image.h"
#include "engine/files/Bundles.h"
#include "engine/templates/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/LayoutItem.h"
#include "engine/ui/RecyclingList.h"

#include <cmath>

namespace cafe {
namespace {

// Lists references instead of walking Children() directly, because a callback that adds or removes
// a child would change that list in mid-loop. Children added later aren't in it, and users check
// each reference, as its node may be gone by then.
std::vector<Ref<Node>> ChildrenOf(const Node& parent) {
    std::vector<Ref<Node>> children;
    for (const auto& child : parent.Children()) {
        children.emplace_back(child.get());
    }
    return children;
}

// The order from which on something lies in front of a node and all that is on it.
int HighestOrder(const Node& node) {
    // Starts at 0, so negative orders don't count. With 3 on a parent and 7 below the node, the
    // answer is 7.
    int highest = 0;
    for (const Node* above = &node; above != nullptr; above = above->Parent()) {
        if (const auto* const group = above->Get<engine::SortingGroup>()) {
            highest = std::max(highest, group->Order());
        }
    }
    for (const auto* const group : node.GetAllBelow<engine::SortingGroup>()) {
        highest = std::max(highest, group->Order());
    }
    return highest;
}

// Out of every window that would cut it off at its edge, such as that of a list.
void TakeOutOfWindows(Node& node) {
    // The walk goes on from the window just left, so nested windows are left one after another. A
    // window without a parent is kept, as there is nothing further out to move to.
    for (Node* above = node.Parent(); above != nullptr; above = above->Parent()) {
        if (above->Get<engine::ClipArea>() != nullptr && above->Parent() != nullptr) {
            node.SetParent(*above->Parent(), Node::Keep::World);
        }
    }
}

// The amount behind a short form: 1200 for "1.2K".
std::int64_t Lengthen(std::string shown) {
    // The text may carry another decimal mark, but the steps below look for a point.
    std::ranges::replace(shown, ExtendMethods::DecimalMark(), '.');
    const std::size_t digits = std::min(shown.find_first_not_of("0123456789."), shown.size());
    double amount = static_cast<double>(ExtendMethods::ToFloat(std::string_view(shown).substr(0, digits)));
    // Finds the unit by asking BigNumTool how 1, 1000, 1000000 and so on look, until the ending
    // matches. "1.2K" fits at 1000 and gives 1200; "940" has no ending, fits at once and stays
    // 940.
    for (std::string unit = "1"; unit.size() < 20 && !BigNumTool::GetValue(unit).ends_with(shown.substr(digits));) {
        unit += "000";
        amount *= 1000;
    }
    // As a float 1.2 is slightly too large, so 1000 times that is about 1200.00005; rounding takes
    // the rest away.
    return std::llround(amount);
}

} // namespace

void ExtendMethods::ForeachChild(Node& parent, const std::function<void(Node&)>& setter) {
    for (const Ref<Node>& child : ChildrenOf(parent)) {
        if (child) {
            setter(*child);
        }
    }
}

void ExtendMethods::ForeachAllSub(Node* parent, const std::function<bool(Node&)>& setter) {
    if (parent == nullptr || !setter || parent->ChildCount() == 0) {
        Log::e(parent == nullptr ? "ForeachAllSub-NoParent"
               : !setter         ? "ForeachAllSub-NoSetter"
                                 : "ForeachAllSub-NoChild");
        return;
    }
    std::vector<Ref<Node>> stack{parent};
    while (!stack.empty()) {
        // The last one put on is taken first: with children A and B the setter sees A, B, what is
        // below B, then what is below A. The parent itself is never shown to it.
        const Ref<Node> node = stack.back();
        stack.pop_back();
        if (!node) {
            continue;
        }
        for (const Ref<Node>& child : ChildrenOf(*node)) {
            // Put on the stack before the setter is asked, so that an answer of true still leaves
            // this child's own branch to be visited.
            stack.push_back(child);
            if (child && setter(*child)) {
                break;
            }
        }
    }
}

std::string ExtendMethods::GetFullPath(const Node& current, bool appendSlashAtLast) {
    return current.Path() + (appendSlashAtLast ? "/" : "");
}

Node* ExtendMethods::GetChild(Node* root, std::string_view pathName, bool createNew) {
    Node* node = pathName.empty() ? nullptr : root;
    // Takes one name per round: "a/b" looks for "a" below the root, then for "b" below that. A
    // missing part ends the loop with null or is made on the spot, and the rest then goes below
    // it. An empty path gives null, not the root.
    while (node != nullptr && !pathName.empty()) {
        const std::size_t slash = pathName.find('/');
        const std::string_view name = pathName.substr(0, slash);
        pathName = slash == std::string_view::npos ? "" : pathName.substr(slash + 1);
        Node* const child = node->Find(name);
        node = child == nullptr && createNew ? &Node::Make(std::string(name), node) : child;
    }
    return node;
}

void ExtendMethods::ToggleVisible(std::span<const Ref<Node>> nodes, bool visible) {
    for (const Ref<Node>& node : nodes) {
        if (node) {
            node->SetActive(visible);
        } else {
            // An empty reference doesn't stop the others from being switched.
            LLog::e("ToggleChildVisibleFail", "Null");
        }
    }
}

Vec2 ExtendMethods::GetRandomWorldPoint(const Node& area) {
    const Rect rect = area.WorldRect();
    engine::Random& random = engine::Random::Get();
    const float x = random.Float(rect.x, rect.Right());
    return {x, random.Float(rect.y, rect.Top())};
}

void ExtendMethods::CopyFlyToTarget(engine::Image& image, Node* flyTo, Node* traceLayer, float duration,
                                    Callback<> onComplete) {
    // Without a target no copy is made and `onComplete` isn't called.
    if (flyTo == nullptr) {
        LLog::e("Fly Target", "没有目标");
        return;
    }
    const Node& original = image.GetNode();
    Node& copy = engine::Templates::Get().Copy(original, original.Parent());
    // Keeps a layout on the parent from making room for the copy and shifting its neighbours.
    copy.GetOrAdd<engine::LayoutItem>().SetIgnored(true);
    copy.SetWorldPosition(original.WorldPosition());
    TakeOutOfWindows(copy);
    auto& group = copy.GetOrAdd<engine::SortingGroup>();
    group.SetLayer(engine::SortingLayer::UI);
    group.SetOrder(HighestOrder(traceLayer != nullptr ? *traceLayer : *flyTo) + 1);
    group.SetSortsForItself(true);

    // Read only after the copy has its final parent, since keeping the world place can change the
    // local scale, and before it is halved, since the first step grows back to it.
    const Vec2 scale = copy.Scale();
    copy.SetScale(copy.Scale() * 0.5F);
    copy.SetActive(true);
    // A duration of 1 gives 0.1 to growing, 0.8 to the flight and 0.1 to shrinking. The target's
    // place is read once here, so a target that moves later isn't followed.
    engine::Sequence(&copy)
        .Append(engine::ScaleTo(copy, scale, duration * 0.1F))
        .Append(engine::MoveWorldTo(copy, flyTo->WorldPosition(), duration * 0.8F))
        .Append(engine::ScaleTo(copy, 0, duration * 0.1F))
        .OnDone(&copy, [&copy, onComplete] {
            // The callback runs while the copy still exists.
            onComplete();
            copy.Destroy();
        });
}

engine::NewTween ExtendMethods::TweenTextNumber(engine::Text& text, std::string_view from, std::string_view to,
                                                float scrollTime) {
    // Compared as numbers, so "07" and "7" count as equal and nothing rolls.
    const std::int64_t start = ToLong(from), end = ToLong(to);
    if (start == end) {
        return engine::Hold(&text, 0);
    }
    return engine::Roll(&text, start, end, scrollTime,
                        [&text](std::int64_t number) { text.SetText(std::to_string(number)); });
}

// The amounts roll, not their short forms: between "940" and "1.0K" lie 960 and 980.
engine::NewTween ExtendMethods::TweenTextBigNumber(engine::Text& text, std::int64_t num, std::string_view from,
                                                   std::string_view to, float scrollTime) {
    if (from == to) {
        return engine::Hold(&text, 0);
    }
    return engine::Roll(&text, Lengthen(std::string(from)), num, scrollTime,
                        [&text](std::int64_t number) { text.SetText(ToBigNumStr(number)); });
}

Node* EngineExtensions::FindChild_ByName(Node& node, std::string_view Name) {
    return node.Name() == Name ? &node : node.FindDeep(Name);
}

// Calls GetChildByName, which calls back here for each child, so a whole branch is searched before
// the next sibling. A match deep below the first child wins over the second child itself, where
// FindChild_ByName would take the nearer one.
Node* EngineExtensions::FindChildGameObjectByName(Node& parent, std::string_view childName) {
    return parent.Name() == childName ? &parent : GetChildByName(parent, childName);
}

Node* EngineExtensions::GetChildByName(const Node& node, std::string_view name, bool includeInactive) {
    if (!includeInactive && !node.IsActive()) {
        return nullptr;
    }
    for (const auto& child : node.Children()) {
        if (Node* const found = FindChildGameObjectByName(*child, name)) {
            return found;
        }
    }
    return nullptr;
}

Color EngineExtensions::SetRandomColor(engine::Image& image) {
    constexpr float kPale = 200.0F / 255;
    engine::Random& random = engine::Random::Get();
    // One part is full, one is 200/255 and one lies between; swapping them about lets the tint
    // fall on different channels.
    float parts[] = {random.Float(kPale, 1), 1, kPale};
    for (int i = 2; i > 0; --i) {
        std::swap(parts[i], parts[random.Int(0, i + 1)]);
    }
    const Color color{parts[0], parts[1], parts[2]};
    image.SetColor(color);
    return color;
}

void EngineExtensions::RemoveAllChild(Node& node, const Node* exclude, bool isImmediate) {
    for (const Ref<Node>& child : ChildrenOf(node)) {
        // Destroying one child may already have taken a later one along, so its reference can be
        // empty. A null `exclude` spares nobody.
        if (!child || child == exclude) {
            continue;
        }
        if (isImmediate) {
            child->DestroyNow();
        } else {
            child->Destroy();
        }
    }
}

void ExtendClass::SetSprite(engine::Image* image, std::string_view name, std::string_view abName) {
    if (image == nullptr || name.empty()) {
        return;
    }
    engine::Bundles& bundles = engine::Bundles::Get();
    const engine::Picture* const picture =
        abName.empty() ? &bundles.GetPicture(name) : bundles.FindPicture(abName, name);
    if (picture == nullptr) {
        // Without a bundle name a missing picture shows up as the placeholder instead of null, and
        // then the image is left alone without a line here.
        LLog::e("AssetBundle", Format("加载  {} in [{}] 失败", name, abName));
    } else if (picture != &bundles.Placeholder()) {
        image->SetPicture(picture);
    }
}

Ref<engine::Tween> GameExtends::ScrollTo(engine::RecyclingList& scroll, int index, float time) {
    return scroll.ScrollTo(scroll.OffsetOf(index), time);
}

} // namespace cafe
