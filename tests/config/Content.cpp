/*
 * Reads the game's packed content into one set of tables and names that tests can check against
 * each other. Read goes through the bundles, collects names and words, brings protobuf and JSON
 * tables into the same JSON form and finally indexes the texts by ID. Content::Get does this once
 * and keeps the result. The functions after it read single fields and give something empty for an
 * absent one, VisitAll leads a visitor through the fields of all records, and Findings gathers
 * complaints into one failure.
 */
#include "Content.h"

#include "cvgame/ProtoBufConfigData.pb.h"
#include "engine/files/BundleFile.h"
#include "startup/GameDataManager.h"

#include <charconv>
#include <google/protobuf/util/json_util.h>
#include <gtest/gtest.h>
#include <regex>
#include <sstream>

namespace cafe {
namespace {

using Json = Content::Json;
namespace fs = std::filesystem;

// The type is known only at run time, so the message is made from its descriptor and turned into
// JSON. Fields with default values may be left out there, so a zero can look like an absent field.
Json ReadMessage(const google::protobuf::Descriptor& type, std::span<const std::byte> bytes) {
    const std::unique_ptr<google::protobuf::Message> table(
        google::protobuf::MessageFactory::generated_factory()->GetPrototype(&type)->New());
    EXPECT_TRUE(table->ParseFromArray(bytes.data(), static_cast<int>(bytes.size()))) << type.name();
    google::protobuf::util::JsonPrintOptions options;
    // Otherwise a field such as some_name would come out as someName.
    options.preserve_proto_field_names = true;
    std::string text;
    EXPECT_TRUE(google::protobuf::util::MessageToJsonString(*table, &text, options).ok());
    const Json json = Json::parse(text);
    // The records are the value of the first member. An empty table prints as an object without
    // members, which has no front, so it becomes an empty array.
    return json.empty() ? Json::array() : json.front();
}

// Whatever looks like a text's id, for screens hand them on under many names.
void FindTextIds(const engine::Doc& screen, Content::Names& ids) {
    static const std::regex kTextId("(UI|Msg|UINotify|Common)_\\w+");
    // The whole text has to match: "UI_Start" counts, "see UI_Start" doesn't.
    if (std::regex_match(screen.Text(), kTextId)) {
        ids.insert(screen.Text());
    }
    for (const engine::Doc& item : screen.Items()) {
        FindTextIds(item, ids);
    }
    for (const auto& [name, value] : screen.Members()) {
        FindTextIds(value, ids);
    }
}

// Gathers far more than FindTextIds: single words, whole texts and those member names that begin
// with a capital.
void FindWords(const engine::Doc& doc, Content::Names& words) {
    words.merge(WordsOf(doc.Text()));
    words.insert(doc.Text()); // Chinese texts are their own id
    for (const engine::Doc& item : doc.Items()) {
        FindWords(item, words);
    }
    for (const auto& [name, value] : doc.Members()) {
        if (std::isupper(static_cast<unsigned char>(name[0])) != 0) { // the others are the format's own
            words.merge(WordsOf(name));
        }
        FindWords(value, words);
    }
}

Content Read() {
    Content content;
    std::map<std::string, std::shared_ptr<const engine::BundleFile>> bundles;
    for (const auto& entry : fs::directory_iterator(Content::Folder())) {
        std::string error;
        const auto bundle = engine::BundleFile::Open(entry.path(), error);
        EXPECT_EQ(error, "");
        // A file that can't be opened has been reported above, and the others are still read.
        if (bundle == nullptr) {
            continue;
        }
        // Kept without the ending, so that "resources.pack" is found below as "resources".
        bundles[entry.path().stem()] = bundle;
        for (const engine::PictureEntry& picture : bundle->Pictures()) {
            content.pictures.insert(picture.name);
        }
        for (const std::string& screen : bundle->Names("screen")) {
            content.screens.insert(screen);
            const engine::Doc doc = engine::Doc::Unpack(*bundle->Find("screen", screen));
            FindTextIds(doc, content.shownTexts);
            FindWords(doc, content.words);
        }
        for (const std::string& clip : bundle->Names("animation")) {
            content.clips.insert(clip);
            FindWords(engine::Doc::Unpack(*bundle->Find("animation", clip)), content.words);
        }
        for (const std::string& sound : bundle->Names("sound")) {
            content.sounds.insert(sound);
        }
    }
    // A missing bundle and a missing entry give the same empty result, so both make the table
    // count as missing.
    const auto find = [&](const char* bundle, const std::string& name) {
        const auto found = bundles.find(bundle);
        return found == bundles.end() ? std::nullopt : found->second->Find("data", name);
    };

    const auto& schema = *PB_GameSettings::descriptor()->file();
    for (int i = 0; i < schema.message_type_count(); ++i) {
        const auto& type = *schema.message_type(i);
        const std::string name = type.name().substr(type.name().find('_') + 1);
        // For "PB_Shop" the name is "Shop" and the comparison holds. A type with another prefix,
        // or with no underscore at all, where the name stays whole, fails it and is skipped.
        if (type.name() != "PB_" + name || name == "ViewLanguage2") { // nobody reads that one
            continue;
        }
        if (const auto bytes = find("resources", "ProtobufData/" + name)) {
            content.tables[name] = ReadMessage(type, *bytes);
        } else {
            content.missing.insert(name);
        }
    }
#define CAFE_NAME(Table) #Table,
    for (const std::string name : {CAFE_TABLES(CAFE_NAME)}) {
        // Tables with a message in the schema were dealt with above; only the rest are looked for
        // as JSON.
        if (schema.FindMessageTypeByName("PB_" + name) != nullptr) {
            continue;
        }
        if (const auto bytes = find("gamedatas", name)) {
            const auto* text = reinterpret_cast<const char*>(bytes->data());
            // The bytes don't end with a zero, so the parser gets both ends. Here too the records
            // are the first member's value.
            content.tables[name] = Json::parse(text, text + bytes->size()).front();
        } else {
            content.missing.insert(name);
        }
    }
#undef CAFE_NAME
    for (const char* table : {"OtherLanguages", "ViewLanguage", "GuideLanguages"}) {
        // Asks the content being built and not Content::Get, which is still waiting for this
        // function to return.
        for (const Json& text : content.Table(table)) {
            // The first row with an ID stays, so OtherLanguages wins over the two later tables,
            // and the repeated ID is noted.
            if (!content.texts.emplace(Text(text, "ID"), text).second) {
                content.textsTwice.insert(Text(text, "ID"));
            }
        }
    }
    return content;
}

// Calls the visitor for each field and then goes into the objects of an array, counting from 1. A
// count in the second item of record 5 gets a place like "Shop 5 Items[2].Count", with "Items" as
// its parent. An object that isn't in an array is visited as one field, without its members.
void Visit(const std::string& place, const std::string& parent, const Json& record,
           const std::function<void(const Field&)>& visit) {
    for (const auto& [name, value] : record.items()) {
        visit({place + name, parent, name, record, value});
        for (std::size_t i = 0; value.is_array() && i < value.size(); ++i) {
            if (value[i].is_object()) {
                Visit(place + name + "[" + std::to_string(i + 1) + "].", name, value[i], visit);
            }
        }
    }
}

} // namespace

// The variable wins if it is set and not empty. Otherwise the folder is sought beside the running
// program, whatever the working directory is.
fs::path Content::Folder() {
    const char* const folder = std::getenv("CAFE_CONTENT");
    return folder != nullptr && *folder != '\0' ? fs::path(folder)
                                                : fs::read_symlink("/proc/self/exe").parent_path() / "data/Linux";
}

const Content& Content::Get() {
    // Read on the first call, so a failure while reading is reported in the test that happens to
    // ask first.
    static const Content content = Read();
    return content;
}

const Json& Content::Table(std::string_view name) const {
    // Static, because a reference to it is returned.
    static const Json kEmpty = Json::array();
    const auto found = tables.find(name);
    return found == tables.end() ? kEmpty : found->second;
}

const Json& Content::TextRow(std::string_view id) const {
    static const Json kEmpty = Json::object();
    const auto found = texts.find(id);
    return found == texts.end() ? kEmpty : found->second;
}

Content::Names Content::Ids(std::initializer_list<const char*> tableNames) const {
    Names ids;
    for (const char* table : tableNames) {
        for (const Json& record : Table(table)) {
            ids.insert(Text(record, "ID"));
        }
    }
    return ids;
}

// A number or a truth value comes as it is printed, 5 as "5". Absent fields, arrays and objects
// give an empty text.
std::string Text(const Json& record, const std::string& field) {
    const auto found = record.find(field);
    if (found == record.end() || found->is_structured()) {
        return "";
    }
    return found->is_string() ? found->get<std::string>() : found->dump();
}

std::vector<std::string> List(const Json& record, const std::string& field) {
    std::vector<std::string> list;
    const auto found = record.find(field);
    if (found != record.end() && found->is_array()) {
        for (const Json& item : *found) {
            list.push_back(item.is_string() ? item.get<std::string>() : item.dump());
        }
    } else if (found != record.end()) {
        // A single value makes a list of one, so callers needn't care which form a table uses.
        list.push_back(Text(record, field));
    }
    return list;
}

const Json& Records(const Json& record, std::string_view field) {
    static const Json kEmpty = Json::array();
    const auto found = record.find(field);
    return found == record.end() ? kEmpty : *found;
}

// Splits at white space only, so punctuation stays part of a word, unlike in WordsOf.
Content::Names Words(const char* text) {
    std::istringstream in(text);
    return {std::istream_iterator<std::string>(in), {}};
}

// Takes runs of letters, digits and underscores: "Play(UI_Start, 2)" gives Play, UI_Start and 2.
Content::Names WordsOf(std::string_view text) {
    Content::Names words;
    const auto isPart = [](char letter) {
        return std::isalnum(static_cast<unsigned char>(letter)) != 0 || letter == '_';
    };
    for (auto at = text.begin(); at != text.end();) {
        const auto begin = std::find_if(at, text.end(), isPart);
        at = std::find_if_not(begin, text.end(), isPart);
        // Both are at the end when only separators were left, and then there is no word to add.
        if (begin != at) {
            words.emplace(begin, at);
        }
    }
    return words;
}

std::optional<double> ToNumber(const std::string& text) {
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number has to fill the whole text: "12" is one, "12px" and an empty text are not.
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

void VisitAll(const std::function<void(const Field&)>& visit) {
    for (const auto& [table, records] : Content::Get().tables) {
        for (const Json& record : records) {
            Visit(table + " " + Text(record, "ID") + " ", table, record, visit);
        }
    }
}

void ForEachText(const Field& field, const std::function<void(const std::string&)>& visit) {
    for (const std::string& text : List(field.record, field.name)) {
        // Passes over empty texts and those that begin with a brace.
        if (!text.empty() && text[0] != '{') {
            visit(text);
        }
    }
}

std::string Place(const char* table, const Json& record) {
    return std::string(table) + " " + Text(record, "ID");
}

// Reports when the object goes, all lines in one failure, so it should live inside the test that
// it belongs to.
Findings::~Findings() {
    if (!lines_.empty()) {
        std::string text;
        for (const std::string& line : lines_) {
            text += line + "\n";
        }
        ADD_FAILURE() << lines_.size() << " findings:\n" << text;
    }
}

} // namespace cafe
