/*
 * Keeps the texts of pictures and templates by name, and tells what a picture is composed of.
 * Templates are cut out of their files as raw text and parsed only when TemplateWords asks for
 * them, while Key works on the raw texts alone, so a mistake in a template doesn't stop it. Both
 * follow names from one text to the next and remember what they met, which ends circles. Pictures
 * and templates have to be added before either is asked.
 */
#include "pack/PartSet.h"

#include "engine/base/Log.h"
#include "pack/ContentError.h"
#include "pack/Files.h"
#include "pack/Yaml.h"

#include <algorithm>
#include <cctype>
#include <stdexcept>
#include <vector>

namespace pack {
namespace {

bool IsInName(char c) {
    return std::isalnum(static_cast<unsigned char>(c)) != 0 || c == '_';
}

bool HasParts(std::string_view picture) {
    return picture.find("<part") != std::string_view::npos;
}

// Empty for a template with a mistake, which is told where screens are built.
std::vector<engine::Doc::Member> ReadTemplate(const std::string& text, const std::string& name) {
    try {
        const engine::Doc entry = ReadYamlText(text, name);
        const engine::Doc* members = entry.Find(name);
        return members == nullptr ? std::vector<engine::Doc::Member>() : members->Members();
    } catch (const ContentError&) {
        return {};
    }
}

} // namespace

// A template begins with its name at the start of a line, and ends where the next one begins.
void PartSet::AddTemplates(const std::string& text) {
    // Stays null until the first name, so lines before it are dropped. Indented lines go to the
    // entry above them.
    std::string* entry = nullptr;
    for (std::size_t start = 0, end = 0; start < text.size(); start = end) {
        // Without a last line break, find gives npos, and the minimum makes `end` the size of the
        // text. For "a: 1" that is min(npos, 3) + 1 = 4.
        end = std::min(text.find('\n', start), text.size() - 1) + 1;
        if (IsInName(text[start])) {
            const std::size_t colon = std::min(text.find(':', start), end);
            entry = &templates_[text.substr(start, colon - start)];
        }
        if (entry != nullptr) {
            entry->append(text, start, end - start);
        }
    }
}

const PartSet::Part* PartSet::FindPicture(const std::string& name) const {
    const auto found = pictures_.find(name);
    return found == pictures_.end() ? nullptr : &found->second;
}

std::map<std::string, std::string> PartSet::TemplateWords(const std::string& name) const {
    std::map<std::string, std::string> words;
    std::set<std::string> seen;
    // Ends when a name comes a second time: the last template had no `use` and left `next` as it
    // was, or the templates go in a circle.
    for (std::string next = name; seen.insert(next).second;) {
        const auto found = templates_.find(next);
        if (found == templates_.end()) {
            throw std::runtime_error(engine::Format("no template is called \"{}\"", next));
        }
        for (const auto& [word, value] : ReadTemplate(found->second, next)) {
            if (word == "use") {
                next = value.Text();
            } else if (value.IsText()) {
                // emplace keeps a word that is already there, so a template's own value wins over
                // that of the template it uses.
                words.emplace(word, value.Text());
            }
        }
    }
    return words;
}

std::uint64_t PartSet::Key(const std::string& picture) const {
    std::set<std::string_view> texts;
    if (HasParts(picture)) {
        Collect(picture, texts);
    }
    std::uint64_t key = 0;
    // The set is sorted by content, so the key doesn't depend on the order in which Collect met
    // the texts.
    for (const std::string_view text : texts) {
        key = Hash(text, key);
    }
    return key;
}

// Takes every word that is the name of a picture or a template, whatever it means there: one too many only costs a
// drawing.
void PartSet::Collect(std::string_view text, std::set<std::string_view>& texts) const {
    for (auto at = text.begin(); at != text.end();) {
        const auto start = std::find_if(at, text.end(), IsInName);
        at = std::find_if_not(start, text.end(), IsInName);
        const std::string_view word(start, at);
        if (const auto part = pictures_.find(word); part != pictures_.end()) {
            // Inserting comes before going deeper, so a text that leads back to itself is followed
            // only once. The views point into the maps, which don't change meanwhile.
            if (texts.insert(part->second.text).second && HasParts(part->second.text)) {
                Collect(part->second.text, texts);
            }
        }
        if (const auto entry = templates_.find(word); entry != templates_.end()) {
            if (texts.insert(entry->second).second) {
                Collect(entry->second, texts);
            }
        }
    }
}

} // namespace pack
