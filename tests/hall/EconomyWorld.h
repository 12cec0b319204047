/*
 * Sets up a running café for tests about money, with its main screen open and coins on the floor.
 * The constructor loads what the screen needs, and Open or OpenEmpty must follow before a test
 * uses the screen or the hall. The remaining helpers drop awards and read the coins in the bag, on
 * the floor and in the save.
 */
#pragma once

#include "CafeWorld.h"

#include "goods/GoodsFactory.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/floor/DropAwardNode.h"
#include "hall/floor/RubbishNode.h"
#include "mainview/GameView_Main.h"
#include "startup/GameObserverManager.h"
#include "startup/saves/UserDataModel.h"
#include "ui/names/GameViewName.h"

namespace cafe {

// A new café that has just opened, with its screen, its hall and everybody who comes by himself.
class EconomyWorld : public CafeWorld {
protected:
    EconomyWorld() {
        EXPECT_TRUE(engine::Bundles::Get().LoadNow("films"));
        StartFactories();
        GameObserverManager::Instance().Init();
        GameDataManager::Record<UserDataModel>().Name = "24H";
        TakeLog();
    }

    GameView_Main& Open() {
        auto& view = *GameViewManager::Instance().GetOrLoad<GameView_Main>(GameViewName::GameView_Main);
        view.Open({}, false);
        // The wait has a bound, so a screen that never finishes opening can't hang the tests.
        for (int i = 0; i < 600 && !view.IsFristOpen(); ++i) {
            Frames(1);
        }
        TakeLog(); // how long it took
        return view;
    }
    // A hall that belongs to the test alone.
    void OpenEmpty() {
        // The stream of customers is stopped first, or new ones could walk in after the hall has
        // been cleared.
        Open().ToggleAutoEnterCustomer(false);
        Frames(2);
        for (const auto& guest : engine::Scene::Get().Root().FindDeep("Customers")->Children()) {
            guest->Destroy();
        }
        Frames(1);
    }

    static std::int64_t Coins() { return GoodsBagUtility::Coin().GetGoodsCount(); }
    static DropAwardNode& Drop(std::int64_t count, Vec2 place, DropAbleAwardType type = DropAbleAwardType::Coins) {
        // The cast to a reference throws if the factory made some other kind of node.
        return dynamic_cast<DropAwardNode&>(*GoodsFactory::CreateDropAwardInstance(type, count, place));
    }
    static std::int64_t OnFloor() {
        std::int64_t coins = 0;
        for (const DropAward* const drop : DropAward::All()) {
            // An award that has been picked can still be in the list, so it counts as 0.
            coins +=
                drop->AwardType() == DropAbleAwardType::Coins && !drop->HasPicked() ? drop->GoodsAward().Count() : 0;
        }
        return coins;
    }
    static std::string Kept() { return *GameDataManager::RecordJson("SerializeSceneObjectUserData"); }
};

} // namespace cafe
