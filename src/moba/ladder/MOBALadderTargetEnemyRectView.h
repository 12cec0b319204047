#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "moba/match/MOBALadderPersonModel.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// Somebody of the ladder on a card: a rival to challenge, the player himself, or one of the best ten. A template may
// lack what it has no room for.
class MOBALadderTargetEnemyRectView final : public GameBase {
public:
    enum class Style { Enemy, Player, Top10 };

    void Init(const engine::Picture* headIcon, const MOBALadderPersonModel& model);
    void SetStyle(Style style);
    void SetButton(std::string_view text, const Callback<>& onClick);
    PreinstallButton* TheButton() const { return m_Button.Get(); }

private:
    void ShowStrengths(const MOBALadderPersonModel& model);
    void ShowRank(int rank);

    Ref<engine::Image> m_Icon;
    Ref<engine::Image> colors_;     // behind it: each café has its own, the player's are blue
    Ref<engine::Node> m_PlayerRect; // marks the player's own card
    Ref<engine::Node> m_Rank1, m_Rank2, m_Rank3;
    Ref<PreinstallButton> m_Button;
    Ref<engine::Text> m_NameText, m_BattlePointText, m_RankText;
    Ref<engine::Text> m_Attr1Text, m_Attr2Text, m_Attr3Text, m_Attr4Text;

    FIELDS(MOBALadderTargetEnemyRectView, GameBase, m_Icon, colors_, m_PlayerRect, m_Rank1, m_Rank2, m_Rank3, m_Button,
           m_NameText, m_BattlePointText, m_RankText, m_Attr1Text, m_Attr2Text, m_Attr3Text, m_Attr4Text)
};

} // namespace cafe
