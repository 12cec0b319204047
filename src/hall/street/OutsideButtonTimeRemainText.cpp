/*
 * Writes the flyer count on the street's button, colours it by whether the refill limit is
 * reached, and lets the text bounce when flyers are added. It redraws when shown and then on each
 * change of the count.
 */
#include "hall/street/OutsideButtonTimeRemainText.h"

#include "core/ExtendMethods.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "hall/street/OutsideController.h"

namespace cafe {

COMPONENT(OutsideButtonTimeRemainText);

void OutsideButtonTimeRemainText::Shown() {
    GameBase::Shown();
    UpdateTimes();
    OutsideController::Instance().onFlyerCountChanged.Add(this, &OutsideButtonTimeRemainText::UpdateTimes);
}

void OutsideButtonTimeRemainText::Hidden() {
    GameBase::Hidden();
    if (OutsideController::Exists()) {
        OutsideController::Instance().onFlyerCountChanged.Remove({this, &OutsideButtonTimeRemainText::UpdateTimes});
    }
}

void OutsideButtonTimeRemainText::UpdateTimes() {
    // Reading the count can fire the event and run this method from within. The inner run sets
    // lastCount_, so the outer one does not bounce again.
    const int count = OutsideController::Instance().GetFlyerCount(), most = OutsideController::GetFlyerRecoverMax();
    m_Text->SetText(Format("{}/{}", count, most));
    m_Text->SetColor(ExtendMethods::ToColor(count < most ? "FFFFFF" : "FF1D72"));
    ground_->SetColor(count < most ? filling_ : full_);
    // -1 means nothing was drawn yet, so the first count does not bounce. From 7 to 8 it does,
    // from 8 to 7 not. lastCount_ outlives Hidden, so flyers gained meanwhile bounce at the next
    // showing.
    if (lastCount_ != -1 && count > lastCount_) {
        engine::CompleteTweens(&m_Text->GetNode()); // back to its size, or each punch would leave it larger
        engine::ScaleBy(m_Text, 0.1F, 0.25F).ThereAndBack();
    }
    lastCount_ = count;
}

} // namespace cafe
