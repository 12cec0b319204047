/*
 * Switches off what the player plays with, and starts or stops a looping sound.
 */
#include "moba/qte/MOBAQteView.h"

#include "core/MAudioManager.h"

namespace cafe {

void MOBAQteView::SetHideHandle() {
    for (const Ref<engine::Node>& handle : m_PlayerHandle) {
        handle->SetActive(false);
    }
}

void MOBAQteView::PlayWhile(bool isOn, const std::string& sound) {
    if (isOn) {
        MAudioManager::Instance().PlaySoundLoop(sound);
    } else if (MAudioManager::Exists()) {
        // Instance is asked only while the manager still exists.
        MAudioManager::Instance().StopSoundLoop(sound);
    }
}

} // namespace cafe
