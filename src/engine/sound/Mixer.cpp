/*
 * Shares a limited number of speaker voices among the playing sources. Add and Remove keep the
 * list of sources; Update moves the group volumes towards the last Blend, drops sources that have
 * ended and lets ShareChannels start, stop or adjust voices. A source's voice_ is 0 while it has
 * none, and a voice implies a speaker, so SetSpeaker has to reset them. Speakers are opened and
 * closed by way of Workers, apart from the frame.
 */
#include "engine/sound/Mixer.h"

#include "engine/base/Log.h"
#include "engine/base/Math.h"
#include "engine/files/Workers.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// The loudspeaker is a little behind the game. A sound that is stopped this close to its end may ring out,
// and one that is this young when its turn comes still begins with its first sample.
constexpr double Delay = 0.1;

// An effect that is longer is a jingle. Several on top of each other would roar.
constexpr double JingleLength = 1;

constexpr std::chrono::seconds LookPause{10};

} // namespace

Mixer::Mixer(ReadClip read, std::unique_ptr<Speaker> speaker) : read_(std::move(read)), speaker_(std::move(speaker)) {}

Mixer::~Mixer() {
    // The sources aren't owned here and may outlive the mixer, so they are left without a clip.
    for (SoundSource* source : playing_) {
        source->playing_ = nullptr;
    }
}

std::shared_ptr<const Clip> Mixer::Load(std::string_view bundle, std::string_view name) {
    const std::string path = Format("{}/{}", bundle, name);
    if (const auto known = clips_.find(path); known != clips_.end()) {
        return known->second;
    }
    const auto bytes = read_(bundle, name);
    if (!bytes) {
        Complain(path, "isn't there");
        return nullptr;
    }
    // A copy, because a voice may still be decoding it when its bundle is closed.
    auto clip = std::make_shared<Clip>(Clip{std::string(name), 0, {bytes->begin(), bytes->end()}});
    ClipStream stream(clip->bytes);
    if (!stream.IsOpen()) {
        Complain(path, "can't be read");
        return nullptr;
    }
    clip->length = stream.Length();
    return clips_.emplace(path, std::move(clip)).first->second;
}

void Mixer::Complain(const std::string& path, std::string_view why) {
    // The insert tells whether the path is new. Load doesn't keep failures, so it comes here again
    // on each further try.
    if (missing_.insert(path).second) {
        log::Warning("sound", "clip {} {}", path, why);
    }
}

const SoundGroup& Mixer::Group(std::string_view path) {
    return FaderOf(path).group;
}

Mixer::Fader& Mixer::FaderOf(std::string_view path) {
    const auto found = groups_.find(path);
    // A map's entries stay where they are when others join, so sources can hold on to a group's
    // address.
    return found != groups_.end() ? found->second : groups_[std::string(path)];
}

void Mixer::AddSnapshot(std::string name, Volumes volumes) {
    for (const auto& [path, volume] : volumes) {
        // Makes the group, because Blend goes through groups_ and would pass over one that is
        // named just in a snapshot.
        FaderOf(path);
    }
    snapshots_[std::move(name)] = std::move(volumes);
}

void Mixer::Blend(const std::vector<std::pair<std::string_view, float>>& weights, double seconds) {
    float all = 0;
    for (auto& [path, fader] : groups_) {
        // Starts from the present volume, so a blend that cuts into another makes no jump.
        fader.from = fader.group.volume;
        fader.to = 0;
    }
    for (const auto& [name, weight] : weights) {
        const auto snapshot = snapshots_.find(name);
        if (snapshot == snapshots_.end()) {
            log::Warning("sound", "no snapshot {}", name);
            continue;
        }
        all += weight;
        for (auto& [path, fader] : groups_) {
            const auto volume = snapshot->second.find(path);
            fader.to += weight * (volume != snapshot->second.end() ? volume->second : 1);
        }
    }
    for (auto& [path, fader] : groups_) {
        // A weighted mean: volumes 0.2 and 1 with weights 1 and 3 give 3.2 / 4 = 0.8. When no
        // snapshot was found, the volume stays as it is.
        fader.to = all > 0 ? fader.to / all : fader.from;
    }
    blendStart_ = now_;
    blendTime_ = seconds;
    MoveVolumes();
}

void Mixer::MoveVolumes() {
    const double passed = now_ - blendStart_;
    // Half a second into a blend of 2 seconds gives 0.25. A blend of 0 seconds fails the
    // comparison and is done at once, without a division by zero.
    const float part = passed < blendTime_ ? static_cast<float>(passed / blendTime_) : 1;
    for (auto& [path, fader] : groups_) {
        fader.group.volume = Lerp(fader.from, fader.to, part);
    }
}

