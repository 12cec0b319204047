/*
 * Looks up a model with its state, the player's entry for its kind and the model to buy next.
 * Started from an id, config may be any model; started from a type and a level, config and
 * configNextLevel are the same one.
 */
#include "hall/computers/PcComponentDataGroup.h"

#include "config/tables/PcComponentCfgs.h"
#include "hall/computers/PCComponentController.h"
#include "startup/GameDataManager.h"

namespace cafe {

PcComponentDataGroup::PcComponentDataGroup(std::string_view rowID)
    : config(GameDataManager::PcComponentCfgs().FindConfig(rowID)), _State(PCComponentController::GetState(rowID)) {
    if (config == nullptr) {
        return;
    }
    _Type = PcComponents::ItemType(*config);
    userData = GameDataManager::Record<PcComponentUserData>().Find(_Type);
    configNextLevel = PcComponents::Find(_Type, PCComponentController::GetLevel(_Type) + 1);
}

PcComponentDataGroup::PcComponentDataGroup(PCComponentTypeEnum type, int level)
    : userData(GameDataManager::Record<PcComponentUserData>().Find(type)), _Type(type) {
    // With level 3 installed, -1 gives model 4; a level of 0 gives model 1.
    config = configNextLevel =
        PcComponents::Find(type, (level == -1 ? PCComponentController::GetLevel(type) : level) + 1);
    if (config != nullptr) {
        _State = PCComponentController::GetState(config->id());
    }
}

} // namespace cafe
