/*
 * Simulates and draws a cloud of small pictures around a node. Shown sets the unit and the seed
 * and may call Play, which emits the burst and opens the stream; Step then ages, moves, removes
 * and emits particles, and Draw works out their look from age alone. Positions are kept in
 * reference pixels relative to the node, and unit_ turns them into the node's units only for
 * Bounds and Draw.
 */
#include "engine/anim/Particles.h"

#include "engine/files/Bundles.h"
#include "engine/scene/Node.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "engine/ui/Canvas.h"

#include <numbers>

namespace engine {

COMPONENT(Particles);

namespace {

constexpr float kRadians = std::numbers::pi_v<float> / 180;

// The value at a part of a life, where the list's values are spread evenly over it.
template <class T>
T Over(const std::vector<T>& list, float part, T none) {
    if (list.empty()) {
        return none;
    }
    // With four values and part 0.5, `at` is 1.5: halfway between the second and the third. At
    // part 1 both indexes are the last one.
    const float at = part * static_cast<float>(list.size() - 1);
    const auto first = std::min(static_cast<std::size_t>(at), list.size() - 1);
    const auto next = std::min(first + 1, list.size() - 1);
    return Lerp(list[first], list[next], at - static_cast<float>(first));
}

} // namespace

float Particles::Chance() {
    // A xorshift step: a state of 0 would stay 0 for good, which is why Shown sets the lowest bit
    // of the seed.
    chance_ ^= chance_ << 13;
    chance_ ^= chance_ >> 17;
    chance_ ^= chance_ << 5;
    // The upper 24 bits fit a float exactly; both 0 and 1 can come out.
    return static_cast<float>(chance_ >> 8) / static_cast<float>(0xFFFFFF);
}

void Particles::Shown() {
    Graphic::Shown();
    // Outside a Canvas, 100 reference pixels are one world unit.
    unit_ = GetNode().GetAbove<Canvas>() != nullptr ? 1 : 0.01F;
    if (chance_ == 0) {
        chance_ = static_cast<std::uint32_t>(GetNode().Number()) * 2654435761U | 1U;
    }
    if (autoplay_) {
        Play();
    }
}

void Particles::Hidden() {
    playing_ = false;
    particles_.clear();
    Graphic::Hidden();
}

void Particles::Play() {
    playing_ = rate_ > 0;
    due_ = 1; // the first one comes at once
    played_ = 0;
    place_ = GetNode().WorldPosition();
    // Room for the burst and for as many of the stream as can fly at once: rate_ 10 with lives up
    // to 2 s adds 20.
    particles_.reserve(particles_.size() + static_cast<std::size_t>(burst_) +
                       static_cast<std::size_t>(rate_ * std::max(life_.x, life_.y)) + 1);
    for (int i = 0; i < burst_; ++i) {
        Emit();
    }
    LookChanged();
}

void Particles::Emit() {
    // spread_ is the whole fan: direction_ 90 and spread_ 60 give angles from 60 to 120.
    const float way = (direction_ + spread_ * (Chance() - 0.5F)) * kRadians;
    const float speed = Between(speed_);
    Particle& made = particles_.emplace_back();
    made.at = area_ * Vec2{Chance() - 0.5F, Chance() - 0.5F};
    made.speed = Vec2{std::cos(way), std::sin(way)} * speed;
    made.age = 0;
    // Draw divides by life, so it must stay above 0.
    made.life = std::max(0.01F, Between(life_));
    made.size = Between(size_);
    made.angle = Between(angle_);
    made.spin = Between(spin_);
    made.flutter = Between(flutter_);
    // The factor keeps the index inside the list when Chance gives 1: with three colours, 2.997
    // becomes 2.
    made.color = colors_.empty()
                     ? Color{}
                     : colors_[static_cast<std::size_t>(Chance() * 0.999F * static_cast<float>(colors_.size()))];
    made.picture = pictures_.empty()
                       ? &Bundles::Get().White()
                       : pictures_[static_cast<std::size_t>(Chance() * 0.999F * static_cast<float>(pictures_.size()))];
}

void Particles::Step() {
    if (!IsPlaying()) {
        if (endsNode_) {
            GetNode().Destroy();
        }
        return;
    }
    const float passed = Clock::Get().Delta();
    Vec2 left; // the node has moved on by so much, in its own units
    if (stays_) {
        const Vec2 place = GetNode().WorldPosition();
        // Old place minus new, so the particles are pushed back by the node's own way. Without a
        // Canvas, an unscaled and unturned node that moves right by 1 gives -100.
        left = (GetNode().FromWorld(place_) - GetNode().FromWorld(place)) / unit_;
        place_ = place;
    }
    // Held at 0, or a long frame with strong drag would turn the speed round.
    const float kept = std::max(0.0F, 1 - drag_ * passed);
    for (Particle& each : particles_) {
        each.age += passed;
        each.speed = each.speed * kept - Vec2{0, gravity_ * passed};
        each.at += each.speed * passed + left;
        each.angle += each.spin * passed;
    }
    // Leaves only ages below life, so the part in Draw stays below 1.
    std::erase_if(particles_, [](const Particle& each) { return each.age >= each.life; });
    if (playing_) {
        played_ += passed;
        // The fraction is carried on to the next frame: rate_ 30 at 1/60 s adds 0.5 a frame, so
        // one comes every second frame.
        for (due_ += rate_ * passed; due_ >= 1; --due_) {
            Emit();
        }
        playing_ = duration_ <= 0 || played_ < duration_;
    }
    LookChanged();
}

Rect Particles::Bounds() const {
    if (particles_.empty()) {
        return {};
    }
    Vec2 low = particles_[0].at, high = low;
    float widest = 0;
    for (const Particle& each : particles_) {
        low = {std::min(low.x, each.at.x), std::min(low.y, each.at.y)};
        high = {std::max(high.x, each.at.x), std::max(high.y, each.at.y)};
        // The whole diagonal is twice the reach from middle to corner, which leaves room for
        // turning and for growth up to double.
        widest = std::max(widest, each.size * each.picture->size.Length());
    }
    const Vec2 margin{widest, widest};
    return Rect::Between((low - margin) * unit_, (high + margin) * unit_);
}

void Particles::Draw(DrawList& list, float alpha) const {
    const Affine& world = GetNode().ToWorld();
    for (const Particle& each : particles_) {
        const float part = each.age / each.life;
        const float size = each.size * Over(grow_, part, 1.0F) * unit_;
        const float c = std::cos(each.angle * kRadians) * size, s = std::sin(each.angle * kRadians) * size;
        const float turned = each.flutter != 0 ? std::cos(each.flutter * each.age * kRadians) : 1;
        // flutter squeezes the picture along its own width: at 180 degrees a second it is edge-on
        // after 0.5 s, then mirrored.
        const Affine own{c * turned, s * turned, -s, c, each.at.x * unit_, each.at.y * unit_};
        const Picture& picture = *each.picture;
        const Rect where{picture.drawn.x - picture.size.x / 2, picture.drawn.y - picture.size.y / 2,
                         picture.drawn.width, picture.drawn.height};
        Color color = color_ * each.color * Over(tint_, part, Color{});
        color.a *= alpha * Over(fade_, part, 1.0F);
        list.Quad(world * own, where, picture, picture.source, color);
    }
}

} // namespace engine
