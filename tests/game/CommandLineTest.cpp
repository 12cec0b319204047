#include "../TestFolder.h"

#include "game/CommandLine.h"

#include <gtest/gtest.h>

#include <sstream>

namespace cafe {
namespace {

struct CommandLineTest : testing::Test {
    std::filesystem::path folder = TestFolder("command-line");
    std::ostringstream out, errors;

    CommandLine Read(const std::vector<const char*>& words) {
        errors.str("");
        return CommandLine::Read({"cafe", "Opens it.", folder / "usual"}, words, out, errors);
    }
};

TEST_F(CommandLineTest, OptionsReachTheGame) {
    const std::filesystem::path other = folder / "other/saves";
    const CommandLine line =
        Read({"--language", "english", "--data", other.c_str(), "--seed", "4", "--size", "480x240", "--notch", "7"});
    EXPECT_EQ(line.exitCode, std::nullopt);
    EXPECT_EQ(line.language, MultiLanguageType::English);
    EXPECT_EQ(line.options.saves, other);
    EXPECT_EQ(line.options.seed, 4U);
    EXPECT_EQ(line.options.size, (engine::Vec2{480, 240}));
    EXPECT_FALSE(line.options.fitsDisplay) << "it is as large as he says";
    EXPECT_EQ(line.options.notch, 7);
    EXPECT_TRUE(std::filesystem::is_directory(other));
    EXPECT_NEAR(static_cast<double>(line.options.begins.value_or(0)), static_cast<double>(std::time(nullptr)), 60)
        << "saves of his own";

    const CommandLine plain = Read({});
    EXPECT_EQ(plain.language, std::nullopt);
    EXPECT_TRUE(plain.options.fitsDisplay);
    EXPECT_EQ(plain.options.saves, folder / "usual");
}

TEST_F(CommandLineTest, HelpAndMistakesEndTheProgramBeforeAnythingIsWritten) {
    EXPECT_EQ(Read({"--seed", "1", "--help"}).exitCode, 0);
    EXPECT_NE(out.str().find("--language NAME"), std::string::npos);
    const std::pair<std::vector<const char*>, const char*> cases[] = {
        {{"--lang", "English"}, "cafe: there is no option --lang;"},
        {{"English"}, "cafe: there is no option English;"},
        {{"--language", "Latin"}, "Japanese or Korean, not Latin"},
        {{"--language", "None"}, "not None"},
        {{"--data"}, "--data wants a folder\n"},
        {{"--data", "--seed", "1"}, "--data wants a folder, not --seed"},
        {{"--seed", "1st"}, "--seed wants a number above 0, not 1st"},
        {{"--size", "640"}, "not 640"},
        {{"--size", "640x99999"}, "not 640x99999"},
        {{"--size", "640x10"}, "from 240x240 on, like 640x1138, not 640x10"},
        {{"--notch", "-1"}, "not -1"},
    };
    for (const auto& [words, answer] : cases) {
        EXPECT_EQ(Read(words).exitCode, 2) << answer;
        EXPECT_NE(errors.str().find(answer), std::string::npos) << errors.str();
    }
    EXPECT_EQ(Read({"--data", "/dev/null/saves"}).exitCode, 1);
    EXPECT_TRUE(std::filesystem::is_empty(folder));
}

} // namespace
} // namespace cafe
