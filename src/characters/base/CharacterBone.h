#pragma once

#include "core/GameBase.h"

namespace cafe {

// A point on somebody's looks to which something is attached: an effect, a thing he drops.
class CharacterBone final : public GameBase {
public:
    engine::Node* Slot() const { return slot.Get(); }
    const std::vector<Ref<engine::Node>>& GetContents() const { return contents; }

private:
    Ref<engine::Node> slot;
    std::vector<Ref<engine::Node>> contents;

    FIELDS(CharacterBone, GameBase, slot, contents)
};

// Stands on top of looks that have such points, and finds them.
class CharacterBoneRoot final : public GameBase {
public:
    // The point of that name that belongs to an action, which is a child by path. Null, with a line in the log, when
    // there is none. "Root" is short for "[Bone Root ]".
    CharacterBone* GetBone(std::string_view boneName, std::string_view actionName) const;

    void Validate() override;

private:
    std::vector<Ref<CharacterBone>> characterBones; // all below, where none are named

    FIELDS(CharacterBoneRoot, GameBase, characterBones)
};

} // namespace cafe
