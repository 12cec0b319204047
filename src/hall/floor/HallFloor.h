#pragma once

#include "core/Singleton.h"
#include "startup/saves/SerializeSceneObjectUserData.h"

#include <set>

namespace cafe {

// Remembers what lies in the hall, so that it lies there again when the game is next started, however it has ended.
class HallFloor final : public Singleton<HallFloor> {
public:
    // Coins, or rubbish.
    struct Kind {
        std::string_view type;
        std::vector<const ISerializeSceneObject*> (*all)(); // that have to be there again
        void (*create)(const std::string& info);
    };

    // Puts back what lay there the last time, once a game. Before that nothing is known, and nothing is written.
    void Restore(const Kind& kind);
    // A saved place; or, when that lies outside the hall, where nobody could tap, one inside it.
    static Vec2 WithinReach(Vec2 saved);
    // Something came or went: what lies there is written when this frame is over.
    void Changed(const Kind& kind);
    // Writes what lies there now, together with what else has just been saved.
    void Keep(const Kind& kind);
    // For the last time: what goes now belongs to the end of the game.
    void Close(const Kind& kind);

private:
    friend class Singleton<HallFloor>;
    HallFloor() = default;

    std::set<std::string_view> restored_;
};

} // namespace cafe
