#pragma once

#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "moba/match/MOBALadderPersonModel.h"

namespace cafe {

// An attack on the player's rank: by whom, and who won.
class MOBALadderOfflineAttackerRectView final : public GameBase {
public:
    void Init(bool isEnemyWin, const MOBALadderPersonModel& model);

private:
    Ref<engine::Image> m_Icon;
    Ref<engine::Text> m_NameText, m_BattlePointText, m_RankText, m_Result;
    Ref<engine::Text> m_Attr1Text, m_Attr2Text, m_Attr3Text, m_Attr4Text;
    Ref<engine::Node> lost_; // the defence was lost

    FIELDS(MOBALadderOfflineAttackerRectView, GameBase, m_Icon, m_NameText, m_BattlePointText, m_RankText, m_Result,
           m_Attr1Text, m_Attr2Text, m_Attr3Text, m_Attr4Text, lost_)
};

} // namespace cafe
