/*
 * Answers whether double pay is running by asking if the record has time left; it keeps no state
 * of its own.
 */
#include "hall/boosts/ExtraCoinsController.h"

#include "hall/boosts/ExtraCoinsUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

bool ExtraCoinsController::GetIfBuff() const {
    return UserDataDurationExtendMethods::GetDuration(GameDataManager::Record<ExtraCoinsUserData>()) > 0;
}

} // namespace cafe
