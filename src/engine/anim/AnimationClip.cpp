/*
 * Turns a map of a content document into an animation clip and answers what a track holds at a
 * given time. Read goes through the members: property keys become tracks, "use" merges in other
 * clips, while the length and the events wait until all tracks are known. A later track replaces
 * an earlier one with the same path and property. For playing, At takes the key that Last finds
 * and blends from it to the next. Wrong counts of values, falling times and unknown words end the
 * reading with a ContentMistake.
 */
#include "engine/anim/AnimationClip.h"

#include "engine/anim/Animations.h"
#include "engine/templates/Value.h"

#include <algorithm>
#include <charconv>

namespace engine {
namespace {

using Track = AnimationClip::Track;
using Key = AnimationClip::Key;

// Trims blanks and drops empty parts, so "0 -8,, 1 4 " split at commas gives "0 -8" and "1 4". The
// parts are views: the text has to outlive them.
std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    while (!text.empty()) {
        const std::size_t end = std::min(text.find(separator), text.size());
        std::string_view part = text.substr(0, end);
        text.remove_prefix(std::min(end + 1, text.size()));
        part.remove_prefix(std::min(part.find_first_not_of(' '), part.size()));
        // For a part of blanks only, the search gives npos, and npos + 1 wraps to 0, which leaves
        // it empty.
        part = part.substr(0, part.find_last_not_of(' ') + 1);
        if (!part.empty()) {
            parts.push_back(part);
        }
    }
    return parts;
}

// Lets a single word go through the readers that take a Doc. It carries the file and line of the
// text it was cut from, so a mistake can still name its place.
Doc Word(const Doc& where, std::string_view word) {
    Doc doc = Doc::MakeText(std::string(word));
    doc.SetPlace(where.File(), where.Line());
    return doc;
}

float NumberOf(const Doc& where, std::string_view word) {
    return static_cast<float>(value::Number(Word(where, word)));
}

// The words after the time, without the ease.
void ReadValue(const Doc& where, Animated property, std::span<const std::string_view> words, Key& key) {
    // Has to be called before the words are read: words[1] exists only when there are two.
    const auto count = [&](std::size_t least, std::size_t most) {
        if (words.size() < least || words.size() > most) {
            throw ContentMistake(where, Format("{} can't be set to {} values", EnumName(property), words.size()));
        }
    };
    switch (property) {
    case Animated::at:
    case Animated::move:
    case Animated::size:
        count(2, 2);
        // The two numbers that aren't given become 0.
        key.value = {NumberOf(where, words[0]), NumberOf(where, words[1])};
        break;
    case Animated::scale:
        count(1, 2);
        // With one word, front and back are the same: "2" scales both axes by 2, "2 3" gives each
        // its own.
        key.value = {NumberOf(where, words[0]), NumberOf(where, words.back())};
        break;
    case Animated::color: {
        count(1, 1);
        const Color color = value::ReadColor(Word(where, words[0]));
        key.value = {color.r, color.g, color.b, color.a};
        break;
    }
    case Animated::picture:
        count(1, 1);
        // A picture can't be blended, so it goes into the key itself and value stays untouched.
        value::ReadPicture(Word(where, words[0]), key.picture);
        break;
    case Animated::active:
        count(1, 1);
        key.value = {value::Truth(Word(where, words[0])) ? 1.0F : 0.0F};
        break;
    default:
        count(1, 1);
        key.value = {NumberOf(where, words[0])};
    }
}

// "0 -8, 0.4 8 OutBack": a time, what is there, and the ease of the way to it. One value alone holds all the time.
std::vector<Key> ReadKeys(const Doc& doc, Animated property, Ease usual) {
    std::vector<Key> keys;
    const std::vector<std::string_view> moments = Split(value::ReadText(doc), ',');
    for (const std::string_view moment : moments) {
        std::vector<std::string_view> words = Split(moment, ' ');
        Key key{0, usual};
        // A lone word is always the value, never an ease, so it isn't tried as one.
        if (words.size() > 1 && ParseEnum(words.back(), key.ease)) {
            words.pop_back();
        }
        std::span<const std::string_view> values = words;
        // Two or more words begin with the time, even for a single moment. For a scale, "2 3"
        // means 3 on both axes at time 2; both axes from the start need "0 2 3".
        if (words.size() > 1) {
            key.time = NumberOf(doc, words[0]);
            values = values.subspan(1);
        } else if (moments.size() > 1) {
            throw ContentMistake(doc, "a time is missing before " + std::string(moment));
        }
        ReadValue(doc, property, values, key);
        // Equal times are allowed and make a jump: with "0 1, 0.5 2, 0.5 9" the value at 0.5 is 9.
        if (!keys.empty() && key.time < keys.back().time) {
            throw ContentMistake(doc, "times have to rise");
        }
        keys.push_back(key);
    }
    if (keys.empty()) {
        throw ContentMistake(doc, "times with values are expected");
    }
    return keys;
}

void ReadEvents(const Doc& doc, AnimationClip& clip) {
    // A clip's own events replace those it got through "use"; they aren't added to them.
    clip.events.clear();
    for (const auto& [moment, calls] : doc.Members()) {
        // "end" is the length at the moment this member is read. An event beyond it lengthens the
        // clip, even past a written length, but doesn't move an "end" that was read before.
        const float time = moment == "end" ? clip.length : NumberOf(calls, moment);
        clip.length = std::max(clip.length, time);
        const auto add = [&](const Doc& call) {
            const std::string& text = value::ReadText(call);
            const std::size_t blank = std::min(text.find(' '), text.size());
            // "Play door open" becomes "Play" and "door open". Without a blank the second text is
            // empty.
            clip.events.push_back({time, text.substr(0, blank), text.substr(std::min(blank + 1, text.size()))});
        };
        if (calls.IsList()) {
            std::for_each(calls.Items().begin(), calls.Items().end(), add);
        } else {
            add(calls);
        }
    }
    // Stable, so events at the same time keep the order in which they were read.
    std::stable_sort(clip.events.begin(), clip.events.end(),
                     [](const auto& a, const auto& b) { return a.time < b.time; });
}

// "Panel/Icon rotate": the child's path and the property.
bool SplitTrackName(std::string_view key, std::string& path, Animated& property) {
    // The last blank counts, so names in the path may hold blanks: "Left Panel/Icon rotate" gives
    // "Left Panel/Icon". A property alone has an empty path.
    const std::size_t blank = key.rfind(' ');
    if (!ParseEnum(blank == std::string_view::npos ? key : key.substr(blank + 1), property)) {
        return false;
    }
    path = blank == std::string_view::npos ? "" : key.substr(0, blank);
    return true;
}

} // namespace

