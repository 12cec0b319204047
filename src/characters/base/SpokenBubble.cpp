/*
 * Sizes a bubble to its words and keeps it where it covers nothing important. Fit resets it to
 * unseen; LateStep then searches for a place every few frames and in between slides and fades
 * towards the result. The bubbles on show share a LiveList, through which each one checks the
 * others' areas, words and urgency. Distances along the tail are in the body's own units, areas in
 * world units, and the owner's Pixel() converts between them.
 */
#include "characters/base/SpokenBubble.h"

#include "characters/base/BubblesNode.h"
#include "engine/draw/Camera.h"
#include "engine/scene/LiveList.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

namespace cafe {

COMPONENT(SpokenBubble);

using engine::LiveList;

void SpokenBubble::Shown() {
    // AreaAt takes its scale and the tip of the tail from this owner, so a BubblesNode has to
    // stand above the bubble before any place is looked for.
    owner_ = GetNode().GetAbove<BubblesNode>();
    LiveList<SpokenBubble>::Join(*this);
}

void SpokenBubble::Hidden() {
    LiveList<SpokenBubble>::Leave(*this);
    hasPlace_ = false;
}

void SpokenBubble::Fit() {
    constexpr float kWidest = 190, kLeast = 34;
    constexpr Vec2 kBorder{36, 30};
    // The width at which the words wrap: 300 wanted gives 190, 10 wanted gives 34.
    const float room = std::clamp(words_->PreferredSize().x + 1, kLeast, kWidest);
    const float height = words_->PreferredHeight(room);
    body_->SetSize(Vec2{room, height} + kBorder);
    const float width = std::max(words_->Measure().letters.width + 1, kLeast); // its lines are about equally long
    body_->SetSize(Vec2{width, height} + kBorder);
    hasPlace_ = false;
    // LateStep counts down before it tests, so zero means a search in the very next step.
    framesToLook_ = 0;
    saidAt_ = engine::Clock::Get().Now();
    Show(0, 0);
}

void SpokenBubble::LateStep() {
    constexpr int kFramesSeen = 4, kFramesUnseen = 20; // between two looks; it mustn't flicker
    constexpr float kFade = 0.25F, kSlide = 12;        // in a frame
    // After a success the count starts at 4, so the fifth step from then searches again; after a
    // failure it is the twenty-first.
    if (--framesToLook_ < 0) {
        // From strict to lenient, and a later search runs only if the earlier ones failed. A
        // failed search leaves shift_ alone, so the bubble fades out where it was.
        hasPlace_ = FindPlace(Covers::Nothing) || (isUrgent_ && FindPlace(Covers::Faces)) ||
                    (isLine_ && FindPlace(Covers::AllButLaterLines));
        framesToLook_ = hasPlace_ ? kFramesSeen : kFramesUnseen;
    }
    const float alpha = veil_->Alpha(), now = body_->Anchored().x;
    if (alpha == 0 && !hasPlace_) {
        return;
    }
    // A visible bubble slides at most 12 a step, so 0 to 30 goes 12, 24, 30. An invisible one
    // jumps there at once.
    const float shift = alpha > 0 ? std::clamp(shift_, now - kSlide, now + kSlide) : shift_;
    // Put on the screen anew in each step, since the view or the owner may have moved since the
    // last search. A full fade takes four steps.
    Show(OnScreen(shift), std::clamp(alpha + (hasPlace_ ? kFade : -kFade), 0.0F, 1.0F));
    if (!isLine_ && veil_->Alpha() > 0 && CoversATap(AreaAt(body_->Anchored().x))) { // at once, without a fade
        Show(body_->Anchored().x, 0);
        framesToLook_ = 0;
    }
}

void SpokenBubble::Show(float shift, float alpha) {
    if (shift != body_->Anchored().x) {
        body_->SetAnchored({shift, body_->Anchored().y});
    }
    if (alpha != veil_->Alpha()) {
        veil_->SetAlpha(alpha);
    }
}

// ---- its place

// Where it is, if that will do; else as near to the middle as can be.
bool SpokenBubble::FindPlace(Covers covers) {
    const float most = MostShift();
    // The present place comes first, so a bubble doesn't wander while its place will do. With a
    // body 136 wide, most is 40 and the others are 0, -20, 20, -40 and 40.
    for (const float wanted : {hasPlace_ ? shift_ : 0, 0.0F, -most / 2, most / 2, -most, most}) {
        if (const float shift = OnScreen(wanted); IsFree(AreaAt(shift), covers)) {
            shift_ = shift;
            return true;
        }
    }
    return false;
}

bool SpokenBubble::CoversATap(const Rect& area) {
    return std::ranges::any_of(LiveList<SpriteButton>::All(), [&](const Ref<SpriteButton>& button) {
        return button && area.Overlaps(button->Area());
    });
}

bool SpokenBubble::IsFree(const Rect& area, Covers covers) const {
    if (covers == Covers::AllButLaterLines) {
        // A line of a scene gives way only to lines said at the same time or later: one said at 10
        // yields to one said at 12, not the reverse. Screen edges, faces and buttons don't count
        // here.
        return std::ranges::none_of(LiveList<SpokenBubble>::All(), [&](const Ref<SpokenBubble>& other) {
            return other && other != this && other->isLine_ && other->IsSeen() && other->saidAt_ >= saidAt_ &&
                   area.Overlaps(other->Area());
        });
    }
    const Rect view = engine::Camera::Main().View();
    if (!view.Contains(area.Min()) || !view.Contains(area.Min() + area.Size())) {
        return false;
    }
    const auto isRead = [&](const Ref<SpokenBubble>& other) {
        // An echo needs no overlap: the same words anywhere among the seen bubbles keep small talk
        // away.
        const bool isEcho = !isUrgent_ && other && other->words_->GetText() == words_->GetText();
        return other && other != this && other->IsSeen() && (other->isUrgent_ || !isUrgent_) &&
               (isEcho || area.Overlaps(other->Area()));
    };
    const auto isLookedAt = [&](const Ref<BubblesNode>& other) {
        // Signs of others are kept free in both searches that get this far, faces only in the
        // strict one. The speaker's own are left out.
        return other && other != owner_ &&
               (other->IsSignIn(area) || (covers == Covers::Nothing && other->IsFaceIn(area)));
    };
    return std::ranges::none_of(LiveList<SpokenBubble>::All(), isRead) && !CoversATap(area) &&
           std::ranges::none_of(LiveList<BubblesNode>::All(), isLookedAt);
}

// Without the shadow around it, and at full size though it may still be popping up.
Rect SpokenBubble::AreaAt(float shift) const {
    constexpr Vec2 kShadow{6, 8};
    const BubblesNode& owner = *owner_;
    const float pixel = owner.Pixel();
    const Vec2 size = body_->Size() - kShadow * 2;
    const Vec2 corner{shift - size.x / 2, body_->Anchored().y + kShadow.y};
    const Vec2 tip = owner.GetNode().WorldPosition();
    return Rect::Between(tip + corner * pixel, tip + (corner + size) * pixel);
}

float SpokenBubble::OnScreen(float shift) const {
    constexpr float kMargin = 0.04F;
    const Rect view = engine::Camera::Main().View(), area = AreaAt(shift);
    // Positive moves right, negative left. A left edge 0.06 outside the view gives 0.06 + 0.04 =
    // 0.1 in world units. The clamp below may undo part of the push, and IsFree then turns the
    // place down.
    const float push =
        std::max(0.0F, view.x + kMargin - area.x) - std::max(0.0F, area.Right() + kMargin - view.Right());
    return std::clamp(shift + push / owner_->Pixel(), -MostShift(), MostShift());
}

// The tail stays clear of the round corners.
float SpokenBubble::MostShift() const {
    constexpr float kCorner = 28;
    // Must not be negative, as OnScreen clamps between minus this and this. The narrowest body
    // from Fit is 34 + 36 = 70 wide, which leaves 35 - 28 = 7.
    return body_->Size().x / 2 - kCorner;
}

} // namespace cafe
