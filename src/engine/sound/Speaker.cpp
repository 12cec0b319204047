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

// False where there is no such server, or the player has chosen another way. PipeWire answers to this name, too. Newer
// libraries would call it by its own first, but then it keeps less ready, and isn't missed when it has gone.
bool AskOnlyTheServer() {
    constexpr std::string_view kServer = "pulseaudio";
    for (int i = 0; i < SDL_GetNumAudioDrivers(); ++i) {
        if (SDL_GetAudioDriver(i) == kServer) {
            return SDL_SetHint(SDL_HINT_AUDIODRIVER, kServer.data()) == SDL_TRUE;
        }
    }
    return false;
}

} // namespace

std::unique_ptr<Speaker> Speaker::Open() {
    // Whether a sound card plays without the server. If not, it isn't asked again: its own library would complain on
    // the error stream at each look for a speaker, and might take the card from a server that is just starting.
    static bool mayAskCard = true;
    auto speaker = std::make_unique<Speaker>();
    const bool hasServer = AskOnlyTheServer();
    bool isConnected = speaker->Connect();
    if (!isConnected && hasServer && mayAskCard) {
        SDL_ResetHint(SDL_HINT_AUDIODRIVER);
        isConnected = mayAskCard = speaker->Connect();
    }
    if (!isConnected) {
        static std::once_flag told;
        std::call_once(told, [] { log::Info("sound", "no sound: {}", SDL_GetError()); });
        speaker = nullptr;
    }
    SDL_TLSCleanup(); // the library's notes on this thread, which would outlive it
    return speaker;
}

bool Speaker::Connect() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
        return false;
    }
    SDL_AudioSpec wanted{};
    wanted.freq = ClipStream::Rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.userdata = this;
    wanted.callback = [](void* self, Uint8* bytes, int size) {
        static_cast<Speaker*>(self)->Render(
            {reinterpret_cast<float*>(bytes), static_cast<std::size_t>(size) / sizeof(float)});
    };
    device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device_ == 0) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    isListed_ = SDL_GetNumAudioDevices(0) > 0;
    SDL_PauseAudioDevice(device_, 0);
    return true;
}

Speaker::~Speaker() {
    if (device_ == 0) {
        return;
    }
    SetPaused(true);
    for (int i = 0; i < 20 && !isSilent_; ++i) { // a server that hangs doesn't fetch the end
        SDL_Delay(10);
    }
    SDL_Delay(50); // the server still plays what it has fetched
    SDL_CloseAudioDevice(device_);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool Speaker::IsConnected() const {
    // Newer libraries play on into the void, but have no device on their list then.
    const bool isGone = isListed_ && SDL_GetNumAudioDevices(0) == 0;
    return !isGone && SDL_GetAudioDeviceStatus(device_) != SDL_AUDIO_STOPPED;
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

void Speaker::Render(std::span<float> samples) {
    const float wanted = isPaused_ ? 0 : 1;
    isSilent_ = wanted == 0 && volume_ == 0;
    if (isSilent_) {
        std::ranges::fill(samples, 0.0F);
        return;
    }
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
    for (std::size_t i = 0; i < samples.size(); ++i) {
        if (i % 2 == 0) {
            volume_ += std::clamp(wanted - volume_, -VolumeStep, VolumeStep);
        }
        samples[i] = Bend(samples[i]) * volume_;
    }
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
