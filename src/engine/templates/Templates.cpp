/*
 * Builds node trees from template documents, in stages. `Find` fetches the source, expands it and
 * compiles it into a blueprint, which is kept until a document is added or a check is made. `Make`
 * then runs `Build`, which creates all nodes and components, then `Fill`, which reads the values
 * into them, and last validates each component. `Copy` needs no document: it duplicates a living
 * branch through the same component tables. Mistakes in the content go to `mistakes_` when a list
 * is set there and otherwise to the log, and the work goes on.
 */
#include "engine/templates/Templates.h"

#include "engine/base/Log.h"
#include "engine/base/Wiring.h"
#include "engine/files/Bundles.h"
#include "engine/templates/ComponentType.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <optional>

namespace engine {
namespace {

// Words for what nearly every node needs: `image: coin` is short for `Image: {picture: coin}`.
struct Short {
    // Views only, so whoever adds a word must keep its text alive, as literals are.
    std::string_view word, component, field;
};
std::vector<Short>& Shorts() {
    static std::vector<Short> shorts = {
        {"image", "Image", "picture"}, {"sprite", "Sprite", "picture"}, {"text", "Text", "text"},
        {"font", "Text", "fontSize"},  {"bold", "Text", "bold"},        {"align", "Text", "align"},
    };
    return shorts;
}

// The pointer leads into the vector, so it is good only until the next word is added.
const Short* FindShort(std::string_view word) {
    const auto found = std::ranges::find(Shorts(), word, &Short::word);
    return found != Shorts().end() ? &*found : nullptr;
}

// Two corners as fractions, with y counted upwards: `top` has y 1. Equal corners make a point,
// different ones a span: `wide` reaches from x 0 to 1 at half height.
struct Anchor {
    std::string_view name;
    float x0, y0, x1, y1;
};
constexpr Anchor kAnchors[] = {
    {"center", .5F, .5F, .5F, .5F}, {"top", .5F, 1, .5F, 1},  {"bottom", .5F, 0, .5F, 0}, {"left", 0, .5F, 0, .5F},
    {"right", 1, .5F, 1, .5F},      {"topleft", 0, 1, 0, 1},  {"topright", 1, 1, 1, 1},   {"bottomleft", 0, 0, 0, 0},
    {"bottomright", 1, 0, 1, 0},    {"stretch", 0, 0, 1, 1},  {"wide", 0, .5F, 1, .5F},   {"topwide", 0, 1, 1, 1},
    {"bottomwide", 0, 0, 1, 0},     {"tall", .5F, 0, .5F, 1},
};

} // namespace

// One node as it will be built: everything looked up that can be.
struct Templates::Part {
    struct Value {
        const ComponentType::Field* field;
        Doc doc;
    };
    struct Piece {
        // One piece for each component class; their order is the order in which `Build` adds them
        // and `Fill` finds them again.
        const ComponentType* type;
        std::vector<Value> values;
    };
    std::string name;
    bool active = true;
    std::optional<Vec2> at, size, pivot;
    float z = 0, rotation = 0;
    std::optional<Vec3> scale;
    std::optional<Anchor> anchor;
    std::optional<std::array<float, 4>> margins; // left, top, right, bottom
    std::vector<Piece> components;
    std::vector<Part> children;

