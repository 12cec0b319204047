/*
 * Computes the samples of a sound from its description. Each entry under voices is read into a
 * Voice with all its values checked, and its notes are then added into one buffer that the voices
 * share, so that overlapping notes mix. The random numbers for noise are shared as well, so what a
 * noise voice sounds like depends on the noise played before it. Looping or cutting and the final
 * volume come last, as they need the whole mix.
 */
#include "pack/Synth.h"

#include "engine/base/Log.h"
#include "pack/ContentError.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>
#include <numbers>
#include <optional>
#include <random>
#include <string>

namespace pack {
namespace {

using engine::Doc;

constexpr double kTau = 2 * std::numbers::pi;

// The whole text has to be the number, so "5s" is refused, and both limits are allowed.
double Number(const Doc& value, double least, double most) {
    const std::string& text = value.Text();
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (text.empty() || error != std::errc() || end != text.data() + text.size()) {
        Fail(value, engine::Format("\"{}\" is no number", text));
    }
    // Written as a negation so that "nan", which from_chars reads, is refused too: it fails every
    // comparison.
    if (!(number >= least && number <= most)) {
        Fail(value, engine::Format("{} is not between {} and {}", text, least, most));
    }
    return number;
}

// A value that may change while a note lasts.
struct Glide {
    double from, to;

    // Goes by equal ratios, as pitch is heard: from 800 to 3200 the middle is 1600, not 2000.
    // Neither end may be 0, which the lower limit of 10 in Frequencies sees to.
    double At(double part) const { return from * std::pow(to / from, part); }
};

Glide Frequencies(const Doc& value) {
    if (!value.IsList()) {
        const double both = Number(value, 10, 20000);
        return {both, both};
    }
    if (value.Items().size() != 2) {
        Fail(value, "one number or two are expected here");
    }
    return {Number(value.Items()[0], 10, 20000), Number(value.Items()[1], 10, 20000)};
}

// "A4" or "F#5" in Hz; a plain number stands for itself, nothing for a rest.
double Pitch(const Doc& note) {
    if (note.IsNull()) {
        return 0;
    }
    const std::string& text = note.Text();
    static constexpr int kSemitones[] = {9, 11, 0, 2, 4, 5, 7}; // A to G above C
    // Other texts are taken as Hz. These start at 1, so that none can be mistaken for the 0 of a
    // rest.
    if (text.size() < 2 || text[0] < 'A' || text[0] > 'G') {
        return Number(note, 1, 20000);
    }
    const bool sharp = text[1] == '#';
    const std::string octave = text.substr(sharp ? 2 : 1);
    if (octave.size() != 1 || octave[0] < '0' || octave[0] > '9') {
        Fail(note, engine::Format("\"{}\" is no note", text));
    }
    // Octaves begin at C, hence the 9 semitones from C to A. F#5 gives 5 + 1 - 9 + 12 = 9
    // semitones above A4, about 740 Hz.
    const int aboveA4 = kSemitones[text[0] - 'A'] + (sharp ? 1 : 0) - 9 + 12 * (octave[0] - '4');
    return 440 * std::pow(2, aboveA4 / 12.0);
}

// In the order of the names in ReadWave, which casts the position found there to this type.
enum class Wave : std::uint8_t { Sine, Triangle, Square, Noise };

struct Voice {
    Wave wave = Wave::Sine;
    double at = 0;
    // One note by default, so that a noise voice sounds without any; for noise it matters only
    // that the pitch isn't 0.
    std::vector<double> notes{440};
    double every = 0.1;
    int repeat = 1;
    double slide = 0;
    double vibrato = 0, vibratoSpeed = 0;
    double attack = 0.002, decay = 0, sustain = 1, hold = 0, release = 0.1;
    std::optional<Glide> lowpass, highpass;
    double volume = 1;

