#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace cafe {

// Everything that was packed, to be looked through: tables as lists of JSON records, names of everything else.
struct Content {
    using Json = nlohmann::ordered_json;
    using Names = std::set<std::string, std::less<>>;

    // Of this build, or where CAFE_CONTENT points to.
    static std::filesystem::path Folder();
    static const Content& Get();

    const Json& Table(std::string_view name) const;
    const Json& TextRow(std::string_view id) const; // empty when there is none: `ContentTest` names that
    bool HasTable(const std::string& name) const { return tables.contains(name); }
    Names Ids(std::initializer_list<const char*> tableNames) const;

    std::map<std::string, Json, std::less<>> tables;
    Names missing; // tables
    std::map<std::string, Json, std::less<>> texts;
    Names textsTwice;
    Names pictures, screens, clips, sounds;
    Names words;      // that screens and clips consist of
    Names shownTexts; // ids that screens name
};

// Fields of a record; what isn't written is empty.
std::string Text(const Content::Json& record, const std::string& field);
std::vector<std::string> List(const Content::Json& record, const std::string& field);
const Content::Json& Records(const Content::Json& record, std::string_view field);

// "StaffCfgs cook"
std::string Place(const char* table, const Content::Json& record);
Content::Names Words(const char* text);
// Whatever may be a name in it, between other signs.
Content::Names WordsOf(std::string_view text);
std::optional<double> ToNumber(const std::string& text);

// A field of a record, wherever it lies in its table.
struct Field {
    std::string place; // "StaffCfgs cook StaffLVs[2].SkillCD"
    std::string parent, name;
    const Content::Json& record;
    const Content::Json& value;

    // Some names mean different things in different tables: "Affects.Type".
    bool IsIn(const Content::Names& names) const { return names.contains(name) || names.contains(parent + "." + name); }
};

// All fields of all records.
void VisitAll(const std::function<void(const Field&)>& visit);
// Each text of a field that isn't empty.
void ForEachText(const Field& field, const std::function<void(const std::string&)>& visit);

// Collects what is wrong and tells it all at once, when the test ends.
class Findings {
public:
    ~Findings();
    void Add(const std::string& place, const std::string& what) { lines_.insert(place + ": " + what); }

private:
    std::set<std::string> lines_;
};

} // namespace cafe
