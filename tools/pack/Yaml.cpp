/*
 * Reads YAML text into a tree of Doc values that know their file and line. The yaml-cpp parser
 * sends events to a TreeBuilder, which keeps a stack of the lists and maps still open; a finished
 * value passes through Add into the innermost open one, or becomes the root. When the parser gives
 * up, Explained uses what the stack still holds and the text itself to tell the writer what to
 * mend. A text holds at most one document, and an empty one gives a null Doc.
 */
#include "pack/Yaml.h"

#include "engine/base/Log.h"
#include "pack/ContentError.h"
#include "pack/Files.h"

#include <map>
#include <sstream>
#include <yaml-cpp/eventhandler.h>
#include <yaml-cpp/yaml.h>

namespace pack {
namespace {

using engine::Doc;

// Builds the tree while the parser walks through the text.
class TreeBuilder final : public YAML::EventHandler {
public:
    explicit TreeBuilder(const std::string& name) : file_(std::make_shared<const std::string>(name)) {}

    // Moves the root out, so it is for one call after parsing.
    Doc Take() { return std::move(root_); }

    void OnDocumentStart(const YAML::Mark&) override {}
    void OnDocumentEnd() override {}
    void OnNull(const YAML::Mark& mark, YAML::anchor_t anchor) override { Add(Doc(), mark, anchor); }
    // Tags are ignored and scalars stay texts: 5 arrives as "5", and its meaning is left to
    // whoever reads the tree.
    void OnScalar(const YAML::Mark& mark, const std::string&, YAML::anchor_t anchor,
                  const std::string& value) override {
        Add(Doc::MakeText(value), mark, anchor);
    }
    void OnAlias(const YAML::Mark& mark, YAML::anchor_t anchor) override {
        // A list or map gets into anchors_ only when it closes, so an alias within its own anchor,
        // as in &x [*x], isn't found here.
        const auto found = anchors_.find(anchor);
        if (found == anchors_.end()) {
            Fail(mark, "a value can't contain itself");
        }
        // The value is placed where the alias stands. An alias has no anchor of its own, hence 0.
        Add(found->second, mark, 0);
    }
    void OnSequenceStart(const YAML::Mark& mark, const std::string&, YAML::anchor_t anchor,
                         YAML::EmitterStyle::value style) override {
        Open(mark, anchor, false, style);
    }
    void OnMapStart(const YAML::Mark& mark, const std::string&, YAML::anchor_t anchor,
                    YAML::EmitterStyle::value style) override {
        Open(mark, anchor, true, style);
    }
    void OnSequenceEnd() override { Close(); }
    void OnMapEnd() override { Close(); }

    // The line of the innermost bracket that is open; 0 when none is.
    int BracketLine() const { return !open_.empty() && open_.back().isInBrackets ? open_.back().mark.line + 1 : 0; }

private:
    // A list or map that is still being read.
    struct Part {
        // Where the part begins. The closing event brings no mark, so this one places the finished
        // value.
        YAML::Mark mark;
        YAML::anchor_t anchor;
        bool isMap, isInBrackets;
        // Just one of the two is filled, depending on isMap.
        std::vector<Doc> items;
        std::vector<Doc::Member> members;
        bool hasName = false; // the last member waits for its value
    };

    // The library counts lines from 0, people from 1.
    [[noreturn]] void Fail(const YAML::Mark& mark, std::string why) const {
        throw ContentError(*file_, mark.line + 1, std::move(why));
    }

    void Open(const YAML::Mark& mark, YAML::anchor_t anchor, bool isMap, YAML::EmitterStyle::value style) {
        // Parts are opened one at a time, so a test for equality catches the first that is too
        // deep.
        if (open_.size() == Doc::kDeepest) {
            Fail(mark, "nested too deeply");
        }
        // Refuses a map in the place of a name before its content is read. A list there is refused
        // by AddName once it closes.
        if (isMap && !open_.empty() && open_.back().isMap && !open_.back().hasName) {
            Fail(mark, "a name must be a plain text");
        }
        open_.push_back({mark, anchor, isMap, style == YAML::EmitterStyle::Flow, {}, {}});
    }

    void Close() {
        // The part has to leave the stack before Add runs, since Add puts the value into whatever
        // is on top.
        Part part = std::move(open_.back());
        open_.pop_back();
        Add(part.isMap ? Doc::MakeMap(std::move(part.members)) : Doc::MakeList(std::move(part.items)), part.mark,
            part.anchor);
    }