    // False: the word isn't about where the node is, and how large.
    bool TakePlace(std::string_view word, const Doc& value);
};

struct Templates::Blueprint {
    Part top;
    std::vector<std::string> mistakes;
};

bool Templates::AddWord(std::string_view word, std::string_view component, std::string_view field) {
    if (FindShort(word) != nullptr) {
        return Wiring::Twice("word", word);
    }
    Shorts().push_back({word, component, field});
    return true;
}

Templates::Templates() = default;
Templates::~Templates() = default;

void Templates::Mistake(std::string what) {
    if (mistakes_ != nullptr) {
        mistakes_->push_back(std::move(what));
    } else {
        log::Error("template", "{}", what);
    }
}

void Templates::Add(const std::string& name, Doc doc) {
    sources_[name] = std::make_unique<Doc>(std::move(doc));
    // Every blueprint goes, so a pointer from `Find` must not be kept across this call.
    blueprints_.clear();
}

const Doc* Templates::Source(std::string_view name, std::string_view bundle) {
    // Bundle `shop` and name `Main` give `shop/Main`. A document added under that name is found
    // here before the bundle is asked.
    const std::string key = bundle.empty() ? std::string(name) : Format("{}/{}", bundle, name);
    const auto found = sources_.find(key);
    if (found != sources_.end()) {
        return found->second.get();
    }
    // A document that is found is unpacked once and kept; a missing one is looked for again at
    // each call.
    const auto bytes = Bundles::Get().Find(bundle, "screen", name);
    if (!bytes) {
        return nullptr;
    }
    return (sources_[key] = std::make_unique<Doc>(Doc::Unpack(*bytes))).get();
}

bool Templates::Has(std::string_view name, std::string_view bundle) {
    return Source(name, bundle) != nullptr;
}

const Doc& Templates::Palette() {
    if (!palette_) {
        // Without a palette an empty document is lent out and `palette_` stays null, so one that
        // turns up later is still found.
        const Doc* const source = Source("Palette", "");
        if (source == nullptr) {
            static const Doc none;
            return none;
        }
        palette_ = std::make_unique<Doc>(*source);
    }
    return *palette_;
}

// ---- from the description to a blueprint

bool Templates::Part::TakePlace(std::string_view word, const Doc& value) {
    if (word == "at") {
        at.emplace();
        // `at: [10, 20, 5]` also sets the depth to 5; with two numbers z stays 0.
        if (value.IsList() && value.Items().size() == 3) {
            value::Numbers(value, {&at->x, &at->y, &z});
        } else {
            value::Numbers(value, {&at->x, &at->y});
        }
    } else if (word == "size") {
        // Braces are evaluated from left to right, so `emplace` has made the value before its y is
        // pointed at.
        value::Numbers(value, {&size.emplace().x, &size->y});
    } else if (word == "pivot") {
        value::Numbers(value, {&pivot.emplace().x, &pivot->y});
    } else if (word == "scale") {
        if (value.IsList()) {
            // A list scales x and y and leaves z at 1, while a single number scales all three.
            scale.emplace(1.0F, 1.0F, 1.0F);
            value::Numbers(value, {&scale->x, &scale->y});
        } else {
            const auto all = static_cast<float>(value::Number(value));
            scale = Vec3(all, all, all);
        }
    } else if (word == "rotate") {
        rotation = static_cast<float>(value::Number(value));
    } else if (word == "anchor") {
        if (value.IsList()) {
            anchor = Anchor{};
            value::Numbers(value, {&anchor->x0, &anchor->y0, &anchor->x1, &anchor->y1});
        } else {
            const auto* const known = std::ranges::find(kAnchors, value.Text(), &Anchor::name);
            if (known == std::end(kAnchors)) {
                // Caught in `Compile`, so a wrong anchor costs this word and not the node.
                throw ContentMistake(value, "no anchor " + value.Text());
            }
            anchor = *known;
        }
    } else if (word == "margins") {
        auto& [left, top, right, bottom] = margins.emplace();
        value::Numbers(value, {&left, &top, &right, &bottom});
    } else {
        return false;
    }
    return true;
}

// Sorts the words of one node into its place, its components' values and its children, which are
// compiled the same way. Each word has its own try, so a mistake in one leaves the others in
// force.
Templates::Part Templates::Compile(std::string name, const Doc& doc) {
    Part part;
    part.name = std::move(name);
    // Finds the piece or makes it, so `text` and `font` on one node share a single Text. The
    // pointer holds only until another piece is added, as the vector may move.
    const auto component = [&](std::string_view type, const Doc& where) -> Part::Piece* {
        for (Part::Piece& piece : part.components) {
            if (piece.type->name == type) {
                return &piece;
            }
        }
        const ComponentType* const found = ComponentType::Find(type);
        if (found == nullptr) {
            Mistake(ContentMistake(where, Format("no component {}", type)).what());
            return nullptr;
        }
        part.components.push_back({found, {}});
        return &part.components.back();
    };
    const auto set = [&](Part::Piece* piece, std::string_view field, const Doc& value) {
        // The unknown component has been reported already; its fields would only repeat that.
        if (piece == nullptr) {
            return;
        }
        if (const ComponentType::Field* const found = piece->type->FindField(field)) {
            piece->values.push_back({found, value});
        } else {
            Mistake(ContentMistake(value, Format("{} has no field {}", piece->type->name, field)).what());
        }
    };
    // Waits until all words are read, because the component it colours may be named after it.
    const Doc* color = nullptr;
    for (const auto& [key, value] : doc.Members()) {
        try {
            if (part.TakePlace(key, value)) {
                continue;
            }
            if (key == "active") {
                part.active = value::Truth(value);
            } else if (key == "color") {
                color = &value;
            } else if (key == "children") {
                for (const auto& [childName, child] : value.Members()) {
                    part.children.push_back(Compile(childName, child));
                }
            } else if (IsComponentName(key)) {
                Part::Piece* const piece = component(key, value);
                for (const auto& [field, wanted] : value.Members()) {
                    set(piece, field, wanted);
                }
            } else if (key != "offers" && key != "holds") {
                const Short* const known = FindShort(key);
                if (known == nullptr) {
                    throw ContentMistake(value, "unknown word " + key);
                }
                set(component(known->component, value), known->field, value);
            }
        } catch (const ContentMistake& mistake) {
            Mistake(mistake.what());
        }
    }
    if (color != nullptr) { // of whatever can be seen here
        // The first component with a field `color` gets it. When there is none, an Image is added,
        // so a node with nothing but a colour becomes a coloured rectangle.
        const auto seen = std::find_if(part.components.begin(), part.components.end(), [](const Part::Piece& piece) {
            return piece.type->FindField("color") != nullptr;
        });
        set(seen != part.components.end() ? &*seen : component("Image", *color), "color", *color);
    }
    return part;
}

const Templates::Blueprint* Templates::Find(std::string_view name, std::string_view bundle) {
    const std::string key = Format("{}/{}", bundle, name);
    const auto found = blueprints_.find(key);
    if (found != blueprints_.end()) {
        return found->second.get();
    }
    const Doc* const source = Source(name, bundle);
    if (source == nullptr) {
        return nullptr;
    }
    auto blueprint = std::make_unique<Blueprint>();
    // Mistakes are gathered in the blueprint while it compiles, and the list that was set before
    // comes back afterwards.
    std::vector<std::string>* const before = mistakes_;
    mistakes_ = &blueprint->mistakes;
    // If expanding fails, the blueprint stays empty but is kept like any other, so the same
    // failure isn't met at each `Make`.
    try {
        blueprint->top = Compile(std::string(name), Expand(*source));
    } catch (const ContentMistake& mistake) {
        Mistake(mistake.what());
    }
    mistakes_ = before;
    blueprint->top.name = name;
    // Passed on to the caller's list or the log just once, at compiling; a blueprint taken from
    // the cache is silent.
    for (const std::string& mistake : blueprint->mistakes) {
        Mistake(mistake);
    }
    return (blueprints_[key] = std::move(blueprint)).get();
}

// ---- from the blueprint to nodes

void Templates::Build(const Part& part, Node& node) {
    if (part.anchor) {
        node.SetAnchors({part.anchor->x0, part.anchor->y0}, {part.anchor->x1, part.anchor->y1});
    }
    if (part.pivot) {
        node.SetPivot(*part.pivot);
    }
    if (part.size) {
        node.SetSizeDelta(*part.size);
    }
    if (part.margins) {
        const auto& [left, top, right, bottom] = *part.margins;
        // Needs the pivot set above, because the anchored position is that of the pivot.
        const Vec2 pivot = node.Pivot();
        // Margins of 10 left and 30 right with pivot x 0.5 give a size delta of -40 and an x of
        // -10, midway between 10 and -30. This replaces a `size` given beside them.
        node.SetSizeDelta({-left - right, -top - bottom});
        node.SetAnchored({Lerp(left, -right, pivot.x), Lerp(bottom, -top, pivot.y)});
    }
    // After the margins, so with both given `at` decides the position.
    if (part.at) {
        node.SetAnchored(*part.at);
    }
    if (part.z != 0) {
        node.SetPosition(Vec3(node.Position(), part.z));
    }
    node.SetRotation(part.rotation);
    if (part.scale) {
        node.SetScale(*part.scale);
    }
    for (const Part::Piece& piece : part.components) {
        // Only added here; the values wait for `Fill`, when the whole tree stands and a value may
        // refer to a node or component further down.
        piece.type->add(node);
    }
    for (const Part& child : part.children) {
        Node& made = Node::Make(child.name, &node);
        made.SetActive(child.active);
        Build(child, made);
    }
}

// Walks part and node side by side by index. That works only on a node fresh from `Build`, whose
// components and children were added in the part's order; a component that brought another along
// would shift those behind it.
void Templates::Fill(const Part& part, Node& node, Node& top) {
    const Filling filling{node, top};
    for (std::size_t i = 0; i < part.components.size(); ++i) {
        for (const Part::Value& value : part.components[i].values) {
            // A value that can't be read is reported, and the next ones are still filled in.
            try {
                value.field->read(*node.Components()[i], value.doc, filling);
            } catch (const ContentMistake& mistake) {
                Mistake(mistake.what());
            }
        }
    }
    for (std::size_t i = 0; i < part.children.size(); ++i) {
        Fill(part.children[i], *node.Child(i), top);
    }
}

Node& Templates::Make(std::string_view name, Node* parent, std::string_view bundle) {
    Node& node = Node::Make(std::string(name), parent);
    // Inactive while it is unfinished, and left so for the caller; `Show` switches it on. An
    // `active` at the top of the template isn't applied, only those of its children.
    node.SetActive(false);
    const Blueprint* const blueprint = Find(name, bundle);
    if (blueprint == nullptr) {
        Mistake(Format("no template {}{}{}", bundle, bundle.empty() ? "" : "/", name));
        // The caller gets a usable node even then, so it needs no check for null.
        node.SetSize({100, 100});
        if (const ComponentType* const image = ComponentType::Find("Image")) {
            image->add(node); // a plain rectangle that can't be overlooked
        }
        return node;
    }
    Build(blueprint->top, node);
    Fill(blueprint->top, node, node);
    node.Visit([](Node& each) {
        // Counted by index with the size read afresh, since `Validate` may add components while
        // the loop runs.
        for (std::size_t i = 0; i < each.Components().size(); ++i) {
            each.Components()[i]->Validate();
        }
        return true;
    });
    return node;
}

Node& Templates::Show(std::string_view name, Node* parent, std::string_view bundle) {
    Node& node = Make(name, parent, bundle);
    node.SetActive(true);
    return node;
}

std::vector<std::string> Templates::Check(std::string_view name) {
    std::vector<std::string> found;
    // Compiled blueprints keep quiet about their mistakes, so they are dropped to hear them again.
    blueprints_.clear();
    mistakes_ = &found;
    // Really made and thrown away, because values that can't be read show up only in `Fill`.
    Make(name).DestroyNow();
    // `found` is about to leave this function, so nothing may point to it any longer.
    mistakes_ = nullptr;
    return found;
}

// Goes over the branch in three rounds: nodes and components are made and paired, then fields are
// copied, then all are validated. The copy is inactive even if the original is active; the nodes
// below keep their own state.
Node& Templates::Copy(const Node& original, Node* parent) {
    Counterparts counterparts;
    std::vector<std::pair<const Component*, Component*>> components;
    const auto copy = [&](const auto& self, const Node& from, Node& to) -> void {
        counterparts[&from] = &to;
        to.SetAnchors(from.AnchorMin(), from.AnchorMax());
        to.SetPivot(from.Pivot());
        to.SetSizeDelta(from.SizeDelta());
        to.SetAnchored(from.Anchored());
        // Only the depth is taken over; x and y stay as the anchored position has set them.
        to.SetPosition(Vec3(to.Position(), from.Position().z));
        to.SetRotation(from.Rotation());
        to.SetTurn(from.Turn());
        to.SetScale(from.Scale());
        for (const auto& component : from.Components()) {
            const ComponentType* const type = ComponentType::Of(*component);
            // A class without a registration is left out of the copy, and references to such a
            // component go on pointing at the original.
            if (type == nullptr) {
                log::Warning("template", "{} has a component that can't be copied", from.Path());
                continue;
            }
            Component& made = type->add(to);
            made.SetEnabled(component->IsEnabled());
            counterparts[component.get()] = &made;
            components.emplace_back(component.get(), &made);
        }
        for (const auto& child : from.Children()) {
            Node& made = Node::Make(child->Name(), &to);
            made.SetActive(child->IsActiveSelf());
            // A lambda can't name itself, so it is handed along as an argument.
            self(self, *child, made);
        }
    };
    Node& top = Node::Make(original.Name(), parent);
    top.SetActive(false);
    copy(copy, original, top);
    // Must wait until every pair is known: the first component may refer to the last one, and
    // without its counterpart the reference would stay in the original branch.
    for (const auto& [from, to] : components) {
        // `Of` can't be null here, as only components with a known class were put on the list.
        for (const ComponentType::Field& field : ComponentType::Of(*from)->fields) {
            field.copy(*from, *to, counterparts);
        }
    }
    // A round of its own, so that a component which looks at others while validating finds their
    // fields copied.
    for (const auto& [from, to] : components) {
        to->Validate();
    }
    return top;
}

} // namespace engine
