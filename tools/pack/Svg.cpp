#include "pack/Svg.h"

#include "engine/base/Log.h"
#include "pack/ContentError.h"
#include "pack/SvgText.h"

#include <algorithm>
#include <expat.h>
#include <memory>
#include <optional>
#include <vector>

#if XML_MAJOR_VERSION == 2 && XML_MINOR_VERSION < 9 // the old names of what 2.9 calls so
#define XML_GetCurrentLineNumber64 XML_GetCurrentLineNumber
#define XML_GetCurrentByteIndex64 XML_GetCurrentByteIndex
#define XML_GetCurrentByteCount64 XML_GetCurrentByteCount
#endif

namespace pack {
namespace {

// What the packer reads of a root element itself. All else there is a word with its standard value.
constexpr std::string_view kOfPictures[] = {"width", "height", "density", "pivot", "slice", "viewBox"};

struct Place {
    std::string file;
    int line = 0;
};

// A part as another picture asks for it: with its words, and in whose part that one stands itself.
struct PartUse {
    std::string part;
    Attributes words, templateWords; // the first come before the second
    Place place;
    const PartUse* outer = nullptr;
    std::string like; // the template that has the templateWords
};

// Copies the source as it stands, but for icons and parts, whose shapes take the place of their elements.
// So line numbers stay, and whatever else SVG offers comes through untouched.
class SvgReader {
public:
    SvgReader(const std::string& source, std::string name, const IconSet& icons, const PartSet& parts,
              const SharedDefs& defs, const PartUse* use = nullptr)
        : source_(source), name_(std::move(name)), icons_(icons), parts_(parts), defs_(defs), use_(use),
          parser_(XML_ParserCreate(nullptr), XML_ParserFree) {
        XML_SetUserData(parser_.get(), this);
        XML_SetElementHandler(
            parser_.get(),
            [](void* self, const char* element, const char** attributes) {
                static_cast<SvgReader*>(self)->Start(element, attributes);
            },
            [](void* self, const char* element) { static_cast<SvgReader*>(self)->End(element); });
        const auto status = XML_Parse(parser_.get(), source.data(), static_cast<int>(source.size()), 1);
        if (!mistake_ && status != XML_STATUS_OK) {
            Fail(XML_ErrorString(XML_GetErrorCode(parser_.get())));
        }
        if (mistake_) {
            throw *mistake_;
        }
        for (const auto& [id, line] : references_) {
            if (!ids_.contains(id) && !defs.ids.contains(id)) {
                throw ContentError(name_, line, engine::Format("nothing has the id \"{}\"", id));
            }
        }
        out_ += source.substr(copied_);
    }

    // The source's root element, and what lies between its tags.
    const Attributes& Root() const { return root_; }
    std::string Inner() const { return out_.substr(innerStart_, innerEnd_ - innerStart_); }
    const std::set<std::string>& Ids() const { return ids_; }

    std::string Merged() const {
        return out_.substr(0, innerEnd_) + "<defs>" + defs_.text + "</defs>" + out_.substr(innerEnd_);
    }

    // Reads as many numbers as there are targets. Without the attribute they keep their values.
    void Numbers(const std::string& attribute, std::initializer_list<float*> targets) const {
        const auto found = root_.find(attribute);
        if (found == root_.end()) {
            return;
        }
        std::string_view rest = found->second;
        for (float* target : targets) {
            const auto number = TakeNumber(rest);
            if (!number) {
                rest = "?";
                break;
            }
            *target = *number;
        }
        if (!rest.empty() && rest != "px") {
            throw ContentError(name_, rootLine_, engine::Format("{}=\"{}\"", attribute, found->second));
        }
    }

