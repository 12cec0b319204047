/*
 * Keeps the saved street level and flyers in line with the config tables and answers other modules
 * that ask for the level. The flyers' refill speed and limit come from the tables through
 * OutsideController and the game settings, not from the save.
 */
#include "hall/street/HallOutSideUserData.h"

#include "api/Street.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallOutsideCfgs.h"
#include "hall/street/OutsideController.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

#include <cmath>

namespace cafe {

SAVE_RECORD(HallOutSideUserData);

namespace {

struct StreetAnswers final : api::Street {
    int Level() const override { return GameDataManager::Record<HallOutSideUserData>().Level; }
};
ANSWERS(Street, StreetAnswers);

} // namespace

float HallOutSideFlyer::GetRecoverCycle() const {
    return static_cast<float>(OutsideController::GetRecoverCycle());
}

float HallOutSideFlyer::GetRecoverMax() const {
    return static_cast<float>(GameDataManager::GameSetting().outsideflyerrecovermax());
}

// Flyers are part of the street's record, so saving them writes the whole of it.
void HallOutSideFlyer::SaveData() {
    GameDataManager::Record<HallOutSideUserData>().SaveData();
}

// A count that is NaN or infinite would spoil every later sum, and clamping does not mend NaN.
bool HallOutSideUserData::IsPlausible() const {
    return std::isfinite(Flyer.count);
}

void HallOutSideUserData::FitToTables(TableFit& fit) {
    fit.ClampLevel<HallOutSideUserData>([](auto& street) -> int& { return street.Level; },
                                        GameDataManager::HallOutsideCfgs().MaxLevel(), "Level");
    // The bound is the store's limit, three times the refill's: with a refill up to 10, a saved 25
    // stays and 40 becomes 30.
    fit.Clamp(Flyer.count, 0, Flyer.GetStoreMax(), "Flyer");
}

// The rows are looked up through userData, which works because it is declared first and so is set
// first.
HallOutsideDataGroup::HallOutsideDataGroup()
    : userData(&GameDataManager::Record<HallOutSideUserData>()),
      configLv(GameDataManager::HallOutsideCfgs().GetLevel(userData->Level)),
      configLvNext(GameDataManager::HallOutsideCfgs().GetLevel(userData->Level + 1)) {}

} // namespace cafe
