/*
 * Parses JSON with nlohmann's library and hands out views that are bare pointers into the parsed
 * tree. Parse checks the size, depth and member count first, then keeps the tree alive just while
 * the callback runs. Item, Member and Find give further views into that same tree, and the
 * accessors cast the pointer back before asking the library, which throws when the kind doesn't
 * fit.
 */
#include "core/JsonValue.h"

#include <cmath>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <utility>
#include <vector>

namespace cafe {
namespace {

using ParsedJson = nlohmann::ordered_json;

// The cast holds because each JsonValue is built from the address of a ParsedJson; a pointer to
// anything else would be undefined behaviour.
const ParsedJson& Parsed(const void* value) {
    return *static_cast<const ParsedJson*>(value);
}

const ParsedJson::array_t& ItemsOf(const void* value) {
    return Parsed(value).get_ref<const ParsedJson::array_t&>();
}

const ParsedJson::object_t& MembersOf(const void* value) {
    return Parsed(value).get_ref<const ParsedJson::object_t&>();
}

// The parser looks for each member's name among all earlier ones: a huge object would take hours.
constexpr int kMostMembers = 10'000;

// One pass over the characters, without recursion, so that the depth is known before the parser
// runs. It doesn't judge the syntax; that is left to the parser.
bool IsWithinLimits(std::string_view text) {
    if (text.size() > JsonValue::kLongest) {
        return false;
    }
    std::vector<int> members; // so far, in each bracket that is open
    bool isInText = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char letter = text[i];
        if (letter == '"') {
            isInText = !isInText;
        } else if (isInText) {
            // Skips the escaped character, so that the quote in \" doesn't end the text.
            i += letter == '\\' ? 1 : 0;
        } else if (letter == '[' || letter == '{') {
            members.push_back(0);
        } else if (members.empty()) {
            // Outside all brackets there is nothing to count, and back and pop_back below never
            // meet an empty vector.
            continue;
        } else if (letter == ']' || letter == '}') {
            members.pop_back();
        } else if (letter == ':' && ++members.back() > kMostMembers) {
            // Outside texts, each member has one colon. The 10,000th in an object still passes,
            // the 10,001st doesn't.
            return false;
        }
        if (std::ssize(members) > JsonValue::kDeepest) {
            return false;
        }
    }
    return true;
}

} // namespace

void JsonValue::Parse(std::string_view text, const std::function<void(JsonValue)>& read) {
    if (!IsWithinLimits(text)) {
        throw std::runtime_error("too long, nested too deeply, or too many members");
    }
    // The tree dies when this call returns, so read must copy what it wants to keep and store no
    // JsonValue.
    const ParsedJson parsed = ParsedJson::parse(text);
    read(JsonValue(&parsed));
}

bool JsonValue::IsObject(std::string_view text) {
    // With exceptions off, a failed parse gives a discarded value, which is no object.
    return IsWithinLimits(text) && ParsedJson::parse(text, nullptr, false).is_object();
}

bool JsonValue::IsNull() const {
    return Parsed(value_).is_null();
}

bool JsonValue::IsText() const {
    return Parsed(value_).is_string();
}

bool JsonValue::Bool() const {
    return Parsed(value_).get<bool>();
}

std::int64_t JsonValue::Integer() const {
    const ParsedJson& json = Parsed(value_);
    // 9223372036854775808 would turn negative when converted, and converting a double beyond the
    // range is undefined, so both are refused beforehand. A fraction such as 2.9 passes and
    // becomes 2. Values that are no numbers pass too, and get throws for them.
    const bool fits = json.is_number_unsigned() ? std::in_range<std::int64_t>(json.get<std::uint64_t>())
                                                : !json.is_number_float() || std::abs(json.get<double>()) < 0x1p63;
    if (!fits) {
        throw std::out_of_range("number too large: " + json.dump());
    }
    return json.get<std::int64_t>();
}

double JsonValue::Number() const {
    return Parsed(value_).get<double>();
}

const std::string& JsonValue::Text() const {
    return Parsed(value_).get_ref<const std::string&>();
}

std::string JsonValue::Written() const {
    // Compact, on one line; broken UTF-8 is replaced, where dump would otherwise throw.
    return Parsed(value_).dump(-1, ' ', false, ParsedJson::error_handler_t::replace);
}

std::size_t JsonValue::ItemCount() const {
    return ItemsOf(value_).size();
}

JsonValue JsonValue::Item(std::size_t place) const {
    return JsonValue(&ItemsOf(value_).at(place));
}

std::size_t JsonValue::MemberCount() const {
    return MembersOf(value_).size();
}

std::pair<const std::string&, JsonValue> JsonValue::Member(std::size_t place) const {
    // The ordered object keeps its members in a vector, which makes access by place possible.
    // Nothing checks the bounds here, so place must be below MemberCount.
    const auto& [name, member] = MembersOf(value_).data()[place];
    return {name, JsonValue(&member)};
}

std::optional<JsonValue> JsonValue::Find(std::string_view name) const {
    // Compares names one after another, so each lookup costs more the more members the object has.
    for (const auto& [key, member] : MembersOf(value_)) {
        if (key == name) {
            return JsonValue(&member);
        }
    }
    return std::nullopt;
}

} // namespace cafe
