#include "game/ComicPlayer.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ComicPlayer);

void ComicPlayer::Play() {
    if (isPlaying_) {
        return;
    }
    isPlaying_ = true;
    GetNode().SetActive(true);
    comicPlay_ = StartRoutine(PlayFrames());
}

engine::Routine ComicPlayer::PlayFrames() {
    for (const ComicPlayerInfo& info : m_ComicInfos) {
        m_Animator->Play(info.stateName);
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

void ComicPlayer::Finish() {
    if (!isPlaying_) {
        return;
    }
    isPlaying_ = false;
    if (comicPlay_) {
        comicPlay_->Stop();
    }
    onComplete();
    GetNode().SetActive(false);
}

} // namespace cafe
