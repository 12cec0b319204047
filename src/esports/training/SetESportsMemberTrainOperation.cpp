#include "esports/training/SetESportsMemberTrainOperation.h"

#include "config/tables/ESportsAreaCfgs.h"
#include "core/ExtendMethods.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "ui/UIManager.h"

namespace cafe {

SetESportsMemberTrainOperation::SetESportsMemberTrainOperation(std::string_view memberID, ESportsAreaTypeEnum areaType)
    : m_AreaData(areaType) {
    if (ESportsTeamMemberTrainModel::GetUsingMemberID(areaType).empty()) {
        m_UsingMemberData = TeamMemberDataGroup(memberID);
    }
}

bool SetESportsMemberTrainOperation::StartTrain() {
    using Model = ESportsTeamMemberTrainModel;
    if (!m_UsingMemberData.IsEnable() || !Model::GetCanTrain(m_AreaData)) {
        return false;
    }
    const std::string& memberID = m_UsingMemberData.userData->ID;
    if (Model::GetIfTraining(memberID) || Model::GetIfAnyAwards(memberID)) {
        return false;
    }
    // First the time: without it he would have an award at once.
    TeamMemberTrainInfo& training = m_UsingMemberData.userData->TrainInfo;
    const std::int64_t seconds = ExtendMethods::ToLong(m_AreaData._Intensify->traintime());
    if (!Model::StartTime(training, seconds)) {
        UIManager::Refuse("Msg_NoServerTime");
        return false;
    }
    training.lvMaxTime = seconds;
    training.hasAwardsInAreaType = training.trainTargetType = engine::EnumName(m_AreaData._AreaType);
    training.SaveData();
    MEventCentre::Broadcast(MEventType::OnESportsMemberTrainStart,
                            OnESportsMemberTrainStartArgs{memberID, m_AreaData._AreaType});
    return true;
}

} // namespace cafe
