/*
 * Plays tones through the mixer and judges it by the loudness of what comes out. The fixture moves
 * time by hand: each frame updates the mixer to the next sixtieth of a second and then has the
 * speaker render as much, so no device and no waiting are needed. The last two tests do without
 * the fixture, one with no speaker at all and one with SDL's dummy device.
 */
#include "../TestFolder.h"

#include "engine/base/Log.h"
#include "engine/sound/Mixer.h"
#include "engine/time/Clock.h"

#include "TestWorld.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <numbers>
#include <thread>

namespace engine {
namespace {

constexpr double LongSeconds = 4;

// A tone of 441 Hz as Ogg Vorbis, packed by the tool that packs the game's own sounds.
std::vector<std::byte> Tone(double seconds, float (*volume)(double second)) {
    std::vector<float> samples(static_cast<std::size_t>(seconds * ClipStream::Rate));
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const double second = static_cast<double>(i) / ClipStream::Rate;
        samples[i] = volume(second) * static_cast<float>(std::sin(2 * std::numbers::pi * 441 * second));
    }
    std::vector<std::int16_t> raw(samples.size());
    std::ranges::transform(samples, raw.begin(), [](float s) { return static_cast<std::int16_t>(s * 32767); });

    const auto file = TestFolder("sound") / "tone.raw";
    // The stream is a temporary, so the file is written out and closed before the encoder opens
    // it. Each sample takes two bytes.
    std::ofstream(file, std::ios::binary).write(reinterpret_cast<const char*>(raw.data()), std::ssize(raw) * 2);
    // Without further options oggenc takes raw input as 16-bit little-endian samples at 44100 Hz;
    // only the single channel has to be told.
    std::FILE* encoder = popen(Format("oggenc -Q -r -C 1 -q 6 -o - {}", file.string()).c_str(), "r");
    std::vector<std::byte> packed;
    // Reading up to the end comes before pclose, since an encoder cut off in the middle of its
    // output would fail.
    for (int byte = 0; (byte = std::fgetc(encoder)) != EOF;) {
        packed.push_back(static_cast<std::byte>(byte));
    }
    EXPECT_EQ(pclose(encoder), 0);
    return packed;
}

// The clips are static, so the encoder runs once for each, and the spans handed out stay valid for
// as long as a mixer may read them. A name that isn't known gets the broken bytes; only "missing"
// gives nothing.
std::optional<std::span<const std::byte>> ReadTone(std::string_view, std::string_view name) {
    // Its loudness tells where in the clip one is: 0.1 a second.
    static const auto rising = Tone(LongSeconds, [](double second) { return 0.1F * static_cast<float>(second); });
    static const auto even = Tone(1, [](double) { return 0.25F; });
    static const std::vector<std::byte> broken(100);
    const auto& bytes = name == "rising" ? rising : name == "even" ? even : broken;
    return name == "missing" ? std::nullopt : std::optional(std::span(bytes));
}

// The mixer with a speaker that plays into the test's hand, a frame at a time.
class SoundTest : public testing::Test {
protected:
    SoundSource& Add(std::string_view clip) {
        auto& source = Node::Make("Source").Add<SoundSource>();
        source.clip = mixer_.Load("sounds", clip);
        return source;
    }

    // Gives the loudest sample of the last frame.
    float Listen(double seconds) {
        const auto frames = std::lround(seconds * 60);
        for (long i = 0; i < frames; ++i) {
            mixer_.Update(static_cast<double>(++frame_) / 60);
            speaker_->Render(heard_);
        }
        // At 441 Hz a frame holds more than seven waves, so its highest peak is a good measure of
        // the loudness at that moment.
        return std::abs(*std::ranges::max_element(heard_, {}, [](float s) { return std::abs(s); }));
    }

