#pragma once

#include <google/protobuf/message.h>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace cafe {

// Reads table files: the wire form among the built-in resources or, without it, the JSON form in bundle "gamedatas".
class ProtobufLoader {
public:
    // Null when neither can be read; the log says why. A table is named after its message: PB_StaffCfgs, "StaffCfgs".
    template <class T>
    static std::unique_ptr<T> Convert(const std::string& filename = "") {
        auto table = std::make_unique<T>();
        return Read(*table, filename) ? std::move(table) : nullptr;
    }

    // The records of a table, which are all it has.
    template <class T, class TValue>
    static std::optional<std::vector<TValue>> ConvertList() {
        const std::unique_ptr<T> table = Convert<T>();
        if (table == nullptr) {
            return std::nullopt;
        }
        const auto* reflection = table->GetReflection();
        const auto* field = T::descriptor()->FindFieldByNumber(1);
        std::vector<TValue> records;
        const int count = reflection->FieldSize(*table, field);
        records.reserve(static_cast<std::size_t>(count));
        for (int i = 0; i < count; ++i) {
            records.push_back(
                std::move(static_cast<TValue&>(*reflection->MutableRepeatedMessage(table.get(), field, i))));
        }
        return records;
    }

private:
    static bool Read(google::protobuf::Message& table, const std::string& filename);
};

} // namespace cafe
