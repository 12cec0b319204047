#pragma once

#include "branches/managers/SubbranchShopManagerUtility.h"
#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A manager as he stands in a list.
struct SubbranchShopManagerViewModel {
    std::string characterID;
    int level = 0; // 0: he doesn't work for the player yet
    int rank = 0;
    std::string storefrontCfgID = {}; // what the floor is that needs somebody; empty where nobody is sought

    bool IsLocking() const { return level == 0; }

    // All managers: those who work for the player first, then the better ones, then the more experienced.
    static std::vector<SubbranchShopManagerViewModel> MGetModels();
    // Only those who work for him, for a floor of that kind.
    static std::vector<SubbranchShopManagerViewModel> MGetOwned(std::string_view storefrontCfgID);
};

// The card of a manager. Who isn't hired yet is a shadow without a name.
class SubbranchShopManagerView final : public GameBase {
public:
    Listeners<const SubbranchShopManagerViewModel&> onClick;

    void RefreshView(const SubbranchShopManagerViewModel& model);

    void Created() override;

private:
    Ref<engine::Image> m_RankIcon, m_CharacterIcon, m_CharacterIconShadow;
    Ref<engine::Text> m_NameText, m_LevelText;
    Ref<engine::Node> m_IsUsing;    // he runs a floor
    Ref<engine::Node> m_CanLevelUp; // all pieces for his next level are there
    Ref<engine::Node> m_UIShiny;    // he is made for the floor that needs somebody
    Ref<UIButton> m_Button;
    SubbranchShopManagerViewModel m_Model;

    FIELDS(SubbranchShopManagerView, GameBase, m_RankIcon, m_CharacterIcon, m_CharacterIconShadow, m_NameText,
           m_LevelText, m_IsUsing, m_CanLevelUp, m_UIShiny, m_Button)
};

} // namespace cafe
