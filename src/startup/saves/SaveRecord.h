/*
 * Turns a record into JSON and back without losing what this build can't use. FromJson fills a new
 * record, keeps map entries with unknown keys in unknown_, and replaces the current one only when
 * all of it was accepted. ToJson writes those entries again, together with what TableFit left in
 * putBack_. Copy takes both along, so that a copy can be written just as its source would be.
 */
#pragma once

#include "config/BaseCfgs.h"
#include "core/CloneObj.h"
#include "core/ReflectTools.h"
#include "startup/saves/BaseUserData.h"
#include "startup/saves/TableFit.h"

// For a record's own .cpp: how it is copied, written and read.
namespace cafe {

template <class T>
std::string_view BaseUserData<T>::DefaultFileName() const {
    // The returned view points into this string, so it must be static; each T has its own.
    static const std::string name = ClassName(typeid(T));
    return name;
}

template <class T>
std::string BaseUserData<T>::ToJson() const {
    const T& record = static_cast<const T&>(*this);
    if (putBack_.empty() && unknown_.empty()) {
        return JsonUtil::ToJson(record, true);
    }
    // What putBack_ restores goes into a clone, so the game never sees it: a level of 12 that was
    // clamped to 10 stays 10 in the record and is written as 12.
    T whole = CloneObj(record);
    for (const auto& putBack : putBack_) {
        putBack(whole);
    }
    JsonWriter out(true);
    out.Begin('{');
    engine::ForEachField(whole, [&](std::string_view name, const auto& member) {
        out.Name(name);
        if (const auto others = unknown_.find(name); others != unknown_.end()) {
            detail::Write(out, member, others->second);
        } else {
            detail::Write(out, member);
        }
    });
    out.End('}');
    return out.Take();
}

template <class T>
std::unique_ptr<ISaveable> BaseUserData<T>::Copy() const {
    auto copy = std::make_unique<T>();
    detail::Clone(static_cast<const T&>(*this), *copy);
    // ToJson of the copy needs these two as well; without them it would drop what was set aside.
    copy->putBack_ = putBack_;
    copy->unknown_ = unknown_;
    return copy;
}

template <class T>
bool BaseUserData<T>::FromJson(std::string_view json) {
    // Everything is read into a new record first, so a text that is refused leaves this one as it
    // was.
    T record{};
    const bool isRead = JsonUtil::ReadInto(json, DefaultFileName(), [&](JsonValue parsed) {
        // A file that came into another's place would read as an empty record, and soon be saved as one.
        bool isKnown = parsed.MemberCount() == 0;
        engine::ForEachField(record, [&](std::string_view name, const auto& member) {
            const std::optional<JsonValue> field = detail::FindField<T>(parsed, name);
            isKnown |= field.has_value();
            if (field && !field->IsNull()) {
                record.KeepUnknown(name, *field, member);
            }
        });
        // An object without members passes and leaves the defaults; one that has members, but none
        // of this record's, is refused.
        if (!isKnown) {
            throw std::runtime_error("this is another record");
        }
        detail::Read(parsed, record);
        if (!record.IsPlausible()) {
            throw std::runtime_error("no game has such values");
        }
    });
    if (isRead) {
        static_cast<T&>(*this) = std::move(record);
    }
    return isRead;
}

// A later version may have named more areas or parts.
template <class T>
template <class Member>
void BaseUserData<T>::KeepUnknown(std::string_view name, JsonValue entries, const Member&) {
    // Only enum keys can be unknown here. Maps with text keys take any key, and SetAsideUnknown
    // compares those with the tables later.
    if constexpr (detail::IsMapType<Member>::value) {
        if constexpr (std::is_enum_v<typename Member::key_type>) {
            for (std::size_t i = 0; i < entries.MemberCount(); ++i) {
                const auto [key, entry] = entries.Member(i);
                if (!detail::ReadKey<typename Member::key_type>(key)) {
                    LLog::w("saves", Format("{}: {} is unknown here; it is kept aside", DefaultFileName(), key));
                    unknown_[std::string(name)].emplace_back(key, entry.Written());
                }
            }
        }
    }
}

// Makes the record a part of the player's game. Stands once, in namespace cafe.
#define SAVE_RECORD(Class)                                                                                             \
    template class BaseUserData<Class>;                                                                                \
    INHERIT(AnyUserData, Class)

} // namespace cafe
