/*
 * Looks for content that nothing refers to. Mentions first collects names from the content's
 * words, the tables and the source files, and the test then asks it about each picture, sound,
 * screen, clip and text. What isn't matched goes into Findings. The matching is generous: a name
 * also counts as used if it fits the beginning and end of a name that the code puts together.
 */
#include "Content.h"

#include <fstream>
#include <gtest/gtest.h>
#include <regex>
#include <sstream>

// Pictures, screens, clips, sounds and texts that nothing names any more would only make the game heavier.
namespace cafe {
namespace {

using Names = Content::Names;

// All names that are spoken of somewhere: in screens, clips and tables, as pictures inside texts, and in the code.
class Mentions {
public:
    // A copy of the words, so the names merged in below don't end up in the shared Content.
    Mentions() : words_(Content::Get().words) {
        for (const auto& [name, table] : Content::Get().tables) {
            // A record of a text table contains its own id. If its words counted, each text would
            // name itself and none could be found unused, so only the pictures inside are taken.
            const bool isTexts = name.ends_with("Languages") || name == "ViewLanguage";
            for (const Content::Json& record : table) {
                isTexts ? AddPictures(record.dump()) : words_.merge(WordsOf(record.dump()));
            }
        }
        // The folders are relative to CAFE_SOURCES, the first being the sources themselves. All
        // regular files in them are read, whatever their ending.
        for (const char* const folder : {"", "/../tools/drive", "/../content/settings"}) {
            for (const auto& file : std::filesystem::recursive_directory_iterator(std::string(CAFE_SOURCES) + folder)) {
                if (file.is_regular_file()) {
                    std::ostringstream code;
                    code << std::ifstream(file.path()).rdbuf();
                    AddCode(code.str());
                }
            }
        }
    }

    // `isClass`: the code may also know it as a class or an enumerator.
    bool Has(const std::string& name, bool isClass = false) const {
        // The set lookups come first, since the parts have to be gone through one by one. With
        // "city_{}" in the code, each name that starts with "city_" counts as used.
        return words_.contains(name) || (isClass && identifiers_.contains(name)) ||
               std::ranges::any_of(parts_, [&](const auto& part) {
                   return name.starts_with(part.first) && name.ends_with(part.second);
               });
    }
    // Texts that are their own id.
    bool HasWhole(const std::string& text) const { return code_.find(text) != std::string::npos; }

private:
    void AddPictures(const std::string& texts) {
        // The name ends at the first character that is no letter, digit or underscore:
        // "<Sprite=coin>" gives coin.
        static const std::regex kPicture(R"(<Sprite=(\w+))");
        for (std::sregex_iterator picture(texts.begin(), texts.end(), kPicture), end; picture != end; ++picture) {
            words_.insert(picture->str(1));
        }
    }

    void AddCode(const std::string& code) {
        // A literal may contain escaped quotes but ends on its own line. The raw string needs the
        // delimiter re because the pattern itself contains a bracket followed by a quote.
        static const std::regex kRemark(R"(//[^\n]*)"), kLiteral(R"re("((?:\\.|[^"\\\n])*)")re");
        code_ += code;
        for (std::sregex_iterator literal(code.begin(), code.end(), kLiteral), end; literal != end; ++literal) {
            words_.merge(WordsOf(literal->str(1)));
            AddParts(literal->str(1));
        }
        // Remarks are cut out only for the identifiers, so a class that is merely talked about
        // doesn't count. The literals above come from the uncut code, as a "//" inside a string
        // would otherwise take the rest of its line along.
        identifiers_.merge(WordsOf(std::regex_replace(code, kRemark, "")));
    }

    // "city_{}", "trophy_" and "_light" are put together with something else.
    void AddParts(const std::string& literal) {
        // From the first opening to the last closing brace, so "a_{}_{}_b" gives "a_" and "_b" and
        // the middle is ignored.
        const std::size_t first = literal.find('{'), last = literal.rfind('}');
        // At least two characters have to remain outside the braces. A bare "{}" would otherwise
        // give two empty parts, which fit every name.
        if (first != std::string::npos && last != std::string::npos && first < last &&
            literal.size() > last - first + 2) {
            parts_.insert({literal.substr(0, first), literal.substr(last + 1)});
        } else if (literal.size() > 2 && literal.ends_with('_')) {
            parts_.insert({literal, ""});
        } else if (literal.size() > 2 && literal.starts_with('_')) {
            parts_.insert({"", literal});
        }
    }

    Names words_, identifiers_;
    std::set<std::pair<std::string, std::string>> parts_; // beginning and end
    std::string code_;
};

TEST(UnusedContentTest, SomethingNamesEachPiece) {
    const Content& content = Content::Get();
    const Mentions mentions;
    Findings findings;
    // The last parameter is generic because each kind of content brings its own rule for what
    // counts as named.
    const auto check = [&](const char* kind, const Names& names, const auto& isNamed) {
        for (const std::string& name : names) {
            if (!isNamed(name)) {
                findings.Add(kind + (" " + name), "nothing uses it");
            }
        }
    };
    const auto isNamed = [&](const std::string& name) { return mentions.Has(name); };
    check("picture", content.pictures, isNamed);
    check("sound", content.sounds, isNamed);
    check("screen", content.screens, [&](const std::string& name) { return mentions.Has(name, true); });
    check("clip", content.clips,
          [&](const std::string& name) { // "Person_Walk_Cleaner" takes the place of "Person_Walk"
              // The part before the last underscore has to be a clip itself, and the part after it
              // has to be named somewhere: here "Person_Walk" and "Cleaner". A name without an
              // underscore has only the plain check.
              const std::size_t end = name.rfind('_');
              return isNamed(name) || (end != std::string::npos && content.clips.contains(name.substr(0, end)) &&
                                       isNamed(name.substr(end + 1)));
          });
    Names texts;
    for (const auto& [id, text] : content.texts) {
        texts.insert(id);
    }
    // A text can also be its own id and stand in the code as it is. A line break is written there
    // as an escape, so only the part before the first one is searched for; without a break it is
    // the whole id.
    check("text", texts, [&](const std::string& id) {
        return isNamed(id) || content.shownTexts.contains(id) ||
               mentions.HasWhole(id.substr(0, id.find_first_of("\r\n")));
    });
}

} // namespace
} // namespace cafe