    // What the root element says of the picture; the text is still missing.
    Svg Measured() const {
        Svg svg;
        svg.name = name_;
        svg.line = rootLine_;
        Numbers("width", {&svg.width});
        Numbers("height", {&svg.height});
        Numbers("density", {&svg.density});
        Numbers("pivot", {&svg.pivotX, &svg.pivotY});
        Numbers("slice", {&svg.sliceLeft, &svg.sliceTop, &svg.sliceRight, &svg.sliceBottom});
        if (!(svg.width > 0 && svg.height > 0)) {
            throw ContentError(name_, svg.line, "the picture needs a width and a height");
        }
        if (!(svg.density > 0 && svg.density <= 4)) {
            throw ContentError(name_, svg.line,
                               engine::Format("density=\"{}\" isn't above 0 and at most 4", svg.density));
        }
        // Corners may meet, but what stretches between them can't be less than nothing.
        const bool positive = std::min({svg.sliceLeft, svg.sliceTop, svg.sliceRight, svg.sliceBottom}) >= 0;
        if (!positive || svg.sliceLeft + svg.sliceRight > svg.width || svg.sliceTop + svg.sliceBottom > svg.height) {
            throw ContentError(name_, svg.line,
                               engine::Format("slice=\"{} {} {} {}\" doesn't fit into {} x {}", svg.sliceLeft,
                                              svg.sliceTop, svg.sliceRight, svg.sliceBottom, svg.width, svg.height));
        }
        return svg;
    }

private:
    int Line() const { return static_cast<int>(XML_GetCurrentLineNumber64(parser_.get())); }
    std::size_t TagStart() const { return static_cast<std::size_t>(XML_GetCurrentByteIndex64(parser_.get())); }
    std::size_t TagEnd() const {
        return TagStart() + static_cast<std::size_t>(XML_GetCurrentByteCount64(parser_.get()));
    }

    // The parser is C and must not be left by an exception: the first mistake is kept and thrown afterwards.
    void Fail(const ContentError& mistake) {
        if (!mistake_) {
            mistake_ = mistake;
            XML_StopParser(parser_.get(), XML_FALSE);
        }
    }
    void Fail(std::string why) { Fail(ContentError(name_, Line(), std::move(why))); }

    void CopyUpTo(std::size_t end) {
        out_ += source_.substr(copied_, end - copied_);
        copied_ = end;
    }

    void Start(const std::string& element, const char** list) {
        Attributes attributes;
        for (; *list != nullptr; list += 2) {
            attributes[list[0]] = list[1];
            NoteReference(list[0], list[1]);
        }
        if (const auto id = attributes.find("id"); id != attributes.end()) {
            ids_.insert(id->second);
        }
        if (depth_++ == 0) {
            StartRoot(element, std::move(attributes));
        } else if (IsDrawnHere(element)) {
            CopyUpTo(TagStart());
            Place place{name_, Line()};
            try {
                for (auto& [name, value] : attributes) {
                    FollowWords(value, place);
                }
                out_ += element == "icon" ? DrawIcon(std::move(attributes)) : DrawPart(std::move(attributes), place);
            } catch (const ContentError& e) {
                Fail(e);
            } catch (const std::exception& e) {
                Fail(ContentError(place.file, place.line, e.what()));
            }
        } else {
            RefuseWords(attributes);
        }
    }

    // Anywhere else "{shirt}" would be drawn black, or not at all.
    void RefuseWords(const Attributes& attributes) {
        for (const auto& [name, value] : attributes) {
            if (value.starts_with('{')) {
                Fail(engine::Format("{}=\"{}\": only an icon or a part takes a word", name, value));
            }
        }
    }

    static bool IsDrawnHere(const std::string& element) { return element == "icon" || element == "part"; }

    void End(const std::string& element) {
        if (IsDrawnHere(element)) {
            copied_ = TagEnd();
        }
        if (--depth_ == 0) {
            if (TagStart() == TagEnd()) { // <svg/>
                Fail("nothing is drawn");
            }
            CopyUpTo(TagStart());
            innerEnd_ = out_.size();
        }
    }

