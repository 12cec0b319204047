/*
 * Keeps the skins the player has bought and decides which prefab a decoration is drawn with.
 * PrefabOf asks GetBuySkin for the first skin in the list, which counts while GetCDTimeRemain is
 * above 0, and then the table for that skin's look. Where one of these steps gives nothing, the
 * decoration's own prefab is used.
 */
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
        // Inserting may move the list's entries, so the iterator is taken anew from the result. A
        // skin that is in the list already keeps its position and just gets a new end.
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
    if (GetCDTimeRemain() > 0) {
        return &first;
    }
    // An expired skin is also taken off, so it isn't worn again by itself if the clock goes back
    // or it is bought anew. This isn't saved here.
    first.IsOff = 0;
    return nullptr;
}

// An end that lies too far ahead was noted under a clock that was wrong. It stays as it is: today's clock may be the
// wrong one.
std::int64_t HallSkinUserData::GetCDTimeRemain() const {
    constexpr std::int64_t kMonth = 30 * 86'400;
    if (dataList.empty()) {
        return 0;
    }
    const HallSkinItem& first = dataList.front();
    const HallSkinCfgItem* const skin = GameDataManager::HallSkinCfg().FindConfig(first.ID);
    const std::int64_t left = Minus(ExtendMethods::ToLong(first.ExpirationTime), TimeHelper::GetServerTime_Now());
    // With a usetime of 86400 up to 2678400 seconds are believed, and an end beyond that counts as
    // 0. Values below 0 pass through, so callers test for more than 0.
    return skin != nullptr && left <= kMonth + skin->usetime() ? left : 0;
}

void HallSkinUserData::FitToTables(TableFit& fit) {
    fit.SetAsideUnknown(&HallSkinUserData::dataList, GameDataManager::HallSkinCfg());
}

// ---- the table

bool HallSkins::IsSkinOpen(const HallSkinCfgItem& skin) {
    const std::int64_t now = TimeHelper::GetServerTime_Now();
    // Both ends are exclusive: from 100 to 200 the skin is open at 101 to 199. Without exactly two
    // times it isn't open.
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
    // Being owned isn't enough: the skin must be switched on, be open in the table now and have a
    // prefab for this very place.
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