void Mixer::SetSilent(bool silent) {
    if (speaker_ != nullptr) {
        speaker_->SetPaused(silent);
    }
}

std::unique_ptr<Speaker> Mixer::SetSpeaker(std::unique_ptr<Speaker> speaker) {
    for (SoundSource* source : playing_) {
        // The voice numbers belong to the old speaker. From 0, the next ShareChannels starts the
        // audible sources anew on the new one.
        source->voice_ = 0;
    }
    return std::exchange(speaker_, std::move(speaker));
}

void Mixer::LookForSpeaker() {
    using Clock = std::chrono::steady_clock;
    if (Clock::now() < nextLook_) {
        return;
    }
    if (speaker_ != nullptr && speaker_->IsConnected()) {
        nextLook_ = Clock::now() + LookPause;
        return;
    }
    nextLook_ = Clock::time_point::max(); // not before this look has ended
    // Both functions share this holder. The first keeps away from the mixer; the second changes it
    // and so belongs on the main thread.
    const auto speaker = std::make_shared<std::unique_ptr<Speaker>>(SetSpeaker(nullptr));
    Workers::Get().RunApart(
        [speaker] {
            speaker->reset(); // the server is asked anew only when nobody holds on to the old one
            *speaker = Speaker::Open();
        },
        [this, speaker] {
            SetSpeaker(std::move(*speaker));
            nextLook_ = Clock::now() + LookPause;
        });
}

void Mixer::LetSpeakerGo() {
    if (speaker_ == nullptr) {
        return;
    }
    nextLook_ = std::chrono::steady_clock::time_point::max(); // not before the old one has faded out
    const auto speaker = std::make_shared<std::unique_ptr<Speaker>>(SetSpeaker(nullptr));
    // The time goes back to the value it began with, so the next LookForSpeaker looks at once.
    Workers::Get().RunApart([speaker] { speaker->reset(); }, [this] { nextLook_ = {}; });
}

void Mixer::Update(double gameTime) {
    now_ = gameTime;
    MoveVolumes();
    std::erase_if(playing_, [](SoundSource* source) {
        if (source->IsPlaying()) {
            return false;
        }
        source->playing_ = nullptr;
        source->voice_ = 0; // rings out by itself
        return true;
    });
    if (speaker_ != nullptr) {
        ShareChannels();
    }
}

void Mixer::ShareChannels() {
    // The most important first; of equals the latest.
    std::ranges::sort(playing_, [](const SoundSource* a, const SoundSource* b) {
        return a->priority != b->priority ? a->priority < b->priority : a->started_ > b->started_;
    });
    std::size_t free = Channels;
    for (SoundSource* source : playing_) {
        const float volume = source->mute ? 0 : source->volume * (source->group != nullptr ? source->group->volume : 1);
        // A silent source takes up no channel. One that loses its voice stays in playing_ and can
        // come back later at its place: of 30 audible sources 24 are heard and 6 wait.
        if (volume <= 0 || free == 0) {
            if (source->voice_ != 0) {
                speaker_->Stop(source->voice_);
                source->voice_ = 0;
            }
            continue;
        }
        --free;
        if (source->voice_ == 0) {
            const double played = source->Played();
            // A sound begun 0.03 seconds ago starts at 0, one begun 5 seconds ago at its Place().
            const double from = played < Delay ? 0 : source->Place();
            source->voice_ = speaker_->Start(source->playing_, from, source->loops_, volume);
        } else if (source->heard_ != volume) {
            speaker_->SetVolume(source->voice_, volume);
        }
        source->heard_ = volume;
    }
}

void Mixer::Add(SoundSource& source) {
    if (!source.loops_ && source.playing_->length > JingleLength) {
        // Clips are compared by identity, which works because Load gives out the same one for the
        // same path.
        const auto before = std::ranges::find_if(playing_, [&](const SoundSource* other) {
            return other->playing_ == source.playing_ && !other->loops_ && other->priority == source.priority;
        });
        if (before != playing_.end()) {
            (*before)->Stop();
        }
    }
    // Comes after Stop, which may change playing_ and leave the iterator above invalid.
    playing_.push_back(&source);
}

void Mixer::Remove(SoundSource& source) {
    std::erase(playing_, &source);
    // Worked out before playing_ is cleared, as it needs the length: of 1.5 seconds, a sound past
    // 1.4 may ring out.
    const bool ending = !source.loops_ && source.Played() > source.playing_->length - Delay;
    if (source.voice_ != 0 && !ending) {
        speaker_->Stop(source.voice_, source.fade);
    }
    source.voice_ = 0;
    source.playing_ = nullptr;
}

} // namespace engine
