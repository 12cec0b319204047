/*
 * Opens each turn of the race with something to decide and turns the outcome into a win, a draw or
 * a defeat for that turn. The first turn puts answers on a board: a strength to compare on the
 * ladder, tactics otherwise; the second and third draw a quick game from `model.QteTypePool`.
 * However a turn was opened, MSetTacticsResult receives its outcome and moves `gameTurn` from the
 * tactics state to the running state of the same turn. In between lies a chain of callbacks, so
 * the turn stands still until the board, contest or quick game reports back.
 */
#include "config/LanguageManager.h"
#include "config/tables/NewMOBAEvts.h"
#include "core/CoroutineManager.h"
#include "core/ExtendLists.h"
#include "core/MAudioManager.h"
#include "core/MathTools.h"
#include "engine/anim/Moves.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAController.h"
#include "moba/match/MOBAEventFirstNormalView.h"
#include "moba/match/MOBAFactory.h"
#include "moba/match/Window_MOBA.h"
#include "moba/qte/IMOBAQteController.h"
#include "moba/qte/MOBAEventQTEStartView.h"
#include "moba/qte/MOBA_EventWinLose.h"
#include "moba/results/MOBAPKAnimController.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

// What opens each turn: a choice on the tactics board, then two quick games.
namespace cafe {
namespace {

// Their order is that of the buttons on the ladder's board, from index 0 to 3.
constexpr std::array kStrengths{MOBARuneEnum::operation, MOBARuneEnum::support, MOBARuneEnum::consciousness,
                                MOBARuneEnum::coordination};

} // namespace

engine::Node* MOBAController::MSlot() const {
    return m_Window ? m_Window->HandleBorad()->GameSlot() : nullptr;
}

void MOBAController::MTurnChanged_Normal() {
    switch (model.gameTurn.Value()) {
    case MOBAModel::GameTurnState::Turn1_Tactics:
        return ShowTacticsEvent();
    case MOBAModel::GameTurnState::Turn2_Tactics:
    case MOBAModel::GameTurnState::Turn3_Tactics:
        return MGenRandNextQTE();
    default:
        return;
    }
}

void MOBAController::MTurnChanged_Ladder() {
    if (model.gameTurn.Value() == MOBAModel::GameTurnState::Turn1_Tactics) {
        ShowAttributeChoice();
    } else {
        MTurnChanged_Normal();
    }
}

// A board left over goes first, so at most one stands in the slot. The new one starts with its
// buttons hidden and without handlers, as a series fills just three of them and the ladder four.
MOBAEventFirstNormalView& MOBAController::NewBoard() {
    CloseBoard();
    board_ = MOBAFactory::CreateGameObject<MOBAEventFirstNormalView>("MOBAEventFirstNormalView", MSlot());
    board_->SetResetAllButton();
    return *board_;
}

void MOBAController::CloseBoard() {
    if (board_) {
        board_->GetNode().Destroy();
    }
}

// ---- a series: what shall the team do?

void MOBAController::MixAnswers(std::vector<std::string>& answers) {
    // Each answer from the second on climbs place by place until a 45% chance fails. Of three, the
    // first keeps its place if the second doesn't pass it (0.55) and the third doesn't climb twice
    // (1 - 0.45 * 0.45 = 0.7975): about 44% of the time, against 36% and 20% for the others. The
    // caller must therefore put the right answer first.
    constexpr float kMovesUp = 0.45F;
    for (std::size_t i = 1; i < answers.size(); ++i) {
        for (std::size_t place = i; place > 0 && MathTools::Simulation(kMovesUp); --place) {
            std::swap(answers[place], answers[place - 1]);
        }
    }
}

void MOBAController::ShowTacticsEvent() {
    const std::vector<NewMOBAEvt>& events = GameDataManager::NewMOBAEvts().DesList();
    if (events.empty()) {
        LLog::e("MOBA", "there is nothing to decide: NewMOBAEvts is empty");
        // The turn must still get a result, or it would stay in its tactics state; a draw favours
        // no side.
        return MSetTacticsResult(Tactics::Draw);
    }
    const NewMOBAEvt& event =
        events[static_cast<std::size_t>(engine::Random::Get().Int(0, static_cast<int>(events.size())))];
    std::vector<std::string> answers{event.winbutton(), event.drawbutton(), event.defeatbutton()};
    MixAnswers(answers);

    MOBAEventFirstNormalView& board = NewBoard();
    for (std::size_t i = 0; i < answers.size(); ++i) {
        // `answers` is gone by the time a button is tapped, so the key is copied; the event is
        // held by reference and must outlive the board.
        const auto choose = [this, &event, answer = answers[i]] {
            // The mix has lost the positions, so the key itself tells the outcome. If two answers
            // share a key, the worse outcome counts, because defeat is tested first and then the
            // draw.
            const Tactics result = answer == event.defeatbutton() ? Tactics::EnemyWin
                                   : answer == event.drawbutton() ? Tactics::Draw
                                                                  : Tactics::PlayerWin;
            MAudioManager::Instance().PlaySound(result == Tactics::PlayerWin ? "SoundEffect_MiniGames_Victory"
                                                : result == Tactics::Draw    ? "SoundEffect_GameDraw"
                                                                             : "SoundEffect_GameFail");
            EndChoice(result);
        };
        board.SetButton(i, ExtendMethods::ToLanguage(answers[i]), {this, choose});
    }
    board.Play(ExtendMethods::ToLanguage(event.boradtext()),
               GameFactoryManager::LoadIcon(event.illustractionname(), MOBAFactory::MOBAAssetbundle));
}

// ---- the ladder: which strength shall be compared?

void MOBAController::ShowAttributeChoice() {
    MOBAEventFirstNormalView& board = NewBoard();
    const MOBALadderPersonModel player = MOBAModel::GetPlayerInifo();
    for (std::size_t i = 0; i < kStrengths.size(); ++i) {
        const MOBARuneEnum type = kStrengths[i];
        const std::string name = ExtendMethods::ToLanguage(engine::EnumName(type));
        board.SetButton(i, ExtendMethods::ToLanguage("{0}:{1}", name, player.GetAttributeByType(type)),
                        {this, [this, type] { PlayAttributeContest(type); }});
    }
    // Sets the picture and the text only; the outcome hangs on the strength that is tapped, not on
    // this scene.
    const MOBARuneEnum scene = ExtendMethods::GetRandElement(kStrengths);
    board.Play(MOBAModel::GetLadderFirstEventLan(scene), MOBAFactory::GetIllustractionBig(scene));
}

void MOBAController::PlayAttributeContest(MOBARuneEnum type) {
    MOBAPKAnimController& contest = MOBAPKAnimController::Instance();
    if (contest.View || !model.ladderEnemy) {
        return; // it was tapped twice
    }
    const Tactics result = MGetBattleResult(type);
    contest.model.player = MOBAModel::GetPlayerInifo();
    contest.model.enemy = *model.ladderEnemy;
    contest.model.currentType = type;
    contest.OpenView(&m_Window->GetNode()); // over the whole screen
    std::erase(model.QteTypePool, type);    // its quick game would ask the same question again
    contest.View->PlayAnim(result, {this, [this, result] {
                                        MOBAPKAnimController::Instance().CloseView();
                                        EndChoice(result);
                                    }});
}

MOBAController::Tactics MOBAController::MGetBattleResult(MOBARuneEnum type) const {
    const int player = GameDataManager::Record<MOBAUserData>().GetLevel(type);
    const int enemy = model.ladderEnemy->GetAttributeByType(type);
    return enemy < player ? Tactics::PlayerWin : enemy == player ? Tactics::Draw : Tactics::EnemyWin;
}

void MOBAController::EndChoice(Tactics result) {
    CloseBoard();
    UIManager::ShowMessageCenter(result == Tactics::PlayerWin ? "Msg_MOBA_EvtSuc"
                                 : result == Tactics::Draw    ? "Msg_MOBA_EvtDraw"
                                                              : "Msg_MOBA_EvtFail");
    MSetTacticsResult(result);
}

// ---- quick games

void MOBAController::MGenRandNextQTE() {
    IMOBAQteController& game = MGetRandNextHandler();
    const MOBARuneEnum type = game.RuneTyoe();
    const bool isLadder = model.GetCurrentGameType() == MOBAModel::GameTyep::Ladder;
    const MOBAQTEInitArgs args{model.GetQteDifficultyReleaseDegree(type), isLadder, type, MOBAModel::GetPlayerInifo(),
                               model.ladderEnemy};
    // The game is opened but hidden, with its start held back: MShowTemplate fades it in and calls
    // StartGame when the countdown is over. A quick game knows no draw; its bool becomes a win for
    // one side.
    game.OpenView(MSlot(), args,
                  {this, [this](bool isWin) { MSetTacticsResult(isWin ? Tactics::PlayerWin : Tactics::EnemyWin); }});
    const Ref<engine::Node> root = game.GetRoot();
    root->SetActive(false);
    MShowTemplate(type, root.Get(), {this, [&game] { game.StartGame(); }});
}

IMOBAQteController& MOBAController::MGetRandNextHandler() {
    // A type is taken out as it is drawn, so it can't come twice from one filling of the pool. On
    // the ladder a pool of four is down to three after the contest, two after the second turn's
    // game and one after the third's. The pool must not be empty here.
    const MOBARuneEnum type = ExtendMethods::GetRandElement(model.QteTypePool);
    std::erase(model.QteTypePool, type);
    return MOBAFactory::GetQteByRuneType(type);
}

void MOBAController::MShowTemplate(MOBARuneEnum type, engine::Node* gameRoot, Callback<> onStartGame) {
    using State = MOBAEventQTEStartView::AnimState;
    MOBAEventQTEStartView* const board = m_Window->HandleBorad();
    board->SetBorad(MOBAFactory::GetIllustractionBig(type));
    // Two moments matter, and other states pass unheeded: ReadyToTurn brings the game into view
    // within a second, CountdownFinish sets it going.
    board->Play(type, {this, [root = Ref(gameRoot), onStartGame](State state) {
                           if (state == State::ReadyToTurn) {
                               TurnGraphicAlphaIncludeSkeletal(true, root.Get(), 1);
                           } else if (state == State::CountdownFinish) {
                               onStartGame();
                           }
                       }});
}

void MOBAController::TurnGraphicAlphaIncludeSkeletal(bool isOn, engine::Node* root, float seconds) {
    if (root == nullptr) {
        return;
    }
    auto& group = root->GetOrAdd<engine::AlphaGroup>();
    // Alpha is put at its starting end before the node is made active, so a game that fades in
    // doesn't flash at full strength first. A node faded out stays active at 0.
    group.SetAlpha(isOn ? 0 : 1);
    root->SetActive(true);
    engine::FadeTo(Ref(group), isOn ? 1 : 0, seconds);
}

void MOBAController::ShowQTEEventResult(engine::Node* root, bool isWin, MOBARuneEnum runeType, Callback<> onComplete,
                                        float delay) {
    using State = MOBA_EventWinLose::AnimState;
    const auto show = [root = Ref(root), isWin, runeType, onComplete] {
        if (!root) {
            return; // the match was left meanwhile
        }
        // Hung beside the root rather than below it, or it would fade away along with the game.
        auto* const board = MOBAFactory::CreateGameObject<MOBA_EventWinLose>("MOBA_EventWinLose", root->Parent());
        board->PlayResultAnim(isWin, runeType, {board, [board, root, onComplete](State state) {
                                                    // MakeSure only fades the game and keeps the board;
                                                    // any other state removes the board and calls
                                                    // `onComplete`.
                                                    if (state == State::MakeSure) {
                                                        TurnGraphicAlphaIncludeSkeletal(false, root.Get(), 1);
                                                        return;
                                                    }
                                                    board->GetNode().Destroy();
                                                    onComplete();
                                                }});
    };
    CoroutineManager::Instance().DelayStart(delay, {this, show});
}

// ---- the result

void MOBAController::MSetTacticsResult(Tactics result) {
    using Turn = MOBAModel::GameTurnState;
    m_Window->HandleBorad()->Hide();
    m_Window->ShowCasters(true);
    // Result and speed are set before `gameTurn`, so whoever follows the turn finds both in place.
    model.tacticsResult = result;
    m_Window->SetAccel(result);
    m_Window->Dialogue()->AddText(ExtendMethods::ToLanguage(result == Tactics::PlayerWin ? "战术胜利"
                                                            : result == Tactics::Draw    ? "平局"
                                                                                         : "战术失败"));
    // Turn2_Tactics leads to Turn2_Running, and so on; in a state that isn't a tactics one the
    // turn stays as it is.
    switch (model.gameTurn.Value()) {
    case Turn::Turn1_Tactics:
        return model.gameTurn.SetValue(Turn::Turn1_Running);
    case Turn::Turn2_Tactics:
        return model.gameTurn.SetValue(Turn::Turn2_Running);
    case Turn::Turn3_Tactics:
        return model.gameTurn.SetValue(Turn::Turn3_Running);
    default:
        return;
    }
}

} // namespace cafe
