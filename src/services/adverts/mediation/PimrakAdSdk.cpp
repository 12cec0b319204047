/*
 * Brings the mediation network into the game. At the Launch moment it is created and handed to the
 * controller's table; its Init reads the settings and wraps the SDK named there in an adapter,
 * which owns it.
 */
#include "services/adverts/mediation/PimrakAdSdk.h"

#include "platform/Settings.h"
#include "platform/VexSDK.h"
#include "services/adverts/AdManager.h"
#include "services/adverts/HouseFilms.h"
#include "services/adverts/mediation/PimrakAdSdkAdapter.h"
#include "startup/Moments.h"

namespace cafe {

AT_MOMENT(Launch, [] { PimrakRegister::OnBeforeSceneLoadRuntimeMethod(); });

void PimrakRegister::OnBeforeSceneLoadRuntimeMethod() {
    Log::i("==注册pimrak插件");
    AdManager::Instance().Controller().RegisterAd(PimrakAdSdk::Create(ADTYPE::A_Auto));
    VexSDK::Instance().SetPlatformEnum(PlatformEnum::Other);
}

void PimrakAdSdk::Init() {
    const MediationSetting setting = Settings::Read<MediationSetting>("Mediation").value_or(MediationSetting());
    // Settings that can't be read become a default MediationSetting, which doesn't name
    // HouseFilms, and end here too: no adapter is set.
    if (setting.sdk != "HouseFilms") {
        Log::w("Mediation", Format("no films: this build has no SDK \"{}\"", setting.sdk));
        return;
    }
    auto adapter = std::make_unique<PimrakAdSdkAdapter>(std::make_unique<HouseFilms>(), setting.rewardCodeId);
    adapter->Init();
    SetAdapter(std::move(adapter));
}

} // namespace cafe
