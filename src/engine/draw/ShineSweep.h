#pragma once

#include "engine/base/Callback.h"
#include "engine/draw/Image.h"

namespace engine {

// A light that runs across an image, to show that something good waits there.
class ShineSweep final : public Graphic {
public:
    // Runs again and again, with pauses, until it is stopped. One that does so already just goes on.
    void Play(float delay = 0);
    // Runs once; `done` is called at its end, unless it is stopped before.
    void PlayOnce(Callback<> done = {});
    void Stop();
    bool IsPlaying() const { return playing_; }

    void Created() override;
    void Step() override;
    void Draw(DrawList& list, float alpha) const override;

private:
    Ref<Image> image_; // the one on this node or above, where nothing is said
    bool playing_ = false;
    float seconds_ = 0.6F, pause_ = 1.6F;

    float time_ = 0; // since the light came in from the left
    bool once_ = false;
    Callback<> done_;

    FIELDS(ShineSweep, Graphic, image_, playing_, seconds_, pause_)
};

} // namespace engine
