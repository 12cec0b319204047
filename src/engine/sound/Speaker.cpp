#include "engine/sound/Speaker.h"

#include "engine/base/Log.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {

namespace {

// A volume takes this long from silence to full: too short to notice, too long to crack.
constexpr float VolumeStep = 1 / (0.02F * ClipStream::Rate);

// Many coins at once are louder than a loudspeaker can be: the tops are bent instead of cut.
float Bend(float sample) {
    constexpr float Straight = 0.75F;
    const float height = std::abs(sample);
    if (height <= Straight) {
        return sample;
    }
    return std::copysign(Straight + (1 - Straight) * std::tanh((height - Straight) / (1 - Straight)), sample);
}

} // namespace

std::unique_ptr<Speaker> Speaker::Open() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
        log::Info("sound", "no sound: {}", SDL_GetError());
        return nullptr;
    }
    auto speaker = std::make_unique<Speaker>();
    SDL_AudioSpec wanted{};
    wanted.freq = ClipStream::Rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.userdata = speaker.get();
    wanted.callback = [](void* self, Uint8* bytes, int size) {
        static_cast<Speaker*>(self)->Render(
            {reinterpret_cast<float*>(bytes), static_cast<std::size_t>(size) / sizeof(float)});
    };
    speaker->device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (speaker->device_ == 0) {
        log::Info("sound", "no sound: {}", SDL_GetError());
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return nullptr;
    }
    SDL_PauseAudioDevice(speaker->device_, 0);
    return speaker;
}

Speaker::~Speaker() {
    if (device_ != 0) {
        SDL_CloseAudioDevice(device_);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
}

Speaker::Voice Speaker::Start(std::shared_ptr<const Clip> clip, double from, bool loop, float volume) {
    const std::lock_guard lock(mutex_);
    wishes_.push_back({.voice = ++last_, .volume = volume, .clip = std::move(clip), .from = from, .loop = loop});
    return last_;
}

void Speaker::SetVolume(Voice voice, float volume) {
    const std::lock_guard lock(mutex_);
    wishes_.push_back({.voice = voice, .volume = volume});
}

void Speaker::Stop(Voice voice, double fade) {
    const std::lock_guard lock(mutex_);
    wishes_.push_back({.voice = voice, .volume = 0, .stop = true, .fade = fade});
}

void Speaker::SetPaused(bool paused) {
    if (device_ != 0) {
        SDL_PauseAudioDevice(device_, paused ? 1 : 0);
    }
}

void Speaker::Render(std::span<float> samples) {
    {
        const std::lock_guard lock(mutex_);
        granted_.swap(wishes_);
    }
    for (Wish& wish : granted_) {
        Grant(wish);
    }
    granted_.clear();

    std::ranges::fill(samples, 0.0F);
    std::erase_if(playing_, [&](Playing& playing) { return !Mix(playing, samples); });
    std::ranges::transform(samples, samples.begin(), Bend);
}

void Speaker::Grant(Wish& wish) {
    if (wish.clip != nullptr) {
        auto stream = std::make_unique<ClipStream>(wish.clip->bytes);
        if (!stream->IsOpen()) {
            return;
        }
        if (wish.from > 0) {
            stream->Seek(wish.from);
        }
        const float volume = wish.from > 0 ? 0 : wish.volume; // in the middle of a sound: fade in
        playing_.push_back(
            {wish.voice, std::move(wish.clip), std::move(stream), wish.loop, volume, wish.volume, VolumeStep});
        return;
    }
    const auto found = std::ranges::find(playing_, wish.voice, &Playing::voice);
    if (found != playing_.end()) {
        found->wanted = wish.volume;
        found->stopping = wish.stop;
        if (wish.fade > 0) {
            found->step = std::min(VolumeStep, found->volume / static_cast<float>(wish.fade * ClipStream::Rate));
        }
    }
}

bool Speaker::Mix(Playing& playing, std::span<float> samples) {
    std::array<float, 1024> piece;
    bool rewound = false;
    while (!samples.empty()) {
        if (playing.stopping && playing.volume == 0) {
            return false;
        }
        const std::size_t pairs = playing.stream->Read(std::span(piece).first(std::min(piece.size(), samples.size())));
        if (pairs == 0) {
            if (!playing.loop || rewound) {
                return false;
            }
            playing.stream->Seek(0);
            rewound = true;
            continue;
        }
        rewound = false;
        for (std::size_t i = 0; i < pairs; ++i) {
            playing.volume += std::clamp(playing.wanted - playing.volume, -playing.step, playing.step);
            samples[2 * i] += piece[2 * i] * playing.volume;
            samples[2 * i + 1] += piece[2 * i + 1] * playing.volume;
        }
        samples = samples.subspan(2 * pairs);
    }
    return true;
}

} // namespace engine
