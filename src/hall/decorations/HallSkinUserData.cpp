#include "hall/decorations/HallSkinUserData.h"

#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/HallSkinCfg.h"
#include "core/ExtendMethods.h"
#include "core/Saturating.h"
#include "core/TimeHelper.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(HallSkinUserData);

namespace {

template <class List>
auto Find(List& list, std::string_view id) {
    return std::find_if(list.begin(), list.end(), [&](const HallSkinItem& each) { return each.ID == id; });
}

} // namespace

void HallSkinUserData::SetBuySkin(const std::string& ID, const std::string& expTime) {
    auto skin = Find(dataList, ID);
    if (skin == dataList.end()) {
        skin = dataList.insert(skin, {ID, "", 0});
    }
    skin->IsOff = 0;
    skin->ExpirationTime = expTime;
    SaveData();
}

void HallSkinUserData::SetOnOff(std::string_view ID, int flag) {
    if (const auto skin = Find(dataList, ID); skin != dataList.end()) {
        skin->IsOff = flag;
    }
    SaveData();
}

const HallSkinItem* HallSkinUserData::GetBuySkin() {
    if (dataList.empty()) {
        return nullptr;
    }
    HallSkinItem& first = dataList.front();
    if (ExtendMethods::ToLong(first.ExpirationTime) > TimeHelper::GetServerTime_Now()) {
        return &first;
    }
    first.IsOff = 0;
    return nullptr;
}

std::int64_t HallSkinUserData::GetCDTimeRemain() const {
    return dataList.empty() ? 0
                            : ExtendMethods::ToLong(dataList.front().ExpirationTime) - TimeHelper::GetServerTime_Now();
}

void HallSkinUserData::FitToTables(TableFit& fit) {
    fit.SetAsideUnknown(&HallSkinUserData::dataList, GameDataManager::HallSkinCfg());
    for (HallSkinItem& skin : dataList) { // a clock that was ahead has been put right
        const std::int64_t latest =
            Plus(TimeHelper::GetServerTime_Now(), GameDataManager::HallSkinCfg().FindConfig(skin.ID)->usetime());
        if (ExtendMethods::ToLong(skin.ExpirationTime) > latest) {
            fit.Change(skin.ExpirationTime, std::to_string(latest), "the end of " + skin.ID);
        }
    }
}

// ---- the table

bool HallSkins::IsSkinOpen(const HallSkinCfgItem& skin) {
    const std::int64_t now = TimeHelper::GetServerTime_Now();
    return skin.openbuytime_size() == 2 && ExtendMethods::ToLong(skin.openbuytime(0)) < now &&
           now < ExtendMethods::ToLong(skin.openbuytime(1));
}

std::string HallSkins::GetItemPrefabByDecType(const HallSkinCfgItem& skin, std::string_view decType) {
    for (const SkinItem& item : skin.skinitems()) {
        if (item.dectype() == decType) {
            return item.itemprefab();
        }
    }
    return "";
}

std::string HallSkins::PrefabOf(const HallDecorateCfg& decoration) {
    const HallSkinItem* const worn = GameDataManager::Record<HallSkinUserData>().GetBuySkin();
    if (worn != nullptr && worn->IsOff == 1) {
        const HallSkinCfgItem* const skin = GameDataManager::HallSkinCfg().FindConfig(worn->ID);
        if (skin != nullptr && IsSkinOpen(*skin)) {
            if (std::string prefab = GetItemPrefabByDecType(*skin, decoration.dectype()); !prefab.empty()) {
                return prefab;
            }
        }
    }
    return decoration.itemprefab();
}

} // namespace cafe
