/*
 * Plays music, loops and effects through the one MAudioManager and looks at the SoundSource
 * objects below its node to see what would be heard. Time passes only through Frames, 60 to a
 * second, so places in the music and the length of a fade can be foretold. Within a test the order
 * of calls matters, as each step builds on the sources and settings that the former left.
 */
#include "core/MAudioManager.h"
#include "core/SavedTexts.h"

#include "CoreWorld.h"

#include "engine/files/Bundles.h"
#include "engine/sound/Mixer.h"
#include "engine/templates/Templates.h"

namespace cafe {
namespace {

struct AudioTest : CoreWorld {
    static constexpr const char* kMusic = "BGM_InGame";
    static constexpr const char* kClick = "SoundEffect_Click";

    AudioTest() { engine::Bundles::Get().LoadNow("sounds"); }

    MAudioManager& audio = MAudioManager::Instance();
    // Neither the node nor its source is checked for null, so the name must belong to a source
    // that exists by then.
    SoundSource& Source(std::string_view name) { return *audio.GetNode().Find(name)->Get<SoundSource>(); }
};

TEST_F(AudioTest, SoundThatIsOffGoesOnUnheard) {
    audio.PlayBGM(kMusic);
    SoundSource& music = Source("BGM");
    const auto loop =
        audio.MPlaySound(MAudioManager::MLoadResFromAB(kClick, "sounds"), MAudioManager::MPriority::Sound, -1);
    struct Case {
        const char* what;
        std::function<void()> act;
        bool isMute, isLoopMute;
        const char* saved;
    };
    // The rows are one story, each starting from the state before it. The player's switch mutes
    // music and loop and is saved as "closed". An advert mutes the music alone and saves nothing,
    // and its end must not undo the player's choice.
    const Case cases[] = {
        {"start", [] {}, false, false, ""},
        {"off", [&] { audio.SetSoundIsOpen(false); }, true, true, "closed"},
        {"an advert ends", [&] { audio.SoundChange(true); }, true, true, "closed"},
        {"other music", [&] { audio.PlayBGM(kMusic); }, true, true, "closed"},
        {"on", [&] { audio.SetSoundIsOpen(true); }, false, false, ""},
        {"an advert begins", [&] { audio.SoundChange(false); }, true, false, ""},
        {"it ends", [&] { audio.SoundChange(true); }, false, false, ""},
    };
    for (const Case& each : cases) {
        each.act();
        Frames(2);
        EXPECT_EQ(music.mute, each.isMute) << each.what;
        EXPECT_EQ(loop->mute, each.isLoopMute) << each.what;
        EXPECT_TRUE(music.IsPlaying()) << each.what;
        EXPECT_EQ(SavedTexts::Instance().Get("Sound", ""), each.saved) << each.what;
    }
    // Switching the sound on again must not bring back music that was stopped.
    audio.StopBGM();
    audio.SetSoundIsOpen(false);
    audio.SetSoundIsOpen(true);
    EXPECT_FALSE(music.IsPlaying());
}

// One source plays both pieces, so its place shows what was kept: 180 + 60 frames make 4 s, the
// other piece runs for 2 s, and ResumeBGM goes back to 4 where PlayBGM starts at 0.
TEST_F(AudioTest, TheCafesMusicGoesOnWhereAnotherTookItsPlace) {
    const SoundSource& music = Source("BGM");
    audio.ResumeBGM(kMusic);
    Frames(180);
    audio.ResumeBGM(kMusic); // it is on already
    Frames(60);
    EXPECT_NEAR(music.Place(), 4, 0.1);
    audio.PlayBGM("BGM_EsportsPK");
    Frames(120);
    EXPECT_NEAR(music.Place(), 2, 0.1);
    audio.ResumeBGM(kMusic);
    EXPECT_NEAR(music.Place(), 4, 0.1);
    audio.PlayBGM(kMusic);
    EXPECT_NEAR(music.Place(), 0, 0.1);
}

// The fade takes about half a second: 15 frames bring the volume near 0.5, and after 45 it is 1.
TEST_F(AudioTest, AmbienceComesInSoftly) {
    const engine::SoundGroup& ambience = engine::Mixer::Get().Group("Master/Ambient");
    Frames(60);
    audio.PlayAmbient("AmbientSound_Lake");
    EXPECT_EQ(ambience.volume, 0);
    Frames(15);
    EXPECT_NEAR(ambience.volume, 0.5, 0.1);
    Frames(30);
    EXPECT_EQ(ambience.volume, 1);
}

TEST_F(AudioTest, AnEffectThatWasStoppedCantStopTheNextOne) {
    const auto first = audio.PlaySound(kClick);
    ASSERT_TRUE(first);
    audio.StopSound(first);
    const auto second = audio.PlaySound(kClick);
    EXPECT_EQ(second.instance, first.instance);
    // Both handles now lead to the same source, so the old one must be known as outdated by more
    // than its pointer, or it would silence the second effect.
    audio.StopSound(first);
    EXPECT_TRUE(second->IsPlaying());
    const double length = second->clip->length;
    Frames(static_cast<int>(length * 60) + 2);
    EXPECT_FALSE(second->IsEnabled()); // waits for its next use,
    Frames(5 * 60);
    EXPECT_FALSE(second.instance); // but not for ever
}

TEST_F(AudioTest, ALoopHasANameAndPlaysOnce) {
    audio.PlaySoundLoop(kClick);
    Frames(120);
    SoundSource& loop = Source(kClick);
    EXPECT_TRUE(loop.IsPlaying());
    audio.PlaySoundLoop(kClick);
    EXPECT_EQ(TakeLog(), "[音效] 尝试重复播放循环音效 SoundEffect_Click\n");
    audio.StopSoundLoop(kClick);
    audio.StopSoundLoop(kClick);
    EXPECT_FALSE(loop.IsPlaying());
}

TEST_F(AudioTest, AScreenPlaysItsSoundEachTimeItIsShown) {
    using engine::Doc;
    engine::Templates::Get().Add(
        "Bell", Doc::MakeMap({{"MAudioPlayer", Doc::MakeMap({{"m_ClipName", Doc::MakeText(kClick)}})}}));
    engine::Node& bell = engine::Templates::Get().Show("Bell");
    const auto playing = [&] {
        const auto sources = audio.GetNode().GetAllBelow<SoundSource>();
        return std::ranges::count_if(sources, [](const SoundSource* source) { return source->IsPlaying(); });
    };
    EXPECT_EQ(playing(), 1);
    bell.Get<MAudioPlayer>()->PlaySound();
    // While its sound still plays, the player doesn't start another. Being hidden and shown again
    // does start one, beside the first.
    EXPECT_EQ(playing(), 1);
    bell.SetActive(false);
    bell.SetActive(true);
    EXPECT_EQ(playing(), 2);
}

} // namespace
} // namespace cafe
