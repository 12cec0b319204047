/*
 * Works out what a match brings and hands it over. The constructor fixes the match and its awards,
 * so what is shown beforehand is also what ClaimAwards gives. Claiming then moves the series on,
 * closes it after its last match and tells the rest of the game.
 */
#include "moba/match/GetCurrentESportsMOBAGameAwardsOperation.h"

#include "api/Goals.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "esports/series/ESportsMatchSteps.h"
#include "esports/sponsors/NewSponsorController.h"
#include "goods/AwardHelper.h"
#include "goods/PracticeAwards.h"
#include "moba/match/MOBAController.h"

namespace cafe {

GetCurrentESportsMOBAGameAwardsOperation::GetCurrentESportsMOBAGameAwardsOperation()
    : m_CurrentMOBAGame(MOBAController::Instance().GetCurrentMatch()) {
    if (m_CurrentMOBAGame == nullptr) {
        LLog::e("电竞", "获取比赛中的数据失败,无法领取比赛奖励");
        return;
    }
    m_Data = ESportsMatchDataGroup(m_CurrentMOBAGame->id());
    // Chosen before the step is completed, because the choice depends on how far the record has
    // come.
    awards_ = ChooseAwards();
}

std::vector<DefaultAward> GetCurrentESportsMOBAGameAwardsOperation::ChooseAwards() const {
    // With a best win of 2, step 3 is a first win. Playing step 2 again is not.
    const bool isFirstWin = m_Data.userData->GetWinMaxIndex() < m_Data.userData->GetOrderTimes();
    if (!m_Data.userData->isPractice && isFirstWin) {
        return ESportsMatchSteps::GetAwards(*m_CurrentMOBAGame);
    }
    // Without a usable config there is nothing to draw from, and the list stays empty.
    return m_Data.IsEnable() ? PracticeAwards::GetPracticeAwards(*m_Data.config) : std::vector<DefaultAward>();
}

bool GetCurrentESportsMOBAGameAwardsOperation::IsLastMatch() const {
    return m_Data.IsEnable() && ESportsMatchSteps::IsLastMatch(*m_Data.config, *m_CurrentMOBAGame);
}

// All in one frame: the awards are never saved without the step that has brought them.
bool GetCurrentESportsMOBAGameAwardsOperation::ClaimAwards() {
    if (m_CurrentMOBAGame == nullptr) {
        LLog::e("电竞", "错误，没有进行中的比赛数据");
        return false;
    }
    AwardHelper::GetAwardsByGoods(awards_);
    bool isCompleteAll = false;
    // Practice leaves the series where it is, and listeners are told that it isn't complete.
    if (!m_Data.userData->isPractice) {
        m_Data.userData->SetCompleteStep();
        isCompleteAll = IfAllComplete();
    }
    api::Goals::Get().OnClaimMOBAGameGoods(m_Data.readID, awards_);
    const bool isWinner = MOBAController::Instance().model.GetIfBlueProgressBigger();
    // Sent last, so listeners find the goods and the record already changed.
    MEventCentre::Broadcast(MEventType::OnESportsMatchComplete,
                            OnESportsMatchCompleteArgs{m_Data.readID, isCompleteAll, isWinner});
    return true;
}

// Changes the record although it is const, since it writes through the pointer in m_Data. The last
// step is judged by the match kept since construction, not by the record that has just moved on.
bool GetCurrentESportsMOBAGameAwardsOperation::IfAllComplete() const {
    if (!IsLastMatch()) {
        return false;
    }
    UserDataCDExtendMethod::SetClearnCD(&m_Data.userData->_NextMatchCD);
    m_Data.userData->SetCompleteAllMatch();
    NewSponsorController::AddFreeSponsorTimes();
    return true;
}

} // namespace cafe
