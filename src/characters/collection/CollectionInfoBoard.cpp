/*
 * Fills the board that describes one guest. SetID stores his data and UpdateItem picks what may be
 * told: name and story only once he has come, and below them either his special description or the
 * conditions that bring him. SetWindow then writes it all and fits the panel's height to the
 * number of lines.
 */
#include "characters/collection/CollectionInfoBoard.h"

#include "config/LanguageManager.h"
#include "config/tables/CustomerCfgs.h"
#include "engine/templates/ComponentType.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(CollectionInfoBoard);

void CollectionInfoBoard::SetID(std::string_view targetID) {
    m_CusData.emplace(targetID);
    UpdateItem();
}

void CollectionInfoBoard::UpdateItem() {
    // Nothing is drawn before SetID, or for an id that isn't enabled.
    if (!m_CusData || !m_CusData->IsEnable()) {
        return;
    }
    const CustomerCfg& guest = *m_CusData->config;
    const bool isKnown = m_CusData->userData != nullptr && m_CusData->userData->IsCome;
    const bool isSpecial = GameDataManager::CustomerCfgs().isSpecialCustomer(guest);
    std::vector<std::string> lines =
        isSpecial ? std::vector<std::string>(guest.detaileddes().begin(), guest.detaileddes().end())
                  : ConditionHelper::ConvertToString(guest.come());
    // Settled before SetWindow, which adds the heading's height only if it is active, and before
    // the placeholder below, which is no condition and gets no heading.
    reasons_->SetActive(!isSpecial && !lines.empty());
    if (!isKnown && lines.empty()) {
        lines.emplace_back("UI_Collection_ComesSoon");
    }
    SetWindow(isKnown, guest.itemicon(), isKnown ? guest.nameid() : "???", isKnown ? guest.descriptionid() : "???",
              lines);
}

void CollectionInfoBoard::SetWindow(bool isUnlock, std::string_view iconResName, std::string_view nameID,
                                    std::string_view desID, const std::vector<std::string>& desLines) {
    ShowPortrait(*_Icon, GameFactoryManager::LoadIcon(iconResName), isUnlock);
    m_NameText->SetText(ExtendMethods::ToLanguage(nameID));
    m_DesContent->SetText(ExtendMethods::ToLanguage(desID));
    _Description->SetClearTexts();
    _Description->SetText(desLines);
    const float heading = reasons_->IsActiveSelf() ? reasons_->Size().y : 0;
    // Three lines under a heading make bareHeight_ + the heading's height + 3 * lineHeight_.
    panel_->SetHeight(bareHeight_ + heading + lineHeight_ * static_cast<float>(desLines.size()));
}

void CollectionInfoBoard::ShowPortrait(engine::Image& image, const engine::Picture* portrait, bool isKnown) {
    image.SetPicture(portrait);
    image.SetSilhouette(!isKnown);
    image.SetColor(Color::Hex(isKnown ? 0xFFFFFF : 0x000000));
}

} // namespace cafe
