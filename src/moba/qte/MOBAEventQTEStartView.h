#pragma once

#include "core/GameBase.h"
#include "core/kinds/MOBARuneEnum.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// The board that announces a quick game with a picture and a sentence, until the player taps. It also has the place
// where choices and quick games are played.
class MOBAEventQTEStartView final : public GameBase {
public:
    enum class AnimState {
        ReadyToTurn,     // the game may come into sight
        EnterQTE,        // the player has tapped
        CountdownFinish, // the game begins
    };

    // One announcement at a time: while one runs, others are ignored.
    void Play(MOBARuneEnum runeType, Callback<AnimState> onChangeState);
    void SetBorad(const engine::Picture* illustration); // null: it keeps the one it has
    void Hide();
    engine::Node* GameSlot() const { return m_GameSlot.Get(); }

private:
    engine::Routine Announce();

    Ref<engine::Node> m_HandleView; // the board; this node stays active, for the game lies below it
    Ref<engine::Image> m_Illustraction;
    Ref<engine::Node> m_GameSlot;
    Ref<engine::Animator> m_Animator;
    Ref<engine::Image> m_Words;
    Ref<engine::Text> m_Words2;

    Callback<AnimState> m_OnChangeState;
    bool m_IsPlaying = false;
    Ref<engine::RoutineRun> announcement_;

    FIELDS(MOBAEventQTEStartView, GameBase, m_HandleView, m_Illustraction, m_GameSlot, m_Animator, m_Words, m_Words2)
};

} // namespace cafe
