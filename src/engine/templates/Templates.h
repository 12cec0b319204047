#pragma once

#include "engine/base/Doc.h"
#include "engine/base/Service.h"
#include "engine/scene/Node.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Makes branches of the scene from what designers wrote in content/screens:
//
//     Pop_Skin:
//       use: PopPanel                         # another template, changed as follows
//       title: UI_Skin_Title                  # something that PopPanel offers
//       Pop_Skin: {m_Button: Get}             # a component with its fields
//       children:
//         Picture: {image: skin_neon, at: [0, 120], size: [480, 260]}
//         Get:     {use: PriceButton, at: [0, -180]}
//
// docs/content.md explains every word. A mistake is logged with file and line; the rest of the template still works.
class Templates : public Service<Templates> {
public:
    Templates();
    ~Templates();

    // A short word for a field that many templates set, as `image: coin` is for `Image: {picture: coin}`. To be added
    // while the program starts, in the component's .cpp.
    static bool AddWord(std::string_view word, std::string_view component, std::string_view field);

    bool Has(std::string_view name, std::string_view bundle = "");

    // A hidden copy, so that its maker can fill it before `SetActive(true)` creates it. It bears the template's name.
    // For an unknown template: a visible placeholder.
    Node& Make(std::string_view name, Node* parent = nullptr, std::string_view bundle = "");
    // The same, shown at once.
    Node& Show(std::string_view name, Node* parent = nullptr, std::string_view bundle = "");

    // A copy of something that lives, with fields that pointed into it pointing into the copy. Hidden, too.
    Node& Copy(const Node& original, Node* parent = nullptr);

    // All that is wrong with a template, as "file:line: reason"; for tests of the content.
    std::vector<std::string> Check(std::string_view name);

    // Colours by name, from the template "Palette".
    const Doc& Palette();

    // Templates that bundles don't have: fixtures, and things made by code.
    void Add(const std::string& name, Doc doc);

private:
    struct Blueprint;
    struct Part;

    const Blueprint* Find(std::string_view name, std::string_view bundle);
    const Doc* Source(std::string_view name, std::string_view bundle);
    static bool IsComponentName(std::string_view key); // a component, not a word for the node itself
    Doc Expand(const Doc& doc);
    Doc ExpandAlone(const Doc& doc);
    void Apply(Doc& base, const Doc& changes, bool isTop);
    void ApplyOne(Doc& base, const std::string& key, const Doc& change);
    void ApplyChild(Doc& base, const std::string& name, const Doc& child);
    template <class F>
    void Attempt(const F& part);
    Part Compile(std::string name, const Doc& doc);
    void Build(const Part& part, Node& node);
    void Fill(const Part& part, Node& node, Node& top);
    void Mistake(std::string what);

    std::map<std::string, std::unique_ptr<Blueprint>, std::less<>> blueprints_; // by "bundle/name"
    std::map<std::string, std::unique_ptr<Doc>, std::less<>> sources_;
    std::vector<const Doc*> expanding_; // from the outermost template inwards, to notice circles
    std::unique_ptr<Doc> palette_;
    std::vector<std::string>* mistakes_ = nullptr; // where a check wants them instead of the log
};

} // namespace engine
