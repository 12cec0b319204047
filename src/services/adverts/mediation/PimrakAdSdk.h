#pragma once

#include "services/adverts/networks/AdBase.h"

namespace cafe {

// Who brings the films. Settings "Mediation".
struct MediationSetting {
    std::string sdk; // "HouseFilms"; empty: there are no films
    std::string rewardCodeId;

    RECORD(MediationSetting, sdk, rewardCodeId)
};

// The one network that is live: the mediation plug-in, with the SDK that the settings name.
class PimrakAdSdk final : public AdBase {
public:
    static std::unique_ptr<PimrakAdSdk> Create(ADTYPE kind) { return CreateObj<PimrakAdSdk>(kind); }
    void Init() override;
};

struct PimrakRegister {
    // Puts the plug-in into the controller's table, in the program's first frame.
    static void OnBeforeSceneLoadRuntimeMethod();
};

} // namespace cafe
