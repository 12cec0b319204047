#include "startup/saves/UserDataModel.h"

#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(UserDataModel);

bool UserDataModel::AfterLoaded() {
    ++LoginTimes;
    return true;
}

void UserDataModel::RecordAFKTime() {
    std::int64_t now = 0;
    if (hasEnterHall && GameDataManager::GetServerTimeStamp(now)) {
        LastAFKTimeStamp = now;
    }
}

} // namespace cafe
