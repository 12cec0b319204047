/*
 * Binds one series to a page and passes it to the four areas. UpdateContent stores the series
 * before it draws; the enrolment event, heard between Shown and Hidden, draws again from the
 * stored one.
 */
#include "moba/series/ESportsSelectMatch_PagePrefab.h"

#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ESportsSelectMatch_PagePrefab);

void ESportsSelectMatch_PagePrefab::Shown() {
    GameBase::Shown();
    MEventCentre::AddListener<OnESportsMatchEnrollArgs>(this, MEventType::OnESportsMatchEnroll,
                                                        {this, [this](const auto&) { UpdateItem(); }});
}

void ESportsSelectMatch_PagePrefab::Hidden() {
    MEventCentre::RemoveListener(this);
    GameBase::Hidden();
}

void ESportsSelectMatch_PagePrefab::UpdateContent(const ESportsMatchDataGroup& itemData) {
    _BindingDataGroup = itemData;
    GetNode().SetName("Card_" + itemData.readID);
    UpdateItem();
}

void ESportsSelectMatch_PagePrefab::UpdateItem() {
    // The areas read the config without asking whether it is there, so a series that isn't enabled
    // must stop here.
    if (!_BindingDataGroup.IsEnable()) {
        return;
    }
    imageArea_->SetData(_BindingDataGroup);
    awardArea_->SetData(_BindingDataGroup);
    buttonArea_->SetData(_BindingDataGroup);
    conditionArea_->SetData(_BindingDataGroup);
}

void ESportsSelectMatch_PagePrefab::UpdatePosition(float position) {
    _Animator->PlayAll(position);
    // Speed 0 holds the animation at the pose for this scroll position instead of letting it run
    // on.
    _Animator->SetSpeed(0);
}

} // namespace cafe
