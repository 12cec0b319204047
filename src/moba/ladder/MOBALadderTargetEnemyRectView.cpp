/*
 * Fills a card for one person of the ladder, used by both the list of rivals and the top ten. Init
 * writes the person's data, while SetStyle and SetButton decide what the card offers. Many parts
 * are tested before use, since a template may leave them out. Strengths are compared with the
 * player's current ones at the time of Init, so a card doesn't follow later changes.
 */
#include "moba/ladder/MOBALadderTargetEnemyRectView.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAModel.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(MOBALadderTargetEnemyRectView);

using ExtendMethods::ToLanguage;

namespace {

// A rival's colour comes from his name, so he keeps it on every card while the game runs. The
// remainder stays within the seven colours: a hash of 16 gives 16 % 7 = 2, the third one.
engine::Color ColorsOf(const MOBALadderPersonModel& model) {
    static constexpr std::array kRivals{0xff6b6bU, 0xffa03dU, 0x3fc380U, 0xb57bffU, 0xff7ab8U, 0x2fc4c9U, 0xc98a54U};
    return engine::Color::Hex(model.isPlayer ? 0x5a9dffU
                                             : kRivals.at(std::hash<std::string>()(model.name) % kRivals.size()));
}

} // namespace

void MOBALadderTargetEnemyRectView::Init(const engine::Picture* headIcon, const MOBALadderPersonModel& model) {
    // With no picture given, the icon keeps the one it has.
    if (headIcon != nullptr) {
        m_Icon->SetPicture(headIcon);
    }
    if (colors_) {
        colors_->SetColor(ColorsOf(model));
    }
    m_NameText->SetText(model.name);
    ShowStrengths(model);
    // The player's stored rank doesn't count until he is ranked; till then his card says that he
    // has none.
    ShowRank(model.isPlayer && !GameDataManager::Record<MOBAUserData>().isRanking ? MOBALadderPersonModel::kNoRank
                                                                                  : model.rank);
}

// A rival's numbers are red where he is better than the player, and green where he isn't as good.
void MOBALadderTargetEnemyRectView::ShowStrengths(const MOBALadderPersonModel& model) {
    const MOBALadderPersonModel player = MOBAModel::GetPlayerInifo();
    const auto set = [](const Ref<engine::Text>& text, std::string_view format, std::int64_t value, std::int64_t own) {
        if (text) {
            // The number is coloured before it goes into the text, so the words around it keep
            // their own colour. Against an own value of 50, 60 turns red, 40 green, and 50 stays
            // plain.
            const std::string number = std::to_string(value);
            text->SetText(ToLanguage(format, value == own ? number
                                                          : GameExtends::SurroundWithRichTextColor(
                                                                number, value > own ? "D8453F" : "1C7A4B")));
        }
    };
    set(m_BattlePointText, "UI_MOBALadder_RectBattlePoint_Format1", model.battlePoint, model.battlePoint);
    set(m_Attr1Text, "UI_Operation_Format1", model.operation, player.operation);
    set(m_Attr2Text, "UI_Support_Format1", model.support, player.support);
    set(m_Attr3Text, "UI_Consciousness_Format1", model.consciousness, player.consciousness);
    set(m_Attr4Text, "UI_Coordination_Format1", model.coordination, player.coordination);
}

void MOBALadderTargetEnemyRectView::ShowRank(int rank) {
    int place = 0;
    // At most one medal is lit: rank 2 lights m_Rank2 and puts out the others, and rank 4 puts out
    // all three.
    for (const auto& medal : {m_Rank1, m_Rank2, m_Rank3}) {
        ++place;
        if (medal) {
            medal->SetActive(rank == place);
        }
    }
    if (m_RankText) {
        // Ranks up to 3 get an empty text, as the medal tells them. kNoRank is tested first, so it
        // never reaches the comparison with 3.
        m_RankText->SetText(rank == MOBALadderPersonModel::kNoRank ? ToLanguage("UI_MOBALadderranking_NoRank")
                            : rank > 3                             ? ToLanguage("UI_MOBALadder_RankFormat1", rank)
                                                                   : "");
    }
}

// Top10 matches neither test, so such a card shows neither the button nor the player's mark.
void MOBALadderTargetEnemyRectView::SetStyle(Style style) {
    if (m_Button) {
        m_Button->GetNode().SetActive(style == Style::Enemy);
    }
    if (m_PlayerRect) {
        m_PlayerRect->SetActive(style == Style::Player);
    }
}

void MOBALadderTargetEnemyRectView::SetButton(std::string_view text, const Callback<>& onClick) {
    if (m_Button) {
        m_Button->SetNormalText(text);
        m_Button->onClick.Clear();
        m_Button->onClick.Add(onClick);
    }
}

} // namespace cafe
