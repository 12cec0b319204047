/*
 * Shows one strength with its level and price, and buys the next level. The row of the present
 * level holds what the step upward takes, and GetCosts serves both the button's check and the
 * purchase itself. LevelUp pays through a purchase operation whose callback raises the level in
 * the player's record; after a success SetRune draws the pop again from that record.
 */
#include "moba/ladder/StackPop_MOBARune.h"

#include "config/LanguageManager.h"
#include "config/tables/NewMOBARuneLevelUpCfgs.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsID.h"
#include "goods/purchases/BasePurchaseOperation.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAFactory.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(StackPop_MOBARune);

using ExtendMethods::ToLanguage;

namespace {

// The row has three pairs of id and count, handed over flat: id, count, id, count and so on.
std::vector<DefaultGoods> GetConsumeGoods(const NewMOBARuneLevelUpCfg& level) {
    return DefaultGoods::Parse({level.needconsumeid1(), level.needconsumecount1(), level.needconsumeid2(),
                                level.needconsumecount2(), level.needconsumeid3(), level.needconsumecount3()});
}

} // namespace

std::vector<DefaultGoods> StackPop_MOBARune::GetCosts(const NewMOBARuneLevelUpCfg& level) {
    std::vector<DefaultGoods> costs = GetConsumeGoods(level);
    // Debris is added apart from the other goods, because the pop shows it as the button's price
    // and only the others in m_Consume.
    costs.emplace_back(GoodsID::ID_MOBADEBRIS, level.levelupprice());
    return costs;
}

std::vector<DefaultGoods> StackPop_MOBARune::GetCostsToCome() {
    const auto& own = GameDataManager::Record<MOBAUserData>();
    std::vector<DefaultGoods> costs;
    for (const NewMOBARuneLevelUpCfg& level : GameDataManager::NewMOBARuneLevelUpCfgs().DesList()) {
        MOBARuneEnum type{};
        // A row pays for leaving its level, so the present one still counts: at level 3 the rows
        // from 3 on are taken, while 1 and 2 are already paid. Rows whose kind cannot be parsed
        // are passed over.
        if (engine::ParseEnum(level.runetype(), type) && own.GetLevel(type) <= ExtendMethods::ToInt(level.level())) {
            std::ranges::move(GetCosts(level), std::back_inserter(costs));
        }
    }
    // Nothing is summed up: the same goods stand here once for each row that asks for them.
    return costs;
}

void StackPop_MOBARune::Created() {
    StackPopBase::Created();
    m_LvupButton->onClick.Add(this, &StackPop_MOBARune::LevelUp);
}

void StackPop_MOBARune::SetRune(MOBARuneEnum type) {
    // Set before SetText, which takes name, picture and colours from it.
    type_ = type;
    const auto& own = GameDataManager::Record<MOBAUserData>();
    const NewMOBARuneLevelUpCfg* const level = MOBAUserData::FindConfigByType(type, own.GetLevel(type));
    if (level == nullptr) {
        return;
    }
    SetText(own.GetLevel(type), !own.HasLevelBy(type, 1), ToLanguage(level->description()), GetConsumeGoods(*level));
    m_LvupButton->SetPriceWithFix_Debris(ExtendMethods::ToInt(level->levelupprice()), "UI_MOBADebris_Purchase");
    // The check holds its own copy of the costs, as it can run after this call has ended. It knows
    // this level only, so SetRune has to run again after each rise.
    m_LvupButton->SetWouldBuy(
        [costs = GetCosts(*level)] { return BasePurchaseOperation::IsMeetConsume(costs, false); });
}

void StackPop_MOBARune::SetText(int level, bool isLevelMax, std::string_view desc,
                                const std::vector<DefaultGoods>& needs) {
    m_NameText->SetText(ToLanguage(engine::EnumName(type_)));
    m_LevelText->SetText(ToLanguage("UI_PopMOBARuneRect_Lv_Format1", level));
    m_DescText->SetText(desc);
    m_Illustraction->SetPicture(MOBAFactory::GetIllustractionSmall(type_));
    colours_->Display(type_);
    m_Consume->SetGoods(needs);
    m_ConsumeArea->SetActive(!isLevelMax && !needs.empty());
    m_LvupButton->GetNode().SetActive(!isLevelMax);
    m_LevelMaxArea->SetActive(isLevelMax);
}

void StackPop_MOBARune::LevelUp() {
    // During the pause a tap does nothing, so a quick double tap does not buy two levels.
    if (!sinceLevelUp_.IsOver()) {
        return;
    }
    auto& own = GameDataManager::Record<MOBAUserData>();
    if (!own.HasLevelBy(type_, 1)) {
        UIManager::Refuse("Msg_MOBARuneLvMax");
        return;
    }
    const NewMOBARuneLevelUpCfg& level = *MOBAUserData::FindConfigByType(type_, own.GetLevel(type_));
    // The kind is copied, so the level raised is the one that was paid for, whatever type_ holds
    // by then.
    const auto levelUp = [&own, type = type_] {
        own.AddLevel(type, 1);
        UIManager::ShowMessageCenter("Msg_RuneLevelUpSuc");
    };
    // Only a purchase that reports success starts the pause, the redraw and the effect; after any
    // other the pop stays as it was.
    if (CallbackPurchaseOperation(
            GetCosts(level), {}, [] { return true; }, levelUp)
            .Purchase()) {
        sinceLevelUp_.Begin();
        SetRune(type_);
        PlayLevelUp();
    }
}

void StackPop_MOBARune::PlayLevelUp() {
    m_LevelUpEffect->GetNode().SetActive(true);
    m_LevelUpEffect->Play("EsportsFacilityLevelUP_Animation");
}

} // namespace cafe
