#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <string_view>

namespace pack {

// What pictures are composed of, beside icons: other pictures, and words of the templates below content/screens.
class PartSet {
public:
    struct Part {
        std::string file; // as errors show it
        std::string text;
    };

    void AddPicture(std::string name, Part part) { pictures_.emplace(std::move(name), std::move(part)); }
    void AddTemplates(const std::string& text);

    // Null when there is none.
    const Part* FindPicture(const std::string& name) const;

    // The plain values of a template and of those it uses. Throws std::runtime_error when there is none.
    std::map<std::string, std::string> TemplateWords(const std::string& name) const;

    // Changes with whatever the picture's parts show; 0 for a picture without any.
    std::uint64_t Key(const std::string& picture) const;

private:
    // Adds the texts of all that is named in this one.
    void Collect(std::string_view text, std::set<std::string_view>& texts) const;

    std::map<std::string, Part, std::less<>> pictures_;
    std::map<std::string, std::string, std::less<>> templates_; // their texts
};

} // namespace pack