// The latest key at or before the time, or the first one when the time lies before them all. Needs
// at least one key, which ReadKeys ensures.
const Key& Track::Last(float time) const {
    std::size_t last = 0;
    while (last + 1 < keys.size() && keys[last + 1].time <= time) {
        ++last;
    }
    return keys[last];
}

std::array<float, 4> Track::At(float time) const {
    const Key& from = Last(time);
    // Outside the keys the nearest value holds. Comparing addresses works because Last answers a
    // reference into keys.
    if (&from == &keys.back() || time <= from.time) {
        return from.value;
    }
    const Key& to = *(&from + 1);
    // Never divides by zero: Last passes over keys of equal time, so the next one is later.
    // Between -8 at 0 and 8 at 0.4, time 0.1 gives 0.25, which is -4 before any easing. The ease
    // is that of the key being approached.
    const float part = (time - from.time) / (to.time - from.time);
    const float way = Eased(to.ease, part);
    std::array<float, 4> value;
    for (std::size_t i = 0; i < value.size(); ++i) { // all four at once
        value[i] = Lerp(from.value[i], to.value[i], way);
    }
    return value;
}

// Has to accept the same words as Read, or a key would pass here and be refused there, or the
// reverse.
bool AnimationClip::IsWord(std::string_view key) {
    std::string path;
    Animated property{};
    return key == "length" || key == "loop" || key == "ease" || key == "use" || key == "events" ||
           SplitTrackName(key, path, property);
}

AnimationClip AnimationClip::Read(std::string name, const Doc& doc) {
    if (!doc.IsMap()) {
        throw ContentMistake(doc, name + " is neither a clip nor a controller");
    }
    AnimationClip clip;
    clip.name = std::move(name);
    Ease usual = Ease::Smooth;
    // Looked up ahead of the loop because each track needs it for keys without an ease of their
    // own, wherever it stands in the map.
    if (const Doc* const ease = doc.Find("ease"); ease != nullptr && !ParseEnum(value::ReadText(*ease), usual)) {
        throw ContentMistake(*ease, "no such ease: " + ease->Text());
    }
    const Doc* length = nullptr;
    const Doc* events = nullptr;
    const auto add = [&](Track track) {
        const auto same = std::find_if(clip.tracks.begin(), clip.tracks.end(), [&](const Track& other) {
            return other.path == track.path && other.property == track.property;
        });
        if (same != clip.tracks.end()) {
            *same = std::move(track);
        } else {
            clip.tracks.push_back(std::move(track));
        }
    };
    const auto take = [&](const Doc& used) {
        const AnimationClip& other = Animations::Get().Clip(used);
        std::for_each(other.tracks.begin(), other.tracks.end(), add);
        clip.length = std::max(clip.length, other.length);
        // The order of members counts: "loop" set to false after "use" holds, but a looping clip
        // used later turns it on again.
        clip.loop |= other.loop;
        clip.events.insert(clip.events.end(), other.events.begin(), other.events.end());
    };
    for (const auto& [key, item] : doc.Members()) {
        Track track;
        if (key == "use") {
            // One clip may be named without a list; it is then treated as a list of one.
            for (const Doc& used : item.IsList() ? item.Items() : std::vector<Doc>{item}) {
                take(used);
            }
        } else if (key == "length") {
            length = &item;
        } else if (key == "events") {
            events = &item;
        } else if (key == "loop") {
            clip.loop = value::Truth(item);
        } else if (key != "ease" && SplitTrackName(key, track.path, track.property)) {
            track.keys = ReadKeys(item, track.property, usual);
            // Times don't fall within a track, so its last key is the latest.
            clip.length = std::max(clip.length, track.keys.back().time);
            add(std::move(track));
        } else if (key != "ease") {
            throw ContentMistake(item, "unknown word " + key);
        }
    }
    if (length != nullptr) {
        // The written length wins over the keys, even when it is shorter. It is set before the
        // events are read, since "end" refers to it.
        clip.length = static_cast<float>(value::Number(*length));
    }
    if (events != nullptr) {
        ReadEvents(*events, clip);
    }
    // Tracks with one key hold the same value all the time. They move to the front, and both
    // groups keep their order.
    std::ranges::stable_partition(clip.tracks, [](const Track& track) { return track.keys.size() == 1; });
    return clip;
}

} // namespace engine
