/*
 * Turns the words after the program's name into engine options, a language and perhaps an exit
 * code. Read fills in the defaults, answers --help before anything else, and lets TakeOptions walk
 * the rest in pairs of name and value. Each name is looked up in kOptions, whose entry carries
 * both the help text and the function that reads the value, so a new option needs just one new
 * entry there. The folder for the saves is made last, when every word has been understood.
 */
#include "game/CommandLine.h"

#include "game/Game.h"

#include <algorithm>
#include <charconv>
#include <ctime>
#include <ostream>

namespace cafe {
namespace {

constexpr std::uint32_t kLargestScreen = 8192; // pixels

// From 1 to `largest`.
std::optional<std::uint32_t> ReadCount(std::string_view text, std::uint32_t largest) {
    // The whole text must be a number: "12a", "-1", an empty text and one too large for 32 bits
    // are refused, and so is 0.
    std::uint32_t count = 0;
    const auto [end, error] = std::from_chars(text.begin(), text.end(), count);
    const bool isGood = error == std::errc() && end == text.end() && count > 0 && count <= largest;
    return isGood ? std::optional(count) : std::nullopt;
}

bool TakeLanguage(CommandLine& line, std::string_view name) {
    // None stands for "not found", so an unknown name is refused. Upper and lower case count the
    // same: "german" finds German.
    MultiLanguageType language = MultiLanguageType::None;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<MultiLanguageType>>([&](auto each) {
        // The letter is taken as unsigned, since tolower has no defined result for negative
        // characters other than EOF.
        const auto lower = [](unsigned char letter) { return std::tolower(letter); };
        if (std::ranges::equal(name, std::string_view(each.name), {}, lower, lower)) {
            language = each.value;
        }
    });
    line.language = language;
    return language != MultiLanguageType::None;
}

bool TakeData(CommandLine& line, std::string_view folder) {
    line.options.saves = folder;
    line.options.begins = std::time(nullptr); // they may also be played in a window
    // A value that begins with two dashes is more likely the next option after a forgotten folder,
    // as in "--data --seed 5".
    return !folder.empty() && !folder.starts_with("--");
}

bool TakeSeed(CommandLine& line, std::string_view text) {
    // 0 can serve as the sign of a bad value, because ReadCount never returns it as a good one.
    line.options.seed = ReadCount(text, UINT32_MAX).value_or(0);
    return line.options.seed != 0;
}

bool TakeSize(CommandLine& line, std::string_view text) {
    constexpr std::uint32_t kSmallest = 240; // on a smaller one nothing can be read
    const std::size_t cross = text.find('x');
    // "640x1138" is cut at 3 into 640 and 1138. Without an x the whole text goes to the width and
    // the height stays empty, which is refused below.
    const auto width = ReadCount(text.substr(0, cross), kLargestScreen);
    const auto height =
        cross != std::string_view::npos ? ReadCount(text.substr(cross + 1), kLargestScreen) : std::nullopt;
    if (!width || !height || std::min(*width, *height) < kSmallest) {
        return false;
    }
    line.options.size = {static_cast<float>(*width), static_cast<float>(*height)};
    // A size that was asked for must not be adapted to the display.
    line.options.fitsDisplay = false;
    return true;
}

bool TakeNotch(CommandLine& line, std::string_view text) {
    // ReadCount begins at 1, so 0, meaning no notch, is let through by itself.
    const auto height = text == "0" ? std::optional(0U) : ReadCount(text, kLargestScreen);
    if (height) {
        line.options.notch = static_cast<float>(*height);
    }
    return height.has_value();
}

struct Option {
    std::string_view usage; // its name, a blank, its value
    std::string_view wants, effect;
    bool (*take)(CommandLine& line, std::string_view value); // false: that is no such value

    // The name is what stands before the first blank of the usage: "--seed N" gives "--seed". Thus
    // the help and the lookup can't differ.
    std::string_view Name() const { return usage.substr(0, usage.find(' ')); }
};

constexpr Option kOptions[] = {
    {"--language NAME", "Chinese, English, German, Russian, French, Japanese or Korean", "it is remembered",
     TakeLanguage},
    {"--data DIR", "a folder", "the saves lie there", TakeData},
    {"--seed N", "a number above 0", "the same one brings the same guests", TakeSeed},
    {"--size WxH", "pixels from 240x240 on, like 640x1138", "so large is the screen", TakeSize},
    {"--notch N", "pixels, like 132", "so much of its upper edge is covered", TakeNotch},
};

void PrintHelp(const CommandLine::Program& program, std::ostream& out) {
    out << "usage: " << program.name << " [OPTION...]\n" << program.purpose << "\n\n";
    for (const Option& option : kOptions) {
        out << Format("  {:17}{}; {}\n", option.usage, option.wants, option.effect);
    }
    out << Format("  {:17}this text\n", "--help");
}

// Answers what is wrong, or an empty text.
std::string TakeOptions(CommandLine& line, std::span<const char* const> words) {
    // Two words at a time. When the last name has no value, an empty one is passed, which each of
    // the take functions refuses. If an option comes twice, the later one wins.
    for (std::size_t i = 0; i < words.size(); i += 2) {
        const std::string_view name = words[i], value = i + 1 < words.size() ? words[i + 1] : "";
        const Option* const option = std::ranges::find(kOptions, name, &Option::Name);
        if (option == std::end(kOptions)) {
            return Format("there is no option {}; --help names all", name);
        }
        if (!option->take(line, value)) {
            // Gives "--seed wants a number above 0, not abc", or without the last part if no value
            // was there.
            return Format("{} wants {}{}{}", name, option->wants, value.empty() ? "" : ", not ", value);
        }
    }
    return "";
}

} // namespace

CommandLine CommandLine::Read(const Program& program, std::span<const char* const> words, std::ostream& out,
                              std::ostream& errors) {
    CommandLine line;
    line.options.content = ContentFolder();
    line.options.saves = program.saves;
    // Looked for among all words, so it helps even beside a mistaken option.
    if (std::ranges::find(words, std::string_view("--help")) != words.end()) {
        PrintHelp(program, out);
        line.exitCode = 0;
        return line;
    }
    if (const std::string wrong = TakeOptions(line, words); !wrong.empty()) {
        errors << program.name << ": " << wrong << '\n';
        line.exitCode = 2;
        return line;
    }
    std::error_code error;
    // A folder that already exists is no error.
    std::filesystem::create_directories(line.options.saves, error);
    if (error) {
        errors << program.name << ": " << line.options.saves << " can't be made: " << error.message() << '\n';
        line.exitCode = 1;
    }
    return line;
}

} // namespace cafe
