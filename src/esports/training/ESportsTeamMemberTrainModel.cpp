/*
 * Answers who trains in which area and how long a training, a rest or a level-up still runs, and
 * shortens or starts such times. It keeps nothing itself: each call looks the member up in the
 * saved record, and an area is taken when a member's trainTargetType bears its name. Questions
 * about areas first find the member through GetUsingMemberID and then go on with his id. An empty
 * or unknown id finds nobody, which the callers take as no, as 0 or as nothing to do.
 */
#include "esports/training/ESportsTeamMemberTrainModel.h"

#include "config/tables/ESportsAreaCfgs.h"
#include "core/ExtendMethods.h"
#include "esports/areas/ESportsAreaDataGroup.h"
#include "esports/members/TeamMemberUserData.h"
#include "startup/GameDataManager.h"

#include <limits>

namespace cafe {
namespace {

using Timers = UserDataCDExtendMethod;

TeamMemberUserDataArgs* FindTrainee(std::string_view memberID) {
    return memberID.empty() ? nullptr : GameDataManager::Record<TeamMemberUserData>().Find(memberID);
}

// Of the area where he trains, on its present level.
std::int64_t FullTrainTime(const TeamMemberTrainInfo& training) {
    auto area = ESportsAreaTypeEnum::Nil;
    if (!engine::ParseEnum(training.trainTargetType, area)) {
        // 0 stands for an unknown length, and GetTrainTimeRemain then sets no limit.
        return 0;
    }
    const ESportsAreaDataGroup data(area);
    return data._Intensify != nullptr ? ExtendMethods::ToLong(data._Intensify->traintime()) : 0;
}

} // namespace

// ---- areas

std::string ESportsTeamMemberTrainModel::GetUsingMemberID(ESportsAreaTypeEnum areaType) {
    if (areaType != ESportsAreaTypeEnum::Nil) {
        for (const TeamMemberUserDataArgs& member : GameDataManager::Record<TeamMemberUserData>()._AllTeamMembers) {
            // The first match is the answer, which relies on there being one member to an area at
            // most.
            if (member.TrainInfo.trainTargetType == engine::EnumName(areaType)) {
                return member.ID;
            }
        }
    }
    return "";
}

bool ESportsTeamMemberTrainModel::GetCanTrain(const ESportsAreaDataGroup& area) {
    return area._Intensify != nullptr && GetCanTrain(*area._Intensify);
}

bool ESportsTeamMemberTrainModel::GetCanTrain(const ESportsAreaCfg_Intensifys& level) {
    return ExtendMethods::ToLong(level.trainawardexp()) > 0;
}

// ---- members

// Who is in no area has his award. The end of that training may be ahead again, when the clock was put back.
bool ESportsTeamMemberTrainModel::GetIfTraining(std::string_view memberID) {
    TeamMemberUserDataArgs* const member = FindTrainee(memberID);
    return member != nullptr && !member->TrainInfo.trainTargetType.empty() &&
           Timers::GetCDTimeRemain(&member->TrainInfo) > 0;
}

bool ESportsTeamMemberTrainModel::GetIfAnyAwards(std::string_view memberID) {
    const TeamMemberUserDataArgs* const member = FindTrainee(memberID);
    // The award is noted while the training still runs, so the note alone isn't enough: the time
    // must be over too.
    return member != nullptr && !member->TrainInfo.hasAwardsInAreaType.empty() && !GetIfTraining(memberID);
}

bool ESportsTeamMemberTrainModel::GetIfTrainCD(std::string_view memberID) {
    TeamMemberUserDataArgs* const member = FindTrainee(memberID);
    return member != nullptr && Timers::GetCDTimeRemain(&member->TrainCD) > 0;
}

bool ESportsTeamMemberTrainModel::GetIfLevelUpCD(std::string_view memberID) {
    TeamMemberUserDataArgs* const member = FindTrainee(memberID);
    return member != nullptr && Timers::GetCDTimeRemain(&member->LevelUpInfo) > 0;
}

int ESportsTeamMemberTrainModel::GetTrainTimeRemain(std::string_view memberID) {
    TeamMemberUserDataArgs* const member = FindTrainee(memberID);
    if (member == nullptr) {
        return 0;
    }
    TeamMemberTrainInfo& training = member->TrainInfo;
    const int left = Timers::GetCDTimeRemain(&training);
    std::int64_t now = 0;
    if (left < 1) {
        // Forgets the full length, so that the next training looks up its own.
        training.lvMaxTime = -1;
    } else if (GameDataManager::GetServerTimeStamp(now)) {
        if (training.lvMaxTime <= 0) {
            // Looked up once for a training and then kept, since this may be asked again and again
            // while the time runs down.
            training.lvMaxTime = FullTrainTime(training);
        }
        // Take a full training of 600 seconds with 500 left. If the clock is put back by 300, 800
        // seem to be left; the end is then moved to 600 from now and saved, and the answer is 600.
        if (training.lvMaxTime > 0 && left > training.lvMaxTime) {
            training.completeTimestamp = now + training.lvMaxTime;
            training.SaveData();
            return static_cast<int>(training.lvMaxTime);
        }
    }
    return left;
}

// ---- shorter

bool ESportsTeamMemberTrainModel::GetCanReleaseTrainTime(ESportsAreaTypeEnum areaType) {
    return !GetUsingMemberID(areaType).empty();
}

void ESportsTeamMemberTrainModel::ReleaseTrainTime(ESportsAreaTypeEnum areaType, int seconds) {
    ReleaseTrainTime(GetUsingMemberID(areaType), seconds);
}

void ESportsTeamMemberTrainModel::ReleaseTrainTime(std::string_view memberID, int seconds) {
    if (TeamMemberUserDataArgs* const member = FindTrainee(memberID)) {
        Timers::SetReleaseCD(&member->TrainInfo, seconds);
    }
}

bool ESportsTeamMemberTrainModel::StartTime(IUserDataCD& time, std::int64_t seconds) {
    // Asked before the old time is cleared, so a false answer leaves that time as it was. With 0
    // seconds or less no clock is needed: the time is just cleared, and the answer is true.
    if (std::int64_t now = 0; seconds > 0 && !GameDataManager::GetServerTimeStamp(now)) {
        return false;
    }
    Timers::SetClearnCD(&time);
    return seconds <= 0 || Timers::SetIntoCD(&time, seconds);
}

} // namespace cafe
