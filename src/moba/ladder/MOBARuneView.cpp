/*
 * Fills one crest with its name, level, picture and click handler.
 */
#include "moba/ladder/MOBARuneView.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBARuneView);
COMPONENT(MOBARuneRectView);

void MOBARuneRectView::SetRect(std::string_view name, int level, const engine::Picture* illustraction,
                               const Callback<>& onClick) {
    m_NameText->SetText(name);
    m_LevelText->SetText(ExtendMethods::ToLanguage("UI_PopMOBARuneRect_Lv_Format1", level));
    m_Illustraction->SetPicture(illustraction);
    // A crest is filled again and again; without this, one click would also run the handlers of
    // earlier calls.
    m_Button->onClick.Clear();
    m_Button->onClick.Add(onClick);
}

} // namespace cafe
