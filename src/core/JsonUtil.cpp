/*
 * Writes JSON straight into one growing string and reads it back behind a single guarded entrance.
 * A caller opens a bracket with Begin, calls Item or Name before each value, writes the value, and
 * closes with End. depth_ and empty_ carry the state between those calls, so their order decides
 * where commas and line breaks fall. ReadInto runs the parser and the caller's callback together
 * and turns an exception from either into a log line and false.
 */
#include "core/JsonUtil.h"

#include "engine/text/Utf.h"

#include <charconv>
#include <cmath>

namespace cafe {

// Indents two spaces for each open bracket, so depth_ must already be right: at depth 2 a line
// begins with four spaces.
void JsonWriter::NextLine() {
    if (pretty_) {
        out_ += '\n';
        out_.append(static_cast<std::size_t>(depth_) * 2, ' ');
    }
}

void JsonWriter::Begin(char bracket) {
    out_ += bracket;
    ++depth_;
    empty_ = true;
}

// For [1,2] the first call finds empty_ true and adds no comma, the second adds one.
void JsonWriter::Item() {
    if (!empty_) {
        out_ += ',';
    }
    empty_ = false;
    NextLine();
}

void JsonWriter::Name(std::string_view name) {
    Item();
    Text(name);
    out_ += pretty_ ? ": " : ":";
}

void JsonWriter::End(char bracket) {
    --depth_;
    // A bracket without content closes on the same line, as {} or [], even when pretty.
    if (!empty_) {
        NextLine();
    }
    // One flag is enough for all levels: the bracket around this one now holds at least the value
    // just closed.
    empty_ = false;
    out_ += bracket;
}

void JsonWriter::Text(std::string_view text) {
    out_ += '"';
    for (std::size_t i = 0; i < text.size();) {
        const auto letter = static_cast<unsigned char>(text[i]);
        // Next has to move i past the bytes it decoded, since continue skips the ++i below.
        if (letter >= 0x80) { // goes through the decoder, so that broken bytes never spoil a whole file
            engine::utf::Append(out_, engine::utf::Next(text, i));
            continue;
        }
        ++i;
        if (letter == '"' || letter == '\\') {
            out_ += '\\';
            out_ += static_cast<char>(letter);
        } else if (letter == '\n') {
            out_ += "\\n";
        } else if (letter == '\r') {
            out_ += "\\r";
        } else if (letter == '\t') {
            out_ += "\\t";
        } else if (letter < 0x20) {
            constexpr char kDigits[] = "0123456789abcdef";
            out_ += "\\u00";
            out_ += kDigits[letter >> 4];
            out_ += kDigits[letter & 15];
        } else {
            out_ += static_cast<char>(letter);
        }
    }
    out_ += '"';
}

// The shortest text that reads back as the same number, with a point, so that it stays a fraction for other readers.
void JsonWriter::Number(double number, bool isSingle) {
    if (!std::isfinite(number)) {
        out_ += "0.0"; // JSON has no such numbers
        return;
    }
    char text[40];
    // A float is narrowed again first; as a double, 0.1f would come out as 0.10000000149011612.
    const auto end = isSingle ? std::to_chars(text, text + sizeof text, static_cast<float>(number)).ptr
                              : std::to_chars(text, text + sizeof text, number).ptr;
    const std::string_view written(text, static_cast<std::size_t>(end - text));
    out_ += written;
    // 5 becomes 5.0, while 0.5 and 1e+20 already show that they are fractions.
    if (written.find_first_of(".e") == std::string_view::npos) {
        out_ += ".0";
    }
}

// The number must fill the whole text: "12a", " 5", "+5", an empty text and anything beyond 64
// bits give none.
std::optional<std::int64_t> detail::ToWhole(std::string_view text) {
    std::int64_t number = 0;
    const char* const end = text.data() + text.size();
    const auto read = std::from_chars(text.data(), end, number);
    return read.ec == std::errc() && read.ptr == end ? std::optional(number) : std::nullopt;
}

// On false, read may already have filled part of its target; FromJson therefore drops its value.
bool JsonUtil::ReadInto(std::string_view json, std::string_view fileName, const std::function<void(JsonValue)>& read) {
    if (json.empty()) {
        Log::w("--------JsonUtil.FormJson json string is NULL--------");
        return false;
    }
    try {
        JsonValue::Parse(json, read);
        return true;
    } catch (const std::exception& e) {
        // The parser quotes the text at which it stopped, and that may be a key.
        const std::string_view reason = e.what();
        engine::log::WriteLine(engine::log::Level::Warning,
                               engine::Format("{}-----json字符串序列化为对象 异常-----{}", fileName,
                                              reason.substr(0, reason.find("; last read"))));
        return false;
    }
}

} // namespace cafe
