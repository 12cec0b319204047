#pragma once

#include "engine/text/Text.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// The job fair: people answer an advertisement, or come because the boss asks in person.
class SubbranchFindShopManagerView final : public GameBase {
public:
    void RefreshView();
    // Shows who may come: 0 by advertisement, 1 to the boss.
    void Btn_MoreItem(int index);

    void Created() override;

    Ref<PreinstallButton> m_Button1, m_Button2; // the advertisement; the boss

private:
    Ref<engine::Text> m_NormalNumText;

    FIELDS(SubbranchFindShopManagerView, GameBase, m_Button1, m_Button2, m_NormalNumText, Btn_MoreItem)
};

} // namespace cafe
