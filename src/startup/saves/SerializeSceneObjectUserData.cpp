/*
 * Collects descriptions of scene objects and hands them back once, by type or all together.
 */
#include "startup/saves/SerializeSceneObjectUserData.h"

#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(SerializeSceneObjectUserData);

// Only adds to the list; whoever calls it for a single object has to save afterwards.
void SerializeSceneObjectUserData::Serialize(const ISerializeSceneObject& obj) {
    _SerializeSceneObjects.push_back({obj.Hash(), obj.Type(), obj.GenericSerializeInfo()});
}

std::vector<SerializeSceneObjectUserDataArgs> SerializeSceneObjectUserData::Deserialize(std::string_view type) {
    std::vector<Args> taken, left;
    for (Args& each : _SerializeSceneObjects) {
        (type.empty() || each.Type == type ? taken : left).push_back(std::move(each));
    }
    // What was taken is gone from the record before it is saved.
    _SerializeSceneObjects = std::move(left);
    SaveData();
    return taken;
}

} // namespace cafe
