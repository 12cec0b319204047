/*
 * Keeps, under each owner's id, the events it listens to and a function that removes each
 * listener, so that one call can drop them all; it also words the log lines for doubled listeners
 * and wrong records. MEventCentre asks AddOwned first and adds the listener only when that answers
 * true.
 */
#include "core/MEventCentre.h"

#include "core/ClassName.h"
#include "core/LLog.h"

#include <boost/core/demangle.hpp>

namespace cafe {

bool GameEventCentre::AddOwned(const Object* owner, MEventType type, std::function<void()> remove) {
    if (owner == nullptr) {
        return false;
    }
    std::vector<Owned>& owned = owners_[owner->Id()];
    // Only the event's number counts, not the record, so two names with one number are twins here.
    const bool isTwin = std::any_of(owned.begin(), owned.end(), [&](const Owned& each) { return each.type == type; });
    if (isTwin) {
        LLog::w(Format("添加了重复监听{}", EventName(type)), owner->Id());
        return false;
    }
    owned.push_back({type, std::move(remove)});
    return true;
}

void GameEventCentre::RemoveOwned(const Object* owner) {
    const auto found = owner == nullptr ? owners_.end() : owners_.find(owner->Id());
    if (found == owners_.end()) {
        return;
    }
    // Taken out of the map first, so the loop does not depend on owners_ while the removers run.
    const std::vector<Owned> owned = std::move(found->second);
    owners_.erase(found);
    for (const Owned& each : owned) {
        each.remove();
    }
}

// Their owners may listen to that event again.
void GameEventCentre::RemoveAllListeners(MEventType type) {
    events_.erase(static_cast<int>(type));
    // The removers go too, or AddOwned would refuse these owners as twins.
    for (auto& [owner, owned] : owners_) {
        std::erase_if(owned, [&](const Owned& each) { return each.type == type; });
    }
}

void GameEventCentre::RemoveAll() {
    owners_.clear();
    events_.clear();
}

void MEventCentre::WarnOfTwin(MEventType type, const std::type_info& listener) {
    LLog::w("", Format("Your try to add same delegate : type = {} , callback = {}", EventName(type),
                       boost::core::demangle(listener.name())));
}

void MEventCentre::LogWrongRecord(MEventType type, const std::type_info& record) {
    const std::string given = record == typeid(void) ? "without its record" : "with " + ClassName(record);
    LLog::e("event", Format("{} is used {}", EventName(type), given));
}

} // namespace cafe
