#pragma once

#include "core/MonoSingleton.h"
#include "engine/ui/Button.h"

namespace cafe {

// A screen of the branch stores on the stack. It lies on the node that holds the screen's content, and both are gone
// when it closes; so keep a Ref.
class ViewBaseController final : public GameBase {
public:
    Listeners<> onClose;

    engine::Node* Content() const { return content_.Get(); }
    bool IsOpen() const { return isOpen_; }
    // Does nothing while the screen still waits or pops up; so nothing on it can be tapped before, either.
    void Close();

private:
    friend class ViewController;

    void Open();

    Ref<engine::Node> content_;
    bool isQueuePop_ = false; // waits until no other one is shown
    bool popsIn_ = false;
    bool closeByMask_ = false; // by a tap beside it
    bool isReady_ = false, isOpen_ = false;

    FIELDS(ViewBaseController, GameBase)
};

// The screens of the branch stores, each over those before it, with a dark ground behind the topmost.
//
//     m_Content = ViewController::AddPop(*screen, closeButton);
//     m_Content->onClose.Add(this, &X::Closed);
class ViewController final : public MonoSingleton<ViewController> {
public:
    static constexpr bool kOutlivesGame = true;

    // One at a time, in the order in which they were added. Its button closes it.
    static ViewBaseController& AddPop(engine::Node& content, engine::Button* closeButton);
    // At once; a tap beside it closes it, and its button, if it has one.
    static ViewBaseController& AddStackPop(engine::Node& content, engine::Button* closeButton = nullptr);
    // At once; only `Close` closes it.
    static ViewBaseController& AddWindow(engine::Node& content);

    ViewBaseController* GetTop() const;
    // For a new start of the game: nothing is told any more.
    void Clear();

    void FixedStep() override;

private:
    friend class ViewBaseController;

    static ViewBaseController& Add(engine::Node& content, engine::Button* closeButton);
    void Show(ViewBaseController& view);
    void OnClosed(ViewBaseController& view);
    void UpdateMask();
    void OnClickMask();

    std::vector<Ref<ViewBaseController>> m_Request; // not shown yet
    std::vector<Ref<ViewBaseController>> m_Handing; // on the screen, the topmost last
    Ref<engine::Node> m_Mask;
};

} // namespace cafe
