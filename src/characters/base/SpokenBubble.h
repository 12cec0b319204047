#pragma once

#include "core/Common.h"
#include "engine/draw/SortingGroup.h"
#include "engine/text/Text.h"

namespace cafe {

class BubblesNode;

// A bubble with words, as large as they are. It slides along its tail to where it stays on the screen and covers no
// other bubble, no face and nothing that waits for a tap; while there is no such place it is not seen,
// unless it is a line of a scene. Small talk isn't seen either while somebody else is saying the same.
class SpokenBubble final : public engine::Component {
public:
    // To be called after the words have changed.
    void Fit();

    bool IsSeen() const { return hasPlace_; }
    Rect Area() const { return AreaAt(shift_); } // in the world

    void Shown() override;
    void Hidden() override;
    void LateStep() override;

private:
    enum class Covers { Nothing, Faces, AllButLaterLines };
    bool FindPlace(Covers covers);
    static bool CoversATap(const Rect& area);
    bool IsFree(const Rect& area, Covers covers) const;
    Rect AreaAt(float shift) const;
    float OnScreen(float shift) const;
    float MostShift() const;
    void Show(float shift, float alpha);

    Ref<engine::Node> body_;
    Ref<engine::Text> words_;
    Ref<engine::AlphaGroup> veil_;
    bool isUrgent_ = false; // the player has to read it: small talk gives way, and a face may be covered
    bool isLine_ = false;   // of a scene, said only once: it is seen even over things to tap, and taps go through it

    Ref<BubblesNode> owner_;
    bool hasPlace_ = false;
    float shift_ = 0; // of the body from the tail, in its pixels
    int framesToLook_ = 0;
    double saidAt_ = 0;

    FIELDS(SpokenBubble, engine::Component, body_, words_, veil_, isUrgent_, isLine_)
};

} // namespace cafe
