/*
 * Runs the button on a series page. SetData keeps the series and sets price and label by whether
 * it was won; a tap asks the history again and takes the practice or the enrolment way. Both go
 * through a purchase operation, and the pop closes after a purchase that succeeded.
 */
#include "moba/series/ESportsSelectMatch_ButtonArea.h"

#include "config/tables/ESportsMatchCfgs.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchSteps.h"
#include "moba/match/MOBAController.h"
#include "moba/series/ESportsMOBAGameEnrollPurchaseOperation.h"
#include "moba/series/ESportsMOBAGamePracticePurchaseOperation.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(ESportsSelectMatch_ButtonArea);

void ESportsSelectMatch_ButtonArea::Created() {
    GameBase::Created();
    _PreButton->onClick.Add(this, &ESportsSelectMatch_ButtonArea::OnClickButton);
}

void ESportsSelectMatch_ButtonArea::SetData(const ESportsMatchDataGroup& series) {
    _DataGroup = series;
    const bool isPractice = series.userData->FindHistory(series.readID) != nullptr;
    const std::string& price = isPractice ? series.config->practiceneedcoin() : series.config->enrollneedcoin();
    _PreButton->SetPriceWithFix_Coin(ExtendMethods::ToLong(price),
                                     isPractice ? "UI_TrainingMatch" : "UI_Pop_ESportsMatch_Button");
    // The closure keeps the id by value and builds a new operation at each call, so it relies
    // neither on this object nor on an old answer.
    _PreButton->SetWouldBuy([id = series.readID, isPractice] {
        return isPractice ? ESportsMOBAGamePracticePurchaseOperation(id).IsPossible()
                          : ESportsMOBAGameEnrollPurchaseOperation(id).IsPossible();
    });
}

// A second tap may come before the pop has gone.
void ESportsSelectMatch_ButtonArea::OnClickButton() {
    if (_DataGroup.userData->IsMatching() || MOBAController::Instance().IsPlaying()) {
        return;
    }
    if (_DataGroup.userData->FindHistory(_DataGroup.readID) != nullptr) {
        Practise();
    } else {
        Enroll();
    }
}

void ESportsSelectMatch_ButtonArea::Practise() {
    const ESportsMatchCfg_Matches* const step = ESportsMatchSteps::GetRandomMathcByID(*_DataGroup.config);
    // The match is drawn before paying, and the test stops at a null step, so nobody is charged
    // when there is no match to practise.
    if (step == nullptr || !ESportsMOBAGamePracticePurchaseOperation(_DataGroup.readID).Purchase()) {
        return;
    }
    ESportsMatchUserData& record = *_DataGroup.userData;
    // Written before OpenView, so that whatever opens there finds the practice series and match in
    // the record.
    record.isPractice = true;
    record._PracticeMatcheID = _DataGroup.readID;
    record._PracticeOrderTimes = ESportsMatchSteps::OrderOf(*_DataGroup.config, *step);
    MOBAController::Instance().OpenView(_DataGroup.readID);
    PopManager::Instance().Close(PopName::Pop_ESportsSelectMatch);
}

void ESportsSelectMatch_ButtonArea::Enroll() {
    if (ESportsMOBAGameEnrollPurchaseOperation(_DataGroup.readID).Purchase()) {
        PopManager::Instance().Close(PopName::Pop_ESportsSelectMatch);
        MOBAController::OpenSelectPop();
    }
}

} // namespace cafe
