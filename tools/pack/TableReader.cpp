/*
 * Turns a table, which may be written in several short forms, into the JSON text of an array of
 * records. Rows and InnerRows first bring each form to plain records, still as Docs; Reader then
 * goes through their members, looks each up in the RecordShape and converts its value to the kind
 * of the field, going down into inner records. Docs that are made on the way take over the place
 * of what they stand for, so that errors can point to it.
 */
#include "pack/TableReader.h"

#include "engine/base/Log.h"
#include "pack/ContentError.h"

#include <algorithm>
#include <charconv>
#include <limits>
#include <nlohmann/json.hpp>
#include <set>

namespace pack {
namespace {

using engine::Doc;
using engine::Format;
using Json = nlohmann::ordered_json;
using FieldKind = RecordShape::Kind;

// For Docs that are made here: they get the file and line of the text that they come from.
Doc At(const Doc& place, Doc doc) {
    doc.SetPlace(place.File(), place.Line());
    return doc;
}

Doc TextAt(const Doc& place, std::string text) {
    return At(place, Doc::MakeText(std::move(text)));
}

// Inner records that mostly consist of a name and a value may be written so: {needVIP: 30, unlockGame: pcgame_1}.
struct Pair {
    std::string_view name, value;
};
// The first pair whose fields are both in the shape counts, so the order matters: with GoodsID,
// GoodsCount and Value, a plain value goes to GoodsCount.
constexpr Pair kPairs[] = {
    {"GoodsID", "GoodsCount"}, {"GoodsID", "Value"}, {"Goodsid", "Value"}, {"Type", "Value"}, {"DecType", "ItemPrefab"},
};

// Null for shapes without such a pair; otherwise it points into kPairs and stays valid.
const Pair* FindPair(const RecordShape& shape) {
    const auto found = std::find_if(std::begin(kPairs), std::end(kPairs), [&](const Pair& pair) {
        return shape.Find(pair.name) != nullptr && shape.Find(pair.value) != nullptr;
    });
    return found == std::end(kPairs) ? nullptr : found;
}

// Fields that come as GoodsID1, GoodsCount1, GoodsID2, ... may be written so: GoodsID: {goods_gold: 5, item1: 2}.
// The answer is the name of the values, here GoodsCount; empty for others.
std::string FindNumbered(const RecordShape& shape, const std::string& name) {
    for (const auto& [end, other] : {std::pair("ID", "Count"), std::pair("Type", "Value")}) {
        if (name.ends_with(end)) {
            // "GoodsID" loses "ID" and gets "Count". Only the first places, GoodsID1 and
            // GoodsCount1, are looked up here; AddNumbered checks the later ones as it fills them.
            const std::string values = name.substr(0, name.size() - std::string_view(end).size()) + other;
            if (shape.Find(name + "1") != nullptr && shape.Find(values + "1") != nullptr) {
                return values;
            }
        }
    }
    return {};
}

// Puts fields of the record where the text names them: "Name_<ID>".
Doc FillIn(const Doc& pattern, const Doc& record) {
    std::vector<Doc> items;
    std::vector<Doc::Member> members;
    std::string text;
    switch (pattern.GetKind()) {
    case Doc::Kind::Null:
        return pattern;
    case Doc::Kind::List:
        for (const Doc& item : pattern.Items()) {
            items.push_back(FillIn(item, record));
        }
        return At(pattern, Doc::MakeList(std::move(items)));
    case Doc::Kind::Map:
        for (const auto& [name, value] : pattern.Members()) {
            // Names of members are filled in as well, by way of a text Doc, so that the same code
            // does both.
            members.emplace_back(FillIn(TextAt(value, name), record).Text(), FillIn(value, record));
        }
        return At(pattern, Doc::MakeMap(std::move(members)));
    case Doc::Kind::Text:
        break;
    }
    const std::string& from = pattern.Text();
    for (std::size_t i = 0; i < from.size();) {
        // For "Name_<ID>" and the ID desk_1, open is 5 and close is 8: "Name_" is copied, desk_1
        // follows, and i becomes 9, the end. Without a "<" both are npos, and the rest of the text
        // is copied.
        const std::size_t open = from.find('<', i), close = from.find('>', open);
        text += from.substr(i, open - i);
        if (close == std::string::npos) {
            // A "<" that nothing closes stays as it is.
            text += open == std::string::npos ? "" : from.substr(open);
            break;
        }
        const std::string name = from.substr(open + 1, close - open - 1);
        const Doc* value = record.Find(name);
        // Only a field with a single text can be put in; a list, a map or nothing is an error.
        if (value == nullptr || !value->IsText()) {
            Fail(record, Format("\"{}\" needs the record's {}, which it hasn't got", from, name));
        }
        text += value->Text();
        i = close + 1;
    }
    return TextAt(pattern, std::move(text));
}

Doc AddMissing(const Doc& record, const Doc& each) {
    std::vector<Doc::Member> members = record.Members();
    for (const auto& [name, value] : each.Members()) {
        if (record.Find(name) == nullptr) {
            // Filled from the record as it was written, so a pattern can't refer to another field
            // that is itself added here.
            members.emplace_back(name, FillIn(value, record));
        }
    }
    return At(record, Doc::MakeMap(std::move(members)));
}

// The record, with one more member before the others.
Doc WithFirst(const Doc& record, std::string name, Doc value) {
    std::vector<Doc::Member> members = record.Members();
    // The JSON keeps the order of members, so this one comes first there too.
    members.emplace(members.begin(), std::move(name), std::move(value));
    return At(record, Doc::MakeMap(std::move(members)));
}

// desk_1: {...}, desk_2: {...}
std::vector<Doc> RowsById(const Doc& table) {
    std::vector<Doc> rows;
    const Doc* each = nullptr;
    for (const auto& [name, value] : table.Members()) {
        if (!value.IsMap() && !value.IsNull()) {
            Fail(value, Format("{} should be a record: names with values", name));
        }
        // "each" is no record but holds fields for all the others, so it can't serve as an id in
        // this form.
        if (name == "each") {
            each = &value;
        } else if (value.Find("ID") != nullptr) {
            Fail(value, Format("{} is the id already; ID says it again", name));
        } else {
            // The ID goes in before the fields of "each" are added, as their patterns may ask for
            // it.
            rows.push_back(WithFirst(value, "ID", TextAt(value, name)));
        }
    }
    // Done after the loop, so that "each" may stand anywhere in the table, and also reaches the
    // records before it.
    if (each != nullptr) {
        std::transform(rows.begin(), rows.end(), rows.begin(), [&](const Doc& row) { return AddMissing(row, *each); });
    }
    return rows;
}

// [[ID, Price], [desk_1, 5], [desk_2, 8]]
std::vector<Doc> RowsOfGrid(const Doc& table) {
    // Needs at least one line, and every line has to be a list; Rows checks both.
    std::vector<Doc> rows;
    const std::vector<Doc>& names = table.Items().front().Items();
    for (const Doc& line : table.Items()) {
        if (line.Items().size() != names.size()) {
            Fail(line, Format("{} values for {} columns", line.Items().size(), names.size()));
        }
        std::vector<Doc::Member> members;
        for (std::size_t i = 0; i < names.size(); ++i) {
            // The line with the names goes through this loop first, so wrong names are found
            // before any record is built from them.
            if (!names[i].IsText()) {
                Fail(names[i], "the first line of a grid names its columns");
            }
            // An empty cell leaves the field out of this record.
            if (!line.Items()[i].IsNull()) {
                members.emplace_back(names[i].Text(), line.Items()[i]);
            }
        }
        rows.push_back(At(line, Doc::MakeMap(std::move(members))));
    }
    // The first row was made from the names themselves and is no record.
    rows.erase(rows.begin());
    return rows;
}

std::vector<Doc> Rows(const Doc& table) {
    if (table.IsMap()) {
        return RowsById(table);
    }
    if (table.IsText()) {
        Fail(table, "records are expected here");
    }
    const auto isList = [](const Doc& item) { return item.IsList(); };
    // The test for an empty list has to come first: all_of holds for an empty one, and RowsOfGrid
    // reads the front.
    if (!table.Items().empty() && std::all_of(table.Items().begin(), table.Items().end(), isList)) {
        return RowsOfGrid(table);
    }
    for (const Doc& item : table.Items()) {
        if (!item.IsMap()) {
            Fail(item, "a record is expected here: names with values");
        }
    }
    return table.Items();
}

// {needVIP: 30, unlockGame: {Value: pcgame_1, DesID: Cond_Game}}
void AddPairs(const Doc& map, const Pair& pair, std::vector<Doc>& rows) {
    for (const auto& [name, value] : map.Members()) {
        // A plain value gets the pair's second name: needVIP: 30 becomes {Type: needVIP, Value:
        // 30}. A map already names its fields and only gets the first one added, as with
        // unlockGame.
        const Doc rest = value.IsMap() ? value : At(value, Doc::MakeMap({{std::string(pair.value), value}}));
        rows.push_back(WithFirst(rest, std::string(pair.name), TextAt(value, name)));
    }
}

std::vector<Doc> InnerRows(const Doc& list, const RecordShape& shape) {
    const Pair* pair = FindPair(shape);
    // Short is a map that lacks the pair's first field, so a full record in a list has to give
    // that field. This reads through pair, so it may only be called once pair is known not to be
    // null.
    const auto isShort = [&](const Doc& item) { return item.IsMap() && item.Find(pair->name) == nullptr; };
    // Grids, lists of full records and shapes without a pair go the common way. A map is read as
    // pairs straight away, so a single full record has to stand in a list.
    if (pair == nullptr || !(list.IsMap() || std::any_of(list.Items().begin(), list.Items().end(), isShort))) {
        return Rows(list);
    }
    std::vector<Doc> rows;
    if (list.IsMap()) {
        AddPairs(list, *pair, rows);
    }
    // Short and full records may be mixed in one list, and keep their order.
    for (const Doc& item : list.Items()) {
        if (isShort(item)) {
            AddPairs(item, *pair, rows);
        } else {
            rows.push_back(item);
        }
    }
    return rows;
}

// The whole text has to fit the type: for a whole number "2.5" is refused because ".5" is left
// over, and 3000000000 is out of range for 32 bits.
template <class T>
Json ReadNumber(const Doc& value, const std::string& name) {
    const std::string& text = value.Text();
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (!value.IsText() || error != std::errc() || end != text.data() + text.size()) {
        Fail(value, Format("{} is a {}{}, not \"{}\"", name, std::is_integral_v<T> ? "whole number" : "number",
                           error == std::errc::result_out_of_range ? " of a smaller size" : "", text));
    }
    return number;
}

// Holds no state. Record, Value and Inner call each other as deep as the records are nested, each
// time with the shape of the inner record.
class Reader {
public:
    Json Record(const Doc& row, const RecordShape& shape) const {
        Json record = Json::object();
        for (const auto& [name, value] : row.Members()) {
            // A field without a value is left out of the JSON, as if it weren't written.
            if (value.IsNull()) {
                continue;
            }
            // A field of exactly this name goes before the numbered short form.
            if (const RecordShape::Field* field = shape.Find(name)) {
                record[name] = Value(value, *field, row);
            } else if (const std::string values = FindNumbered(shape, name); !values.empty()) {
                AddNumbered(record, row, shape, name, values);
            } else {
                Fail(value, Format("there is no field {} here", name));
            }
        }
        return record;
    }

private:
    void AddNumbered(Json& record, const Doc& row, const RecordShape& shape, const std::string& name,
                     const std::string& values) const {
        int number = 0;
        // The name comes from this row's own members, so it is found.
        const Doc& pairs = *row.Find(name);
        if (!pairs.IsMap()) {
            Fail(pairs, Format("{} without a number takes names with values", name));
        }
        for (const auto& [key, value] : pairs.Members()) {
            // Places are numbered from 1 in the order of writing: GoodsID: {goods_gold: 5, item1:
            // 2} gives GoodsID1 goods_gold, GoodsCount1 5, GoodsID2 item1 and GoodsCount2 2.
            const std::string end = std::to_string(++number);
            const RecordShape::Field *field = shape.Find(name + end), *other = shape.Find(values + end);
            // The shape sets how many places there are; one entry too many is an error, not
            // dropped.
            if (field == nullptr || other == nullptr) {
                Fail(value, Format("{} has only {} places", name, number - 1));
            }
            record[field->name] = key;
            record[other->name] = Value(value, *other, row);
        }
    }