    TestWorld world_;
    std::unique_ptr<Speaker> owned_ = std::make_unique<Speaker>();
    // Members are built from top to bottom: the pointer must be taken before mixer_ moves the
    // speaker out of owned_, and it stays good only while the mixer keeps that speaker.
    Speaker* speaker_ = owned_.get();
    Mixer mixer_{ReadTone, std::move(owned_)};
    // One frame in stereo, left and right samples in turn, which is why the loops below go in
    // steps of two.
    std::vector<float> heard_ = std::vector<float>(2 * ClipStream::Rate / 60);
    // Goes on counting from one Listen to the next, so the mixer's time never runs backwards
    // within a test.
    long frame_ = 0;
};

TEST_F(SoundTest, MutedOnesGoOnAndAreHeardAgainWhereTheyAre) {
    SoundSource& source = Add("rising");
    source.loop = true;
    source.Play();
    EXPECT_NEAR(Listen(1), 0.1, 0.01);
    source.mute = true;
    EXPECT_EQ(Listen(1.5), 0);
    EXPECT_TRUE(source.IsPlaying());
    source.mute = false;
    // 1 s heard, 1.5 s muted and 0.5 s heard make 3 s, thus 0.3. Had the clip stood still while
    // muted, it would be 0.15.
    EXPECT_NEAR(Listen(0.5), 0.3, 0.01);
    source.volume = 0.5F;
    // At 3.5 s the tone has 0.35, halved by the volume.
    EXPECT_NEAR(Listen(0.5), 0.175, 0.01);

    source.mute = true;
    Listen(2); // into the next round
    source.mute = false;
    source.volume = 1;
    // 3.5 s and 2 s muted are 5.5 s, which is 1.5 s into the second round; half a second later
    // that gives 0.2.
    EXPECT_NEAR(Listen(0.5), 0.2, 0.01);

    // Playing anew from second 2 drops the old place, so 0.5 s later the loudness is that of 2.5
    // s.
    source.Play(2);
    EXPECT_NEAR(Listen(0.5), 0.25, 0.01);

    source.SetEnabled(false);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(Listen(0.1), 0);
}

TEST_F(SoundTest, OneThatIsStoppedMayDieAway) {
    SoundSource& source = Add("even");
    source.loop = true;
    source.fade = 0.5;
    source.Play();
    Listen(1);
    source.Stop();
    EXPECT_FALSE(source.IsPlaying());
    // Half of the fade has passed, so half of 0.25 is left. After 0.3 s more the fade is over and
    // there is exact silence, though the source counted as stopped from the start.
    EXPECT_NEAR(Listen(0.25), 0.125, 0.01);
    EXPECT_EQ(Listen(0.3), 0);
}

TEST_F(SoundTest, SnapshotsBlendOverTime) {
    const SoundGroup& music = mixer_.Group("Master/Music");
    // A group that a snapshot doesn't name has full volume in it: music is at 1 in "Normal", and
    // ambient at 1 in "Ambient".
    mixer_.AddSnapshot("Normal", {{"Master/Ambient", 0}});
    mixer_.AddSnapshot("Ambient", {{"Master/Music", 0.2F}});
    SoundSource& source = Add("even");
    source.loop = true;
    source.group = &music;
    source.Play();
    EXPECT_NEAR(Listen(1), 0.25, 0.01);

    const struct {
        std::string_view snapshot; // asked for now; empty: go on
        double seconds;
        float music, ambient; // afterwards
    } steps[] = {
        {"Normal", 0.5, 1, 0},        {"Ambient", 0.25, 0.6F, 0.5F}, {"", 0.25, 0.2F, 1}, {"", 1, 0.2F, 1},
        {"Normal", 0.25, 0.6F, 0.5F}, {"Ambient", 0.5, 0.2F, 1}, // turned round half-way, without a jump
    };
    for (const auto& step : steps) {
        if (!step.snapshot.empty()) {
            // Both snapshots are given, the wanted one with true and the other with false. The
            // blend takes 0.5 s, so after 0.25 s music is half-way from 1 to 0.2, at 0.6, and the
            // tone is heard at 0.25 * 0.6 = 0.15.
            mixer_.Blend({{"Normal", step.snapshot == "Normal"}, {"Ambient", step.snapshot == "Ambient"}}, 0.5);
        }
        const float loudest = Listen(step.seconds);
        EXPECT_NEAR(music.volume, step.music, 1e-4);
        EXPECT_NEAR(mixer_.Group("Master/Ambient").volume, step.ambient, 1e-4);
        EXPECT_NEAR(loudest, 0.25 * step.music, 0.02);
    }
}

TEST_F(SoundTest, TheMostImportantAreHeard) {
    SoundSource& music = Add("rising");
    music.priority = 10;
    music.Play();
    SoundSource& old = Add("rising");
    old.Play();
    Listen(0.5);
    std::vector<SoundSource*> crowd;
    // As many sources as there are channels, too soft to hear but newer than the old one and no
    // less important, so they push it out. The music keeps its channel by its priority.
    for (std::size_t i = 0; i < Mixer::Channels; ++i) {
        crowd.push_back(&Add("even"));
        crowd.back()->volume = 1e-6F;
        crowd.back()->Play();
    }
    // Both rising tones are at 1 s here; if the old one were heard as well, the two would add up
    // to about 0.2.
    EXPECT_NEAR(Listen(0.5), 0.1, 0.01); // the music alone
    EXPECT_TRUE(old.IsPlaying());
    music.Stop();
    // The crowd's clip lasts 1 s and half of it was over, so channels come free during this
    // second. The old one has then run for 2 s, hence 0.2, although it was silent for part of
    // them.
    EXPECT_NEAR(Listen(1), 0.2, 0.01); // the crowd has ended: the old one again, where it would be anyway
    EXPECT_FALSE(crowd.front()->IsPlaying());
}

TEST_F(SoundTest, LoopsHaveNoSeam) {
    SoundSource& source = Add("even");
    source.loop = true;
    source.Play();
    // Stops 0.1 s before the clip's end; the twelve frames after it, 0.2 s, then cross the seam.
    // The clip holds 441 whole waves, so its end and its beginning fit together.
    Listen(0.9);
    float before = heard_[heard_.size() - 2], slope = 0;
    float steepest = 0, sharpest = 0;
    for (int frame = 0; frame < 12; ++frame) {
        Listen(1.0 / 60);
        for (std::size_t i = 0; i < heard_.size(); i += 2) {
            const float rise = heard_[i] - before;
            steepest = std::max(steepest, std::abs(rise));
            // The very first sample has no slope before it to compare with, so its bend is left
            // out.
            if (frame + i > 0) {
                sharpest = std::max(sharpest, std::abs(rise - slope));
            }
            slope = rise;
            before = heard_[i];
        }
    }
    const double turn = 2 * std::numbers::pi * 441 / ClipStream::Rate; // from one sample to the next
    // A sine of height 0.25 rises by at most 0.25 * turn from one sample to the next, and that
    // rise changes by at most 0.25 * turn * turn. A gap or jump at the seam would exceed these,
    // while the factors leave room for what the packing changes.
    EXPECT_LT(steepest, 1.2 * 0.25 * turn);
    EXPECT_LT(sharpest, 1.5 * 0.25 * turn * turn); // a bend that is sharper than the tone's own ticks
}

TEST_F(SoundTest, LeavingAndComingBackFades) {
    SoundSource& source = Add("rising");
    source.loop = true;
    source.Play();
    Listen(1);
    float before = heard_[heard_.size() - 2], steepest = 0;
    for (const bool isAway : {true, false}) {
        mixer_.SetSilent(isAway);
        for (int frame = 0; frame < 30; ++frame) { // the game stands still, but the device goes on
            // Without mixer_.Update here, the fade has to come from the rendering itself.
            speaker_->Render(heard_);
            for (std::size_t i = 0; i < heard_.size(); i += 2) {
                steepest = std::max(steepest, std::abs(heard_[i] - before));
                before = heard_[i];
            }
        }
        // Back at 0.15, the loudness of 1.5 s: the half second of silence didn't move the clip on,
        // otherwise it would be 0.2.
        EXPECT_NEAR(*std::ranges::max_element(heard_), isAway ? 0 : 0.15, 0.01);
    }
    EXPECT_LT(steepest, 1.2 * 0.15 * 2 * std::numbers::pi * 441 / ClipStream::Rate); // as steep as the tone itself
}

TEST_F(SoundTest, AnotherSpeakerGoesOnWhereTheMusicIs) {
    SoundSource& source = Add("rising");
    source.loop = true;
    source.Play();
    EXPECT_NEAR(Listen(1), 0.1, 0.01);
    // Holding on to what is handed back keeps the old speaker alive: speaker_ still points to it,
    // and the next Listen renders with it.
    const auto lost = mixer_.SetSpeaker(nullptr);
    Listen(1);
    auto found = std::make_unique<Speaker>();
    speaker_ = found.get();
    mixer_.SetSpeaker(std::move(found));
    // 1 s heard, 1 s without a speaker and 0.5 s with the new one make 2.5 s.
    EXPECT_NEAR(Listen(0.5), 0.25, 0.01);
}

TEST_F(SoundTest, OnlyAJingleThatStartsAgainEndsTheOneBefore) {
    const struct {
        std::string_view clip;
        bool loops;
        double loudest; // half a second after the second one, which starts a third of one after the first
    } cases[] = {{"rising", false, 0.05}, {"rising", true, 0.083 + 0.05}, {"even", false, 0.25 + 0.25}};
    // When measured, the first source is about 0.83 s into its clip and the second about 0.5 s. A
    // third of a second is 147 whole waves, so two tones that sound together are in step and their
    // loudnesses add up. Only the long clip that doesn't loop is heard once; the short one may
    // overlap itself.
    for (const auto& each : cases) {
        SoundSource* const sources[] = {&Add(each.clip), &Add(each.clip)};
        for (SoundSource* source : sources) {
            source->loop = each.loops;
            source->Play();
            Listen(source == sources[0] ? 1.0 / 3 : 0.5);
        }
        EXPECT_NEAR(Listen(1.0 / 60), each.loudest, 0.01) << each.clip << each.loops;
        for (SoundSource* source : sources) {
            source->Stop();
        }
        // Lets the stopped ones fall silent, so that nothing of them is measured in the next case.
        Listen(0.1);
    }
}

TEST_F(SoundTest, WhatCantBePlayedIsNamedOnce) {
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(mixer_.Load("sounds", "missing"), nullptr);
        EXPECT_EQ(mixer_.Load("sounds", "broken"), nullptr);
    }
    EXPECT_EQ(TakeLog(), "[sound] clip sounds/missing isn't there\n[sound] clip sounds/broken can't be read\n");
    // Load gives null for this name, so the source has no clip, and Play leaves it not playing.
    SoundSource& source = Add("missing");
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
}

