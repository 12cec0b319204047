#pragma once

#include "core/MonoSingleton.h"
#include "core/SimpleObjectPool.h"
#include "engine/sound/SoundSource.h"

#include <memory>

namespace cafe {

using engine::SoundSource;

// Volumes of music, ambience and effects, and what they are in quiet places.
class MAudioMixerHelp {
public:
    void Init();
    void BingdingMixer_Sound(SoundSource& audio) const { audio.group = m_Mixer_SoundEffect; }
    void BingdingMixer_Music(SoundSource& audio) const { audio.group = m_Mixer_Music; }
    void BingdingMixer_Ambient(SoundSource& audio) const { audio.group = m_Mixer_Ambient; }

    void TurnIntoNormal();
    void TurnIntoAmbient();

private:
    const engine::SoundGroup* m_Mixer_SoundEffect = nullptr;
    const engine::SoundGroup* m_Mixer_Music = nullptr;
    const engine::SoundGroup* m_Mixer_Ambient = nullptr;
};

// All that can be heard: one music, one ambience, and any number of effects. With sound off everything plays on
// unheard, so that it is in the right place when it comes back.
class MAudioManager final : public MonoSingleton<MAudioManager> {
public:
    static constexpr bool kOutlivesGame = true;

    // An effect that was started. It stays good when the effect is over; stopping it then does nothing.
    using Effect = Spawned<Ref<SoundSource>>;
    using Clip = std::shared_ptr<const engine::Clip>;
    enum class MPriority { BGM = 10, Ambient = 30, Sound = 128 };

    void Init();
    void OnSingletonInit() override { Init(); }

    // The player's switch, kept with his saves.
    bool SoundIsOpen() const;
    void SetSoundIsOpen(bool isOn);
    // For the length of an advert: music and ambience are silent, whatever the switch says.
    void SoundChange(bool flag);

    void PlayBGM(std::string_view resName, std::string_view abName = "sounds");
    // The same, but it goes on where it was when other music took its place.
    void ResumeBGM(std::string_view resName, std::string_view abName = "sounds");
    void StopBGM(bool reset = true) { MStopBackground(*m_AudioBGM, reset); }
    void PlayAmbient(std::string_view resName, std::string_view abName = "sounds");
    void StopAmbient(std::string_view resName, bool reset = true);

    Effect PlaySound(std::string_view soundName, std::string_view abName = "sounds") {
        return MPlaySound(MLoadResFromAB(soundName, abName), MPriority::Sound, 0);
    }
    void StopSound(const Effect& audio) { MStopSound(audio); }
    // Until it is stopped by its name, or for some seconds. One of a name plays at a time.
    void PlaySoundLoop(const std::string& soundName, float duration = -1, std::string_view abName = "sounds");
    void StopSoundLoop(const std::string& soundName);

    static Clip MLoadResFromAB(std::string_view resName, std::string_view abName);
    // `loopTime` 0: once; -1: until it is stopped.
    Effect MPlaySound(const Clip& clip, MPriority priority, float loopTime);
    void MStopSound(const Effect& audio);

    void Step() override;

private:
    struct Playing {
        Effect effect;
        double end; // below 0: none
    };
    void MPlayBackground(SoundSource& audio, MPriority priority, const Clip& clip, double from = 0);
    void NoteBGMPlace();
    static void MStopBackground(SoundSource& audio, bool reset);

    std::unique_ptr<SimpleObjectPool<Ref<SoundSource>>> m_EffectAudioSourcePool;
    Ref<SoundSource> m_AudioBGM, m_AudioAmbient;
    MAudioMixerHelp m_Mixer;
    std::vector<Playing> m_Playing;
    std::map<std::string, Effect, std::less<>> m_LoopSoundsDic;
    std::map<Clip, double> m_BGMPlaces; // where each music was when another took its place
};

// Plays a sound each time its node is shown.
class MAudioPlayer final : public BaseMonoClass {
public:
    void PlaySound();

    void Shown() override { PlaySound(); }
    void Hidden() override { m_PlaySoundFlag = false; }

private:
    std::string m_ClipName;
    bool m_PlayOnlyOnceOnEnale = true;
    bool m_PlaySoundFlag = false;

    FIELDS(MAudioPlayer, BaseMonoClass, m_ClipName, m_PlayOnlyOnceOnEnale)
};

} // namespace cafe
