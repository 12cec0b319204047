/*
 * Shows a card for each attack on the player's rank and the rank he is left with. The nodes of the
 * cards are kept so that the next list can replace them.
 */
#include "moba/ladder/StackPop_MOBALadderOffline.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "moba/ladder/MOBALadderOfflineAttackerRectView.h"
#include "moba/match/MOBAFactory.h"

namespace cafe {

COMPONENT(StackPop_MOBALadderOffline);

using ExtendMethods::ToLanguage;

void StackPop_MOBALadderOffline::SetPersons(const std::vector<MOBAOfflineModel::AttackPlayerPerson>& attackPersons) {
    // The old cards go first, so a second call does not pile up two lists.
    for (const auto& card : std::exchange(m_CreateInstance, {})) {
        card->Destroy();
    }
    for (const auto& [isEnemyWin, enemy] : attackPersons) {
        auto* const card = MOBAFactory::CreateGameObject<MOBALadderOfflineAttackerRectView>(
            "MOBALadderOfflineAttackerRectView", m_EnemyLayout.Get(), "prefabs");
        // A card that could not be made is left out, and the others still appear.
        if (card != nullptr) {
            card->Init(isEnemyWin, enemy);
            m_CreateInstance.emplace_back(&card->GetNode());
        }
    }
}

void StackPop_MOBALadderOffline::SetRank(int prev, int current) {
    // From 12 to 15 gives 3; with no difference the second line is hidden.
    const int lost = std::abs(prev - current);
    m_RankChangeText->SetText(ToLanguage("UI_MOBAOffline_RankChange_Format1", current));
    m_RankChangeText2->GetNode().SetActive(lost > 0);
    m_RankChangeText2->SetText(ToLanguage("UI_MOBAOffline_RankChange2_Format1", lost));
}

} // namespace cafe
