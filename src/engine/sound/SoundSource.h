#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/Speaker.h"

#include <memory>

namespace engine {

struct SoundGroup;

// Plays one clip at a time. It keeps the game's time: a sound lasts as long as its clip whether it is heard, muted,
// crowded out by more important ones, or there is no loudspeaker at all. Hidden or disabled it stops.
class SoundSource final : public Component {
public:
    ~SoundSource() override { Stop(); }

    std::shared_ptr<const Clip> clip; // this and `loop` count from the next `Play`, the others at once
    bool loop = false;
    const SoundGroup* group = nullptr; // full volume without one
    int priority = 128;                // lower is more important
    bool mute = false;
    float volume = 1;
    double fade = 0; // seconds in which it dies away when it is stopped; 0: at once

    // From the start or another second, also when it is playing already. Without a clip it just falls silent.
    void Play(double from = 0);
    void Stop();
    bool IsPlaying() const;
    double Place() const; // the second of the clip that plays now

    void Hidden() override { Stop(); }

private:
    friend class Mixer;

    double Played() const; // seconds since the start

    std::shared_ptr<const Clip> playing_;
    bool loops_ = false;
    double started_ = 0;
    Speaker::Voice voice_ = 0; // none while it can't be heard
    float heard_ = 0;          // the voice's volume
};

} // namespace engine
