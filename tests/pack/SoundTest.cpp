#include "pack/Sound.h"

#include "TemporaryFolder.h"
#include "engine/sound/ClipStream.h"
#include "pack/ContentError.h"
#include "pack/Loudness.h"
#include "pack/Program.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <gtest/gtest.h>
#include <numbers>

namespace {

class SoundBuildTest : public testing::Test {
protected:
    std::vector<std::byte> Build(const char* name, const std::string& text) const {
        std::ofstream(folder_ / name) << text;
        return pack::BuildSound(folder_ / name);
    }

    const TemporaryFolder folder_{"sound-test"};
};

struct Heard {
    double seconds;
    float loudest, last;
};

Heard Listen(const std::vector<std::byte>& bytes) {
    engine::ClipStream stream(bytes);
    EXPECT_TRUE(stream.IsOpen());
    Heard heard{stream.Length(), 0, 0};
    std::vector<float> samples(2048);
    while (const std::size_t pairs = stream.Read(samples)) {
        for (std::size_t i = 0; i < 2 * pairs; ++i) {
            heard.last = std::abs(samples[i]);
            heard.loudest = std::max(heard.loudest, heard.last);
        }
    }
    return heard;
}

TEST_F(SoundBuildTest, TunesGoRoundAndJinglesRingOut) {
    const std::string tune = "X:1\nM:4/4\nL:1/4\nQ:1/4=120\nK:C\n%%MIDI program 11\nCEGc | cGEC |\n";
    const auto bytes = Build("tune.abc", tune);
    const Heard round = Listen(bytes);
    EXPECT_NEAR(round.seconds, 4, 1.0 / engine::ClipStream::Rate);
    EXPECT_GT(round.loudest, 0.1F);
    EXPECT_LT(round.loudest, 0.8F);
    EXPECT_EQ(Build("tune.abc", tune), bytes);

    const Heard jingle = Listen(Build("jingle.fx.abc", tune));
    EXPECT_GT(jingle.seconds, 4.2);
    EXPECT_LT(jingle.last, 0.01F);
}

TEST_F(SoundBuildTest, ASharpIsForItsOwnNote) {
    const std::string head = "X:1\nM:4/4\nL:1/4\nQ:1/4=240\nK:G\n%%MIDI channel 10\n";
    EXPECT_EQ(Build("tune.abc", head + "^C,,C,,^C,,C,, | =F,,F,,F,,C,, |\n"),
              Build("tune.abc", head + "^C,,=C,,^C,,=C,, | =F,,^F,,^F,,=C,, |\n"));
}

TEST_F(SoundBuildTest, LoudnessIsWhatPeopleHear) {
    const auto tone = [](double frequency, double volume) {
        pack::Samples samples(2 * pack::kRate);
        for (std::size_t i = 0; i < samples.size(); ++i) {
            const double second = static_cast<double>(i / 2) / pack::kRate;
            samples[i] = static_cast<float>(volume * std::sin(2 * std::numbers::pi * frequency * second));
        }
        return samples;
    };
    const struct {
        double frequency, volume, loudness;
    } cases[] = {{997, 1, 0}, {997, 0.1, -20}, {30, 1, -9}, {8000, 1, 3.3}};
    for (const auto& c : cases) {
        EXPECT_NEAR(pack::Loudness(pack::Weighted(tone(c.frequency, c.volume))), c.loudness, 0.5) << c.frequency;
    }
    const double bass = pack::Loudness(pack::Weighted(pack::OnSmallSpeaker(tone(100, 1))));
    EXPECT_LT(bass, -25);
    EXPECT_NEAR(pack::Loudness(pack::Weighted(pack::OnSmallSpeaker(tone(997, 1)))), 0, 0.5);
}

TEST_F(SoundBuildTest, NoisesLastAsLongAsTheirVoices) {
    const struct {
        const char* text;
        double seconds;
        float loudest;
    } cases[] = {
        {"volume: 0.5\nvoices:\n  - {notes: [A4, ~, A4], every: 0.5, hold: 0.2, release: 0.01}\n", 1.212, 0.35F},
        {"loop: 2\nvoices:\n  - {notes: [A4], hold: 3}\n", 2, 0.7F},
    };
    for (const auto& c : cases) {
        const Heard heard = Listen(Build("noise.fx.yaml", c.text));
        EXPECT_NEAR(heard.seconds, c.seconds, 0.01);
        EXPECT_NEAR(heard.loudest, c.loudest, 0.05F);
    }
}

TEST_F(SoundBuildTest, MistakesAreShownWhereTheyWereMade) {
    const struct {
        const char *name, *text;
        int line;
        std::string reason; // its start
    } cases[] = {
        {"a.abc", "X:1\nM:4/4\nL:1/4\nK:C\nCEG |\nCE*Gc |\n", 6, ""},
        {"a.abc", "", 0, ""},
        {"a.fx.yaml", "voices:\n  - notes: [A4]\n    wave: saw\n", 3, "\"saw\" is no wave"},
        {"a.fx.yaml", "voices:\n  - notes: [H4]\n", 2, "\"H4\" is no number"},
        {"a.fx.yaml", "voices:\n  - hold: 99\n", 2, "99 is not between"},
        {"a.fx.yaml", "voices:\n  - volume: 0\n", 1, "nothing can be heard"},
        {"a.fx.yaml", "speed: 1\n", 1, "a sound has no \"speed\""},
    };
    for (const auto& c : cases) {
        try {
            Build(c.name, c.text);
            ADD_FAILURE() << c.text;
        } catch (const pack::ContentError& e) {
            EXPECT_EQ(e.line, c.line) << c.text << e.what();
            EXPECT_EQ(e.reason.substr(0, c.reason.size()), c.reason);
        }
    }
}

} // namespace
