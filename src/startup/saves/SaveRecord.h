#pragma once

#include "config/BaseCfgs.h"
#include "core/CloneObj.h"
#include "startup/saves/BaseUserData.h"
#include "startup/saves/RecordList.h"

// For a record's own .cpp: how it is copied, written and read.
namespace cafe {

template <class T>
std::string_view BaseUserData<T>::DefaultFileName() const {
    static const std::string name = ClassName(typeid(T));
    return name;
}

template <class T>
std::string BaseUserData<T>::ToJson() const {
    return JsonUtil::ToJson(static_cast<const T&>(*this), true);
}

template <class T>
std::unique_ptr<ISaveable> BaseUserData<T>::Copy() const {
    auto copy = std::make_unique<T>();
    detail::Clone(static_cast<const T&>(*this), *copy);
    return copy;
}

template <class T>
bool BaseUserData<T>::FromJson(std::string_view json) {
    T record{};
    const bool isRead = JsonUtil::ReadInto(json, DefaultFileName(), [&](const nlohmann::ordered_json& parsed) {
        // A file that came into another's place would read as an empty record, and soon be saved as one.
        bool isKnown = parsed.get_ref<const nlohmann::ordered_json::object_t&>().empty();
        engine::ForEachField(record, [&](std::string_view name, const auto&) { isKnown |= parsed.contains(name); });
        if (!isKnown) {
            throw std::runtime_error("this is another record");
        }
        detail::Read(parsed, record);
    });
    if (isRead) {
        static_cast<T&>(*this) = std::move(record);
    }
    return isRead;
}

// Gives the record its place among the player's data. Stands once, in namespace cafe.
#define SAVE_RECORD(Class)                                                                                             \
    template class BaseUserData<Class>;                                                                                \
    [[maybe_unused]] static const bool kIsSaved##Class =                                                               \
        ::cafe::RecordList::Register(std::integral_constant<std::size_t, ::cafe::RecordList::Place(#Class)>::value,    \
                                     []() -> std::unique_ptr<AnyUserData> { return std::make_unique<Class>(); })

} // namespace cafe
