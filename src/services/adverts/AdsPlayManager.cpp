#include "services/adverts/AdsPlayManager.h"

#include "services/adverts/AdManager.h"
#include "services/adverts/HouseFilms.h"
#include "startup/Moments.h"

namespace cafe {

AT_MOMENT(Prepare, [] { AdsPlayManager::Instance(); });

void AdsPlayManager::OnSingletonInit() {
    AdManager::Instance().m_AdCtr.RegisterAd(std::make_unique<AdBase>(ADTYPE::A_Auto, std::make_unique<HouseFilms>()));
    _Reward.Init();
}

} // namespace cafe
