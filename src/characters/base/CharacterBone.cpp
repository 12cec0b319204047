/*
 * Collects the attachment points below a node and looks them up by name. Validation fills the list
 * only while it is empty, so points that were named beforehand are kept as they are. A lookup then
 * goes through that list and the node tree together.
 */
#include "characters/base/CharacterBone.h"

#include "core/LLog.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(CharacterBone);
COMPONENT(CharacterBoneRoot);

void CharacterBoneRoot::Validate() {
    GameBase::Validate();
    if (characterBones.empty()) {
        for (CharacterBone* const bone : GetNode().GetAllBelow<CharacterBone>(true)) {
            characterBones.emplace_back(bone);
        }
    }
}

CharacterBone* CharacterBoneRoot::GetBone(std::string_view boneName, std::string_view actionName) const {
    // The test is for "Bone" anywhere in the name: "Hand" becomes "[Bone Hand ]", while "[Bone
    // Hand ]" stays as it is.
    const std::string name =
        boneName.find("Bone") == std::string_view::npos ? Format("[Bone {} ]", boneName) : std::string(boneName);
    const engine::Node* const action = GetNode().Find(actionName);
    if (action == nullptr) {
        LLog::e("", Format("null == actionNode, ActionName = {}", actionName));
        return nullptr;
    }
    for (const Ref<CharacterBone>& bone : characterBones) {
        // The action's own node counts as well as those below it. The first match in the list's
        // order wins, and empty refs are passed over.
        if (bone && bone->GetNode().Name() == name &&
            (&bone->GetNode() == action || bone->GetNode().IsBelow(*action))) {
            return bone.Get();
        }
    }
    LLog::e("", Format("NullResult , boneName = {} Action Name = {}", name, actionName));
    return nullptr;
}

} // namespace cafe
