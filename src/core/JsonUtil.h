#pragma once

#include "core/Common.h"
#include "core/JsonValue.h"
#include "core/LLog.h"

#include <cmath>
#include <map>
#include <memory>
#include <optional>
#include <span>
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

// `others` are further entries of a map, each with its JSON.
template <class T>
void Write(JsonWriter& out, const T& value, std::span<const std::pair<std::string, std::string>> others = {}) {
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
        for (const auto& [name, json] : others) {
            out.Name(name);
            out.Raw(json);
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

// None when no member of the enum has that number.
template <class E>
std::optional<E> ToMember(std::int64_t number) {
    std::optional<E> found;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto member) {
        if (std::cmp_equal(static_cast<std::underlying_type_t<E>>(member.value), number)) {
            found = member.value;
        }
    });
    return found;
}

std::optional<std::int64_t> ToWhole(std::string_view text);

// A map's key; none when this version doesn't know it. A member of an enum stands there by its name or its number.
template <class K>
std::optional<K> ReadKey(const std::string& text) {
    if constexpr (std::is_enum_v<K>) {
        if (K key{}; engine::ParseEnum(text, key)) {
            return key;
        }
        const std::optional<std::int64_t> number = ToWhole(text);
        return number ? ToMember<K>(*number) : std::nullopt;
    } else if constexpr (std::is_integral_v<K>) {
        const std::optional<std::int64_t> number = ToWhole(text);
        return number && std::in_range<K>(*number) ? std::optional(static_cast<K>(*number)) : std::nullopt;
    } else {
        return K(text);
    }
}

// The value of a field, also under the name that an older version gave it; then the record has
//
//     static constexpr std::pair<std::string_view, std::string_view> kOldNames[] = {{"price", "cost"}};
template <class T>
std::optional<JsonValue> FindField(JsonValue record, std::string_view name) {
    std::optional<JsonValue> field = record.Find(name);
    if constexpr (requires { T::kOldNames; }) {
        for (const auto& [now, before] : T::kOldNames) {
            field = !field && now == name ? record.Find(before) : field;
        }
    }
    return field;
}

// Members that the record doesn't have are ignored; those that are missing stay as they are. A null is an empty text,
// an empty list or no object. Maps and objects are filled on top of what the record begins with, lists are replaced.
// Keys and members of enums that this version doesn't know are passed over. A value of the wrong kind throws.
template <class T>
void Read(JsonValue json, T& value) {
    if (json.IsNull()) {
        if constexpr (std::is_same_v<T, std::string> || IsPointerType<T>::value || IsVectorType<T>::value ||
                      IsMapType<T>::value) {
            value = T();
        }
        return;
    }
    if constexpr (std::is_enum_v<T>) {
        value = (json.IsText() ? ReadKey<T>(json.Text()) : ToMember<T>(json.Integer())).value_or(value);
    } else if constexpr (std::is_same_v<T, bool>) {
        value = json.Bool();
    } else if constexpr (std::is_integral_v<T>) {
        if (!std::in_range<T>(json.Integer())) {
            throw std::out_of_range(engine::Format("number too large: {}", json.Integer()));
        }
        value = static_cast<T>(json.Integer());
    } else if constexpr (std::is_floating_point_v<T>) {
        value = static_cast<T>(json.Number());
        if (!std::isfinite(value)) {
            throw std::out_of_range(engine::Format("number too large: {}", json.Number()));
        }
    } else if constexpr (std::is_same_v<T, std::string>) {
        value = json.Text();
    } else if constexpr (IsPointerType<T>::value) {
        if (!value) {
            value.reset(new typename T::element_type());
        }
        Read(json, *value);
    } else if constexpr (IsVectorType<T>::value) {
        value.clear();
        for (std::size_t i = 0; i < json.ItemCount(); ++i) {
            typename T::value_type read{}; // a list of switches has no references to its items
            Read(json.Item(i), read);
            value.push_back(std::move(read));
        }
    } else if constexpr (IsMapType<T>::value) {
        for (std::size_t i = 0; i < json.MemberCount(); ++i) {
            const auto [name, item] = json.Member(i);
            if (auto key = ReadKey<typename T::key_type>(name)) {
                typename T::mapped_type read{};
                Read(item, read);
                value.insert_or_assign(std::move(*key), std::move(read));
            }
        }
    } else {
        static_assert(engine::HasFields<T>, "a record without FIELDS or RECORD");
        engine::ForEachField(value, [&](std::string_view name, auto& member) {
            if (const std::optional<JsonValue> item = FindField<T>(json, name)) {
                Read(*item, member);
            }
        });
    }
}

} // namespace detail

// Records as JSON text and back. Members are the fields by name, in the order of their declaration.
struct JsonUtil {
    // A null pointer gives an empty text, with a line in the log.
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
        if (!ReadInto(json, fileName, [&](JsonValue parsed) { detail::Read(parsed, value); })) {
            return std::nullopt;
        }
        return value;
    }

    // A whole text without a record's help.
    static bool ReadInto(std::string_view json, std::string_view fileName, const std::function<void(JsonValue)>& read);
};

} // namespace cafe