    void StartRoot(const std::string& element, Attributes attributes) {
        if (element != "svg") {
            Fail(engine::Format("<{}> instead of <svg>", element));
            return;
        }
        rootLine_ = Line();
        root_ = std::move(attributes);
        if (use_ != nullptr) {
            TakeWords();
        }
        // Designers needn't repeat the two names that every picture has to declare.
        CopyUpTo(TagStart() + std::string_view("<svg").size());
        if (!root_.contains("xmlns")) {
            out_ += " xmlns=\"http://www.w3.org/2000/svg\"";
        }
        if (!root_.contains("xmlns:xlink")) {
            out_ += " xmlns:xlink=\"http://www.w3.org/1999/xlink\"";
        }
        CopyUpTo(TagEnd());
        innerStart_ = out_.size();
    }

    void TakeWords() {
        const auto has = [&](const std::string& word) {
            return root_.contains(word) && std::ranges::count(kOfPictures, word) == 0;
        };
        told_ = use_->words;
        for (const auto& [word, value] : told_) {
            if (!has(word)) {
                Fail(ContentError(use_->place.file, use_->place.line,
                                  engine::Format("{} has no \"{}\" to set", use_->part, word)));
            }
        }
        for (const auto& [word, value] : use_->templateWords) { // it has more of them than a picture needs
            if (has(word)) {
                told_.emplace(word, value);
            }
        }
    }

    void NoteReference(std::string_view attribute, std::string_view value) {
        if ((attribute == "href" || attribute == "xlink:href") && value.starts_with('#')) {
            references_.emplace_back(value.substr(1), Line());
        }
        static constexpr std::string_view kUrl = "url(#";
        for (auto at = value.find(kUrl); at != value.npos; at = value.find(kUrl, at + 1)) {
            const auto id = value.substr(at + kUrl.size());
            references_.emplace_back(id.substr(0, id.find(')')), Line());
        }
    }

    // "{shirt}" stands for what the picture's user says, or else its root element. The place becomes that of the user
    // who said it, for mistakes in it are his.
    void FollowWords(std::string& value, Place& place) const {
        for (std::size_t steps = 0; value.starts_with('{'); ++steps) {
            const std::string word = value.substr(1, value.size() - 2);
            const bool isTold = told_.contains(word);
            const Attributes& words = isTold ? told_ : root_;
            if (!words.contains(word) || steps > root_.size()) {
                throw std::runtime_error(engine::Format("{} stands for nothing", value));
            }
            place = isTold ? use_->place : place;
            value = words.at(word);
        }
    }

    // <icon name="coin" x="4" y="4" size="32" flip="1"/>; other attributes work as for any element of SVG.
    std::string DrawIcon(Attributes attributes) const {
        const std::string icon = Take(attributes, "name");
        const std::string shapes = icons_.Draw(icon);
        if (shapes.empty()) {
            throw std::runtime_error(engine::Format("unknown icon \"{}\"", icon));
        }
        const float x = TakeNumber(attributes, "x", 0), y = TakeNumber(attributes, "y", 0);
        const float size = TakeNumber(attributes, "size", 32);
        const bool flip = TakeNumber(attributes, "flip", 0) != 0;
        return engine::Format("<g{}><g transform=\"translate({},{}) scale({},{})\">{}</g></g>", Written(attributes),
                              flip ? x + size : x, y, flip ? -size : size, size, shapes);
    }

