/*
 * Registers the house films as the source of A_Auto ads when the singleton is set up, which the
 * game step brings about by asking for the instance.
 */
#include "ui/films/AdsPlayManager.h"

#include "platform/films/AdManager.h"
#include "startup/GameSteps.h"
#include "ui/films/HouseFilms.h"

namespace cafe {

GAME_STEP(AdsPlayManager_Init, [] { AdsPlayManager::Instance(); });

void AdsPlayManager::OnSingletonInit() {
    AdManager::Instance().m_AdCtr.RegisterAd(std::make_unique<AdBase>(ADTYPE::A_Auto, std::make_unique<HouseFilms>()));
    _Reward.Init();
}

} // namespace cafe
