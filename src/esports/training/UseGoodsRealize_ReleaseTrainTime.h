#pragma once

#include "core/kinds/ESportsAreaTypeEnum.h"
#include "goods/use/UseGoodsOperation.h"

class GoodsAffectInESportsCfg;

namespace cafe {

// Something out of the bag that makes a training shorter: the one in the area whose training pop is open.
class UseGoodsRealize_ReleaseTrainTime : public IUseConsumeRealize {
public:
    bool CanUse() override;
    bool Use() override;

    int GetReduceTrainTime() const; // seconds

    // What helps in an area, in the order of the table.
    static std::vector<std::string> GetUseableGoodsWithType(ESportsAreaTypeEnum areaType);

protected:
    explicit UseGoodsRealize_ReleaseTrainTime(std::string_view itemID);

private:
    const GoodsAffectInESportsCfg* m_Item;
    ESportsAreaTypeEnum m_Type;
};

} // namespace cafe
