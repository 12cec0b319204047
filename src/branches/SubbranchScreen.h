#pragma once

#include "api/Guide.h"
#include "branches/Subbranch.h"
#include "branches/SubbranchFactory.h"
#include "core/ClassName.h"

namespace cafe {

// How a screen lies over the others.
enum class SubbranchScreenKind {
    Pop,      // waits for its turn; closed by its button "PopClose"
    StackPop, // at once, over the current one; closed by a tap beside it
    Window,   // at once, without an effect
};

ViewBaseController& LaySubbranchScreen(SubbranchScreenKind kind, engine::Node& screen);

// What the controllers of the branch stores' screens share: one screen, made anew from its template each time.
//
//     class SubbranchAddPKHPViewController final
//         : public SubbranchScreen<SubbranchAddPKHPViewController, SubbranchAddPKHPView> {
//     public:
//         void Open() { Show(SubbranchScreenKind::Window, Subbranch::ab_pk, [this] { View->Fill(Model); }); }
template <class Controller, class TView>
class SubbranchScreen : public Singleton<Controller> {
public:
    Ref<TView> View; // null while it is closed

    bool IsOpen() const { return View && m_Content; }
    void Close() {
        if (m_Content) {
            m_Content->Close();
        }
    }

protected:
    // The template bears the name of the view's class. `onReady` fills the screen before it is seen. A second request
    // while one is under way, or while the screen is open, does nothing.
    void Show(SubbranchScreenKind kind, std::string_view abName, std::function<void()> onReady) {
        if (isLoading_ || IsOpen()) {
            return;
        }
        isLoading_ = true;
        if (!api::Guide::Get().IsGuiding()) {
            api::Guide::Get().HideHandTip(); // it pointed at what lies below
        }
        SubbranchFactory::InstantiateComponent<TView>(abName, ClassName(typeid(TView)),
                                                      {this, [this, kind, onReady = std::move(onReady)](TView& view) {
                                                           isLoading_ = false;
                                                           View = view;
                                                           m_Content = LaySubbranchScreen(kind, view.GetNode());
                                                           m_Content->onClose.Add(this, [this] { Forget(); });
                                                           onReady();
                                                       }});
    }
    // The screen has closed, by whatever way. Its view lives until the end of the frame.
    virtual void Closed(TView& /*view*/) {}

    Ref<ViewBaseController> m_Content;

private:
    void Forget() {
        m_Content = nullptr;
        if (const Ref<TView> closed = std::exchange(View, nullptr)) {
            Closed(*closed);
        }
    }

    bool isLoading_ = false;
};

} // namespace cafe