    // Independent of the time between notes, so a long note goes on sounding under the next ones.
    double NoteLength() const { return attack + decay + hold + release; }
};

Wave ReadWave(const Doc& value) {
    static constexpr const char* kNames[] = {"sine", "triangle", "square", "noise"};
    const auto* found = std::ranges::find(kNames, value.Text());
    if (found == std::end(kNames)) {
        Fail(value, engine::Format("\"{}\" is no wave: sine, triangle, square or noise", value.Text()));
    }
    return static_cast<Wave>(found - kNames);
}

Voice ReadVoice(const Doc& description) {
    Voice voice;
    // The members that are plain times share one range, 0 to 60 seconds, and are written through
    // these pointers.
    const std::pair<const char*, double*> seconds[] = {
        {"at", &voice.at},       {"every", &voice.every}, {"attack", &voice.attack},
        {"decay", &voice.decay}, {"hold", &voice.hold},   {"release", &voice.release},
    };
    for (const auto& [name, value] : description.Members()) {
        const auto* time = std::ranges::find(seconds, name, &std::pair<const char*, double*>::first);
        if (time != std::end(seconds)) {
            *time->second = Number(value, 0, 60);
        } else if (name == "wave") {
            voice.wave = ReadWave(value);
        } else if (name == "notes") {
            // The default note has to go first, or it would be played before those given.
            voice.notes.clear();
            for (const Doc& note : value.Items()) {
                voice.notes.push_back(Pitch(note));
            }
            if (!value.IsList()) {
                voice.notes.push_back(Pitch(value));
            }
        } else if (name == "repeat") {
            voice.repeat = static_cast<int>(Number(value, 1, 1000));
        } else if (name == "slide") {
            voice.slide = Number(value, -96, 96);
        } else if (name == "vibrato") {
            if (value.Items().size() != 2) {
                Fail(value, "vibrato takes semitones and times a second");
            }
            voice.vibrato = Number(value.Items()[0], 0, 24);
            voice.vibratoSpeed = Number(value.Items()[1], 0, 100);
        } else if (name == "sustain") {
            voice.sustain = Number(value, 0, 1);
        } else if (name == "volume") {
            voice.volume = Number(value, 0, 1);
        } else if (name == "lowpass") {
            voice.lowpass = Frequencies(value);
        } else if (name == "highpass") {
            voice.highpass = Frequencies(value);
        } else {
            Fail(value, engine::Format("a voice has no \"{}\"", name));
        }
    }
    // Nothing starts or ends at once, or it would crack.
    voice.attack = std::max(voice.attack, 0.001);
    // Envelope divides by the release, so it must not be 0 either.
    voice.release = std::max(voice.release, 0.002);
    return voice;
}

// Rings out as struck things do: fast at first, then ever slower.
double Fade(double part) {
    return std::pow(1 - part, 3);
}

// The loudness at a time within the note, from 0 to 1: up during the attack, down to the sustain
// level during the decay, level while held, then down to 0. The time is counted anew from the
// start of each stage.
double Envelope(const Voice& voice, double time) {
    if (time < voice.attack) {
        return std::pow(std::sin(time / voice.attack * kTau / 4), 2);
    }
    time -= voice.attack;
    if (time < voice.decay) {
        // With a sustain of 0.3, half of the decay gives 0.3 + 0.7 * 0.125, about 0.39.
        return voice.sustain + (1 - voice.sustain) * Fade(time / voice.decay);
    }
    // Without a decay nothing leads down to the sustain level, and jumping there would crack, so
    // the note stays at full volume.
    const double held = voice.decay > 0 ? voice.sustain : 1;
    time -= voice.decay + voice.hold;
    // A time below 0 is still within the hold. The limit of 1 keeps Fade from going below zero
    // past the end.
    return time < 0 ? held : held * Fade(std::min(time / voice.release, 1.0));
}

// Built of its overtones, as far as they can be heard: a drawn edge would rattle.
double Tone(Wave wave, double phase, double frequency) {
    if (wave == Wave::Sine) {
        return std::sin(phase);
    }
    double sum = 0;
    double sign = 1;
    // Odd overtones only, and the first in any case. At 440 Hz they go up to the 35th, 15400 Hz;
    // low notes take more rounds. The frequency has to be above 0, or the loop wouldn't end.
    for (int overtone = 1; overtone == 1 || overtone * frequency < 16000; overtone += 2) {
        sum +=
            std::sin(phase * overtone) * (wave == Wave::Square ? 0.8 / overtone : sign * 0.8 / (overtone * overtone));
        sign = -sign;
    }
    return sum;
}

// Lets low or high sounds through, 12 dB an octave.
class Filter {
public:
    // Each call moves the filter on by one sample, so one instance serves either Low or High for
    // one signal.
    double Low(double sample, double frequency) {
        Step(sample, frequency);
        return low_;
    }
    double High(double sample, double frequency) {
        Step(sample, frequency);
        return high_;
    }

private:
    // A state variable filter: first_ and second_ carry its memory from sample to sample, so the
    // frequency may change at each step. The damping of the square root of 2 keeps it from ringing
    // at the cutoff. high_ needs the old memory, so it has to be worked out before first_ and
    // second_ change.
    void Step(double sample, double frequency) {
        constexpr double kDamping = std::numbers::sqrt2;
        // The tangent puts the cutoff where it is asked for; it is only good below half of kRate.
        const double g = std::tan(std::numbers::pi * frequency / kRate);
        high_ = (sample - (kDamping + g) * first_ - second_) / (1 + g * (kDamping + g));
        const double band = g * high_ + first_;
        first_ = g * high_ + band;
        low_ = g * band + second_;
        second_ = g * band + low_;
    }

