#pragma once

#include "engine/anim/Ease.h"
#include "engine/base/Doc.h"
#include "engine/draw/Picture.h"

#include <array>
#include <string>
#include <vector>

namespace engine {

// What a clip can change of a node.
enum class Animated : std::uint8_t {
    at,
    move,
    rotate,
    turn,
    scale,
    size, // of the node; `move` counts from where the template put it
    alpha,
    color,
    amount, // of what can be seen there; the last one of an image that is filled in part
    picture,
    order,
    active, // from here on: no way between two values, each holds until the next
};
BOOST_DESCRIBE_ENUM(Animated, at, move, rotate, turn, scale, size, alpha, color, amount, picture, order, active)

// Moments of some properties of a node and its children, and what happens between them. See docs/content.md:
//
//     Badge_Pulse:
//       loop: yes
//       scale: 0 1, 0.4 1.15, 0.8 1
//       Icon rotate: 0 -8, 0.4 8, 0.8 -8
//       events: {0.4: Ding}
struct AnimationClip {
    struct Key {
        float time;
        Ease ease; // of the way that leads here
        std::array<float, 4> value{};
        const Picture* picture = nullptr;
    };
    struct Track {
        std::string path; // of the child; empty for the own node
        Animated property;
        std::vector<Key> keys; // at least one, by time

        // What it shows at a moment: as far as it changes, `picture` apart.
        std::array<float, 4> At(float time) const;
        const Key& Last(float time) const; // the latest one that is reached
    };
    struct Event {
        float time;
        std::string method, argument;
    };

    std::string name;
    float length = 0; // seconds
    bool loop = false;
    std::vector<Track> tracks; // first those with one key, which stay as they begin
    std::vector<Event> events; // by time

    // Throws ContentMistake.
    static AnimationClip Read(std::string name, const Doc& doc);
    // Does this word of a description belong to a clip?
    static bool IsWord(std::string_view key);
};

} // namespace engine
