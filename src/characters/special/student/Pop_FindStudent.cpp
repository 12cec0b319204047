/*
 * Leads from the request page through the game to its outcome. SetData fills both pages, the
 * button starts the game, and OnGameResult opens the next pop and closes this one. onCompleteAll_
 * is the one thread through it: whoever takes it out of the field owes the caller the answer.
 */
#include "characters/special/student/Pop_FindStudent.h"

#include "characters/special/student/Pop_FindStudentClaimAward.h"
#include "engine/templates/ComponentType.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_FindStudent);
COMPONENT(Pop_FindStudentFail);

void Pop_FindStudent::Created() {
    PopBase::Created();
    m_Button->onClick.Add(this, &Pop_FindStudent::Start);
}

void Pop_FindStudent::SetData(const std::string& rightID, const std::string& err2, const std::string& err3,
                              std::vector<DefaultGoods> goodsAwards, Callback<bool> onCompleteAll) {
    onCompleteAll_ = std::move(onCompleteAll);
    goods_ = std::move(goodsAwards);
    // Returns to the request page, whichever page was shown last.
    ShowGame(false);
    m_Game->SetCharacters(rightID, err2, err3);
    m_GoodsAwards->SetGoods(goods_);
    m_Button->SetNormalText("UI_FindStudent_Start");
}

void Pop_FindStudent::ShowGame(bool isShown) {
    request_->SetActive(!isShown);
    m_AnswerChoosePannel->SetActive(isShown);
    m_Game->ToggleVisible(isShown);
}

void Pop_FindStudent::Start() {
    ShowGame(true);
    m_Game->StartGame({this, &Pop_FindStudent::OnGameResult});
}

void Pop_FindStudent::OnGameResult(bool isRight) {
    PopManager& pops = PopManager::Instance();
    if (!isRight) {
        pops.Open(PopName::Pop_FindStudentFail);
    } else if (auto* const award = pops.Open<Pop_FindStudentClaimAward>(PopName::Pop_FindStudentClaimAward)) {
        award->GiveAwards(goods_);
        // Moving the callback into the award pop postpones the yes until that pop closes. It also
        // empties the field, so that Closed doesn't report a no in between.
        award->SetOnCloseCallback({this, [tell = std::exchange(onCompleteAll_, {})] { tell(true); }});
    }
    Close();
}

void Pop_FindStudent::Closed() {
    // Here the callback is still set if the player gave up, guessed wrong or the award pop didn't
    // open; each of these counts as a no.
    std::exchange(onCompleteAll_, {})(false);
    PopBase::Closed();
}

} // namespace cafe
