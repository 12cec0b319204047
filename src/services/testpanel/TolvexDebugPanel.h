#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"

namespace cafe {

// Buttons for developers, over everything else. Whoever opens it says which.
//
//     TolvexDebugPanel::ShowTolvexDebugPanel()->SetInitAction([] { TolvexDebugPanel::AddBtn("Buy", ...); });
class TolvexDebugPanel final : public GameBase {
public:
    // Null when there are no screens yet. Another one takes the place of an open one.
    static TolvexDebugPanel* ShowTolvexDebugPanel();
    // Called when it starts.
    void SetInitAction(Callback<> initAction) { initAction_ = std::move(initAction); }
    // On the panel that is open. One without a name is called after its place: "0". A name that is taken is an error.
    static void AddBtn(const std::string& btnName, Callback<> clickAction);

    engine::Text& Result() const { return *result_; }
    void Btn_Close() { GetNode().Destroy(); }

    void Started() override;

private:
    inline static Ref<TolvexDebugPanel> self_; // the one that is open

    Ref<engine::Node> m_BtnParent, m_BtnItem;
    Ref<engine::Text> result_; // of what was pressed last
    Callback<> initAction_;

    FIELDS(TolvexDebugPanel, GameBase, m_BtnParent, m_BtnItem, result_, Btn_Close)
};

} // namespace cafe
