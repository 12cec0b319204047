/*
 * Answers questions about the places of decorations by reckoning with the numbers of
 * HallDecorateTypeEnum, and about their prices and groups by going through the table. The desk
 * questions all rest on PC_Desk_2_SceneIndex, so the order of the enum's values is part of the
 * rules here.
 */
#include "goods/HallDecExtends.h"

#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/InBagItemCfgs.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "goods/Goods.h"
#include "goods/GoodsID.h"
#include "startup/GameDataManager.h"

namespace cafe::HallDecExtends {

// A desk has an odd number and its computer the even one after it. Halving rounds down, so 3 and 4
// give (3 + 1) / 2 = 2 and (4 + 1) / 2 = 2, both desk 2.
int PC_Desk_2_SceneIndex(HallDecorateTypeEnum type) {
    const int place = static_cast<int>(type);
    return place >= static_cast<int>(HallDecorateTypeEnum::Desk1) &&
                   place <= static_cast<int>(HallDecorateTypeEnum::PC6)
               ? (place + 1) / 2
               : -1;
}

bool IsPC(HallDecorateTypeEnum type) {
    // Odd or even means something only within the range of the desks, so that is asked first.
    return PC_Desk_2_SceneIndex(type) > 0 && static_cast<int>(type) % 2 == 0;
}
bool IsDesk(HallDecorateTypeEnum type) {
    return PC_Desk_2_SceneIndex(type) > 0 && static_cast<int>(type) % 2 == 1;
}

HallDecorateTypeEnum PC2Desk(HallDecorateTypeEnum type) {
    return IsPC(type) ? static_cast<HallDecorateTypeEnum>(static_cast<int>(type) - 1) : type;
}
HallDecorateTypeEnum Desk2PC(HallDecorateTypeEnum type) {
    return IsDesk(type) ? static_cast<HallDecorateTypeEnum>(static_cast<int>(type) + 1) : type;
}

// ---- records

HallDecorateTypeEnum DecType(const HallDecorateCfg& config) {
    HallDecorateTypeEnum type = HallDecorateTypeEnum::Null;
    engine::ParseEnum(config.dectype(), type);
    return type;
}

bool IsVipRoom(HallDecorateTypeEnum type) {
    // Every number from 1010 on counts, so a place added up there belongs to the VIP room at once.
    return static_cast<int>(type) > 1009;
}

std::string NameWithDesk(const HallDecorateCfg& config) {
    using ExtendMethods::ToLanguage;
    const std::string name = ToLanguage(config.nameid());
    const int desk = PC_Desk_2_SceneIndex(DecType(config));
    // For desk 2 the tag's key is "UI_Tag_Desk2"; it is translated first and then put into the
    // translated format.
    return desk > 0 ? ToLanguage("Common_PieceOfDesk_Format2", name, ToLanguage(Format("UI_Tag_Desk{}", desk))) : name;
}

std::vector<const CfgAwards*> GetNoHasGoodsGoldConsumes(const HallDecorateCfg& config) {
    std::vector<const CfgAwards*> materials;
    for (const CfgAwards& cost : config.buyconsumes()) {
        // Costs that the bag's table doesn't know are left out as well as coins. The pointers lead
        // into `config` and last no longer than it does.
        if (cost.goodsid() != GoodsID::ID_GOLD &&
            GameDataManager::InBagItemCfgs().FindConfig(cost.goodsid()) != nullptr) {
            materials.push_back(&cost);
        }
    }
    return materials;
}

bool HasOtherConsumes(const HallDecorateCfg& config) {
    return !GetNoHasGoodsGoldConsumes(config).empty();
}

std::vector<const HallDecorateCfg*> GetDecorateCfgsByType(std::string_view type) {
    std::vector<const HallDecorateCfg*> all = GameDataManager::HallDecoratCfgs().GetListCopy();
    // The list is a copy of pointers, so the table itself stays whole.
    std::erase_if(all, [&](const HallDecorateCfg* each) { return each->verticaltype() != type; });
    return all;
}

} // namespace cafe::HallDecExtends