TEST(SoundlessTest, TimeGoesOnWithoutASpeaker) {
    TestWorld world;
    Mixer mixer(ReadTone, nullptr);
    auto& source = Node::Make("Source").Add<SoundSource>();
    source.clip = mixer.Load("sounds", "even");
    EXPECT_NEAR(source.clip->length, 1, 1e-6);
    for (const bool loops : {false, true}) {
        source.loop = loops;
        source.Play();
        const double start = world.clock.Now();
        mixer.Update(start + 0.9);
        EXPECT_TRUE(source.IsPlaying());
        mixer.Update(start + 1.1);
        EXPECT_EQ(source.IsPlaying(), loops);
        // The world's clock never advances here, so the next Play starts at the same moment; the
        // mixer's time is put back to match.
        mixer.Update(start);
    }
}

// With a real device, if only a silent one: its thread mixes while the game starts, changes and drops sounds.
TEST(SoundDeviceTest, ItsThreadAndTheGameGetAlong) {
    TestWorld world;
    // SDL reads the variable when its audio starts, so it must be set before the speaker is
    // opened.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    auto speaker = Speaker::Open();
    ASSERT_NE(speaker, nullptr);
    Mixer mixer(ReadTone, std::move(speaker));
    std::vector<SoundSource*> sources;
    for (int i = 0; i < 30; ++i) {
        sources.push_back(&Node::Make("Source").Add<SoundSource>());
        sources.back()->clip = mixer.Load("sounds", i % 2 == 0 ? "even" : "rising");
        sources.back()->loop = i % 3 == 0;
    }
    // Nothing is expected of the sound; a crash, a hang or a sanitizer's report would be the
    // failure. Each source is touched twice in 60 frames, and the short sleeps give the device's
    // thread time to mix between the changes.
    for (int frame = 0; frame < 60; ++frame) {
        SoundSource& source = *sources[static_cast<std::size_t>(frame) % sources.size()];
        if (frame % 7 == 6) {
            source.Stop();
        } else {
            source.Play();
        }
        source.volume = static_cast<float>(frame % 10) / 10;
        mixer.Update(frame / 60.0);
        mixer.SetSilent(frame % 20 == 19);
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
}

} // namespace
} // namespace engine
