/*
 * Builds the page on which the player picks a rival. ShowEnemys throws away the old cards, puts
 * the player among the rivals and makes one card for each, with a challenge button on the rivals'
 * cards only. The cards are kept in m_CreatedView until the next MClear, and the first rival's
 * card is remembered apart for GetFirstChallengeButton.
 */
#include "moba/ladder/MOBALadderChooseView.h"

#include "core/ExtendLists.h"
#include "engine/templates/ComponentType.h"
#include "moba/match/MOBAFactory.h"
#include "moba/match/MOBAModel.h"

namespace cafe {

COMPONENT(MOBALadderChooseView);

void MOBALadderChooseView::ShowEnemys(const std::vector<MOBALadderPersonModel>& enemyModels,
                                      const MOBALadderPersonModel& playerModel,
                                      const Callback<int, const MOBALadderPersonModel&>& onClick) {
    using Style = MOBALadderTargetEnemyRectView::Style;
    MClear();
    if (enemyModels.empty()) {
        return;
    }
    std::vector<MOBALadderPersonModel> persons = enemyModels;
    const int own = ExtendMethods::GetIndex(enemyModels, playerModel, std::mem_fn(&MOBALadderPersonModel::rank));
    // The index is found by rank and must lie between 0 and the number of rivals, which puts the
    // player last.
    persons.insert(persons.begin() + own, playerModel);
    int order = 0;
    for (const MOBALadderPersonModel& person : persons) {
        auto* const card = person.isPlayer
                               ? MOBAFactory::CreateLadderViewRect(person, m_EnemyRectLayout.Get(), Style::Player,
                                                                   "MOBALadderOwnRectView")
                               : MOBAFactory::CreateLadderViewRect(person, m_EnemyRectLayout.Get(), Style::Enemy);
        if (card == nullptr) {
            return;
        }
        m_CreatedView.emplace_back(card);
        if (person.isPlayer) {
            continue;
        }
        // The player's card isn't counted: with rival, player, rival the buttons report 1 and 2.
        ++order;
        // Copies of the place, the person and onClick are captured, because the click comes long
        // after this loop and its list are gone.
        card->SetButton("UI_MOBALadder_RectMatchButton", {this, [=] { onClick(order, person); }});
        firstRival_ = firstRival_ ? firstRival_ : Ref(card);
    }
}

void MOBALadderChooseView::MClear() {
    for (const auto& card : std::exchange(m_CreatedView, {})) {
        card->GetNode().Destroy();
    }
    firstRival_ = nullptr;
}

void MOBALadderChooseView::SetPlayerInfo() {
    const MOBALadderPersonModel player = MOBAModel::GetPlayerInifo();
    m_Player->Init(player.headIcon, player);
}

void MOBALadderChooseView::SetPlusButton(bool visible, const Callback<>& onClick) {
    m_PlusButton->GetNode().SetActive(visible);
    // The page may be set up again and again; without clearing, one click would run the older
    // callbacks too.
    m_PlusButton->onClick.Clear();
    m_PlusButton->onClick.Add(onClick);
}

UIButton* MOBALadderChooseView::GetFirstChallengeButton() const {
    return firstRival_ ? firstRival_->TheButton()->GetNode().Get<UIButton>() : nullptr;
}

} // namespace cafe
