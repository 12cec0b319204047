/*
 * Connects the stored dots with the receivers that show them. A change goes into RedPointData
 * first and, if it made a difference, into the player's record; Boradcast then updates the
 * matching receivers. Before Init has run, changes are held in memory only, and Init replaces them
 * with the saved dots.
 */
#include "ui/redpoint/RedPointManager.h"

#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"
#include "ui/redpoint/BaseRedPointReceiver.h"
#include "ui/redpoint/RedPointEventListener.h"
#include "ui/redpoint/RedPointUserData.h"

namespace cafe {

SAVE_RECORD(RedPointUserData);

// Both are defined here because the header only declares RedPointEventListener, and unique_ptr
// needs the whole type to delete it.
RedPointManager::RedPointManager() = default;
RedPointManager::~RedPointManager() = default;

void RedPointManager::Init() {
    m_Data = RedPointData(GameDataManager::Record<RedPointUserData>()._RedPoints);
    m_Listener = std::make_unique<RedPointEventListener>(); // the old one hears nothing any more
    m_Listener->RegistEvent();
}

void RedPointManager::SetRedPointActive(RedPointGroup group, std::string_view condition, bool isActive) {
    // The listener exists only after Init. Without that test an early change would overwrite the
    // saved dots before they were read.
    if (m_Data.SetRedPointActive(group, condition, isActive) && m_Listener) {
        auto& record = GameDataManager::Record<RedPointUserData>();
        record._RedPoints = m_Data.GetDataListForSave();
        record.SaveData();
    }
}

// ---- receivers

void RedPointManager::Boradcast(RedPointGroup group, std::string_view condition, bool isActive) {
    SetRedPointActive(group, condition, isActive);
    // Walks over a copy, since an update can show or hide nodes and so register or unregister
    // receivers in this very list. The check for null covers those that are destroyed meanwhile.
    for (const Ref<BaseRedPointReceiver>& each : std::vector(m_Receivers[group])) {
        // One without a condition follows the whole group.
        if (each && (each->GetCondition() == condition || each->GetCondition().empty())) {
            each->UpdateState();
        }
    }
}

void RedPointManager::RegisteInstance(BaseRedPointReceiver& redPoint) {
    auto& receivers = m_Receivers[redPoint.Group()];
    // Clears out dead references and an earlier entry of the same receiver, so that it is never
    // updated twice in a round.
    std::erase_if(receivers, [&](const auto& each) { return !each || each == &redPoint; });
    receivers.emplace_back(redPoint);
}

void RedPointManager::UnRegisteInstance(BaseRedPointReceiver& redPoint) {
    // Looks under the receiver's present group, which therefore has to be the one it was
    // registered with.
    std::erase_if(m_Receivers[redPoint.Group()], [&](const auto& each) { return !each || each == &redPoint; });
}

void RedPointManager::UpdateState(RedPointGroup group) {
    for (const Ref<BaseRedPointReceiver>& each : std::vector(m_Receivers[group])) {
        if (each) {
            each->UpdateState();
        }
    }
}

void RedPointManager::SetCondition(engine::Node* node, std::string_view condition, bool includeChild,
                                   bool updateImmediate) {
    if (node == nullptr) {
        return;
    }
    for (BaseRedPointReceiver* const each : node->GetAllBelow<BaseRedPointReceiver>()) {
        // The search also returns receivers further down; without `includeChild` only those on the
        // node itself are changed.
        if (includeChild || &each->GetNode() == node) {
            // Needs no new registration, as receivers are filed by group and their condition is
            // read at each broadcast.
            each->SetCondition(condition);
            if (updateImmediate) {
                each->UpdateState();
            }
        }
    }
}

} // namespace cafe
