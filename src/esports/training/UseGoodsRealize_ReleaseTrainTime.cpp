#include "esports/training/UseGoodsRealize_ReleaseTrainTime.h"

#include "config/tables/GoodsAffectInESportsCfgs.h"
#include "core/ExtendMethods.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "esports/training/Pop_ESports_Train.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

UseGoodsRealize_ReleaseTrainTime::UseGoodsRealize_ReleaseTrainTime(std::string_view itemID)
    : m_Item(GameDataManager::GoodsAffectInESportsCfgs().FindConfig(itemID)) {
    const Pop_ESports_Train* const pop = Pop_ESports_Train::GetOpen();
    m_Type = pop != nullptr ? pop->CurrentSelectType() : ESportsAreaTypeEnum::Nil;
}

bool UseGoodsRealize_ReleaseTrainTime::CanUse() {
    const bool canUse = ESportsTeamMemberTrainModel::GetCanReleaseTrainTime(m_Type);
    if (!canUse) {
        UIManager::Refuse("Msg_ESportsTrain_NoneMember");
    }
    return canUse;
}

bool UseGoodsRealize_ReleaseTrainTime::Use() {
    ESportsTeamMemberTrainModel::ReleaseTrainTime(m_Type, GetReduceTrainTime());
    return true;
}

int UseGoodsRealize_ReleaseTrainTime::GetReduceTrainTime() const {
    return m_Item != nullptr ? ExtendMethods::ToInt(m_Item->reducetraintime()) : 0;
}

std::vector<std::string> UseGoodsRealize_ReleaseTrainTime::GetUseableGoodsWithType(ESportsAreaTypeEnum areaType) {
    std::vector<std::string> goods;
    for (const GoodsAffectInESportsCfg& item : GameDataManager::GoodsAffectInESportsCfgs().DesList()) {
        if (std::ranges::count(item.targetareatype(), engine::EnumName(areaType)) > 0) {
            goods.push_back(item.id());
        }
    }
    return goods;
}

namespace {

template <int number>
class TrainingItem final : public UseGoodsRealize_ReleaseTrainTime {
public:
    TrainingItem() : UseGoodsRealize_ReleaseTrainTime(Format("item{}", number)) {}
};

using UseGoodsRealize_item1001 = TrainingItem<1001>;
using UseGoodsRealize_item1002 = TrainingItem<1002>;
using UseGoodsRealize_item1003 = TrainingItem<1003>;
using UseGoodsRealize_item1004 = TrainingItem<1004>;
using UseGoodsRealize_item1005 = TrainingItem<1005>;
USE_EFFECT("item1001", UseGoodsRealize_item1001);
USE_EFFECT("item1002", UseGoodsRealize_item1002);
USE_EFFECT("item1003", UseGoodsRealize_item1003);
USE_EFFECT("item1004", UseGoodsRealize_item1004);
USE_EFFECT("item1005", UseGoodsRealize_item1005);

} // namespace
} // namespace cafe
