#pragma once

#include "core/GameBase.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Button.h"
#include "startup/IManager.h"

namespace cafe {

class MessageText;
class TransitionTool;
class UINotification;

// The root of all screens, on top of the template "CanvasRoot". From back to front: windows, pops with their mask,
// stacked pops with theirs, messages, transitions.
class UIManager final : public BaseMonoClass, public IManager {
public:
    // Null before `Init`.
    static UIManager* Instance() { return instance_.Get(); }
    void Init() override;

    // Layers, for those who put screens there; null without a root.
    static engine::Node* WindowParent() { return Layer(&UIManager::m_WindowParent); }
    static engine::Node* PopParent() { return Layer(&UIManager::m_PopParent); }
    static engine::Node* StackPopParent() { return Layer(&UIManager::m_StackPopParent); }
    // The pop that lies on all others, of whichever kind; null when none is open.
    static engine::Node* TopPop();

    // ---- messages: an id or a finished text. Without a root nothing is shown.
    static void ShowMessageCenter(std::string_view messageID, float scale = 1.5F);
    static void Refuse(std::string_view messageID, float scale = 1.5F); // the answer is no, and sounds like it
    static void Award(std::string_view messageID);                      // and this sounds like something won
    static void ShowMessageCenter_Item(std::string_view message);
    static void ShowPopupEvent(std::string_view popupEventID);

    // ---- the screen. Tablets are up to 1.7 times as long as wide.
    static float ScreenAspect();
    static bool IsPad();
    static bool IsNotch() { return ScreenAspect() <= 0.5F; }
    static engine::Camera& UiCamera() { return engine::Camera::Main(); } // the only one: it shows hall and screens
    static void SetCameraSize(engine::Camera& camera, bool isPad);

    // ---- helpers
    // What the node holds has changed: groups around it arrange themselves again.
    static void MarkLayout(engine::Node* node);
    static engine::Button* AddButton(engine::Node* node);
    // Everything under the finger that takes taps, frontmost first: on screens, and in the world.
    static std::vector<engine::Graphic*> GetMouseEventUI() { return UnderFinger(true); }
    static std::vector<engine::Graphic*> GetPhysics2DRaycast() { return UnderFinger(false); }
    static bool IsOnScreen(const engine::Graphic& graphic); // not in the world

    void Step() override;

    Ref<engine::Node> m_WindowParent, m_PopParent, m_StackPopParent;
    Ref<engine::Node> popMask;
    Ref<engine::Button> stackPopMask;
    Ref<MessageText> floatText, floatTextForItem;   // the second comes when the game is ready, like the banner
    Ref<class cafe::UINotification> UINotification; // enters itself
    Ref<TransitionTool> transitionTool;

private:
    static engine::Node* Layer(Ref<engine::Node> UIManager::*layer);
    static std::vector<engine::Graphic*> UnderFinger(bool onScreen);
    void ScreenAdapt();
    void InitUITransitions();
    void OnGameInited();

    inline static Ref<UIManager> instance_;

    Ref<engine::Node> floatTextForItemParent, UINotificationForItemParent, m_TransitionToolParent;
    Vec2 m_ScreenSize; // that everything is adapted to

    FIELDS(UIManager, BaseMonoClass, m_WindowParent, m_PopParent, m_StackPopParent, popMask, stackPopMask, floatText,
           floatTextForItemParent, UINotificationForItemParent, m_TransitionToolParent)
};

} // namespace cafe
