#include "core/DeviceClock.h"
#include "core/GetServerTime.h"
#include "platform/ServerTimeQuery.h"
#include "services/cloud/BackupNote.h"
#include "services/cloud/CosAdapter.h"
#include "services/cloud/Pop_CheckCloudData.h"
#include "services/cloud/Pop_GetCloudDataFail.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/UserDataModel.h"

namespace cafe {

// What the title asks the cloud for.
AT_MOMENT(Launch, [] {
    CloudCheck& check = CloudCheck::Instance();
    check.HeadData = [](CloudCheck::Answer answer) { CosAdapter::Instance().HeadData(std::move(answer)); };
    check.GetData = [](CloudCheck::Answer answer) { CosAdapter::Instance().GetData(std::move(answer)); };
    check.Ask = &Pop_CheckCloudData::Ask;
    check.Failed = [](Callback<> retry, Callback<> leave) { Pop_GetCloudDataFail::Open(retry, leave); };
});

// The clock of the phone that made the copy may be ahead of this one's. The café goes on from there, or all who rest
// would do so until this clock has caught up. A later note may be this phone's own, from an evening when its clock was
// wrong.
AT_MOMENT(Prepare, [] {
    if (!SLTools::TakeFirstOpening() || ServerTimeQuery::HasHosts()) {
        return;
    }
    const auto copy = BackupNote::LatestOf(GameDataManager::Record<UserDataModel>());
    if (copy && copy->time > GetServerTime::Now()) {
        GetServerTime::Instance().Agree(copy->time);
        DeviceClock::Remember(copy->time); // for later starts, however soon this run ends
    }
});

} // namespace cafe
