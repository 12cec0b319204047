#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// Stamina for a film.
class SubbranchAddPKHPView final : public GameBase {
public:
    void RefreshView(int stamina, int filmsLeft, int filmsADay);
    PreinstallButton& FilmButton() const { return *m_AddHpBtnAds; }
    UIButton& CloseButton() const { return *m_CloseBtn; }

private:
    Ref<PreinstallButton> m_AddHpBtnAds;
    Ref<UIButton> m_CloseBtn;
    Ref<engine::Text> m_Content2Txt;     // what a film brings
    Ref<engine::Text> m_Txt_RemainCount; // how many are left today

    FIELDS(SubbranchAddPKHPView, GameBase, m_AddHpBtnAds, m_CloseBtn, m_Content2Txt, m_Txt_RemainCount)
};

} // namespace cafe
