#include "engine/sound/SoundSource.h"

#include "engine/sound/Mixer.h"

namespace engine {

void SoundSource::Play() {
    Stop();
    if (clip == nullptr || !IsLive()) {
        return;
    }
    playing_ = clip;
    loops_ = loop;
    started_ = Mixer::Get().now_;
    Mixer::Get().playing_.push_back(this);
}

void SoundSource::Stop() {
    if (playing_ != nullptr) {
        Mixer::Get().Remove(*this);
    }
}

bool SoundSource::IsPlaying() const {
    return playing_ != nullptr && (loops_ || Played() < playing_->length);
}

double SoundSource::Played() const {
    return Mixer::Get().now_ - started_;
}

} // namespace engine
