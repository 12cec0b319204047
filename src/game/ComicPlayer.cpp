/*
 * Plays the listed animator states in turn, each for its clip's length and some until a tap, and
 * then finishes the part.
 */
#include "game/ComicPlayer.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ComicPlayer);

engine::Routine ComicPlayer::Perform() {
    for (const ComicPlayerInfo& info : m_ComicInfos) {
        m_Animator->Play(info.stateName);
        // Lets the animator enter the new state first; otherwise the length could still be that of
        // the clip before.
        co_await engine::EndOfFrame{};
        co_await engine::Seconds(m_Animator->ClipLength());
        if (info.needClickNext) {
            m_Animator->SetBool("ClickHint", true);
            const engine::Until isTapped = m_ClickTrigger->NextClick();
            co_await isTapped;
            m_Animator->SetBool("ClickHint", false);
        }
    }
    Finish();
}

} // namespace cafe
