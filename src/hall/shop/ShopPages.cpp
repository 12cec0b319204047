/*
 * Builds the rows behind the shop's list pages and feeds them to a scroll list. Open first has the
 * page fill _CfgsList through OnPageSelected and only then binds the list and sets its count, so
 * the rows exist before OnItemUpdated reads them. The games page cuts sorted ids into rows; the
 * decoration pages group records by place and differ in how they order the places.
 */
#include "hall/shop/ShopPages.h"

#include "config/tables/GameSettings.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "core/ExtendLists.h"
#include "core/LLog.h"
#include "engine/templates/ComponentType.h"
#include "goods/HallDecExtends.h"
#include "startup/GameDataManager.h"

#include <map>

namespace cafe {

COMPONENT(SubMenuPagePCGame);
COMPONENT(Menu_SubPage_SplitPage);
COMPONENT(Menu_SubPage_SplitPage2);

namespace {

std::map<HallDecorateTypeEnum, ScrollViewDatas> RowsByPlace(std::span<const HallDecorateCfg> pieces) {
    std::map<HallDecorateTypeEnum, ScrollViewDatas> rows;
    for (const HallDecorateCfg& piece : pieces) {
        // The rows keep addresses and not copies, so the records must outlive _CfgsList.
        rows[HallDecExtends::DecType(piece)].emplace_back(&piece);
    }
    // Pieces of type Null would otherwise form a row of their own.
    rows.erase(HallDecorateTypeEnum::Null);
    return rows;
}

} // namespace

void ShopListPage::Open(int subIndex) {
    if (!isOpen) {
        OnPageSelected();
    }
    if (!isOpen && m_ScrollView) {
        m_ScrollView->Bind(this, &ShopListPage::OnItemUpdated);
        m_ScrollView->SetCount(GetDatasCount());
        // exchange returns the old value, so the detour to row 1 is taken only once for each page
        // object.
        if (!std::exchange(hasRows_, true)) {
            m_ScrollView->JumpTo(1); // between two rows one more is in sight: it is made now, not under the finger
        }
        m_ScrollView->JumpTo(0);
    }
    MenuPageBase::Open(subIndex);
}

void SubMenuPagePCGame::OnPageSelected() {
    if (!_CfgsList.empty()) {
        return;
    }
    std::vector<const PcGameCfg*> games = GameDataManager::PcGameCfgs().GetListCopy();
    ExtendMethods::OrderBy(games, [](const PcGameCfg* game) { return game->order(); });
    ScrollViewDatas ids;
    for (const PcGameCfg* const game : games) {
        ids.emplace_back(game->id());
    }
    // Ten games make three rows, with two games in the last.
    _CfgsList = ScrollViewSubGroup::ToRows(ids, 4);
}

void Menu_SubPage_SplitPage::OnPageSelected() {
    _CfgsList.clear();
    auto rows = RowsByPlace(GameDataManager::HallDecoratCfgs().HallDecorates());
    for (const HallDecorateTypeEnum place : GetTags()) {
        // extract takes the row out of the map, so a place without pieces yields nothing here.
        // Rows whose place isn't among the tags are left out of the page.
        if (auto row = rows.extract(place)) { // a place that is named twice has one row
            _CfgsList.emplace_back(std::move(row.mapped()));
        }
    }
}

void Menu_SubPage_SplitPage::BringIntoSight(const HallDecorateCfg& piece) {
    for (int row = 0; row < GetDatasCount(); ++row) {
        const auto& cards = std::any_cast<const ScrollViewDatas&>(_CfgsList[static_cast<std::size_t>(row)]);
        // front() is valid because RowsByPlace creates a row only together with its first piece.
        if (std::any_cast<const HallDecorateCfg*>(cards.front())->dectype() == piece.dectype()) {
            JumpToRow(row);
        }
    }
}

std::vector<HallDecorateTypeEnum> Menu_SubPage_SplitPage::GetTags() {
    std::vector<HallDecorateTypeEnum> tags;
    for (const std::string& name : GameDataManager::GameSetting().halldectagenumsorder()) {
        if (HallDecorateTypeEnum place{}; engine::ParseEnum(name, place)) {
            tags.push_back(place);
        } else {
            LLog::e("大厅装饰Tag顺序配置", "大厅配置枚举错误" + name);
        }
    }
    return tags;
}

void Menu_SubPage_SplitPage2::OnPageSelected() {
    if (!_CfgsList.empty()) {
        return;
    }
    for (auto& [place, row] : RowsByPlace(GameDataManager::HallDecoratCfgs().VipDecorates())) {
        // The map runs in enum order, and only the bar's row is put in front: places A, bar, B
        // come out as bar, A, B.
        _CfgsList.emplace(place == HallDecorateTypeEnum::BarcounterZone ? _CfgsList.begin() : _CfgsList.end(),
                          std::move(row));
    }
}

} // namespace cafe
