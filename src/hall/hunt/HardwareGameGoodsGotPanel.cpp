/*
 * Moves a picked treasure into the row of slots and reports when the hunt has nothing more to
 * bring. The controller's list is the truth: a find is entered there at once, while its slot shows
 * it only after the flight. Slot and find share one index, so the slots fill in the order of
 * finding.
 */
#include "hall/hunt/HardwareGameGoodsGotPanel.h"

#include "engine/anim/Moves.h"
#include "engine/anim/Sequence.h"
#include "engine/templates/ComponentType.h"
#include "hall/hunt/HardwareGameController.h"

namespace cafe {

COMPONENT(HardwareGameGoodsGot);
COMPONENT(HardwareGameGoodsGotPanel);

void HardwareGameGoodsGot::SetGoods(const DefaultGoods& goods) {
    m_Icon->GetNode().SetActive(true);
    ShowGoodsIcon(*m_Icon, goods, m_IconSize);
}

void HardwareGameGoodsGot::ClearGoods() {
    m_Icon->GetNode().SetActive(false);
}

// ----

void HardwareGameGoodsGotPanel::Validate() {
    GameBase::Validate();
    slots_ = GetNode().GetAllBelow<HardwareGameGoodsGot>(true);
}

void HardwareGameGoodsGotPanel::SetOnGoodsFullCallback(Callback<> callback, std::size_t hiddenCount) {
    onTreasureFull_ = std::move(callback);
    hiddenCount_ = hiddenCount;
}

void HardwareGameGoodsGotPanel::AddNewGoods(HardwareGameTreasure& treasure) {
    HardwareGameController& hunt = HardwareGameController::Instance();
    if (!hunt.CanAddGoods(slots_.size(), treasure)) {
        return;
    }
    // Read before AddGoods makes the list longer: with two finds so far, this one gets index 2,
    // the third slot.
    const std::size_t index = hunt.GetGoods().size();
    hunt.AddGoods(treasure);
    ++flying_;
    treasure.GetNode().SetParent(*m_FlyingSlot, engine::Node::Keep::World);
    const auto arrive = [this, index, flown = Ref(&treasure)] {
        // Lowered before the check below, which would otherwise still see this flight and not
        // report a full row.
        --flying_;
        UpdateGoods(index);
        CheckIfTreasureFull();
        flown->GetNode().Destroy();
    };
    PlayFlyAnimation(treasure.GetNode(), slots_[index]->GetNode(), {this, arrive});
}

void HardwareGameGoodsGotPanel::PlayFlyAnimation(engine::Node& target, const engine::Node& destination,
                                                 Callback<> onComplete) {
    // The scaling to 1 runs alongside the move, so the treasure arrives at the size of a slot.
    engine::Sequence(&target)
        .Append(engine::ScaleBy(target, 0.3F, 0.5F))
        .Append(engine::MoveWorldTo(target, destination.WorldPosition(), 1))
        .Join(engine::ScaleTo(target, 1, 1))
        .OnDone(std::move(onComplete));
}

void HardwareGameGoodsGotPanel::UpdateGoods(std::size_t index) {
    const std::vector<DefaultGoods>& found = HardwareGameController::Instance().GetGoods();
    // A find that lands after Reset has emptied the list is logged and not shown.
    if (index >= slots_.size() || index >= found.size()) {
        LLog::e("", Format("物品编号异常 {} >= {} 或者 {}", index, slots_.size(), found.size()));
        return;
    }
    slots_[index]->SetGoods(found[index]);
}

void HardwareGameGoodsGotPanel::UpdateAllGoods() {
    const std::size_t found = HardwareGameController::Instance().GetGoods().size();
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        i < found ? UpdateGoods(i) : slots_[i]->ClearGoods();
    }
}

bool HardwareGameGoodsGotPanel::CheckIfTreasureFull() {
    const std::size_t found = HardwareGameController::Instance().GetGoods().size();
    // The smaller number decides: 4 slots and 6 treasures are full at 4 finds, 5 slots and 3
    // treasures at 3. Flights still under way put the report off until the last one lands.
    const bool isFull = !IsPlayingFlyingAnim() && found >= std::min(slots_.size(), hiddenCount_);
    if (isFull) {
        onTreasureFull_();
    }
    return isFull;
}

} // namespace cafe
