#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/Picture.h"

#include <vector>

namespace engine {

// Many small pictures that fly off and fade: coins, stars, confetti, smoke. Only to be looked at; chance is its own, so
// the game's course doesn't depend on it.
//
// Lengths are reference pixels in the world, too; angles are degrees, 90 is up. Of two numbers each particle takes one
// in between. Lists of what happens over a life are spread evenly: `fade: [0, 1, 1, 0]` comes softly and goes softly.
class Particles final : public Graphic {
public:
    // From the start: the burst, then the stream. What flies already goes on.
    void Play();
    // Nothing new comes.
    void Stop() { playing_ = false; }
    bool IsPlaying() const { return playing_ || !particles_.empty(); }
    std::size_t Count() const { return particles_.size(); }

    void Shown() override;
    void Hidden() override;
    void Step() override;
    Rect Bounds() const override;
    void Draw(DrawList& list, float alpha) const override;

private:
    struct Particle {
        Vec2 at, speed;
        float age, life, size, angle, spin, flutter;
        Color color;
        const Picture* picture;
    };

    void Emit();
    float Chance(); // from 0 to 1
    float Between(Vec2 ends) { return Lerp(ends.x, ends.y, Chance()); }

    // ---- what comes
    std::vector<const Picture*> pictures_; // one by chance; none: plain squares
    std::vector<Color> colors_;            // one by chance
    bool autoplay_ = true;                 // when shown
    int burst_ = 0;                        // at once
    float rate_ = 0;                       // a second
    float duration_ = 0;                   // of the stream; 0 has no end
    bool endsNode_ = false;                // the node goes when all is over
    Vec2 area_;                            // where they begin, around the node

    // ---- how it flies
    Vec2 life_{1, 1}, speed_{100, 100};
    float direction_ = 90, spread_ = 360;
    float gravity_ = 0, drag_ = 0; // downwards; the part of the speed that is lost in a second
    Vec2 angle_, spin_;            // at first, and degrees a second
    Vec2 flutter_;                 // turns like a falling leaf, degrees a second
    bool stays_ = false;           // where it is while the node moves on

    // ---- how it looks
    Vec2 size_{1, 1};
    std::vector<float> grow_, fade_;
    std::vector<Color> tint_;

    std::vector<Particle> particles_;
    Vec2 place_; // of the node, when the last ones moved
    float due_ = 0, played_ = 0, unit_ = 1;
    std::uint32_t chance_ = 0;
    bool playing_ = false;

    FIELDS(Particles, Graphic, pictures_, colors_, autoplay_, burst_, rate_, duration_, endsNode_, area_, life_, speed_,
           direction_, spread_, gravity_, drag_, angle_, spin_, flutter_, stays_, size_, grow_, fade_, tint_, Play,
           Stop)
};

} // namespace engine
