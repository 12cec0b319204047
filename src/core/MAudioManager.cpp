/*
 * Plays one looping music, one looping ambience and pooled effects, and blends the mixer between a
 * normal and an ambient state. Init builds the pool, takes the two lasting sources from it and
 * sets up the mixer, so it has to run before anything is played. Effects that start are recorded
 * in m_Playing with an end time, and Step stops those that are over. The saved sound switch is
 * carried out by muting, not by stopping.
 */
#include "core/MAudioManager.h"

#include "core/LLog.h"
#include "core/SavedTexts.h"
#include "engine/sound/Mixer.h"
#include "engine/templates/ComponentType.h"

namespace cafe {
namespace {

using engine::Mixer;

constexpr std::string_view kSwitch = "Sound";
constexpr std::string_view kClosed = "closed";
constexpr std::string_view kTag = "音效";

constexpr double kBlend = 0.5; // seconds in which music and ambience come and go

class MAudioPoolHelper final : public IObjectPoolHelper<Ref<SoundSource>> {
public:
    explicit MAudioPoolHelper(engine::Node& parent) : parent_(parent) {}

    Ref<SoundSource> getInstance(const std::string& resName) override {
        return engine::Node::Make(resName, parent_.Get()).Add<SoundSource>();
    }
    void destroy(const Ref<SoundSource>& instance) override {
        if (instance) {
            instance->GetNode().Destroy();
        }
    }
    // A source comes back with the settings of its last use, so these are cleared. Mute, priority
    // and group are not: MPlaySound sets them each time.
    void resetBeforeSpawn(const Ref<SoundSource>& instance) override {
        instance->SetEnabled(true);
        instance->clip = nullptr;
        instance->volume = 1;
        instance->loop = false;
    }
    void disableBeforeUnspawn(const Ref<SoundSource>& instance) override { instance->SetEnabled(false); }

private:
    Ref<engine::Node> parent_;
};

} // namespace

void MAudioMixerHelp::Init() {
    Mixer& mixer = Mixer::Get();
    m_Mixer_SoundEffect = &mixer.Group("Master/SoundEffect");
    m_Mixer_Music = &mixer.Group("Master/Music");
    m_Mixer_Ambient = &mixer.Group("Master/Ambient");
    mixer.AddSnapshot("Normal", {{"Master/Ambient", 0.0F}}); // so that it comes in softly
    mixer.AddSnapshot("Ambient", {{"Master/Music", 0.35F}, {"Master/SoundEffect", 0.65F}});
    TurnIntoNormal();
}

void MAudioMixerHelp::TurnIntoNormal() {
    Mixer::Get().Blend({{"Normal", 1.0F}, {"Ambient", 0.0F}}, kBlend);
}
void MAudioMixerHelp::TurnIntoAmbient() {
    Mixer::Get().Blend({{"Normal", 0.0F}, {"Ambient", 1.0F}}, kBlend);
}

void MAudioManager::Init() {
    // A second run would replace the pool and both lasting sources while effects of the old pool
    // still play.
    if (m_EffectAudioSourcePool != nullptr) {
        return;
    }
    m_EffectAudioSourcePool =
        std::make_unique<SimpleObjectPool<Ref<SoundSource>>>(std::make_unique<MAudioPoolHelper>(GetNode()));
    // These two come from the effect pool but never enter m_Playing, so Step does not take them
    // back.
    m_AudioBGM = m_EffectAudioSourcePool->Spawn("BGM").instance;
    m_AudioAmbient = m_EffectAudioSourcePool->Spawn("Ambient").instance;
    m_Mixer.Init();
    // The group pointers are null until m_Mixer.Init has run.
    m_Mixer.BingdingMixer_Music(*m_AudioBGM);
    m_Mixer.BingdingMixer_Ambient(*m_AudioAmbient);
    m_AudioBGM->fade = m_AudioAmbient->fade = kBlend;
}

bool MAudioManager::SoundIsOpen() const {
    return SavedTexts::Instance().Get(kSwitch, "").empty();
}

void MAudioManager::SetSoundIsOpen(bool isOn) {
    if (SoundIsOpen() == isOn) {
        return;
    }
    SavedTexts::Instance().Set(kSwitch, isOn ? "" : kClosed);
    m_AudioBGM->mute = m_AudioAmbient->mute = !isOn;
    for (const Playing& playing : m_Playing) {
        playing.effect->mute = !isOn;
    }
}

void MAudioManager::SoundChange(bool flag) {
    // With the flag true the saved switch decides again, so music stays silent if the player
    // turned sound off. Effects are not touched either way.
    const bool isHeard = flag && SoundIsOpen();
    Log::i(flag ? "==SoundChange :True" : "==SoundChange :False");
    if (isHeard || !flag) {
        Log::i(isHeard ? "===SoundChange:MPlayBackground" : "===SoundChange:MStopBackground");
    }
    m_AudioBGM->mute = m_AudioAmbient->mute = !isHeard;
}

void MAudioManager::PlayBGM(std::string_view resName, std::string_view abName) {
    // The place is filed under the clip still on the source, so it is noted before the new clip
    // takes over.
    NoteBGMPlace();
    MPlayBackground(*m_AudioBGM, MPriority::BGM, MLoadResFromAB(resName, abName));
}

void MAudioManager::ResumeBGM(std::string_view resName, std::string_view abName) {
    const Clip clip = MLoadResFromAB(resName, abName);
    // Music that is already playing is left alone. If A was at 42 when B replaced it, resuming A
    // notes B's place and starts A from 42. A clip without an entry gets 0 from the map and starts
    // at its beginning.
    if (!m_AudioBGM->IsPlaying() || m_AudioBGM->clip != clip) {
        NoteBGMPlace();
        MPlayBackground(*m_AudioBGM, MPriority::BGM, clip, m_BGMPlaces[clip]);
    }
}

void MAudioManager::NoteBGMPlace() {
    if (m_AudioBGM->IsPlaying()) {
        m_BGMPlaces[m_AudioBGM->clip] = m_AudioBGM->Place();
    }
}

void MAudioManager::PlayAmbient(std::string_view resName, std::string_view abName) {
    m_Mixer.TurnIntoAmbient();
    MPlayBackground(*m_AudioAmbient, MPriority::Ambient, MLoadResFromAB(resName, abName));
}

void MAudioManager::StopAmbient(std::string_view, bool reset) {
    m_Mixer.TurnIntoNormal();
    MStopBackground(*m_AudioAmbient, reset);
}

MAudioManager::Clip MAudioManager::MLoadResFromAB(std::string_view resName, std::string_view abName) {
    return Mixer::Get().Load(abName, resName);
}

// Without a clip the source goes on with what it plays.
void MAudioManager::MPlayBackground(SoundSource& audio, MPriority priority, const Clip& clip, double from) {
    audio.loop = true;
    audio.priority = static_cast<int>(priority);
    // Set on each start, which also lifts the mute that MStopBackground leaves when it does not
    // reset.
    audio.mute = !SoundIsOpen();
    if (clip != nullptr) {
        audio.clip = clip;
        audio.Play(from);
    }
}

void MAudioManager::MStopBackground(SoundSource& audio, bool reset) {
    if (!audio.IsPlaying()) {
        return;
    }
    if (reset) {
        audio.Stop();
        audio.clip = nullptr;
    } else {
        audio.mute = true;
    }
}

MAudioManager::Effect MAudioManager::MPlaySound(const Clip& clip, MPriority priority, float loopTime) {
    if (clip == nullptr) {
        return {};
    }
    const Effect effect = m_EffectAudioSourcePool->Spawn(clip->name);
    SoundSource& audio = *effect.instance;
    m_Mixer.BingdingMixer_Sound(audio);
    audio.loop = loopTime != 0;
    audio.priority = static_cast<int>(priority);
    audio.mute = !SoundIsOpen();
    audio.clip = clip;
    audio.Play();
    // At time 100 with a clip of 2.5 seconds, loopTime 0 ends at 102.5, loopTime 8 loops until
    // 108, and a negative one stores -1, which Step passes over.
    const double length = loopTime > 0 ? static_cast<double>(loopTime) : clip->length;
    m_Playing.push_back({effect, loopTime < 0 ? -1 : engine::Clock::Get().Now() + length});
    return effect;
}

void MAudioManager::MStopSound(const Effect& audio) {
    if (m_EffectAudioSourcePool->UnSpawn(audio)) {
        std::erase_if(m_Playing, [&](const Playing& playing) { return playing.effect.number == audio.number; });
    }
}

void MAudioManager::PlaySoundLoop(const std::string& soundName, float duration, std::string_view abName) {
    // One call looks up and reserves the name, so a repeat is refused before its clip is loaded.
    const auto [place, isNew] = m_LoopSoundsDic.try_emplace(soundName);
    if (!isNew) {
        LLog::w(kTag, "尝试重复播放循环音效 " + soundName);
        return;
    }
    place->second = MPlaySound(MLoadResFromAB(soundName, abName), MPriority::Sound, duration);
}

void MAudioManager::StopSoundLoop(const std::string& soundName) {
    if (const auto loop = m_LoopSoundsDic.extract(soundName); !loop.empty()) {
        MStopSound(loop.mapped());
    }
}

void MAudioManager::Step() {
    // Backwards, because MStopSound erases from m_Playing: when B of A, B, C goes, C moves to B's
    // index, and the loop, which has seen C, goes on to A.
    for (std::size_t i = m_Playing.size(); i-- > 0;) {
        if (m_Playing[i].end >= 0 && engine::Clock::Get().IsOver(m_Playing[i].end)) {
            // A copy, since the erasing moves entries while the number is still being compared,
            // and a reference into m_Playing would change with them.
            MStopSound(Effect(m_Playing[i].effect));
        }
    }
    m_EffectAudioSourcePool->Update();
}

void MAudioPlayer::PlaySound() {
    // Hidden clears the flag, so with the option on the sound plays once for each showing; with it
    // off, every call plays.
    if (m_PlaySoundFlag && m_PlayOnlyOnceOnEnale) {
        return;
    }
    m_PlaySoundFlag = true;
    MAudioManager::Instance().PlaySound(m_ClipName);
}
COMPONENT(MAudioPlayer);

} // namespace cafe
