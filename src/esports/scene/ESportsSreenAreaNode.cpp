/*
 * Keeps the series display on the wall screen in line with the saved match record. AfterReadID
 * lays the display over the "Board" of the art, and Shown fills it and subscribes to enrolment,
 * completion and reset of a match. Those events all lead to UpdateProgress, which takes nothing
 * from them but reads the record afresh and picks one of three states.
 */
#include "esports/scene/ESportsSreenAreaNode.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchSteps.h"
#include "esports/series/ESportsMatchUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(ESportsSreenAreaNode);

void ESportsSreenAreaNode::Shown() {
    BaseESportsAreaNode::Shown();
    UpdateProgress();
    MEventCentre::AddListener<OnESportsMatchEnrollArgs>(this, MEventType::OnESportsMatchEnroll,
                                                        {this, [this](const auto&) { UpdateProgress(); }});
    MEventCentre::AddListener<OnESportsMatchCompleteArgs>(this, MEventType::OnESportsMatchComplete,
                                                          {this, [this](const auto&) { UpdateProgress(); }});
    MEventCentre::AddListener(this, MEventType::OnESportsMatchComplete1, {this, &ESportsSreenAreaNode::UpdateProgress});
}

void ESportsSreenAreaNode::AfterReadID() {
    engine::Node* const board = AnimInstance() != nullptr ? AnimInstance()->GetNode().FindDeep("Board") : nullptr;
    _Disp->GetNode().SetActive(board != nullptr);
    if (board != nullptr) {
        _Disp->GetNode().SetWorldPosition(board->WorldPosition());
        _Disp->GetNode().SetScale(board->Scale());
    }
}

void ESportsSreenAreaNode::UpdateProgress() {
    auto& match = GameDataManager::Record<ESportsMatchUserData>();
    const ESportsMatchCfg* const series = GameDataManager::ESportsMatchCfgs().FindConfig(match.GetExcutingMatcheID());
    if (series == nullptr) {
        // Without a running series, a single cup not yet won is enough for "NoMatching"; "AllWon"
        // needs a history for every cup in the table.
        const bool isAnyLeft = std::ranges::any_of(GameDataManager::ESportsMatchCfgs().GetListCopy(),
                                                   [&](const auto* cup) { return !match.MatchIsWin(cup->id()); });
        _Disp->Display(isAnyLeft ? "NoMatching" : "AllWon");
        return;
    }
    // Has to precede GetOrderTimes, which clamps the stored step to the table and so would hide an
    // overrun from this check.
    match.CheckOutIndex();
    const int step = match.GetOrderTimes(), steps = ESportsMatchSteps::MatchesCount(*series);
    // The last number counts the coming step too: at step 2 of 5 it is 5 - 2 + 1 = 4.
    _BoradText->SetText(ExtendMethods::ToLanguage("UI_ScreenArea_MatchProgress_Format3",
                                                  ExtendMethods::ToLanguage(series->nameid()), step, steps - step + 1));
    _Progress->SetProgress(step, steps);
    _Disp->Display("Matching");
}

} // namespace cafe
