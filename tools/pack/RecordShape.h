/*
 * Describes records as data, so that code can handle them without knowing their types. A shape is
 * built either from a protobuf descriptor at run time or from a struct's type, where ForEachField
 * goes through an object's members and SetKind turns the type of each into a kind. Nested structs
 * lead back into ShapeOf.
 */
#pragma once

#include "engine/base/Fields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace google::protobuf {
class Descriptor;
}

namespace pack {

// The fields of a table's records, whether they are protobuf messages or structs with a list of fields.
struct RecordShape {
    enum class Kind { Text, Int32, Int64, Float, Record };
    struct Field {
        std::string name;
        Kind kind = Kind::Text;
        bool isList = false;
        // Behind a pointer because RecordShape isn't complete yet at this point.
        std::shared_ptr<const RecordShape> record; // for that kind
    };

    std::vector<Field> fields;

    const Field* Find(std::string_view name) const;
};

RecordShape ShapeOf(const google::protobuf::Descriptor& message);

// Declared ahead because SetKind calls it for nested structs.
template <class T>
RecordShape ShapeOf();

namespace detail {

template <class T>
void SetKind(const T&, RecordShape::Field& field) {
    using Kind = RecordShape::Kind;
    if constexpr (std::is_same_v<T, std::string>) {
        field.kind = Kind::Text;
    } else if constexpr (std::is_same_v<T, std::int32_t>) {
        field.kind = Kind::Int32;
    } else if constexpr (std::is_same_v<T, std::int64_t>) {
        field.kind = Kind::Int64;
    } else {
        field.kind = Kind::Record;
        field.record = std::make_shared<const RecordShape>(ShapeOf<T>());
    }
}

// Chosen over the one above for vectors. The element decides the kind: a vector of std::int32_t
// becomes Int32 with isList set.
template <class T>
void SetKind(const std::vector<T>&, RecordShape::Field& field) {
    SetKind(T(), field);
    field.isList = true;
}

} // namespace detail

template <class T>
RecordShape ShapeOf() {
    RecordShape shape;
    // Only the types of its members count, not their values.
    const T record;
    engine::ForEachField(record, [&](std::string_view name, const auto& member) {
        detail::SetKind(member, shape.fields.emplace_back(RecordShape::Field{std::string(name), {}, false, nullptr}));
    });
    return shape;
}

} // namespace pack
