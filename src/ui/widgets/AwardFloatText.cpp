/*
 * Makes the floating award texts from their prefabs: one kind under the window parent of the UI,
 * the other under a child of the main view. Both go through one helper, which gives null without a
 * parent or a node, so a caller must test the result before use.
 */
#include "ui/widgets/AwardFloatText.h"

#include "engine/templates/ComponentType.h"
#include "startup/AssetBundleManager.h"
#include "ui/GameRootManager.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

COMPONENT(AwardFloatText_UI);
COMPONENT(AwardFloatText_Quill);

namespace {

template <class T>
T* Show(std::string_view name, engine::Node* parent) {
    engine::Node* const node =
        parent != nullptr ? AssetBundleManager::Instance().MakeNode("prefabs", name, parent) : nullptr;
    if (node == nullptr) {
        return nullptr;
    }
    node->SetActive(true);
    return node->Get<T>();
}

} // namespace

AwardFloatText_UI* AwardFloatText_UI::Create() {
    return Show<AwardFloatText_UI>("AwardFloatText_UI", UIManager::WindowParent());
}

AwardFloatText_Quill* AwardFloatText_Quill::Create() {
    GameRootManager* const root = GameRootManager::Instance();
    return Show<AwardFloatText_Quill>(
        "AwardFloatText_Quill",
        root != nullptr ? root->GetChild(GameViewName::GameView_Main, "[AwardFloatText_Quill]") : nullptr);
}

void AwardFloatText_Quill::Created() {
    AwardFloatText::Created();
    // SetSize multiplies this stored scale and not the present one, so calls don't add up: 2 and
    // then 3 gives three times the template's scale, not six.
    scaleBase_ = GetNode().Scale();
}

} // namespace cafe
