/*
 * Lowers its own node and moves the background animation on, both evenly within one second.
 */
#include "viproom/archer/ArcherGameScrollFloor.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"

namespace cafe {

using engine::Ease;

COMPONENT(ArcherGameScrollFloor);

void ArcherGameScrollFloor::ScrollDown(float height, float partOfWay) {
    constexpr float kSeconds = 1;
    engine::MoveBy(this, {0, -height / engine::Canvas::kUnit}, kSeconds).Eased(Ease::Linear);
    // Starts from partOfWay_, which ShowWorld keeps up to date, so the next scroll goes on where
    // the background stands.
    engine::Animate(this, partOfWay_, partOfWay, kSeconds, &ArcherGameScrollFloor::ShowWorld).Eased(Ease::Linear);
}

void ArcherGameScrollFloor::ShowWorld(float partOfWay) {
    partOfWay_ = partOfWay;
    m_World->Play("Archer_Climb", 0, partOfWay);
}

} // namespace cafe
