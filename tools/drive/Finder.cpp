/*
 * Turns the words of a script into nodes and places on the screen, and nodes back into lines of
 * text. A search walks the scene for matching nodes, then probes points of what each one shows
 * until the frontmost graphic there leads to the same touch target as the node. Three measures
 * meet here: world units with y upwards for rectangles, screen pixels for the finger, and
 * reference pixels for the script. Nothing is kept between calls, so an answer holds only for the
 * scene as it stands.
 */
#include "drive/Finder.h"

#include "drive/Driver.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/draw/Image.h"
#include "engine/draw/Sprite.h"
#include "engine/input/Touch.h"
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <array>
#include <optional>
#include <ostream>
#include <sstream>

namespace drive {
namespace {

using namespace engine;

// The smaller ratio wins, so that 640 by 1138 reference pixels fit on a screen of another shape:
// 1280 by 1920 gives min(2, 1.69) = 1.69.
float PixelsPerReference() {
    const Vec2 screen = Camera::ScreenSize();
    return std::min(screen.x / 640, screen.y / 1138);
}

Rect Together(const Rect& a, const Rect& b) {
    return Rect::Between({std::min(a.x, b.x), std::min(a.y, b.y)},
                         {std::max(a.Right(), b.Right()), std::max(a.Top(), b.Top())});
}

// What a player sees of a node: its own picture, or else everything below it.
std::optional<Rect> Shown(const Node& node) {
    std::optional<Rect> all;
    if (const auto* const own = node.Get<Graphic>()) {
        return InWorld(node, own->Bounds());
    }
    for (const Graphic* const graphic : node.GetAllBelow<Graphic>()) {
        const Rect bounds = InWorld(graphic->GetNode(), graphic->Bounds());
        all = all ? Together(*all, bounds) : bounds;
    }
    return all;
}

// Names have to match in full, while a quoted text may also be a part of what a node shows. Such
// partial matches count only when no node shows exactly that text, so "Play" isn't taken for "Play
// again" while both are there.
std::vector<Node*> Matches(const std::string& what) {
    std::vector<Node*> exact, partly;
    const bool isText = what.size() > 1 && what.front() == '"' && what.back() == '"';
    const std::string wanted = isText ? what.substr(1, what.size() - 2) : what;
    const std::size_t slash = wanted.rfind('/'); // none: the whole is a name
    // Without a slash rfind gives npos, and npos + 1 wraps round to 0, so the view takes in the
    // whole string.
    const std::string_view name = std::string_view(wanted).substr(slash + 1);
    Scene::Get().Root().Visit([&](Node& node) {
        if (!node.IsActive() || node.IsGone()) {
            return false;
        }
        if (isText) {
            const auto* const text = node.Get<Text>();
            const std::string shown = text != nullptr ? text->Legible() : "";
            if (shown == wanted) {
                exact.push_back(&node);
            } else if (shown.find(wanted) != std::string::npos) {
                partly.push_back(&node);
            }
        } else if (node.Name() == name && (slash == std::string::npos || ("/" + node.Path()).ends_with("/" + wanted))) {
            // The slash put before both sides lets a path match whole names only: Bar/Buy is found
            // in Shop/Bar/Buy, but not in Shop/ToolBar/Buy.
            exact.push_back(&node);
        }
        return true;
    });
    return exact.empty() ? partly : exact;
}

// A place of the screen where a finger reaches what a node belongs to, or what stands in the way.
struct Aim {
    std::optional<Vec2> place;
    std::string hindrance;
};

// Settles which touch target the node stands for, then looks for a point where a finger would get
// that same one. A node without a target, such as a frame around a button, takes the first found
// among its active descendants.
Aim AimAt(Node& node) {
    const std::optional<Rect> shown = Shown(node);
    const Rect view = Camera::Main().View();
    if (!shown || !shown->Overlaps(view)) {
        return {{}, "is not on the screen"};
    }
    Component* wanted = Touch::FindTarget(node);
    if (wanted == nullptr) {
        node.Visit([&](Node& each) {
            if (wanted == nullptr && each.IsActive()) {
                wanted = Touch::FindTarget(each);
            }
            return wanted == nullptr;
        });
    }
    if (wanted == nullptr) {
        return {{}, "can't be tapped"};
    }
    // The middle first, as a finger would, then the parts that may look out from under something.
    constexpr std::array<Vec2, 9> kPlaces{{{.5F, .5F},
                                           {.5F, .25F},
                                           {.5F, .75F},
                                           {.25F, .5F},
                                           {.75F, .5F},
                                           {.2F, .2F},
                                           {.8F, .8F},
                                           {.2F, .8F},
                                           {.8F, .2F}}};
    std::string cover;
    for (const Vec2 place : kPlaces) {
        // Shares count from the lower left of the world rectangle: at (10, 20) with a size of 40
        // by 8, {.5, .25} gives (30, 22). A point may lie outside the view when the node is only
        // partly on the screen.
        const Vec2 world = shown->Min() + shown->Size() * place;
        const Graphic* const front = view.Contains(world) ? DrawOrder::Get().Pick(world) : nullptr;
        // Targets are compared, not nodes, because the graphic in front may be a label or an icon
        // on the same button.
        if (front != nullptr && Touch::FindTarget(front->GetNode()) == wanted) {
            return {Camera::Main().ToScreen(world), ""};
        }
        if (front != nullptr && cover.empty()) {
            cover = front->GetNode().Path();
        }
    }
    return {{}, cover.empty() ? "takes no taps now" : "is covered by " + cover};
}

} // namespace

Rect InWorld(const Node& node, const Rect& own) {
    const Affine& place = node.ToWorld();
    Vec2 min = place * own.Min(), max = min;
    // A turned node can have any corner outermost, so all four count. A quarter turn to the left
    // takes a 4 by 2 rectangle at the origin to x from -2 to 0 and y from 0 to 4.
    for (const Vec2 corner : {Vec2{own.Right(), own.y}, Vec2{own.x, own.Top()}, Vec2{own.Right(), own.Top()}}) {
        const Vec2 at = place * corner;
        min = {std::min(min.x, at.x), std::min(min.y, at.y)};
        max = {std::max(max.x, at.x), std::max(max.y, at.y)};
    }
    return Rect::Between(min, max);
}

std::string Quoted(const std::string& text) {
    std::string quoted = "\"";
    for (const char letter : text) {
        quoted += letter == '\n' ? std::string("\\n") : std::string(1, letter);
    }
    return quoted + "\"";
}

Vec2 ReferenceFromWorld(Vec2 world) {
    return Camera::Main().ToScreen(world) / PixelsPerReference();
}
Vec2 ScreenFromReference(Vec2 reference) {
    return reference * PixelsPerReference();
}

Vec2 FindOnScreen(const std::string& what) {
    // Only two numbers with nothing but blanks after them are a place; "3 4 x" goes on to be
    // looked up as a name. A place given this way isn't checked for a target or a cover.
    std::istringstream numbers(what);
    Vec2 place;
    if (numbers >> place.x >> place.y && (numbers >> std::ws).eof()) {
        return ScreenFromReference(place);
    }
    const std::vector<Node*> found = Matches(what);
    if (found.empty()) {
        throw Miss("nothing here is called " + what);
    }
    std::string why;
    for (Node* const node : found) {
        const Aim aim = AimAt(*node);
        if (aim.place) {
            return *aim.place;
        }
        // The first hindrance is kept for the message, but the search goes on, since a later node
        // of the same name may be free.
        why = why.empty() ? Format("{} {}", what, aim.hindrance) : why;
    }
    throw Miss(why);
}

bool IsInReach(const std::string& what) {
    return std::ranges::any_of(Matches(what), [](Node* node) { return AimAt(*node).place.has_value(); });
}

std::optional<Vec2> PlaceInReach(Node& node) {
    const std::optional<Vec2> place = AimAt(node).place;
    return place ? std::optional(*place / PixelsPerReference()) : std::nullopt;
}

Node* FindShown(const std::string& what) {
    const std::vector<Node*> found = Matches(what);
    const auto shown = std::ranges::find_if(found, [](const Node* node) {
        const std::optional<Rect> area = Shown(*node);
        return area && area->Overlaps(Camera::Main().View());
    });
    return shown != found.end() ? *shown : nullptr;
}

void PrintTree(const std::string& below, std::ostream& out) {
    std::vector<Node*> tops = below.empty() ? std::vector<Node*>{&Scene::Get().Root()} : Matches(below);
    if (tops.empty()) {
        throw Refusal("nothing here is called " + below);
    }
    const Rect view = Camera::Main().View();
    const auto print = [&](const auto& self, Node& node, int depth) -> void {
        const std::optional<Rect> shown = node.IsActive() ? Shown(node) : std::nullopt;
        if (!shown || !shown->Overlaps(view)) {
            return;
        }
        // World y grows upwards and reference y downwards, so the upper left corner needs Top()
        // and the lower right one needs y. Swapped, the printed height would be negative.
        const Vec2 corner = ReferenceFromWorld({shown->x, shown->Top()});
        const Vec2 end = ReferenceFromWorld({shown->Right(), shown->y});
        out << std::string(static_cast<std::size_t>(depth) * 2, ' ') << depth << ' ' << node.Name() << ' '
            << std::lround(corner.x) << ' ' << std::lround(corner.y) << ' ' << std::lround(end.x - corner.x) << ' '
            << std::lround(end.y - corner.y);
        if (const auto* const text = node.Get<Text>()) {
            out << ' ' << Quoted(text->Legible());
        } else if (const auto* const image = node.Get<Image>(); image != nullptr && image->GetPicture() != nullptr) {
            out << ' ' << image->GetPicture()->name;
        } else if (const auto* const sprite = node.Get<Sprite>();
                   sprite != nullptr && sprite->GetPicture() != nullptr) {
            out << ' ' << sprite->GetPicture()->name;
        }
        // Only the node that answers to the finger itself, not all that lies on it.
        const Component* const target = Touch::FindTarget(node);
        out << (target != nullptr && &target->GetNode() == &node ? " [tap]\n" : "\n");
        for (std::size_t i = 0; i < node.ChildCount(); ++i) {
            self(self, *node.Child(i), depth + 1);
        }
    };
    for (Node* const top : tops) {
        // Depth starts again at 0 for each match, and a match that lies below another can be
        // printed twice.
        print(print, *top, 0);
    }
}

} // namespace drive
