/*
 * Fills the panel of one manager: the room around him, his figure, his level and his abilities.
 * Both public methods meet in Show and differ in where the room comes from and whether the values
 * of the next level stand beside the current ones. Room and figure are remembered by name, so a
 * refresh with the same names rebuilds neither. The room arrives by callback, whereas the figure
 * is made at once and needs the shared bundle to be open already.
 */
#include "branches/appointing/ShopManagerProfile.h"

#include "branches/Subbranch.h"
#include "branches/SubbranchFactory.h"
#include "branches/appointing/ShopManagerPlaces.h"
#include "config/LanguageManager.h"
#include "config/branch/ShopManagerRank.h"
#include "config/tables/ShopManagerCfgs.h"
#include "core/ExtendScene.h"
#include "engine/anim/Animator.h"
#include "engine/templates/ComponentType.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(ShopManagerProfile);

using Managers = SubbranchShopManagerUtility;

namespace {

constexpr std::string_view kBetter = "1C7A4B", kBetterOnDark = "8DF0A8";

// "12", or "12 → 15" where something gets better.
std::string Growth(int now, int next) {
    const std::string text = std::to_string(now);
    // A value that stays the same or falls gets no arrow: 12 and 12 give "12".
    return next > now ? text + GameExtends::SurroundWithRichTextColor(Format(" → {}", next), kBetterOnDark) : text;
}

} // namespace

void ShopManagerProfile::SetManager(std::string_view id, std::string_view storefrontCfgID, bool isSuitable) {
    Show(id, storefrontCfgID, isSuitable, false);
}

void ShopManagerProfile::SetManagerWithNextLevel(std::string_view id) {
    // The room is that of the floor he runs. Without a placing there is no storefront to look up,
    // and he is shown in the office.
    const auto* const placing = Managers::GetUsing(id);
    Show(id,
         placing != nullptr ? ShopManagerPlaces::GetStorefrontID(Subbranch::CityOf(placing->city), placing->floor) : "",
         false, true);
}

void ShopManagerProfile::Show(std::string_view id, std::string_view storefrontCfgID, bool isSuitable, bool withNext) {
    // The id must be in the config table and belong to somebody on the player's staff, as there is
    // no fallback for others.
    const ShopManagerCfg& config = *GameDataManager::ShopManagerCfgs().FindConfig(id);
    const int level = Managers::User().GetShopManagerByID(id)->level;
    ShowRoom(storefrontCfgID);
    ShowFigure(config.ItemPrefab, Managers::GetUsing(id) == nullptr);
    ShowAbilities(config, *Managers::GetShopManagerConfigLevel(id, level),
                  withNext ? Managers::GetShopManagerConfigLevel(id, level + 1) : nullptr, isSuitable);
}

void ShopManagerProfile::ShowAbilities(const ShopManagerCfg& config, const ShopManagerCfg_Lv& now,
                                       const ShopManagerCfg_Lv* next, bool isSuitable) {
    // Without a next level, then is the same row as now. The calls below therefore need no second
    // branch: Growth sees equal values and draws no arrow, and the texts for the next level are
    // filled but hidden.
    const ShopManagerCfg_Lv& then = next != nullptr ? *next : now;
    m_RankIcon->SetPicture(SubbranchFactory::LoadSpriteByRank(config.Rank));
    ExtendMethods::SetShopManagerName(*m_NameText, config.Name, static_cast<SubbranchShopManagerRankEnum>(config.Rank));
    m_CurrentLevelText->SetText(ExtendMethods::ToLanguage("Lv{0}", now.Level));
    nextLevel_->SetActive(next != nullptr);
    m_NextLevelText->SetText(ExtendMethods::ToLanguage("Lv{0}", then.Level));
    m_PlacePos->SetText(Managers::GetFormat(Managers::GetUsing(config.ID)));
    m_CurrentBusinessAmountText->SetText(Growth(now.Business, then.Business));
    m_CurrentNegotiateAmountText->SetText(Growth(now.Negotiate, then.Negotiate));
    m_CurrentManagementAmountText->SetText(Growth(now.Management, then.Management));

    ExtendClass::SetSprite(skillIcon_.Get(), Format("kind_{}", now.SkillBenefitType));
    m_CurrentSkillText->SetText(Managers::GetSkill(config, now).GetSkillFormat2(isSuitable));
    m_NextSkillText->GetNode().SetActive(next != nullptr);
    m_NextSkillText->SetText(GameExtends::SurroundWithRichTextColor("→ ", kBetter) +
                             Managers::GetSkill(config, then).GetSkillFormat2(false));
}

// ---- he himself

void ShopManagerProfile::ShowFigure(const std::string& person, bool isFree) {
    // The exchange stores the new name and returns the old one in one step. The same person again
    // ends here, so his figure is not torn down and his animation is not started over.
    if (person == std::exchange(shownPerson_, person)) {
        return;
    }
    EngineExtensions::RemoveAllChild(*figure_);
    if (engine::Node* const node =
            AssetBundleManager::Instance().MakeNode(Subbranch::ab_global, person, figure_.Get())) {
        // Copies of templates come hidden, so the figure has to be switched on.
        node->SetActive(true);
        if (isFree) {
            node->Get<engine::Animator>()->Play("Wave"); // take me!
        }
    }
}

void ShopManagerProfile::ShowRoom(std::string_view storefrontCfgID) {
    const StorefrontCfg* const kind = Subbranch::GetStorefonrtConfig(storefrontCfgID);
    const std::string room = kind != nullptr ? kind->PrefabName : "";
    // Stands before the early return, and depends on the name alone: no row for the storefront
    // means no room, and the office shows instead.
    office_->SetActive(room.empty());
    if (room == std::exchange(shownRoom_, room)) {
        return;
    }
    // The old room goes at once, without waiting for the new one. With no room name the request
    // below ends without a callback, and room_ stays empty.
    EngineExtensions::RemoveAllChild(*room_);
    SubbranchFactory::InstantiateComponent<engine::Node>(Subbranch::ab_flagship, room,
                                                         {this, [this, room](engine::Node& node) {
                                                              // If room A is asked for and then B while A still
                                                              // loads, shownRoom_ is B when A arrives, so A is
                                                              // thrown away and B is the one put in.
                                                              if (room != shownRoom_) {
                                                                  node.Destroy(); // another one was asked for meanwhile
                                                                  return;
                                                              }
                                                              // Hung into its place while still hidden, and
                                                              // switched on after that.
                                                              node.SetParent(*room_);
                                                              node.SetActive(true);
                                                          }});
}

} // namespace cafe
