#pragma once

#include "branches/managers/SubbranchShopManagerUtility.h"
#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// Who one of the player's managers is and what he can do: he himself, in the room that he runs or may run.
class ShopManagerProfile final : public GameBase {
public:
    // `storefrontCfgID`: the room; without one he waits in the office. `isSuitable`: his skill is for that kind, which
    // is to be seen.
    void SetManager(std::string_view id, std::string_view storefrontCfgID, bool isSuitable = false);
    // The same with what he will be able to do on his next level, in the room where he works.
    void SetManagerWithNextLevel(std::string_view id);

private:
    void Show(std::string_view id, std::string_view storefrontCfgID, bool isSuitable, bool withNext);
    void ShowAbilities(const ShopManagerCfg& config, const ShopManagerCfg_Lv& now, const ShopManagerCfg_Lv* next,
                       bool isSuitable);
    void ShowFigure(const std::string& person, bool isFree);
    void ShowRoom(std::string_view storefrontCfgID);

    Ref<engine::Node> office_, room_, figure_;
    Ref<engine::Image> m_RankIcon;
    Ref<engine::Text> m_NameText, m_CurrentLevelText, m_PlacePos, m_NextLevelText;
    Ref<engine::Node> nextLevel_; // hidden where there is none
    Ref<engine::Text> m_CurrentBusinessAmountText, m_CurrentNegotiateAmountText, m_CurrentManagementAmountText;
    Ref<engine::Image> skillIcon_;
    Ref<engine::Text> m_CurrentSkillText, m_NextSkillText;
    std::string shownPerson_, shownRoom_;

    FIELDS(ShopManagerProfile, GameBase, office_, room_, figure_, m_RankIcon, m_NameText, m_CurrentLevelText,
           m_PlacePos, m_NextLevelText, nextLevel_, m_CurrentBusinessAmountText, m_CurrentNegotiateAmountText,
           m_CurrentManagementAmountText, skillIcon_, m_CurrentSkillText, m_NextSkillText)
};

} // namespace cafe
