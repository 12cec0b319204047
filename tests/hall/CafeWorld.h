#pragma once

#include "../ui/ScreensWorld.h"

#include "core/GetServerTime.h"
#include "guide/GuideSwitch.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"

namespace cafe {

// The screens with the tables and records of a new café, ready for a hall.
class CafeWorld : public ScreensWorld {
protected:
    static constexpr std::int64_t kNow = 1'800'000'000;

    CafeWorld() {
        GuideSwitch::Instance().isOn = false;
        engine::Scene::Get().Root().FindDeep("HallButton")->Destroy(); // it lies over everything
        for (const char* const bundle : {"resources", "gamedatas"}) {
            EXPECT_TRUE(engine::Bundles::Get().LoadNow(bundle)) << bundle;
        }
        SLTools::Init();
        GameDataManager::LoadConfig();
        GameDataManager::Init_GlobalGoodsManifest();
        GameDataSaveBufferHelper::Start(std::chrono::hours(1));
    }

    // With whatever makes guests and goods.
    static void StartFactories() {
        EXPECT_TRUE(engine::Bundles::Get().LoadNow("roleicon"));
        GameDataManager::LoadUserData();
        GetServerTime::Instance().Agree(kNow);
        GameFactoryManager::Instance().Init();
    }

    void Seconds(float seconds) { Frames(static_cast<int>(seconds * 60)); }
};

} // namespace cafe
