#include "ui/widgets/RankingItem.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(RankingItem);

void RankingItem::SetItem(std::string_view text, bool isSelect) {
    m_Text->SetText(ExtendMethods::ToLanguage(text));
    m_Frame->SetActive(isSelect);
}

void RankingItem::SetItem(std::string_view text, int rank, bool isSelect) {
    SetItem(text, isSelect);
    int place = 0;
    for (const Ref<engine::Node>& medal : RankingIcons) {
        medal->SetActive(++place == rank);
    }
}

} // namespace cafe