    // The row is passed along because inner lists may take over its ID.
    Json Value(const Doc& value, const RecordShape::Field& field, const Doc& row) const {
        if (field.kind == FieldKind::Record) {
            return field.isList ? Inner(value, *field.record, row) : Record(value, *field.record);
        }
        if (!field.isList) {
            return Single(value, field);
        }
        Json list = Json::array();
        // A single text stands for a list of one, so the brackets may be left out.
        if (value.IsText()) {
            list.push_back(Single(value, field));
        }
        for (const Doc& item : value.Items()) {
            list.push_back(Single(item, field));
        }
        if (value.IsMap()) {
            Fail(value, Format("{} is a list", field.name));
        }
        return list;
    }

    Json Single(const Doc& value, const RecordShape::Field& field) const {
        if (!value.IsText()) {
            Fail(value, Format("{} takes a single value here", field.name));
        }
        switch (field.kind) {
        case FieldKind::Int32:
            return ReadNumber<std::int32_t>(value, field.name);
        case FieldKind::Int64:
            return ReadNumber<std::int64_t>(value, field.name);
        case FieldKind::Float:
            return ReadNumber<float>(value, field.name);
        // Other kinds stay text, even if it looks like a number.
        default:
            return value.Text();
        }
    }

    // Levels count themselves, and an inner record belongs to the outer one's id, unless they say otherwise.
    Json Inner(const Doc& value, const RecordShape& shape, const Doc& outer) const {
        const std::vector<Doc> rows = InnerRows(value, shape);
        const auto has = [&](const char* name) {
            return std::any_of(rows.begin(), rows.end(), [&](const Doc& row) { return row.Find(name) != nullptr; });
        };
        // One record with a Level of its own stops the counting for the whole list, so that given
        // and counted levels don't mix.
        const RecordShape::Field* level = has("Level") ? nullptr : shape.Find("Level");
        // Shapes with a pair don't take over the ID, even if they have such a field. The outer row
        // is looked at after ReadTable gave it an ID, so numbers given there are passed on as
        // well.
        const Doc* id = shape.Find("ID") != nullptr && FindPair(shape) == nullptr ? outer.Find("ID") : nullptr;
        Json records = Json::array();
        for (const Doc& row : rows) {
            Json record = Record(row, shape);
            if (id != nullptr && !record.contains("ID")) {
                record["ID"] = id->Text();
            }
            if (level != nullptr) {
                // This record isn't in the list yet, so the first one gets level 1. Single turns
                // the text into the kind that the field has.
                record["Level"] = Single(TextAt(row, std::to_string(records.size() + 1)), *level);
            }
            records.push_back(std::move(record));
        }
        return records;
    }
};

} // namespace

std::string ReadTable(const Doc& table, const RecordShape& shape) {
    const Reader reader;
    if (shape.Find("ID") == nullptr) { // settings: one record, which needs no name
        if (!table.IsMap()) {
            Fail(table, "names with values are expected here");
        }
        // An array even for the one record, so the result has the same form for both sorts of
        // table.
        return Json::array({reader.Record(table, shape)}).dump();
    }
    Json records = Json::array();
    std::set<std::string> ids;
    for (const Doc& row : Rows(table)) {
        Json record = reader.Record(
            row.Find("ID") != nullptr ? row : WithFirst(row, "ID", TextAt(row, std::to_string(records.size() + 1))),
            shape);
        // Ids are compared as strings, so the shape's ID has to be a text field. Given and counted
        // ids share one set, so a row named "2" collides with a second row that has no ID.
        if (!ids.insert(record["ID"]).second) {
            Fail(row, Format("there is a {} already", std::string(record["ID"])));
        }
        records.push_back(std::move(record));
    }
    return records.dump();
}

} // namespace pack
