/*
 * Ends a training by handing out its experience. The constructor notes the area and who trains
 * there at that moment; ClaimAwards then pays, clears the assignment, starts the rest, saves and
 * tells the listeners.
 */
#include "esports/training/GetESportsMemberTrainAwardsOperation.h"

#include "config/tables/ESportsAreaCfgs.h"
#include "config/tables/TeamMemberCfgs.h"
#include "core/ExtendMethods.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "goods/bag/BagGoodsOperation.h"
#include "ui/UIManager.h"

namespace cafe {

GetESportsMemberTrainAwardsOperation::GetESportsMemberTrainAwardsOperation(ESportsAreaTypeEnum areaType)
    : m_AreaData(areaType) {
    if (const std::string memberID = ESportsTeamMemberTrainModel::GetUsingMemberID(areaType); !memberID.empty()) {
        m_MemberData = TeamMemberDataGroup(memberID);
    }
}

bool GetESportsMemberTrainAwardsOperation::ClaimAwards() {
    using Model = ESportsTeamMemberTrainModel;
    // Refuses both when nobody is assigned to the area and while the time still runs, before
    // anything is paid.
    if (!m_MemberData.IsEnable() || Model::GetIfTraining(m_MemberData.userData->ID)) {
        return false;
    }
    const std::string award = m_AreaData._Intensify != nullptr ? m_AreaData._Intensify->trainawardexp() : "";
    const std::int64_t experience = ExtendMethods::ToLong(award);
    GoodsBagUtility::Exp().Add(experience);
    if (showMessage) {
        UIManager::Award(Format("{} x{}", GameExtends::ToSpriteText(GoodsResNameString::RES_ICON_EXP), award));
    }

    TeamMemberUserDataArgs& member = *m_MemberData.userData;
    member.TrainInfo.hasAwardsInAreaType.clear();
    // This frees the area, as GetUsingMemberID goes by this name. Together with the line above it
    // also keeps the same award from being claimed twice.
    member.TrainInfo.trainTargetType.clear();
    if (m_MemberData.configCurLv != nullptr) {
        Model::StartTime(member.TrainCD, ExtendMethods::ToLong(m_MemberData.configCurLv->traincd()));
    }
    // Saved only now, so that the cleared assignment and the new rest are both in place.
    member.TrainInfo.SaveData();
    MEventCentre::Broadcast(MEventType::OnESportsMemberTrainComplete,
                            OnESportsMemberTrainCompleteArgs{member.ID, m_AreaData._AreaType, experience});
    return true;
}

} // namespace cafe
