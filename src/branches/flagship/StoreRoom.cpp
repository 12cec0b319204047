/*
 * Dresses a room in two independent ways: the level decides which furniture shows, and the person
 * decides between work_ and rest_ and who stands there.
 */
#include "branches/flagship/StoreRoom.h"

#include "branches/Subbranch.h"
#include "engine/templates/ComponentType.h"
#include "startup/AssetBundleManager.h"

namespace cafe {

COMPONENT(StoreRoom);

void StoreRoom::SetLevel(int level) {
    constexpr int kFurnishedFrom[] = {1, 30, 70};
    for (std::size_t i = 0; i < furniture_.size(); ++i) {
        // At level 29 only the first piece shows, at 30 the first two. A piece past the third
        // stays hidden.
        furniture_[i]->SetActive(i < std::size(kFurnishedFrom) && level >= kFurnishedFrom[i]);
    }
}

void StoreRoom::SetManager(const std::string& person) {
    work_->SetActive(!person.empty());
    rest_->SetActive(person.empty());
    // The same person again: his figure stays and isn't loaded anew.
    if (figure_ && figure_->Name() == person) {
        return;
    }
    if (figure_) {
        figure_->Destroy();
    }
    figure_ = person.empty() ? nullptr
                             : AssetBundleManager::Instance().MakeNode(Subbranch::ab_global, person, manager_.Get());
    if (figure_) {
        constexpr float kSize = 92;
        figure_->SetScale(kSize);
        figure_->SetActive(true);
    }
}

} // namespace cafe
