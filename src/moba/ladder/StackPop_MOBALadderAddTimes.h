#pragma once

#include "engine/text/Text.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// One more ladder match today, for a film.
class StackPop_MOBALadderAddTimes final : public StackPopBase {
public:
    void SetTimes(int remain, int max);
    // At the close: whether a film was watched.
    void SetCallback(Callback<bool> onClose) { m_OnClose = std::move(onClose); }

    PopName ParentPop() const override { return PopName::Any; }
    void Created() override;

protected:
    void Opened() override;
    void Closed() override;

private:
    void OnClickButton();
    void OnWatched();

    Ref<PreinstallButton> m_Button;
    Ref<engine::Node> m_NoTimes; // come back tomorrow
    Ref<engine::Text> m_TimesText, m_TimesText_0;
    Callback<bool> m_OnClose;
    bool m_IsWatchAds = false;
    bool m_IsZeroTimes = false;

    FIELDS(StackPop_MOBALadderAddTimes, StackPopBase, m_Button, m_NoTimes, m_TimesText, m_TimesText_0)
};

} // namespace cafe
