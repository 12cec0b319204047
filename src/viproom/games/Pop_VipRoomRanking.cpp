/*
 * Shows the rankings of the VIP games with a tab for each game that is on. Opened copies the
 * tables, makes enough tabs and clicks the first one; a click leads to TableBtnClick, which fills
 * the rows and lets ShowPlayer tell the player's own standing. A tab and its table share one
 * index, so games_ and the tabs must keep the same order.
 */
#include "viproom/games/Pop_VipRoomRanking.h"

#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/VipGameCfgs.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"
#include "viproom/games/VipGameRankUserData.h"
#include "viproom/games/VipGames.h"

namespace cafe {

using ExtendMethods::ToLanguage;

COMPONENT(Pop_VipRoomRanking);
COMPONENT(FuncButton_VipRanking);

Pop_VipRoomRanking* Pop_VipRoomRanking::OpenPop() {
    return PopManager::Instance().Open<Pop_VipRoomRanking>(PopName::Pop_VipRoomRanking);
}

void Pop_VipRoomRanking::Opened() {
    games_.clear();
    for (const VipGameInfoModel* const table : GameDataManager::Record<VipGameRankUserData>().GetRankDatas()) {
        // Copied, because the pointers lead into the record's own list, which is cleared and built
        // anew when the day is over.
        games_.push_back(*table);
    }
    // Tabs are added but not taken away: with two tabs and five games three copies are made, and
    // if a later opening has three games, the last two tabs are hidden below. The first tab serves
    // as the pattern, so the template must bring one.
    while (m_TableBtns.size() < games_.size()) {
        engine::Node& first = m_TableBtns.front()->GetNode();
        m_TableBtns.emplace_back(engine::Templates::Get().Copy(first, first.Parent()).Get<VipRoomRankingTableBtn>());
    }
    for (int i = 0; i < std::ssize(m_TableBtns); ++i) {
        VipRoomRankingTableBtn& tab = *m_TableBtns[static_cast<std::size_t>(i)];
        tab.GetNode().SetActive(i < std::ssize(games_));
        if (i < std::ssize(games_)) {
            const VipGameCfg* const cfg =
                GameDataManager::VipGameCfgs().FindConfig(games_[static_cast<std::size_t>(i)].ID);
            tab.SetInfo(i, cfg->icon(), {this, &Pop_VipRoomRanking::TableBtnClick});
        }
    }
    if (!games_.empty()) {
        m_TableBtns.front()->Btn_OnClick();
        // The exchange takes the request out, so it counts for one opening.
        OpenSubPageByName(std::exchange(wantedGame_, ""));
    }
}

void Pop_VipRoomRanking::TableBtnClick(int index) {
    for (const auto& tab : m_TableBtns) {
        tab->CancelSelect();
    }
    const VipGameInfoModel& table = games_[static_cast<std::size_t>(index)];
    m_GameNameText->SetText(ToLanguage(table.Name));
    m_LockObj->SetActive(table.list.empty());
    m_RankInfoObj->SetActive(!table.list.empty());
    for (std::size_t i = 0; i < std::min(table.list.size(), m_RankingItem.size()); ++i) {
        const VipGameInfoItem& row = table.list[i];
        const bool isSelf = row.isSelf == 1;
        // A rival's name is a text ID and has to be looked up; the player's own name is shown as
        // it stands.
        m_RankingItem[i]->SetItem(row.Rank, isSelf ? row.UserName : ToLanguage(row.UserName), row.Score, isSelf);
    }
    ShowPlayer(table);
}

void Pop_VipRoomRanking::ShowPlayer(const VipGameInfoModel& table) {
    const VipGameInfoItem* const self = table.Self();
    const VipGameCfg* const cfg = GameDataManager::VipGameCfgs().FindConfig(table.ID);
    if (self == nullptr || cfg == nullptr) {
        return;
    }
    // A game tied to a decoration counts as playable once that is owned; until then the third text
    // names what is needed in place of score and rank.
    const bool isPlayable = !VipGames::NeedsDecoration(*cfg) || VipGames::IsOwned(*cfg);
    m_RankText1->GetNode().SetActive(isPlayable);
    m_RankText2->GetNode().SetActive(isPlayable);
    m_RankText3->GetNode().SetActive(!isPlayable);
    if (!isPlayable) {
        const HallDecorateCfg* const needed = GameDataManager::HallDecoratCfgs().FindConfig(cfg->unlockvalue());
        m_RankText3->SetText(
            ToLanguage("UI_ScoreListNeedUnlockGame_Format1", needed != nullptr ? ToLanguage(needed->nameid()) : ""));
        return;
    }
    constexpr int kLastPlace = 5;
    // Five rivals and the player make six rows, so rank 5 still shows its number and rank 6 gets
    // the other words and colour.
    const bool isAmongThem = self->Rank <= kLastPlace;
    m_RankText1->SetText(ToLanguage("UI_UserHighness_Format1", self->Score));
    m_RankText2->SetText(isAmongThem ? ToLanguage("第{0}名", self->Rank) : ToLanguage("(名落孙山)"));
    m_RankText2->SetColor(isAmongThem ? Color::Hex(0x69D9FF) : Color::Hex(0xFF6BA8));
}

void Pop_VipRoomRanking::OpenSubPageByName(const std::string& gameID) {
    // Before the pop is open there may be no tabs to click, so the ID waits for Opened; a later
    // request replaces an earlier one.
    if (!IsOpening()) {
        wantedGame_ = gameID;
        return;
    }
    const auto wanted = std::ranges::find(games_, gameID, &VipGameInfoModel::ID);
    if (const auto place = static_cast<std::size_t>(wanted - games_.begin()); place < m_TableBtns.size()) {
        m_TableBtns[place]->Btn_OnClick();
    }
}

} // namespace cafe