    double first_ = 0, second_ = 0, low_ = 0, high_ = 0;
};

void PlayNote(const Voice& voice, double pitch, double start, std::minstd_rand& dice, Samples& samples) {
    const double length = voice.NoteLength();
    const auto first = static_cast<std::size_t>(start * kRate);
    const auto count = static_cast<std::size_t>(length * kRate);
    // The buffer only grows, as earlier notes may reach further than this one.
    if (samples.size() < first + count) {
        samples.resize(first + count);
    }
    Filter low, high;
    double phase = 0;
    for (std::size_t i = 0; i < count; ++i) {
        const double time = static_cast<double>(i) / kRate;
        const double part = time / length;
        double sample = 0;
        if (voice.wave == Wave::Noise) {
            sample = 2.0 * static_cast<double>(dice()) / std::minstd_rand::max() - 1;
        } else {
            // In semitones: the slide grows evenly over the note, so -12 ends an octave lower, at
            // half the frequency.
            const double bend = voice.slide * part + voice.vibrato * std::sin(kTau * voice.vibratoSpeed * time);
            const double frequency = pitch * std::pow(2, bend / 12);
            sample = Tone(voice.wave, phase, frequency);
            // The phase is summed up step by step, because the frequency changes and time *
            // frequency would jump. Dropping full turns changes nothing, as overtones are whole
            // multiples.
            phase = std::fmod(phase + kTau * frequency / kRate, kTau);
        }
        if (voice.lowpass) {
            sample = low.Low(sample, voice.lowpass->At(part));
        }
        if (voice.highpass) {
            sample = high.High(sample, voice.highpass->At(part));
        }
        // The envelope comes after the filters, so that what they still give out fades with the
        // note.
        samples[first + i] += static_cast<float>(sample * voice.volume * Envelope(voice, time));
    }
}

void PlayVoice(const Voice& voice, std::minstd_rand& dice, Samples& samples) {
    double start = voice.at;
    for (int round = 0; round < voice.repeat; ++round) {
        for (const double pitch : voice.notes) {
            if (pitch > 0) {
                PlayNote(voice, pitch, start, dice, samples);
            }
            // A rest takes up its time too. With at 0.05, every 0.08 and two notes played twice,
            // the starts are 0.05, 0.13, 0.21 and 0.29.
            start += voice.every;
        }
    }
}

} // namespace

Samples MakeEffect(const Doc& description) {
    Samples samples;
    std::minstd_rand dice; // always the same throws
    double volume = 1;
    double loop = 0;
    for (const auto& [name, value] : description.Members()) {
        if (name == "volume") {
            volume = Number(value, 0, 1);
        } else if (name == "loop") {
            loop = Number(value, 0.01, 600);
        } else if (name == "voices") {
            for (const Doc& item : value.Items()) {
                const Voice voice = ReadVoice(item);
                // Checked before anything is played, since the single limits together would allow
                // far more: 60 seconds times 1000 repeats for each note.
                if (voice.at + voice.every * voice.repeat * static_cast<double>(voice.notes.size()) > 600) {
                    Fail(item, "this takes longer than ten minutes");
                }
                PlayVoice(voice, dice, samples);
            }
        } else {
            Fail(value, engine::Format("a sound has no \"{}\"", name));
        }
    }
    // Silence has no peak to scale by, so it has to stop here, before the division below.
    if (Peak(samples) == 0) {
        Fail(description, "nothing can be heard");
    }
    if (loop > 0) {
        GoRound(samples, static_cast<std::size_t>(loop * kRate));
    } else {
        CutSilence(samples);
    }
    // Scales by the peak of the finished mix, so the volumes of voices count only against each
    // other. A peak of 2.5 and a volume of 0.8 give the factor 0.32 * kPeak.
    Amplify(samples, static_cast<float>(volume) * kPeak / Peak(samples));
    return samples;
}

} // namespace pack
