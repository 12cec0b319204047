#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

// Something lying in the hall that will lie there again when the game is next started.
class ISerializeSceneObject {
public:
    virtual ~ISerializeSceneObject() = default;

    virtual std::string Hash() const = 0;                 // which one it is
    virtual std::string Type() const = 0;                 // "Rubbish"
    virtual std::string GenericSerializeInfo() const = 0; // its own state, as JSON
};

struct SerializeSceneObjectUserDataArgs {
    std::string Hash;
    std::string Type;
    std::string SerializeInfo;

    RECORD(SerializeSceneObjectUserDataArgs, Hash, Type, SerializeInfo)
};

// Keeps rubbish and forgotten coins from one run to the next.
class SerializeSceneObjectUserData final : public BaseUserData<SerializeSceneObjectUserData> {
public:
    using Args = SerializeSceneObjectUserDataArgs;

    void Serialize(const ISerializeSceneObject& obj);
    // All of a list of pointers, and saves them.
    template <class List>
    requires requires(const List& list) { std::begin(list); }
    void Serialize(const List& objs) {
        for (const auto& obj : objs) {
            Serialize(*obj);
        }
        SaveData();
    }

    // What lies there now, in place of everything that was kept of its type.
    template <class List>
    void Replace(std::string_view type, const List& objs) {
        std::erase_if(_SerializeSceneObjects, [&](const Args& each) { return each.Type == type; });
        Serialize(objs);
    }

    // Hands back everything of a type, or all, and forgets it, so that nothing can return twice.
    std::vector<Args> Deserialize(std::string_view type = "");

private:
    std::vector<Args> _SerializeSceneObjects; // by this name in the files

    RECORD(SerializeSceneObjectUserData, _SerializeSceneObjects)
};

} // namespace cafe
