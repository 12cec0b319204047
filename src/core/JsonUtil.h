#pragma once

#include "core/Common.h"
#include "core/LLog.h"

#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <optional>
#include <type_traits>
#include <unordered_map>
#include <utility>

namespace cafe {

// Writes JSON text from front to back: saves are written often, so nothing is built in between.
class JsonWriter {
public:
    explicit JsonWriter(bool pretty) : pretty_(pretty) {}

    void Begin(char bracket);
    void Name(std::string_view name); // of the next value
    void Item();                      // the next value of a list follows
    void End(char bracket);

    void Text(std::string_view text);
    void Raw(std::string_view text) { out_ += text; }
    void Number(double number, bool isSingle);

    std::string Take() { return std::move(out_); }

private:
    void NextLine();

    std::string out_;
    int depth_ = 0;
    bool pretty_;
    bool empty_ = true; // nothing stands in the innermost bracket yet
};

namespace detail {

template <class T>
struct IsMapType : std::false_type {};
template <class K, class V, class... R>
struct IsMapType<std::map<K, V, R...>> : std::true_type {};
template <class K, class V, class... R>
struct IsMapType<std::unordered_map<K, V, R...>> : std::true_type {};
template <class T>
struct IsVectorType : std::false_type {};
template <class T>
struct IsVectorType<std::vector<T>> : std::true_type {};
template <class T>
struct IsPointerType : std::false_type {};
template <class T>
struct IsPointerType<std::unique_ptr<T>> : std::true_type {};
template <class T>
struct IsPointerType<std::shared_ptr<T>> : std::true_type {};

template <class T>
void Write(JsonWriter& out, const T& value) {
    if constexpr (std::is_same_v<T, bool>) {
        out.Raw(value ? "true" : "false");
    } else if constexpr (std::is_enum_v<T>) {
        out.Raw(std::to_string(static_cast<std::int64_t>(value)));
    } else if constexpr (std::is_floating_point_v<T>) {
        out.Number(value, std::is_same_v<T, float>);
    } else if constexpr (std::is_integral_v<T>) {
        out.Raw(std::to_string(value));
    } else if constexpr (std::is_convertible_v<T, std::string_view>) {
        out.Text(value);
    } else if constexpr (IsPointerType<T>::value) {
        if (value) {
            Write(out, *value);
        } else {
            out.Raw("null");
        }
    } else if constexpr (IsVectorType<T>::value) {
        out.Begin('[');
        for (const auto& item : value) {
            out.Item();
            Write(out, item);
        }
        out.End(']');
    } else if constexpr (IsMapType<T>::value) {
        out.Begin('{');
        for (const auto& [key, item] : value) {
            if constexpr (std::is_enum_v<std::remove_cvref_t<decltype(key)>>) {
                out.Name(engine::EnumName(key));
            } else {
                out.Name(engine::Format("{}", key));
            }
            Write(out, item);
        }
        out.End('}');
    } else {
        static_assert(engine::HasFields<T>, "a record without FIELDS or RECORD");
        out.Begin('{');
        engine::ForEachField(value, [&](std::string_view name, const auto& member) {
            out.Name(name);
            Write(out, member);
        });
        out.End('}');
    }
}

template <class K>
K ReadKey(const std::string& text) {
    if constexpr (std::is_enum_v<K>) {
        K key{};
        if (!engine::ParseEnum(text, key)) {
            key = static_cast<K>(std::stoll(text));
        }
        return key;
    } else if constexpr (std::is_integral_v<K>) {
        return static_cast<K>(std::stoll(text));
    } else {
        return K(text);
    }
}

// Members that the record doesn't have are ignored; those that are missing stay as they are. A null is an empty text,
// an empty list or no object. Maps and objects are filled on top of what the record begins with, lists are replaced. A
// value of the wrong kind throws.
template <class T>
void Read(const nlohmann::ordered_json& json, T& value) {
    if (json.is_null()) {
        if constexpr (std::is_same_v<T, std::string> || IsPointerType<T>::value || IsVectorType<T>::value ||
                      IsMapType<T>::value) {
            value = T();
        }
        return;
    }
    if constexpr (std::is_enum_v<T>) {
        if (json.is_string()) {
            value = ReadKey<T>(json.get<std::string>());
        } else {
            value = static_cast<T>(json.get<std::int64_t>());
        }
    } else if constexpr (std::is_integral_v<T> && !std::is_same_v<T, bool>) {
        const auto number = json.get<std::int64_t>();
        if (!std::in_range<T>(number)) {
            throw std::out_of_range("number too large: " + json.dump());
        }
        value = static_cast<T>(number);
    } else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string>) {
        value = json.get<T>();
    } else if constexpr (IsPointerType<T>::value) {
        if (!value) {
            value.reset(new typename T::element_type());
        }
        Read(json, *value);
    } else if constexpr (IsVectorType<T>::value) {
        value.clear();
        for (const auto& item : json.get_ref<const nlohmann::ordered_json::array_t&>()) {
            typename T::value_type read{}; // a list of switches has no references to its items
            Read(item, read);
            value.push_back(std::move(read));
        }
    } else if constexpr (IsMapType<T>::value) {
        for (const auto& [name, item] : json.get_ref<const nlohmann::ordered_json::object_t&>()) {
            typename T::mapped_type read{};
            Read(item, read);
            value.insert_or_assign(ReadKey<typename T::key_type>(name), std::move(read));
        }
    } else {
        static_assert(engine::HasFields<T>, "a record without FIELDS or RECORD");
        const auto& members = json.get_ref<const nlohmann::ordered_json::object_t&>();
        engine::ForEachField(value, [&](std::string_view name, auto& member) {
            for (const auto& [key, item] : members) {
                if (key == name) {
                    Read(item, member);
                }
            }
        });
    }
}

} // namespace detail

// Records as JSON text and back. Members are the fields by name, in the order of their declaration.
struct JsonUtil {
    // Of nothing: an empty text, with a line in the log.
    template <class T>
    static std::string ToJson(const T& obj, bool prettyPrint = false) {
        if constexpr (detail::IsPointerType<T>::value) {
            if (!obj) {
                Log::w("--------JsonUtil.ToJson object is NULL--------");
                return "";
            }
        }
        JsonWriter out(prettyPrint);
        detail::Write(out, obj);
        return out.Take();
    }

    // None, with a line in the log, when the text is empty or doesn't fit.
    template <class T>
    static std::optional<T> FromJson(std::string_view json, std::string_view fileName = "") {
        T value{};
        if (!ReadInto(json, fileName, [&](const nlohmann::ordered_json& parsed) { detail::Read(parsed, value); })) {
            return std::nullopt;
        }
        return value;
    }

    // A whole text without a record's help.
    static bool ReadInto(std::string_view json, std::string_view fileName,
                         const std::function<void(const nlohmann::ordered_json&)>& read);
};

} // namespace cafe
