#pragma once

#include "engine/base/Service.h"
#include "engine/sound/SoundSource.h"

#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// Sources of one kind share a group; the snapshots set its volume.
struct SoundGroup {
    float volume = 1;
};

// Knows every clip and every playing source, and decides who is heard and how loud. Main thread only.
class Mixer : public Service<Mixer> {
public:
    using ReadClip =
        std::function<std::optional<std::span<const std::byte>>(std::string_view bundle, std::string_view name)>;
    using Volumes = std::map<std::string, float, std::less<>>; // by path of the group

    static constexpr std::size_t Channels = 24; // so many are heard at once

    // Without a speaker everything runs as usual and nothing is heard.
    explicit Mixer(ReadClip read, std::unique_ptr<Speaker> speaker = nullptr);
    ~Mixer();

    // Null when there is no such clip. The log says so once.
    std::shared_ptr<const Clip> Load(std::string_view bundle, std::string_view name);

    // "Master/Music": made when first asked for, and there as long as the mixer.
    const SoundGroup& Group(std::string_view path);
    // A group that the snapshot doesn't name has full volume in it.
    void AddSnapshot(std::string name, Volumes volumes);
    // Takes every group within some seconds to its volume in these snapshots, each counting by its weight.
    void Blend(const std::vector<std::pair<std::string_view, float>>& weights, double seconds);

    // While the player is away the game stands still, and so do its sounds.
    void SetSilent(bool silent);

    // What plays goes on at its place on another speaker, or unheard on none. Gives back the one before.
    std::unique_ptr<Speaker> SetSpeaker(std::unique_ptr<Speaker> speaker);
    // Takes the machine's sound device, also when that comes later or its server starts anew: looks every ten seconds.
    // Call it before each frame.
    void LookForSpeaker();
    // Fades out and gives the sound device back, until the next look for one: even silence costs the machine something.
    void LetSpeakerGo();

    // Once a frame, with the time of the game in seconds.
    void Update(double gameTime);

private:
    friend class SoundSource;

    struct Fader {
        SoundGroup group;
        float from = 1, to = 1;
    };

    void Complain(const std::string& path, std::string_view why);
    Fader& FaderOf(std::string_view path);
    void Add(SoundSource& source);
    void Remove(SoundSource& source);
    void MoveVolumes();
    void ShareChannels();

    ReadClip read_;
    std::unique_ptr<Speaker> speaker_;
    std::chrono::steady_clock::time_point nextLook_;                        // for a speaker
    std::map<std::string, std::shared_ptr<const Clip>, std::less<>> clips_; // by "bundle/name"
    std::set<std::string, std::less<>> missing_;                            // what the log knows already
    std::map<std::string, Fader, std::less<>> groups_;
    std::map<std::string, Volumes, std::less<>> snapshots_;
    double now_ = 0;
    double blendStart_ = 0, blendTime_ = 0;
    std::vector<SoundSource*> playing_;
};

} // namespace engine
