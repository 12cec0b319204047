/*
 * Looks through the games table for those whose conditions have come true, and announces each of
 * them by an event and a notification. Two events start the search: a changed number of members,
 * and a purchase in the hall. A flag per game in TempUserData remembers what has been announced,
 * so a search can be repeated at will.
 */
#include "hall/games/PCGameObserver.h"

#include "config/LanguageManager.h"
#include "config/tables/PcGameCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "goods/Goods.h"
#include "goods/GoodsID.h"
#include "goods/conditions/ConditionHelper.h"
#include "hall/games/PcGameUserData.h"
#include "platform/EventCenter.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "startup/saves/TempUserData.h"
#include "ui/UIManager.h"
#include "ui/widgets/UINotification.h"

namespace cafe {

GAME_OBSERVER(PCGameObserver, 2);

using ExtendMethods::ToLanguage;

// A game is found by the number of members, or by buying the one before it.
PCGameObserver::PCGameObserver() {
    // Both listeners are registered under this object, which lets Clear remove them with one call.
    // They are added here and not in Init, so after Clear this object hears nothing more.
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(this, MEventType::OnBagGoodsItemCountChanged,
                                                              {this, &PCGameObserver::ItemChanged});
    MEventCentre::AddListener<OnPurchaseGameLvUpArgs>(this, MEventType::OnPurchaseGameLvUp,
                                                      {this, [this](const auto&) { CheckFinds(); }});
}

void PCGameObserver::Clear() {
    MEventCentre::RemoveListener(this);
}

void PCGameObserver::ItemChanged(const OnBagGoodsItemCountChangedArgs& args) {
    if (args.goodsID == GoodsID::ID_VIP) {
        CheckFinds();
    }
}

// What is on sale from the start is never news.
void PCGameObserver::CheckFinds() {
    TempUserData& flags = GameDataManager::Record<TempUserData>();
    for (const PcGameCfg& game : GameDataManager::PcGameCfgs().DesList()) {
        const std::string key = game.id() + "find";
        // The flag is tested first, which spares the conditions of games already announced. A game
        // without conditions is skipped and gets no flag.
        if (flags.Get(key) == "1" || game.finds().empty() || !ConditionHelper::IsMeetCondition(game.finds())) {
            continue;
        }
        // Set before anybody is told: a listener that causes another search would otherwise have
        // the same game announced again.
        flags.Set(key, "1");
        MEventCentre::Broadcast(MEventType::OnGameIsFinded, OnGameIsFindedArgs{game.id()});
        OnFindGame(game);
        EventCenter::SendEvent("vipchange", game.id());
    }
}

void PCGameObserver::OnFindGame(const PcGameCfg& game) {
    if (const UIManager* const root = UIManager::Instance(); root != nullptr && root->UINotification) {
        // The notice may be asked whether it is old after this call has ended, so isOld keeps its
        // own copy of the id. It is old once the game is bought.
        root->UINotification->Add(
            {.id = "FG_" + game.id(),
             .topic = ToLanguage("UINotify_FindNewGameTopic_Format1", ToLanguage(game.nameid())),
             .content = ToLanguage("UINotify_FindNewGame_Content"),
             .awardID = game.id(),
             .awardCount = 1,
             .isOld = [id = game.id()] { return GameDataManager::Record<PcGameUserData>().IsPurchased(id); }});
    }
}

} // namespace cafe
