/*
 * Chooses the pop for a decoration and fills it. The one with materials needs a known piece that
 * has other costs and isn't owned; an unknown ID therefore gets the plain pop, as does a piece
 * already bought.
 */
#include "hall/shop/BuyFitmentFactory.h"

#include "config/tables/HallDecoratCfgs.h"
#include "goods/HallDecExtends.h"
#include "hall/shop/StackPop_BuyFitment.h"
#include "startup/GameDataManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

void BuyFitmentFactory::OpenBuyFitment(std::string_view ID, HallDecElement* clickFrom) {
    const HallDecorateCfg* const piece = GameDataManager::HallDecoratCfgs().FindConfig(ID);
    const bool needsMaterials = piece != nullptr && HallDecExtends::HasOtherConsumes(*piece) &&
                                !GameDataManager::Record<HallDecorationUserData>().HasDecoration(ID);
    const StackPopEnum name = needsMaterials ? StackPopEnum::StackPop_BuyFitment2 : StackPopEnum::StackPop_BuyFitment;
    if (auto* const pop = StackPopManager::Instance().Open<StackPop_BuyFitment>(name)) {
        pop->InitData(ID, clickFrom);
    }
}

} // namespace cafe
