#pragma once

#include "startup/saves/BaseUserData.h"

#include <optional>

class HallDecorateCfg;
class HallSkinCfgItem;

namespace cafe {

struct HallSkinItem {
    std::string ID;
    std::string ExpirationTime; // unix seconds
    int IsOff = 0;              // 1: the hall wears it

    RECORD(HallSkinItem, ID, ExpirationTime, IsOff)
};

// The hall's other clothes: a look for all decorations, for a while. Only the first one counts.
struct HallSkinUserData final : BaseUserData<HallSkinUserData> {
    // Begins anew, not worn yet.
    void SetBuySkin(const std::string& ID, const std::string& expTime);
    void SetOnOff(std::string_view ID, int flag);
    // Null when there is none, or its time is over.
    const HallSkinItem* GetBuySkin();
    std::int64_t GetCDTimeRemain() const; // seconds; below 0 when it is over

    void FitToTables(TableFit& fit) override;

    std::vector<HallSkinItem> dataList;

    RECORD(HallSkinUserData, dataList)
};

// What the table says of a skin.
struct HallSkins {
    static bool IsSkinOpen(const HallSkinCfgItem& skin); // it is on offer now
    // Its look for a place; empty when it has none.
    static std::string GetItemPrefabByDecType(const HallSkinCfgItem& skin, std::string_view decType);
    // How a decoration looks now: as the skin wants it that the hall wears, or as itself.
    static std::string PrefabOf(const HallDecorateCfg& decoration);
};

} // namespace cafe
