/*
 * Starts a tutorial of the hall once the player's goods call for it, looking at the start and at
 * each change of the bag while shown, and leaving the beginning to the helper.
 */
#include "guide/tutorials/GoodsGuidePoint.h"

#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "guide/tutorials/CGuideHelper.h"

namespace cafe {

void GoodsGuidePoint::Started() {
    BaseGuidePoint::Started();
    CheckDue();
}

void GoodsGuidePoint::Shown() {
    BaseGuidePoint::Shown();
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(this, MEventType::OnBagGoodsItemCountChanged,
                                                              {this, [this](const auto&) { CheckDue(); }});
}

void GoodsGuidePoint::Hidden() {
    BaseGuidePoint::Hidden();
    MEventCentre::RemoveListener(this);
}

// The player may spend what it needs before the calm moment has come.
void GoodsGuidePoint::CheckDue() {
    // Kept in a field because the condition below is asked later: a change of the bag in between
    // can turn it false, and the waiting tutorial then holds back.
    isDue_ = !GuideManager::HasGuide(Group()) && IsDue();
    if (isDue_) {
        CGuideHelper::CheckAndReadyToGuide(Group(), true, [self = Ref<GoodsGuidePoint>(this)] {
            return !self || !self->isDue_ || self->FirstButton() == nullptr || !CGuideHelper::IsInHall();
        });
    }
}

} // namespace cafe
