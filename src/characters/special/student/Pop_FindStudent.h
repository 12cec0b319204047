#pragma once

#include "characters/special/student/FindStudentGame.h"
#include "goods/screens/GoodsItems.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// The head teacher asks for help, and shows what it is worth; then the game takes that place.
class Pop_FindStudent final : public PopBase {
public:
    // `onCompleteAll` hears once how it has ended: yes only after the award was given.
    void SetData(const std::string& rightID, const std::string& err2, const std::string& err3,
                 std::vector<DefaultGoods> goodsAwards, Callback<bool> onCompleteAll);
    FindStudentGame& Game() const { return *m_Game; }

    void Created() override;

private:
    void Closed() override;
    void ShowGame(bool isShown);
    void Start();
    void OnGameResult(bool isRight);

    Ref<GoodsItemsGroup> m_GoodsAwards;
    Ref<PreinstallButton> m_Button;
    Ref<engine::Node> request_, m_AnswerChoosePannel;
    Ref<FindStudentGame> m_Game;

    std::vector<DefaultGoods> goods_;
    Callback<bool> onCompleteAll_;

    FIELDS(Pop_FindStudent, PopBase, m_GoodsAwards, m_Button, request_, m_AnswerChoosePannel, m_Game)
};

// Tells the player that the pupil wasn't found.
class Pop_FindStudentFail final : public PopBase {
    FIELDS(Pop_FindStudentFail, PopBase)
};

} // namespace cafe
