/*
 * Sets up the root of all screens and offers static helpers that reach it through `instance_`.
 * `Init` adapts the camera and the safe area to the screen and makes the transition nodes; item
 * messages and the banner follow when the game reports that it is ready. `Step` adapts again when
 * the screen size changes. Layers and messages cope with a missing root by giving null or showing
 * nothing.
 */
#include "ui/UIManager.h"

#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "engine/Engine.h"
#include "engine/draw/DrawOrder.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SafeArea.h"
#include "platform/consent/ConsentPop.h"
#include "startup/AssetBundleManager.h"
#include "ui/MessageText.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/TransitionTool.h"
#include "ui/names/PopName.h"
#include "ui/widgets/ViewController.h"

namespace cafe {

using engine::Camera;
using engine::Node;

COMPONENT(UIManager);

namespace {

// Of a device that doesn't tell: phones as long as these have a notch like the first of them.
float UsualNotch() {
    // A share of the width: 88 on a screen 750 wide.
    constexpr float kOfWidth = 132.0F / 1125;
    return UIManager::IsNotch() ? kOfWidth * Camera::ScreenSize().x : 0;
}

} // namespace

void UIManager::Init() {
    instance_ = this;
    // Searched for only where the template doesn't set it.
    if (!floatText) {
        floatText = GetNode().GetBelow<MessageText>(true);
    }
    ScreenAdapt();
    MEventCentre::AddListener(MEventType::OnGameInited_NoArgs, {this, &UIManager::OnGameInited});
    InitUITransitions();
}

void UIManager::InitUITransitions() {
    AssetBundleManager& bundles = AssetBundleManager::Instance();
    if (Node* const node = bundles.MakeNode("global", "UITransitions", m_TransitionToolParent.Get())) {
        node->SetActive(true);
        transitionTool = node->Get<TransitionTool>();
    }
    // Asked first, since the result of `MakeNode` is dereferenced without a check.
    if (bundles.HasTemplate("UILoadRes")) {
        Node& loading = *bundles.MakeNode("global", "UILoadRes", m_TransitionToolParent.Get());
        loading.SetActive(true); // so that it is created; it appears when somebody waits for something
        loading.SetActive(false);
    }
}

// The first time that the game is ready. A new start of the game keeps both.
void UIManager::OnGameInited() {
    AssetBundleManager& bundles = AssetBundleManager::Instance();
    if (!floatTextForItem && bundles.HasTemplate("UIFloatItems")) {
        Node& node = *bundles.MakeNode("prefabs", "UIFloatItems", floatTextForItemParent.Get());
        node.SetActive(true); // so that it is created; it appears with its first line
        node.SetActive(false);
        floatTextForItem = node.Get<MessageText>();
    }
    // The field isn't set here. The banner enters itself, and this test relies on that to avoid
    // making a second one.
    if (!UINotification && bundles.HasTemplate("UINotification")) {
        bundles.MakeNode("prefabs", "UINotification", UINotificationForItemParent.Get())->SetActive(true);
    }
}

// Takes a pointer to the member, so that the layer getters share one check for the root.
Node* UIManager::Layer(Ref<Node> UIManager::*layer) {
    const UIManager* const root = Instance();
    return root != nullptr ? (root->*layer).Get() : nullptr;
}

// Looks from front to back: agreements, then the stack, then ordinary pops. The first hit wins, so
// an open stacked pop hides every ordinary one from the caller.
Node* UIManager::TopPop() {
    // The agreements lie among the stacked pops without being on the stack.
    const Node* const layer = StackPopParent();
    // Later children lie in front, so it counts down. `i` is one more than the index, which lets
    // the unsigned counter stop at 0 without wrapping.
    for (std::size_t i = layer != nullptr ? layer->ChildCount() : 0; i > 0; --i) {
        Node* const node = layer->Child(i - 1);
        if (node->IsActive() && node->Get<ConsentDialog>() != nullptr) {
            return node;
        }
    }
    if (const StackPopBase* const stacked = StackPopManager::Instance().TopOpen()) {
        return &stacked->GetNode();
    }
    const Node* const pops = PopParent();
    for (std::size_t i = pops != nullptr ? pops->ChildCount() : 0; i > 0; --i) {
        Node* const node = pops->Child(i - 1);
        // Other active children of the layer are passed over.
        if (node->IsActive() && (node->Get<PopBase>() != nullptr || node->Get<ViewBaseController>() != nullptr)) {
            return node;
        }
    }
    return nullptr;
}

// ---- messages

void UIManager::ShowMessageCenter(std::string_view messageID, float scale) {
    if (const UIManager* const root = Instance(); root != nullptr && root->floatText) {
        root->floatText->Show(ExtendMethods::ToLanguage(messageID));
        // Set with every message, so that the size of one doesn't carry over to the next.
        root->floatText->SetTextScale(scale);
    }
}

void UIManager::Refuse(std::string_view messageID, float scale) {
    ShowMessageCenter(messageID, scale);
    MAudioManager::Instance().PlaySound("SoundEffect_Refuse");
}

void UIManager::Award(std::string_view messageID) {
    ShowMessageCenter(messageID);
    MAudioManager::Instance().PlaySound("SoundEffect_Award");
}

void UIManager::ShowMessageCenter_Item(std::string_view message) {
    // Item messages that come before `OnGameInited` has made this text are dropped.
    if (const UIManager* const root = Instance(); root != nullptr && root->floatTextForItem) {
        root->floatTextForItem->Show(ExtendMethods::ToLanguage(message));
    }
}

void UIManager::ShowPopupEvent(std::string_view popupEventID) {
    if (PopBase* const pop = PopManager::Instance().Open(PopName::Pop_PopupEvent)) {
        // The pop is already open when it gets its id, so it can't count on the id while it opens.
        pop->SetID(popupEventID);
    }
}

// ---- the screen

float UIManager::ScreenAspect() {
    const Vec2 size = Camera::ScreenSize();
    return size.x / size.y;
}

bool UIManager::IsPad() {
    const Vec2 size = Camera::ScreenSize();
    // Compares the longer side with the shorter, so turning the device changes nothing. 2048 by
    // 1536 is a tablet, as 2048 is below 2611; 1920 by 1080 isn't, as 1920 is above 1836.
    return std::max(size.x, size.y) <= 1.7F * std::min(size.x, size.y);
}

void UIManager::SetCameraSize(Camera& camera, bool isPad) {
    // Half the height at which the whole reference width fits. A width of 10 at an aspect of 0.5
    // needs a height of 20, so 10 here. On wider screens this gets smaller, and half the reference
    // height takes over as the lower limit.
    const float wholeWidth = Camera::kReferenceWidth / ScreenAspect() / 2;
    camera.SetHalfHeight(isPad ? 5.6F : std::max(wholeWidth, Camera::kReferenceHeight / 2));
}

// Again whenever the player pulls at the window.
void UIManager::ScreenAdapt() {
    m_ScreenSize = Camera::ScreenSize();
    SetCameraSize(UiCamera(), IsPad());
    // A notch given in the options wins, even one of 0; the estimate only fills in when there is
    // none.
    engine::SafeArea::SetCovered({.top = engine::Engine::Get().Options().notch.value_or(UsualNotch())});
    LLog::i("适配", Format("is ipad {}", IsPad() ? "True" : "False"));
}

void UIManager::Step() {
    // The size is compared at each step, and `ScreenAdapt` stores the new one, so a change is
    // handled once.
    if (m_ScreenSize != Camera::ScreenSize()) {
        ScreenAdapt();
    }
}

// ---- helpers

void UIManager::MarkLayout(Node* node) {
    if (node != nullptr) {
        node->ContentChanged();
    }
}

// Calling it twice gives the same button, so listeners added earlier stay.
engine::Button* UIManager::AddButton(Node* node) {
    return node != nullptr ? &node->GetOrAdd<engine::Button>() : nullptr;
}

// One camera shows both hall and screens, so only a canvas above the graphic tells them apart.
bool UIManager::IsOnScreen(const engine::Graphic& graphic) {
    return graphic.GetNode().GetAbove<engine::Canvas>() != nullptr;
}

std::vector<engine::Graphic*> UIManager::UnderFinger(bool onScreen) {
    std::vector<engine::Graphic*> all = engine::DrawOrder::Get().PickAll(engine::Input::Get().World());
    // Removing keeps the order of the rest, so the frontmost stays first.
    std::erase_if(all, [&](const engine::Graphic* graphic) { return IsOnScreen(*graphic) != onScreen; });
    return all;
}

} // namespace cafe
