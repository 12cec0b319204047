#pragma once

#include <string>
#include <string_view>
#include <vector>

class CfgAwards;
class HallDecorateCfg;

namespace cafe {

enum class HallDecorateTypeEnum;

// Small questions to decorations and their places.
namespace HallDecExtends {

// ---- the six desks with their computers
bool IsPC(HallDecorateTypeEnum type);
bool IsDesk(HallDecorateTypeEnum type);
int PC_Desk_2_SceneIndex(HallDecorateTypeEnum type); // 1 to 6; -1: neither desk nor computer
HallDecorateTypeEnum PC2Desk(HallDecorateTypeEnum type);
HallDecorateTypeEnum Desk2PC(HallDecorateTypeEnum type);

// ---- records of the table
HallDecorateTypeEnum DecType(const HallDecorateCfg& config); // `Null` when its text names no place
bool IsVipRoom(HallDecorateTypeEnum type);
// "White Desk (Desk 2)": all six desks have the same pieces on offer, so their name alone would leave open which is
// meant.
std::string NameWithDesk(const HallDecorateCfg& config);
// What a decoration costs besides coins, and whether there is anything.
std::vector<const CfgAwards*> GetNoHasGoodsGoldConsumes(const HallDecorateCfg& config);
bool HasOtherConsumes(const HallDecorateCfg& config);
// The decorations of a `VerticalType`, in the table's order.
std::vector<const HallDecorateCfg*> GetDecorateCfgsByType(std::string_view type);

} // namespace HallDecExtends
} // namespace cafe
