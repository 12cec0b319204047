#include "ui/widgets/RankingItem.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(RankingItem);

void RankingItem::SetItem(std::string_view text, bool isSelect) {
    constexpr std::string_view kBeforeName = ". ", kBeforeScore = ": ";
    const std::string line = ExtendMethods::ToLanguage(text);
    const std::size_t afterPlace = line.find(kBeforeName), afterName = line.rfind(kBeforeScore);
    const std::size_t name = afterPlace == std::string::npos ? 0 : afterPlace + kBeforeName.size();
    const bool hasScore = afterName != std::string::npos && afterName >= name;
    if (place_) {
        place_->SetText(line.substr(0, name == 0 ? 0 : afterPlace));
    }
    m_Text->SetText(line.substr(name, hasScore ? afterName - name : std::string::npos));
    score_->SetText(hasScore ? line.substr(afterName + kBeforeScore.size()) : "");
    m_Frame->SetActive(isSelect);
}

void RankingItem::SetItem(std::string_view text, int rank, bool isSelect) {
    SetItem(text, isSelect);
    int place = 0;
    for (const Ref<engine::Node>& medal : RankingIcons) {
        medal->SetActive(++place == rank);
    }
    if (place_) {
        place_->GetNode().SetActive(rank > place);
    }
}

} // namespace cafe
