/*
 * Plays the end of a round as a routine: pictures and numbers first, then the blow, and the scores
 * vanish when the animation is over.
 */
#include "branches/contest/PKRoundResultAnim.h"

#include "branches/contest/PKEventIcons.h"
#include "core/MAudioManager.h"
#include "engine/anim/Tween.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(PKRoundResultAnim);

namespace {

constexpr float kCounting = 0.7F;

void CountOut(const Ref<engine::Text>& text, int score) {
    text->SetText("0");
    // The lambda holds its own copy of the Ref, because the rolling goes on after CountOut has
    // returned.
    Roll(text.Get(), 0, score, kCounting, [text](std::int64_t value) { text->SetText(std::to_string(value)); });
}

} // namespace

// Takes the result by value: the routine pauses, and a reference into PKCourse might not last that
// long.
engine::Routine PKRoundResultAnim::ShowBattelResult(RoundResult result) {
    m_UserEventImg->SetPicture(PKEventIcons::PictureOf(result.type));
    m_EnemyEventImg->SetPicture(PKEventIcons::PictureOf(result.type));
    scores_->SetActive(true);
    MAudioManager::Instance().PlaySound("SoundEffect_ChuChang");
    CountOut(m_UserEventValue, result.userScore);
    CountOut(m_EnemyEventValue, result.enemyScore);
    // 0.7 + 0.3 = 1 second, so the final numbers stand still for a moment before the blow.
    co_await engine::Seconds(kCounting + 0.3F);
    m_Animator->PlayAnywhere(result.ret ? "Subbranch_Manager_PK_Win" : "Subbranch_Manager_PK_Lose");
    co_await EndOf(m_Animator);
    scores_->SetActive(false);
}

} // namespace cafe
