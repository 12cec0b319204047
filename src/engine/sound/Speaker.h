#pragma once

#include "engine/sound/ClipStream.h"

#include <SDL_audio.h>

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

namespace engine {

// Mixes the voices that can be heard. The sound device asks for the next samples on a thread of its own; what the
// game wants reaches that thread through a short list, so the game never waits for a sound to be decoded.
class Speaker {
public:
    using Voice = std::uint64_t; // 0 is none

    // Connected to the machine's sound device; null when there is none, which the log hears once. A sound server that
    // doesn't answer may take half a minute, so this is no work for the main thread.
    static std::unique_ptr<Speaker> Open();
    Speaker() = default;
    ~Speaker(); // fades out first
    Speaker(const Speaker&) = delete;
    Speaker& operator=(const Speaker&) = delete;

    // A voice that isn't looping ends by itself. Changes of volume are smooth.
    Voice Start(std::shared_ptr<const Clip> clip, double from, bool loop, float volume);
    void SetVolume(Voice voice, float volume);
    void Stop(Voice voice, double fade = 0); // within so many seconds
    // All voices fade out, and wait where they are.
    void SetPaused(bool paused) { isPaused_ = paused; }
    // False when the device is gone, or its server.
    bool IsConnected() const;

    // The next samples, left and right in turn.
    void Render(std::span<float> samples);

private:
    struct Wish {
        Voice voice;
        float volume;
        bool stop = false;
        double fade = 0;
        std::shared_ptr<const Clip> clip = nullptr; // of a new voice
        double from = 0;
        bool loop = false;
    };
    struct Playing {
        Voice voice;
        std::shared_ptr<const Clip> clip;
        std::unique_ptr<ClipStream> stream;
        bool loop;
        float volume, wanted;
        float step; // from one sample to the next
        bool stopping = false;
    };

    bool Connect();
    void Grant(Wish& wish);
    // False when the voice has ended.
    bool Mix(Playing& playing, std::span<float> samples);

    SDL_AudioDeviceID device_ = 0;
    bool isListed_ = false; // among the machine's devices
    Voice last_ = 0;
    std::atomic<bool> isPaused_ = false;
    std::atomic<bool> isSilent_ = false; // nothing is left of what was heard before the pause

    std::mutex mutex_; // for the wishes
    std::vector<Wish> wishes_;

    std::vector<Wish> granted_; // from here on: only for the thread that renders
    std::vector<Playing> playing_;
    float volume_ = 1; // of all voices
};

} // namespace engine
