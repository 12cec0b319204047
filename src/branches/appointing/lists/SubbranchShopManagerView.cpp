/*
 * Joins the table of managers with what the player owns, orders the result, and paints one card
 * from one such entry. Level 0 stands for a manager he doesn't have; it drives the sorting, the
 * filter in MGetOwned and which half of the card is seen. The card keeps its own copy of the
 * entry, and a tap hands on that copy.
 */
#include "branches/appointing/lists/SubbranchShopManagerView.h"

#include "branches/Subbranch.h"
#include "branches/SubbranchFactory.h"
#include "branches/appointing/ShopManagerLevelUpPurchaseOperation.h"
#include "config/LanguageManager.h"
#include "config/branch/ShopManagerRank.h"
#include "config/tables/ShopManagerCfgs.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(SubbranchShopManagerView);

// ---- who is there

std::vector<SubbranchShopManagerViewModel> SubbranchShopManagerViewModel::MGetModels() {
    std::vector<SubbranchShopManagerViewModel> managers;
    for (const ShopManagerCfg& config : GameDataManager::ShopManagerCfgs().DesList()) {
        const auto* const owned = SubbranchShopManagerUtility::User().GetShopManagerByID(config.ID);
        managers.push_back({config.ID, owned != nullptr ? owned->level : 0, config.Rank});
    }
    // The tuple is compared from left to right and std::greater turns it round, so true comes
    // before false. A hired one of rank 1 stands before a shadow of rank 4; among the hired, rank
    // 3 with level 2 stands before rank 2 with level 50. Equal ones keep the order of DesList.
    std::ranges::stable_sort(managers, std::greater(), [](const SubbranchShopManagerViewModel& manager) {
        return std::tuple(!manager.IsLocking(), manager.rank, manager.level);
    });
    return managers;
}

std::vector<SubbranchShopManagerViewModel> SubbranchShopManagerViewModel::MGetOwned(std::string_view storefrontCfgID) {
    std::vector<SubbranchShopManagerViewModel> managers = MGetModels();
    // Erasing keeps the order of MGetModels, so the best are still in front.
    std::erase_if(managers, std::mem_fn(&SubbranchShopManagerViewModel::IsLocking));
    for (SubbranchShopManagerViewModel& manager : managers) {
        manager.storefrontCfgID = storefrontCfgID;
    }
    return managers;
}

// ---- his card

void SubbranchShopManagerView::Created() {
    GameBase::Created();
    // Added once, though the card is filled again and again: the lambda reads m_Model at the
    // moment of the tap.
    m_Button->onClick.Add(this, [this] { onClick(m_Model); });
}

void SubbranchShopManagerView::RefreshView(const SubbranchShopManagerViewModel& model) {
    m_Model = model;
    GetNode().SetName("Card_" + model.characterID);
    // Dereferenced at once, so the ID has to come from the table, as it does in MGetModels.
    const ShopManagerCfg& config = *GameDataManager::ShopManagerCfgs().FindConfig(model.characterID);
    const bool isHere = !model.IsLocking();
    m_RankIcon->SetPicture(SubbranchFactory::LoadSpriteByRank(model.rank));
    ExtendClass::SetSprite(m_CharacterIcon.Get(), config.IconResName);
    ExtendClass::SetSprite(m_CharacterIconShadow.Get(), config.IconResName);
    // Both images carry the same picture, and exactly one of them is active.
    m_CharacterIcon->GetNode().SetActive(isHere);
    m_CharacterIconShadow->GetNode().SetActive(!isHere);

    m_LevelText->GetNode().Parent()->SetActive(isHere);
    m_LevelText->SetText(ExtendMethods::ToLanguage("UI_Level_Format", model.level));
    if (isHere) {
        ExtendMethods::SetShopManagerName(*m_NameText, config.Name,
                                          static_cast<SubbranchShopManagerRankEnum>(config.Rank));
    } else {
        m_NameText->SetText("？？？");
    }
    // With isHere in front, neither question is asked for somebody who isn't hired.
    m_IsUsing->SetActive(isHere && SubbranchShopManagerUtility::GetUsing(model.characterID) != nullptr);
    m_CanLevelUp->SetActive(isHere && ShopManagerLevelUpPurchaseOperation(model.characterID).IsReadyForLevel());
    m_UIShiny->SetActive(SubbranchShopManagerUtility::IsMadeFor(model.characterID, model.storefrontCfgID));
}

} // namespace cafe
