/*
 * Moves a light over an image by counting time in `Step` and drawing in `Draw` while that time
 * lies between 0 and `seconds_`. A loop begins again after `pause_`, while a single run stops and
 * calls its callback.
 */
#include "engine/draw/ShineSweep.h"

#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

namespace engine {

COMPONENT(ShineSweep);

void ShineSweep::Created() {
    if (!image_) {
        image_ = GetNode().GetAbove<Image>();
    }
}

void ShineSweep::Play(float delay) {
    if (!playing_ || once_) {
        playing_ = true;
        once_ = false;
        done_ = {};
        time_ = -delay;
    }
}

void ShineSweep::PlayOnce(Callback<> done) {
    playing_ = true;
    once_ = true;
    time_ = 0;
    done_ = std::move(done);
}

void ShineSweep::Stop() {
    playing_ = false;
    done_ = {};
    LookChanged();
}

void ShineSweep::Step() {
    if (!playing_) {
        return;
    }
    time_ += Clock::Get().Delta();
    // Goes on for two frames past the end, so that the image is drawn again without the light.
    if (time_ > 0 && time_ < seconds_ + 2 * Clock::Get().Delta()) {
        LookChanged();
    }
    if (time_ < seconds_) {
        return;
    }
    if (once_) {
        // `Stop` empties `done_`, so a copy is called. It is called last, so a new run that it
        // starts isn't stopped.
        const Callback<> done = done_;
        Stop();
        done();
    } else if (time_ >= seconds_ + pause_) {
        time_ = 0;
    }
}

void ShineSweep::Draw(DrawList& list, float alpha) const {
    if (playing_ && image_ && time_ > 0 && time_ < seconds_) {
        constexpr float kStrength = 0.5F;
        image_->DrawShine(list, {color_.r, color_.g, color_.b, color_.a * alpha * kStrength}, time_ / seconds_);
    }
}

} // namespace engine
