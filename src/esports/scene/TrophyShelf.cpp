/*
 * Fills the shelf with the trophies of the series won, on showing and whenever a match completes.
 * Fill works everything out from the record again, so it can be called at any time and keeps no
 * count of its own.
 */
#include "esports/scene/TrophyShelf.h"

#include "config/tables/ESportsMatchCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchUserData.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"

#include <ranges>

namespace cafe {

COMPONENT(TrophyShelf);

void TrophyShelf::Shown() {
    GameBase::Shown();
    MEventCentre::AddListener<OnESportsMatchCompleteArgs>(this, MEventType::OnESportsMatchComplete,
                                                          {this, [this](const auto&) { Fill(); }});
    Fill();
}

void TrophyShelf::Hidden() {
    MEventCentre::RemoveListener(this);
    GameBase::Hidden();
}

void TrophyShelf::Fill() {
    auto& matches = GameDataManager::Record<ESportsMatchUserData>();
    auto place = places_.begin();
    const auto& all = GameDataManager::ESportsMatchCfgs().DesList();
    // Walks the table from its end, so later series take the front places: with 1, 2 and 4 won and
    // three places, these hold 4, 2, 1. When places run out, the wins nearest the table's start
    // are left out.
    for (const ESportsMatchCfg& series : all | std::views::reverse) {
        if (place != places_.end() && matches.MatchIsWin(series.id())) {
            (*place)->SetPicture(GameFactoryManager::LoadIcon(series.trophyiconresname()));
            (*place++)->GetNode().SetActive(true);
        }
    }
    // Goes on from the first place that got no trophy.
    for (; place != places_.end(); ++place) {
        (*place)->GetNode().SetActive(false);
    }
}

} // namespace cafe
