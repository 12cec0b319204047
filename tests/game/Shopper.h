#pragma once

#include "HallPlayer.h"

#include "goods/bag/BagGoodsOperation.h"
#include "hall/shop/BuyFitmentFactory.h"
#include "hall/shop/StackPop_BuyFitment.h"
#include "hall/shop/StackPop_BuyGame.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/adverts/FilmScreen.h"
#include "startup/GameDataManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

// A player who buys in the pops of the shop, with a purse that the test fills.
struct Shopper : HallPlayer {
    static constexpr const char* kBuy = "Buttons/Buy";
    static constexpr const char* kFilm = "Buttons/Film";

    static void Hold(std::string_view goods, std::int64_t count) {
        GoodsBagUtility::GetGoods(goods).Set(count, MathOperator::SetValue);
    }
    static HallDecorationUserData& Pieces() { return GameDataManager::Record<HallDecorationUserData>(); }
    static PcGameUserData& Games() { return GameDataManager::Record<PcGameUserData>(); }
    static HallDecStateEnum State(std::string_view id) { return HallDecorationUserData::CheckState(id); }

    static void ClosePop() {
        if (StackPopBase* const pop = StackPopManager::Instance().HandingStackPop()) {
            pop->Close();
        }
    }
    // The pop of a decoration or a game, in place of the one that is open.
    void OpenPop(const std::string& id) const {
        ClosePop();
        if (id.starts_with("pcgame")) {
            StackPopManager::Instance().Open<StackPop_BuyGame>(StackPopEnum::StackPop_BuyGame)->SetID(id);
        } else {
            BuyFitmentFactory::OpenBuyFitment(id);
        }
        Do("step 0.3");
    }
    bool Shows(const std::string& what) const { return Answer("tree " + what).ends_with("ok"); }
    void SitThroughFilm() const {
        do {
            Do("step 0.5");
        } while (engine::Scene::Get().FindFirst<FilmScreen>() != nullptr);
        for (int i = 0; i < 60 && !AdsPlayManager::Reward().IsRewardReady(); ++i) {
            Do("step 0.5"); // the next one is being loaded
        }
        Do("step 0.2");
    }
};

} // namespace cafe
