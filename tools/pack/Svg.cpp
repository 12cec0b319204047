#include "pack/Svg.h"

#include "engine/base/Log.h"
#include "pack/ContentError.h"

#include <charconv>
#include <cmath>
#include <expat.h>
#include <map>
#include <memory>
#include <optional>
#include <vector>

namespace pack {
namespace {

using Attributes = std::map<std::string, std::string>;

// The number at the front of the text, which is cut off with the blanks around it.
std::optional<float> TakeNumber(std::string_view& text) {
    const auto skipBlanks = [&] { text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n"), text.size())); };
    skipBlanks();
    float number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || !std::isfinite(number)) {
        return std::nullopt;
    }
    text.remove_prefix(static_cast<std::size_t>(end - text.data()));
    skipBlanks();
    return number;
}

std::string Escaped(std::string_view text) {
    std::string out;
    for (const char c : text) {
        out += c == '&' ? "&amp;" : c == '<' ? "&lt;" : c == '"' ? "&quot;" : std::string(1, c);
    }
    return out;
}

// Copies the source as it stands, but for the icons, whose shapes take the place of their elements.
// So line numbers stay, and whatever else SVG offers comes through untouched.
class SvgReader {
public:
    SvgReader(const std::string& source, std::string name, const IconSet& icons)
        : source_(source), name_(std::move(name)), icons_(icons), parser_(XML_ParserCreate(nullptr), XML_ParserFree) {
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
        out_ += source.substr(copied_);
    }

    // The source's root element, and what lies between its tags.
    const Attributes& Root() const { return root_; }
    std::string Inner() const { return out_.substr(innerStart_, innerEnd_ - innerStart_); }
    const std::set<std::string>& Ids() const { return ids_; }

    std::string Merged(const SharedDefs& defs) const {
        for (const auto& [id, line] : references_) {
            if (!ids_.contains(id) && !defs.ids.contains(id)) {
                throw ContentError(name_, line, engine::Format("nothing has the id \"{}\"", id));
            }
        }
        return out_.substr(0, innerEnd_) + "<defs>" + defs.text + "</defs>" + out_.substr(innerEnd_);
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

    int RootLine() const { return rootLine_; }

private:
    int Line() const { return static_cast<int>(XML_GetCurrentLineNumber(parser_.get())); }
    std::size_t TagStart() const { return static_cast<std::size_t>(XML_GetCurrentByteIndex(parser_.get())); }
    std::size_t TagEnd() const { return TagStart() + static_cast<std::size_t>(XML_GetCurrentByteCount(parser_.get())); }

    // The parser is C and must not be left by an exception: the first mistake is kept and thrown afterwards.
    void Fail(std::string why) {
        if (!mistake_) {
            mistake_.emplace(name_, Line(), std::move(why));
            XML_StopParser(parser_.get(), XML_FALSE);
        }
    }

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
        } else if (element == "icon") {
            CopyUpTo(TagStart());
            try {
                out_ += DrawIcon(std::move(attributes));
            } catch (const std::exception& e) {
                Fail(e.what());
            }
        }
    }

    void End(const std::string& element) {
        if (element == "icon") {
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

    // <icon name="coin" x="4" y="4" size="32" flip="1"/>; other attributes work as for any element of SVG.
    std::string DrawIcon(Attributes attributes) {
        const auto take = [&](const char* attribute) {
            const auto node = attributes.extract(attribute);
            return node ? node.mapped() : std::string();
        };
        const auto takeNumber = [&](const char* attribute, float standard) {
            const std::string text = take(attribute);
            std::string_view rest = text;
            const auto number = text.empty() ? standard : TakeNumber(rest);
            if (!number || !rest.empty()) {
                throw std::runtime_error(engine::Format("{}=\"{}\"", attribute, text));
            }
            return *number;
        };
        const std::string icon = take("name");
        const std::string shapes = icons_.Draw(icon);
        if (shapes.empty()) {
            throw std::runtime_error(engine::Format("unknown icon \"{}\"", icon));
        }
        const float x = takeNumber("x", 0), y = takeNumber("y", 0), size = takeNumber("size", 32);
        const bool flip = takeNumber("flip", 0) != 0;
        std::string others;
        for (const auto& [name, value] : attributes) {
            others += engine::Format(" {}=\"{}\"", name, Escaped(value));
        }
        return engine::Format("<g{}><g transform=\"translate({},{}) scale({},{})\">{}</g></g>", others,
                              flip ? x + size : x, y, flip ? -size : size, size, shapes);
    }

    const std::string& source_;
    const std::string name_;
    const IconSet& icons_;
    const std::unique_ptr<XML_ParserStruct, decltype(&XML_ParserFree)> parser_;
    std::optional<ContentError> mistake_;
    int depth_ = 0;

    std::string out_;
    std::size_t copied_ = 0; // how much of the source `out_` holds
    std::size_t innerStart_ = 0, innerEnd_ = 0;
    Attributes root_;
    int rootLine_ = 0;
    std::set<std::string> ids_;
    std::vector<std::pair<std::string, int>> references_; // id and line
};

} // namespace

SharedDefs ReadDefs(const std::string& text, const std::string& name, const IconSet& icons) {
    const SvgReader reader(text, name, icons);
    reader.Merged({}); // finds references that lead nowhere
    return {reader.Inner(), reader.Ids()};
}

Svg ReadSvg(const std::string& text, const std::string& name, const IconSet& icons, const SharedDefs& defs) {
    const SvgReader reader(text, name, icons);
    Svg svg;
    svg.name = name;
    svg.line = reader.RootLine();
    reader.Numbers("width", {&svg.width});
    reader.Numbers("height", {&svg.height});
    reader.Numbers("density", {&svg.density});
    reader.Numbers("pivot", {&svg.pivotX, &svg.pivotY});
    reader.Numbers("slice", {&svg.sliceLeft, &svg.sliceTop, &svg.sliceRight, &svg.sliceBottom});
    if (!(svg.width > 0 && svg.height > 0)) {
        throw ContentError(name, svg.line, "the picture needs a width and a height");
    }
    if (!(svg.density > 0 && svg.density <= 4)) {
        throw ContentError(name, svg.line, engine::Format("density=\"{}\" isn't above 0 and at most 4", svg.density));
    }
    // Corners may meet, but what stretches between them can't be less than nothing.
    const bool positive = std::min({svg.sliceLeft, svg.sliceTop, svg.sliceRight, svg.sliceBottom}) >= 0;
    if (!positive || svg.sliceLeft + svg.sliceRight > svg.width || svg.sliceTop + svg.sliceBottom > svg.height) {
        throw ContentError(name, svg.line,
                           engine::Format("slice=\"{} {} {} {}\" doesn't fit into {} x {}", svg.sliceLeft, svg.sliceTop,
                                          svg.sliceRight, svg.sliceBottom, svg.width, svg.height));
    }
    svg.text = reader.Merged(defs);
    return svg;
}

} // namespace pack
