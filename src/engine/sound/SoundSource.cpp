/*
 * Turns one source's calls into a start time and an entry at the mixer; whether and where it plays
 * is worked out from the clock.
 */
#include "engine/sound/SoundSource.h"

#include "engine/sound/Mixer.h"

#include <cmath>

namespace engine {

void SoundSource::Play(double from) {
    Stop();
    if (clip == nullptr || !IsLive()) {
        return;
    }
    playing_ = clip;
    loops_ = loop;
    // From 2 at time 10 gives 8, so `Played` begins at 2.
    started_ = Mixer::Get().now_ - from;
    Mixer::Get().Add(*this);
}

void SoundSource::Stop() {
    if (playing_ != nullptr) {
        Mixer::Get().Remove(*this);
    }
}

bool SoundSource::IsPlaying() const {
    return playing_ != nullptr && (loops_ || Played() < playing_->length);
}

double SoundSource::Place() const {
    return IsPlaying() ? std::fmod(Played(), playing_->length) : 0;
}

double SoundSource::Played() const {
    return Mixer::Get().now_ - started_;
}

} // namespace engine
