/*
 * Builds the match's objects from templates and finds the pictures, words and quick game that
 * belong to each of the four strengths. Looks come from one table, reached through LookOf, so a
 * strength's title, texts and illustrations stay together in a row; the quick games, being
 * singletons, are picked by a switch instead. A new object is set up only when the template gave
 * one, and the caller gets null otherwise.
 */
#include "moba/match/MOBAFactory.h"

#include "config/LanguageManager.h"
#include "moba/map/MOBATeamMemberAgent.h"
#include "moba/qte/MOBAQteBaronGameController.h"
#include "moba/qte/MOBAQteGrassGameController.h"
#include "moba/qte/MOBAQteTurretGameController.h"
#include "moba/qte/MOBAQteUltGameController.h"

namespace cafe {

GAME_FACTORY(MOBAFactory);

namespace {

// `title`, `small` and `big` name pictures, while `start`, `win` and `fail` are keys for
// ToLanguage.
struct RuneLook {
    std::string_view title, start, win, fail, small, big;
};

const RuneLook& LookOf(MOBARuneEnum rune) {
    // The row is found by the enum's number, so the rows must follow the enum's order, starting at
    // 0; a new strength needs a row here and a case in GetQteByRuneType. A number beyond the table
    // makes `at` throw. The table is static, so the reference that is returned stays valid.
    static constexpr std::array<RuneLook, 4> kLooks{{
        {"MOBA_QTEevent_UltTitleword", "UI_Qperation_QTEWords_Start", "UI_Qperation_QTEWords_End",
         "Msg_HintFail_MOBAQTE_Ult", "MOBA_Rune_Operation", "MOBA_QTE_Operation_Illustration"},
        {"MOBA_QTEevent_TurretTitleword", "UI_Support_QTEWords_Start", "UI_Support_QTEWords_End",
         "Msg_HintFail_MOBAQTE_Turret", "MOBA_Rune_Support", "MOBA_QTE_Support_Illustration"},
        {"MOBA_QTEevent_GrassTitleword", "UI_Consciousness_QTEWords_Start", "UI_Consciousness_QTEWords_End",
         "Msg_HintFail_MOBAQTE_Grass", "MOBA_Rune_Consciousness", "MOBA_QTE_Consciousness_Illustration"},
        {"MOBA_QTEevent_BaronTitleword", "UI_Coordination_QTEWords_Start", "UI_Coordination_QTEWords_End",
         "Msg_HintFail_MOBAQTE_Baron", "MOBA_Rune_Coordination", "MOBA_QTE_Coordination_Illustration"},
    }};
    return kLooks.at(static_cast<std::size_t>(rune));
}

} // namespace

MOBATeamMemberAgent* MOBAFactory::CreateMatchingESportsTMember(engine::Node* parent, Vec2 firstPosition) {
    auto* const fighter = CreateGameObject<MOBATeamMemberAgent>("MOBATeamMemberAgent", parent);
    if (fighter != nullptr) {
        fighter->GetNode().SetWorldPosition(Vec3(firstPosition, 0));
    }
    return fighter;
}

// ---- the ladder

const engine::Picture* MOBAFactory::GetMOBALadderLevel(int level) {
    // Levels outside 1 to 10 take the nearest picture: 0 shows Level1 and 14 shows Level10.
    return GameFactoryManager::LoadIcon(Format("MOBA_Potrait_Level{}", std::clamp(level, 1, 10)));
}

MOBALadderTargetEnemyRectView* MOBAFactory::CreateLadderViewRect(const MOBALadderPersonModel& model,
                                                                 engine::Node* parent,
                                                                 MOBALadderTargetEnemyRectView::Style style,
                                                                 std::string_view templateName) {
    auto* const card = CreateGameObject<MOBALadderTargetEnemyRectView>(templateName, parent, "prefabs");
    if (card != nullptr) {
        card->Init(model.headIcon, model);
        card->SetStyle(style);
    }
    return card;
}

// ---- the four strengths

const engine::Picture* MOBAFactory::GetQTEWords(MOBARuneEnum rune) {
    return GameFactoryManager::LoadIcon(LookOf(rune).title, MOBAAssetbundle);
}
std::string MOBAFactory::GetQTEWords2(MOBARuneEnum rune) {
    return ExtendMethods::ToLanguage(LookOf(rune).start);
}
std::string MOBAFactory::GetQTEWords3(MOBARuneEnum rune, bool isWin) {
    return ExtendMethods::ToLanguage(isWin ? LookOf(rune).win : LookOf(rune).fail);
}
const engine::Picture* MOBAFactory::GetIllustractionSmall(MOBARuneEnum rune) {
    // Loaded without naming a bundle, unlike the title and the big illustration.
    return GameFactoryManager::LoadIcon(LookOf(rune).small);
}
const engine::Picture* MOBAFactory::GetIllustractionBig(MOBARuneEnum rune) {
    return GameFactoryManager::LoadIcon(LookOf(rune).big, MOBAAssetbundle);
}

// Gives the one shared instance, so the caller may hold the reference after the call, as
// MGenRandNextQTE does until the countdown ends.
IMOBAQteController& MOBAFactory::GetQteByRuneType(MOBARuneEnum rune) {
    switch (rune) {
    case MOBARuneEnum::operation:
        return MOBAQteUltGameController::Instance();
    case MOBARuneEnum::support:
        return MOBAQteTurretGameController::Instance();
    case MOBARuneEnum::consciousness:
        return MOBAQteGrassGameController::Instance();
    case MOBARuneEnum::coordination:
        return MOBAQteBaronGameController::Instance();
    }
    // A value outside the enum is logged and gets the Baron game, so the caller has a game to open
    // in any case.
    LLog::e("GetQteByRuneType", Format("NullRef type=={}", static_cast<int>(rune)));
    return MOBAQteBaronGameController::Instance();
}

} // namespace cafe