    // <part name="body_arm" x="16" y="38" scale="1.5" color="#ffd7c2"/> is another picture, with its pivot at x and y.
    // Further attributes are words for it, and `like` names a template that has more of them. A word may also leave a
    // part without a name: then there is none.
    std::string DrawPart(Attributes attributes, const Place& place) {
        if (!attributes.contains("name")) {
            throw std::runtime_error("a part needs the name of a picture");
        }
        PartUse use{Take(attributes, "name"), {}, {}, place, use_, {}};
        if (use.part.empty()) {
            return {};
        }
        const float x = TakeNumber(attributes, "x", 0), y = TakeNumber(attributes, "y", 0);
        const float scale = TakeNumber(attributes, "scale", 1);
        const std::string color = Take(attributes, "color"), like = Take(attributes, "like");
        Attributes group;
        for (const char* name : {"transform", "opacity", "clip-path", "mask", "filter"}) {
            group.insert(attributes.extract(name));
        }
        use.words = std::move(attributes);
        if (!like.empty()) {
            use.templateWords = parts_.TemplateWords(like);
            use.like = like;
        }
        const PartSet::Part& part = FindPart(use.part);
        const SvgReader reader(part.text, part.file, icons_, parts_, defs_, &use);
        const Svg svg = reader.Measured();

        const std::string id = engine::Format("part{}", ++partCount_);
        std::string shapes = reader.Inner(), filter, filtered;
        OwnIds(shapes, id, &reader.Ids());
        for (const std::string& inner : reader.Ids()) {
            ids_.insert(engine::Format("{}-{}", id, inner));
        }
        if (!color.empty()) {
            filter = ColorFilter(color, id, 2 * std::max(svg.width, svg.height));
            filtered = engine::Format(" filter=\"url(#{})\"", id);
            ids_.insert(id);
        }
        return engine::Format("<g{}>{}<g transform=\"translate({},{}) scale({})\"{}><svg{}>{}</svg></g></g>",
                              Written(group), filter, x, y, scale, filtered, Written(reader.Frame(svg)), shapes);
    }

    // A picture's name may come from a template, which is where a mistake in it has to be mended.
    std::string WhoNames(const std::string& picture) const {
        for (const PartUse* use = use_; use != nullptr; use = use->outer) {
            for (const auto& [word, value] : use->templateWords) {
                if (value == picture) {
                    return engine::Format(", the {} of {}", word, use->like);
                }
            }
        }
        return {};
    }

    const PartSet::Part& FindPart(const std::string& name) const {
        const PartSet::Part* part = parts_.FindPicture(name);
        if (part == nullptr) {
            throw std::runtime_error(engine::Format("no picture is called \"{}\"{}", name, WhoNames(name)));
        }
        for (const PartUse* outer = use_; outer != nullptr; outer = outer->outer) {
            if (outer->part == name) {
                throw std::runtime_error(engine::Format("{} contains itself", name));
            }
        }
        return *part;
    }

    // Puts a part's pivot on 0,0. What reaches beyond its picture isn't cut off.
    Attributes Frame(const Svg& svg) const {
        Attributes frame{{"x", engine::Format("{}", -svg.width * svg.pivotX)},
                         {"y", engine::Format("{}", -svg.height * (1 - svg.pivotY))},
                         {"width", engine::Format("{}", svg.width)},
                         {"height", engine::Format("{}", svg.height)},
                         {"overflow", "visible"}};
        if (const auto viewBox = root_.find("viewBox"); viewBox != root_.end()) {
            frame.insert(*viewBox);
        }
        return frame;
    }

    const std::string& source_;
    const std::string name_;
    const IconSet& icons_;
    const PartSet& parts_;
    const SharedDefs& defs_;
    const PartUse* const use_;
    const std::unique_ptr<XML_ParserStruct, decltype(&XML_ParserFree)> parser_;
    std::optional<ContentError> mistake_;
    int depth_ = 0;

    std::string out_;
    std::size_t copied_ = 0; // how much of the source `out_` holds
    std::size_t innerStart_ = 0, innerEnd_ = 0;
    Attributes root_;
    Attributes told_; // the words of a part's user
    int rootLine_ = 0;
    std::set<std::string> ids_;
    std::vector<std::pair<std::string, int>> references_; // id and line
    int partCount_ = 0;
};

} // namespace

SharedDefs ReadDefs(const std::string& text, const std::string& name, const IconSet& icons) {
    const PartSet noParts;
    const SharedDefs noDefs;
    const SvgReader reader(text, name, icons, noParts, noDefs);
    return {reader.Inner(), reader.Ids()};
}

Svg ReadSvg(const std::string& text, const std::string& name, const IconSet& icons, const PartSet& parts,
            const SharedDefs& defs) {
    const SvgReader reader(text, name, icons, parts, defs);
    Svg svg = reader.Measured();
    svg.text = reader.Merged();
    return svg;
}

} // namespace pack
