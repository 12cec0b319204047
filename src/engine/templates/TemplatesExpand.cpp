/*
 * Turns what a designer wrote into one complete map, working on copies so that the sources stay as
 * they are. Expand follows `use` down to a template without one, and on the way back lays each
 * template's own changes over the result. Apply passes these on one by one: an offered word leads
 * to the node it is meant for, and `children` go to ApplyChild, which calls Expand for new nodes
 * and Apply for known ones. A ContentMistake ends only the innermost change that it was thrown in.
 */
#include "engine/templates/Templates.h"

#include "engine/templates/Value.h"

#include <algorithm>
#include <cctype>

// From what was written to a full description without `use`.
namespace engine {
namespace {

Doc* FindMember(Doc& doc, std::string_view name) {
    return const_cast<Doc*>(std::as_const(doc).Find(name));
}

// A new member takes the place of the map around it, so that a mistake found there later can still
// name a file and a line.
Doc& MemberOrNew(Doc& doc, std::string_view name) {
    if (Doc* const found = FindMember(doc, name)) {
        return *found;
    }
    doc.Members().emplace_back(std::string(name), Doc::MakeMap({}));
    Doc& made = doc.Members().back().second;
    made.SetPlace(doc.File(), doc.Line());
    return made;
}

// A replaced member keeps its position among the others; a new one goes to the end.
void SetMember(Doc& doc, const std::string& name, Doc value) {
    if (Doc* const found = FindMember(doc, name)) {
        *found = std::move(value);
    } else {
        doc.Members().emplace_back(name, std::move(value));
    }
}

// The description of a node below: "Frame/Title".
Doc* FindChild(Doc& node, std::string_view path) {
    // An empty path leaves this on the node itself. "Frame/Title" goes through `children` twice,
    // and a missing step ends in null.
    Doc* at = &node;
    while (!path.empty() && at != nullptr) {
        const std::size_t slash = path.find('/');
        Doc* const children = FindMember(*at, "children");
        at = children != nullptr ? FindMember(*children, path.substr(0, slash)) : nullptr;
        path = slash == std::string_view::npos ? "" : path.substr(slash + 1);
    }
    return at;
}

} // namespace

bool Templates::IsComponentName(std::string_view key) {
    // isupper is undefined for negative values, which the bytes of UTF-8 letters can be where char
    // is signed; hence the cast.
    return !key.empty() && std::isupper(static_cast<unsigned char>(key.front())) != 0;
}

Doc Templates::Expand(const Doc& doc) {
    const Doc* const use = doc.Find("use");
    if (use == nullptr) {
        // A child with nothing written after its name becomes an empty map, so that later changes
        // have something to work on.
        Doc full = doc.IsNull() ? Doc::MakeMap({}) : doc;
        if (Doc* const children = FindMember(full, "children")) {
            for (auto& [name, child] : children->Members()) {
                child = Expand(child);
            }
        }
        return full;
    }
    const Doc* const source = Source(use->Text(), "");
    // Compares addresses, so Source has to give the same pointer for the same template while it is
    // being expanded.
    const bool isCircle = std::find(expanding_.begin(), expanding_.end(), source) != expanding_.end();
    if (source == nullptr || isCircle) {
        Mistake(
            ContentMistake(*use, (isCircle ? "templates use each other in a circle: " : "no template ") + use->Text())
                .what());
        return ExpandAlone(doc);
    }
    expanding_.push_back(source);
    Doc full = Expand(*source);
    // Removed before the changes are applied: a child among them may use the same template again,
    // and that is no circle.
    expanding_.pop_back();
    Apply(full, doc, true);
    return full;
}

// What a node brings along itself, on a rectangle that can't be overlooked: its template isn't there.
Doc Templates::ExpandAlone(const Doc& doc) {
    constexpr std::string_view kWords[] = {"at", "size", "pivot", "anchor", "margins", "scale", "rotate", "active"};
    // These come first, so that a size or an Image of the node's own replaces them below.
    Doc full = Doc::MakeMap({{"size", Doc::MakeList({Doc::MakeText("100"), Doc::MakeText("100")})},
                             {"Image", Doc::MakeMap({{"color", Doc::MakeText("#ff00ff")}})}});
    for (const auto& [key, value] : doc.Members()) {
        if (key == "children") {
            for (const auto& [name, child] : value.Members()) {
                // A null would remove a child of the absent template, and a path would lead into
                // it; neither has anything to work on here.
                if (!child.IsNull() && name.find('/') == std::string::npos) {
                    SetMember(MemberOrNew(full, "children"), name, Expand(child));
                }
            }
        } else if (IsComponentName(key) || std::find(std::begin(kWords), std::end(kWords), key) != std::end(kWords)) {
            SetMember(full, key, value);
        }
    }
    return full;
}

// The rest of a template works without the part that has a mistake.
template <class F>
void Templates::Attempt(const F& part) {
    // Only a ContentMistake is caught; other exceptions pass through. As calls are nested, a
    // mistake in one field of a child leaves the child's other fields in force.
    try {
        part();
    } catch (const ContentMistake& mistake) {
        Mistake(mistake.what());
    }
}

void Templates::Apply(Doc& base, const Doc& changes, bool isTop) {
    for (const auto& [key, change] : changes.Members()) {
        if (key == "use" && isTop) {
            continue;
        }
        Attempt([&] { ApplyOne(base, key, change); });
    }
}

void Templates::ApplyOne(Doc& base, const std::string& key, const Doc& change) {
    // Offers are asked first, so an offered word wins over a component or a plain word of the same
    // name.
    const Doc* const offers = base.Find("offers");
    const Doc* const offered = offers != nullptr ? offers->Find(key) : nullptr;
    if (offered != nullptr) { // "Frame/Title text": the node and the word that it is meant for, or a list of them
        // Copied, because Apply below may change the very map that `offered` points into.
        const std::vector<Doc> targets = offered->IsList() ? offered->Items() : std::vector<Doc>{*offered};
        for (const Doc& each : targets) {
            const std::string& target = value::ReadText(each);
            const std::size_t blank = target.find(' ');
            Doc* const node = FindChild(base, blank == std::string::npos ? "" : target.substr(0, blank));
            if (node == nullptr) {
                throw ContentMistake(each, "no node " + target);
            }
            // Without a blank, npos + 1 wraps round to 0: "text" is then the whole word, and the
            // node is the base itself.
            const std::string word = target.substr(blank + 1);
            const std::size_t dot = word.find('.'); // "Bar FillBar.value"
            // "Bar FillBar.value" becomes {FillBar: {value: change}} for the node Bar, which sets
            // one field and keeps the others. As this goes through Apply again, the word may also
            // be one that the inner node offers.
            Apply(*node,
                  dot == std::string::npos
                      ? Doc::MakeMap({{word, change}})
                      : Doc::MakeMap({{word.substr(0, dot), Doc::MakeMap({{word.substr(dot + 1), change}})}}),
                  false);
            if (word != "active" && node != &base) { // a part that waits hidden until somebody wants it
                std::erase_if(node->Members(), [](const auto& member) { return member.first == "active"; });
            }
        }
    } else if (key == "children") {
        for (const auto& [name, child] : change.Members()) {
            Attempt([&] { ApplyChild(base, name, child); });
        }
    } else if (IsComponentName(key) && change.IsMap()) {
        // To be asked before MemberOrNew, which adds the component.
        const bool isNew = base.Find(key) == nullptr;
        Doc& component = MemberOrNew(base, key);
        if (isNew && change.Line() > 0) { // not where the used template stands
            component.SetPlace(change.File(), change.Line());
        }
        if (!component.IsMap()) {
            component = Doc::MakeMap({});
        }
        // Fields are merged by name, but each value is replaced whole: {color: red} over {picture:
        // coin, color: gold} keeps the coin.
        for (const auto& [field, wanted] : change.Members()) {
            SetMember(component, field, wanted);
        }
    } else if (IsComponentName(key) && change.IsNull()) {
        std::erase_if(base.Members(), [&](const auto& member) { return member.first == key; });
    } else if (key == "offers") {
        for (const auto& [name, target] : change.Members()) {
            SetMember(MemberOrNew(base, "offers"), name, target);
        }
    } else {
        SetMember(base, key, change);
    }
}

// A name that is already there is looked up from the base first, then inside the node that `holds`
// names. Null removes the child found, `use` puts a new one in its place, and anything else
// changes it.
void Templates::ApplyChild(Doc& base, const std::string& name, const Doc& child) {
    const Doc* const holds = base.Find("holds");
    const std::string inner = holds != nullptr ? value::ReadText(*holds) : "";
    Doc* holder = &base;
    Doc* there = FindChild(base, name);
    if (there == nullptr && !inner.empty()) {
        holder = FindChild(base, inner);
        if (holder == nullptr) {
            throw ContentMistake(*holds, "no node " + inner);
        }
        there = FindChild(*holder, name);
    }
    if (there == nullptr) { // "Panel/Star" is new on the panel
        const std::size_t slash = name.rfind('/');
        // A plain name goes to the holder, but the path of a new child always starts at the base.
        Doc* const parent = slash == std::string::npos ? holder : FindChild(base, name.substr(0, slash));
        if (parent == nullptr) {
            throw ContentMistake(child, "no node " + name.substr(0, slash));
        }
        SetMember(MemberOrNew(*parent, "children"), name.substr(slash + 1), Expand(child));
    } else if (child.IsNull()) {
        const std::size_t slash = name.rfind('/');
        // The parent can't be null: `there` was found from this holder along the same path.
        Doc& parent = slash == std::string::npos ? *holder : *FindChild(*holder, name.substr(0, slash));
        const std::string last = name.substr(slash + 1);
        std::erase_if(FindMember(parent, "children")->Members(),
                      [&](const auto& member) { return member.first == last; });
    } else if (child.Find("use") != nullptr) {
        *there = Expand(child);
    } else {
        // An expanded node still has its `offers`, so these changes can use the words of the
        // template it came from.
        Apply(*there, child, false);
    }
}

} // namespace engine
