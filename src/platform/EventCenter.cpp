/*
 * Keeps lists of listeners by name and calls them when news is sent. SendEvent counts the calls
 * under way in an entry, and Remove reads that count: while it isn't 0, listeners are only
 * blanked, and the last SendEvent to finish erases them.
 */
#include "platform/EventCenter.h"

namespace cafe {

void EventCenter::AddEvent(const Object* regTaget, std::string_view name, Action action) {
    Instance().notifyDic_[std::string(name)].list.push_back({regTaget, std::move(action)});
}

void EventCenter::SetEvent(const Object* regTaget, std::string_view name, Action action) {
    Remove(Instance().notifyDic_[std::string(name)], [](const EventStruct&) { return true; });
    AddEvent(regTaget, name, std::move(action));
}

void EventCenter::RemoveEvent(const Object* regTaget) {
    for (auto& [name, event] : Instance().notifyDic_) {
        Remove(event, [&](const EventStruct& one) { return one.regTaget.Get() == regTaget; });
    }
}

void EventCenter::SendEvent(std::string_view name, const std::any& args) {
    auto& events = Instance().notifyDic_;
    const auto found = events.find(std::string(name));
    if (found == events.end()) {
        return;
    }
    Event& event = found->second;
    ++event.sending;
    for (std::size_t i = 0; i < event.list.size(); ++i) {
        if (event.list[i].regTaget) {
            // A copy, since the listener may add others, and a growing list moves its entries.
            const Action action = event.list[i].action;
            action(args);
        }
    }
    --event.sending;
    // Also clears out owners that have gone; while an outer send runs, this only blanks.
    Remove(event, [](const EventStruct& one) { return !one.regTaget || !one.action; });
}

void EventCenter::Remove(Event& event, const std::function<bool(const EventStruct&)>& condition) {
    if (event.sending == 0) {
        std::erase_if(event.list, condition);
        return;
    }
    for (EventStruct& one : event.list) {
        if (condition(one)) {
            one = {};
        }
    }
}

} // namespace cafe
