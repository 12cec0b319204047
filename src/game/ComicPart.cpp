/*
 * Starts and ends a part of the comic; a second Play or Finish in a row does nothing.
 */
#include "game/ComicPart.h"

namespace cafe {

void ComicPart::Play() {
    if (isPlaying_) {
        return;
    }
    isPlaying_ = true;
    GetNode().SetActive(true);
    performance_ = StartRoutine(Perform());
}

void ComicPart::Finish() {
    if (!isPlaying_) {
        return;
    }
    // Cleared before onComplete, because the callback may lead back into Finish.
    isPlaying_ = false;
    if (performance_) {
        performance_->Stop();
    }
    onComplete();
    GetNode().SetActive(false);
}

} // namespace cafe
