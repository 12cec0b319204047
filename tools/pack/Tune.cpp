#include "pack/Tune.h"

#include "TemporaryFolder.h"
#include "pack/ContentError.h"
#include "pack/Files.h"
#include "pack/Program.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstring>
#include <limits>
#include <regex>
#include <span>

namespace pack {
namespace {

constexpr const char* kInstruments = "/usr/share/sounds/sf3/FluidR3Mono_GM.sf3";

// Reads big-endian numbers of a MIDI file one after the other; zeros after its end.
class MidiReader {
public:
    explicit MidiReader(const std::string& bytes) : bytes_(bytes) {}

    bool AtEnd() const { return next_ >= bytes_.size(); }
    void Skip(std::size_t count) { next_ += count; }
    std::uint32_t Fixed(int size) {
        std::uint32_t value = 0;
        while (size-- > 0) {
            value = value << 8 | Byte();
        }
        return value;
    }
    std::uint32_t Variable() {
        std::uint32_t value = 0;
        std::uint32_t byte = 0;
        do {
            byte = Byte();
            value = value << 7 | (byte & 0x7FU);
        } while ((byte & 0x80U) != 0);
        return value;
    }

private:
    std::uint32_t Byte() { return AtEnd() ? 0 : static_cast<unsigned char>(bytes_[next_++]); }

    const std::string& bytes_;
    std::size_t next_ = 0;
};

// Seconds up to the last bar line. The first track has every change of tempo and is as long as the tune;
// its end mark comes a moment late, so the length is cut to whole sixteenths.
double Length(const std::string& midi) {
    MidiReader reader(midi);
    reader.Skip(12);
    const std::uint32_t quarter = reader.Fixed(2);
    reader.Skip(8);
    double seconds = 0;
    double tick = 0.5 / quarter; // seconds
    std::uint32_t ticks = 0;
    while (!reader.AtEnd()) {
        const std::uint32_t pause = reader.Variable();
        ticks += pause;
        seconds += pause * tick;
        const std::uint32_t event = reader.Fixed(1);
        if (event < 0xF0) {
            reader.Skip(event >> 4 == 0xC || event >> 4 == 0xD ? 1 : 2);
            continue;
        }
        const std::uint32_t kind = event == 0xFF ? reader.Fixed(1) : 0;
        const std::uint32_t size = reader.Variable();
        if (kind == 0x2F) {
            break;
        }
        if (kind == 0x51) {
            tick = reader.Fixed(3) / 1e6 / quarter;
        } else {
            reader.Skip(size);
        }
    }
    return seconds - ticks % (quarter / 4) * tick;
}

// Makes a sharp count for its own note only, with a line below the key. Else it would hold until the bar line: a rim
// click is written as a sharp of the bass drum, and after one no bass drum would be heard in that bar. Gives the key's
// line.
int KeepAccidentalsShort(std::string& text) {
    const std::size_t key = text.find("\nK:");
    if (key == std::string::npos) {
        return std::numeric_limits<int>::max(); // no tune at all: the program will say so
    }
    const std::size_t end = std::min(text.find('\n', key + 1), text.size());
    text.insert(end, "\n%%propagate-accidentals not");
    return static_cast<int>(std::count(text.begin(), text.begin() + static_cast<std::ptrdiff_t>(end), '\n')) + 1;
}

} // namespace

Samples PlayTune(const std::filesystem::path& source, bool round) {
    const TemporaryFolder folder("tune");
    const auto notes = folder / "tune.abc";
    const auto midi = folder / "tune.mid";
    const auto sound = folder / "tune.raw";

    std::string text = ReadFile(source);
    const int key = KeepAccidentalsShort(text);
    const std::span<const std::byte> bytes = std::as_bytes(std::span(text));
    WriteFile(notes, {&bytes, 1});

    // The program makes something of everything, so what it complains about is a mistake, even where it goes on. Since
    // version 5 its status is 1 then.
    const std::string said = RunProgram({"abc2midi", notes, "-o", midi}, 1);
    static const std::regex complaint("(?:Error|Warning) in line-char (\\d+)-\\d+ : (.*)");
    if (std::smatch found; std::regex_search(said, found, complaint)) {
        const int line = std::stoi(found[1]);
        throw ContentError(source, line > key ? line - 1 : line, found[2]);
    }
    const auto length = static_cast<std::size_t>(std::lround(Length(ReadFile(midi)) * kRate)) * 2;

    if (!std::filesystem::exists(kInstruments)) {
        throw ContentError(source, 0, std::string("there are no instruments at ") + kInstruments);
    }
    RunProgram({"fluidsynth", "-niq", "-r", std::to_string(kRate), "-T", "raw", "-O", "float", "-F", sound, "-o",
                "synth.dynamic-sample-loading=1", kInstruments, midi});
    const std::string raw = ReadFile(sound);
    Samples samples(raw.size() / sizeof(float));
    std::memcpy(samples.data(), raw.data(), samples.size() * sizeof(float));
    if (length == 0 || samples.size() < length) {
        throw ContentError(source, 0, "the tune can't be played");
    }
    if (round) {
        GoRound(samples, length);
    }
    return samples;
}

} // namespace pack