    // Each finished value comes through here. In a map they come in turns, a name and then its
    // value, and hasName tells which is due.
    void Add(Doc value, const YAML::Mark& mark, YAML::anchor_t anchor) {
        value.SetPlace(file_, mark.line + 1);
        if (anchor != 0) {
            // Kept before the value is moved away below, for aliases that follow.
            anchors_[anchor] = value;
        }
        if (open_.empty()) {
            root_ = std::move(value);
        } else if (!open_.back().isMap) {
            open_.back().items.push_back(std::move(value));
        } else if (!open_.back().hasName) {
            AddName(open_.back(), value, mark);
        } else {
            Part& map = open_.back();
            Doc& member = map.members.back().second;
            value.SetPlace(file_, member.Line());
            member = std::move(value);
            map.hasName = false;
        }
    }

    void AddName(Part& map, const Doc& name, const YAML::Mark& mark) {
        if (!name.IsText()) {
            Fail(mark, "a name must be a plain text");
        }
        // Names are compared as texts, so 1 and "1" are the same name.
        for (const auto& [other, value] : map.members) {
            if (other == name.Text()) {
                Fail(mark, engine::Format("\"{}\" stands here twice, first in line {}", other, value.Line()));
            }
        }
        // A null holds the place and remembers the name's line until Add brings the value.
        map.members.emplace_back(name.Text(), Doc()).second.SetPlace(file_, mark.line + 1);
        map.hasName = true;
    }

    std::shared_ptr<const std::string> file_;
    std::vector<Part> open_;
    std::map<YAML::anchor_t, Doc> anchors_;
    Doc root_;
};

// `line` counts from 1. The loop leaves that line in `found`, and only the blanks and tabs before
// its first other character are looked at.
bool IsIndentedWithTabs(const std::string& text, int line) {
    std::istringstream in(text);
    std::string found;
    for (int i = 0; i < line; ++i) {
        std::getline(in, found);
    }
    return found.substr(0, found.find_first_not_of(" \t")).find('\t') != std::string::npos;
}

// The library's reasons are those of a parser. This one says what a writer can do.
ContentError Explained(const YAML::Exception& mistake, int bracketLine, const std::string& text,
                       const std::string& name) {
    const int line = mistake.mark.line + 1;
    // Comes first because the parser notices a missing bracket only further on, perhaps many lines
    // below; the line where it was opened is of more use.
    if (bracketLine != 0) {
        return {name, bracketLine,
                "what begins here with [ or { breaks off: a bracket or a comma is missing, or the quotes around a text "
                "with one of , : ? # % * [ ] { }"};
    }
    if (IsIndentedWithTabs(text, line)) {
        return {name, line, "lines are indented with blanks, not with tabs"};
    }
    // Typical is title: Note: cheap, where the second colon seems to begin another value.
    if (mistake.msg == YAML::ErrorMsg::MAP_VALUE) {
        return {name, line,
                "a text with a colon needs quotes, and a name a colon with a blank behind it, also in the line before"};
    }
    if (mistake.msg == YAML::ErrorMsg::END_OF_MAP) {
        return {name, line,
                "this line begins further left or right than its neighbours, or goes on behind a closing quote"};
    }
    // Anything else keeps the library's own words.
    return {name, line, mistake.msg};
}

} // namespace

Doc ReadYaml(const std::filesystem::path& file) {
    return ReadYamlText(ReadFile(file), file.string());
}

Doc ReadYamlText(const std::string& text, const std::string& name) {
    // Stands outside the try block because the handler asks it which bracket was open when parsing
    // stopped.
    TreeBuilder builder(name);
    try {
        std::istringstream in(text);
        YAML::Parser parser(in);
        // For a text without a document this sends no events, and the root stays null.
        parser.HandleNextDocument(builder);
        // A builder of its own, so that a second document can't replace the first one's root and
        // its line can be reported.
        TreeBuilder second(name);
        if (parser.HandleNextDocument(second)) {
            throw ContentError(name, second.Take().Line(), "a second document in the same file");
        }
    } catch (const YAML::Exception& e) {
        throw Explained(e, builder.BracketLine(), text, name);
    }
    return builder.Take();
}

} // namespace pack
