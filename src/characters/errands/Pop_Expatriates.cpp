/*
 * Offers an errand and passes on the player's decision. SetID fills the popup from the errand's
 * table entry, the yes button tries to accept it, and closing without an accepted errand tells the
 * observer that the offer was cancelled.
 */
#include "characters/errands/Pop_Expatriates.h"

#include "characters/errands/ExpatriateObserver.h"
#include "characters/errands/ExpatriatesMissionOperation.h"
#include "characters/errands/Expatriates_Item.h"
#include "config/LanguageManager.h"
#include "config/tables/ExpatriatesCfgs.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"

namespace cafe {

COMPONENT(Pop_Expatriates);

void Pop_Expatriates::Created() {
    PopBase::Created();
    YesBtn_->onClick.Add(this, &Pop_Expatriates::OnClickYes);
}

void Pop_Expatriates::SetID(std::string_view targetID) {
    readID_ = targetID;
    const ExpatriatesCfg* const config = GameDataManager::ExpatriatesCfgs().FindConfig(readID_);
    // For an unknown id the widgets keep what they showed, though readID_ has already changed.
    if (config == nullptr) {
        return;
    }
    Topic_->SetText(ExtendMethods::ToLanguage(config->missionnameid()));
    Content_->SetText(ExtendMethods::ToLanguage(config->missiondescriptionid()));
    Time_->SetText(ExtendMethods::ToDayHourMin(config->waittime()));
    Expatriates_Item::ShowAwards(*config, BonusItems_);
}

void Pop_Expatriates::OnClickYes() {
    // The result is stored before closing because Closed reads it. A refused acceptance therefore
    // counts as a cancel, just like closing without a yes.
    isYes_ = ExpatriatesMissionOperation(readID_).AcceptMission();
    Close();
}

void Pop_Expatriates::Closed() {
    if (auto* const observer = GameObserverManager::Find<ExpatriateObserver>(); observer != nullptr && !isYes_) {
        observer->SetCancel();
    }
}

} // namespace cafe
