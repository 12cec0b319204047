#include "core/TimeHelper.h"
#include "esports/members/TeamMemberUserData.h"
#include "esports/series/ESportsMatchUserData.h"
#include "esports/sponsors/NewSponsorController.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"

namespace cafe {

// When the clock went back, a wait takes its full time from the next look at it, and a rest is over. So somebody looks
// at once, and not only when the player comes to the club.
AT_MOMENT(EachSecond, [] {
    for (TeamMemberUserDataArgs& member : GameDataManager::Record<TeamMemberUserData>()._AllTeamMembers) {
        ESportsTeamMemberTrainModel::GetTrainTimeRemain(member.ID);
        UserDataCDExtendMethod::GetCDTimeRemain(&member.LevelUpInfo);
        if (TimeHelper::IsServerTimeSynced() && member.IsRestTooLong()) {
            UserDataCDExtendMethod::SetClearnCD(&member.TrainCD);
        }
    }
    UserDataCDExtendMethod::GetCDTimeRemain(&GameDataManager::Record<ESportsMatchUserData>()._NextMatchCD);
    NewSponsorController::GetRecoverNextTimeRemain();
});

} // namespace cafe
