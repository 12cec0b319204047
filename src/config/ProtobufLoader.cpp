/*
 * Fills a protobuf message from bundled resources. Read settles the name, then tries the wire form
 * and, if that fails, the JSON form; each reader answers with an empty string for success or the
 * reason for failure.
 */
#include "config/ProtobufLoader.h"

#include "engine/base/Log.h"
#include "engine/files/Bundles.h"

#include <google/protobuf/util/json_util.h>

namespace cafe {
namespace {

using Bytes = std::span<const std::byte>;

// Empty, or what went wrong.
std::string ReadWire(google::protobuf::Message& table, const std::string& name) {
    const auto bytes = engine::Bundles::Get().Find("resources", "data", "ProtobufData/" + name);
    if (!bytes) {
        return "no such resource";
    }
    return table.ParseFromArray(bytes->data(), static_cast<int>(bytes->size())) ? "" : "broken resource";
}

std::string ReadJson(google::protobuf::Message& table, const std::string& name) {
    const auto bytes = engine::Bundles::Get().Find("gamedatas", "data", name);
    if (!bytes) {
        return "no such text in gamedatas";
    }
    const google::protobuf::StringPiece text(reinterpret_cast<const char*>(bytes->data()), bytes->size());
    // With the default options a field that the message doesn't know is an error, so the JSON must
    // match the schema.
    const auto status = google::protobuf::util::JsonStringToMessage(text, &table);
    return status.ok() ? "" : status.ToString();
}

} // namespace

bool ProtobufLoader::Read(google::protobuf::Message& table, const std::string& filename) {
    // Cuts three characters without looking at them, so messages read without a filename need the
    // PB_ in front.
    const std::string name =
        filename.empty() ? table.GetDescriptor()->name().substr(std::string_view("PB_").size()) : filename;
    for (const auto read : {ReadWire, ReadJson}) {
        // A failed wire read may leave half a table behind, which must not mix with the JSON.
        table.Clear();
        const std::string error = read(table, name);
        if (error.empty()) {
            return true;
        }
        engine::log::WriteLine(engine::log::Level::Info, engine::Format("=={}:{}", name, error));
    }
    return false;
}

} // namespace cafe
