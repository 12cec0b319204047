#pragma once

#include "ui/PopBase.h"
#include "ui/widgets/FuncButton.h"
#include "ui/widgets/RankingItem.h"
#include "viproom/games/VipGameInfoModel.h"
#include "viproom/games/VipRoomRankingTableBtn.h"

namespace cafe {

// Who is best at the VIP room's games today; a tab for each game.
class Pop_VipRoomRanking final : public PopBase {
public:
    static Pop_VipRoomRanking* OpenPop();              // null without its template
    void OpenSubPageByName(const std::string& gameID); // also of a pop that waits for its turn

private:
    void Opened() override;
    void TableBtnClick(int index);
    void ShowPlayer(const VipGameInfoModel& table);

    std::vector<Ref<VipRoomRankingTableBtn>> m_TableBtns;
    Ref<engine::Node> m_LockObj, m_RankInfoObj;
    std::vector<Ref<RankingItem>> m_RankingItem;
    Ref<engine::Text> m_RankText1, m_RankText2, m_RankText3; // the best score, the place; or what brings the game
    Ref<engine::Text> m_GameNameText;                        // the chosen one
    std::vector<VipGameInfoModel> games_;
    std::string wantedGame_; // to begin with

    FIELDS(Pop_VipRoomRanking, PopBase, m_TableBtns, m_LockObj, m_RankInfoObj, m_RankingItem, m_RankText1, m_RankText2,
           m_RankText3, m_GameNameText)
};

class FuncButton_VipRanking final : public FuncButton<FuncButton_VipRanking> {
    void OnClickButton() override { Pop_VipRoomRanking::OpenPop(); }
    FIELDS(FuncButton_VipRanking, BaseFuncButton)
};

} // namespace cafe
