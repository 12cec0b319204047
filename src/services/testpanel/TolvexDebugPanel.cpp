/*
 * Makes a panel of buttons from a template and keeps the open one in self_, where the static
 * AddBtn finds it. The caller sets an init action after showing the panel, and Started runs it to
 * add the buttons.
 */
#include "services/testpanel/TolvexDebugPanel.h"

#include "core/LLog.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "startup/AssetBundleManager.h"
#include "ui/UIManager.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

COMPONENT(TolvexDebugPanel);

TolvexDebugPanel* TolvexDebugPanel::ShowTolvexDebugPanel() {
    engine::Node* const parent = UIManager::StackPopParent();
    engine::Node* const node =
        parent != nullptr ? AssetBundleManager::Instance().MakeNode("prefabs", "TolvexDebugPanel", parent) : nullptr;
    if (node == nullptr) {
        return nullptr;
    }
    // The old panel is closed only once the new node exists, so a failed attempt leaves it open.
    if (self_) {
        self_->Btn_Close();
    }
    self_ = node->Get<TolvexDebugPanel>();
    node->SetActive(true);
    return self_.Get();
}

void TolvexDebugPanel::Started() {
    GameBase::Started();
    initAction_();
}

void TolvexDebugPanel::AddBtn(const std::string& btnName, Callback<> clickAction) {
    if (!self_) {
        return;
    }
    engine::Node* const buttons = self_->m_BtnParent.Get();
    // With three children present, a nameless button becomes "3", but its label stays empty
    // because SetText gets btnName.
    const std::string name = btnName.empty() ? std::to_string(buttons->ChildCount()) : btnName;
    if (buttons->Find(name) != nullptr) {
        Log::e("TolvexDebugPanel has a button " + name);
        return;
    }
    engine::Node& node = engine::Templates::Get().Copy(*self_->m_BtnItem, buttons);
    node.SetName(name);
    node.GetBelow<engine::Text>(true)->SetText(btnName);
    node.Get<UIButton>()->onClick.Add(std::move(clickAction));
    node.SetActive(true);
}

} // namespace cafe
