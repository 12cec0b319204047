/*
 * Finds fields in a shape by name, and builds the shape of a protobuf message from its descriptor,
 * one field after the other and down into nested messages.
 */
#include "pack/RecordShape.h"

#include <algorithm>
#include <google/protobuf/descriptor.h>

namespace pack {

const RecordShape::Field* RecordShape::Find(std::string_view name) const {
    const auto found =
        std::find_if(fields.begin(), fields.end(), [&](const Field& field) { return field.name == name; });
    // Points into `fields`, so it holds only until that vector changes.
    return found == fields.end() ? nullptr : &*found;
}

RecordShape ShapeOf(const google::protobuf::Descriptor& message) {
    using google::protobuf::FieldDescriptor;
    RecordShape shape;
    for (int i = 0; i < message.field_count(); ++i) {
        const FieldDescriptor& from = *message.field(i);
        // Text is the start value and stays for every type without a case below.
        RecordShape::Field field{from.name(), RecordShape::Kind::Text, from.is_repeated(), nullptr};
        switch (from.cpp_type()) {
        case FieldDescriptor::CPPTYPE_INT32:
            field.kind = RecordShape::Kind::Int32;
            break;
        case FieldDescriptor::CPPTYPE_INT64:
            field.kind = RecordShape::Kind::Int64;
            break;
        case FieldDescriptor::CPPTYPE_FLOAT:
            field.kind = RecordShape::Kind::Float;
            break;
        case FieldDescriptor::CPPTYPE_MESSAGE:
            field.kind = RecordShape::Kind::Record;
            // The nested shape is built in full right here, so messages have to nest without
            // circles.
            field.record = std::make_shared<const RecordShape>(ShapeOf(*from.message_type()));
            break;
        default:
            break;
        }
        shape.fields.push_back(std::move(field));
    }
    return shape;
}

} // namespace pack
