#pragma once

#include "core/Singleton.h"
#include "engine/scene/Node.h"
#include "ui/redpoint/RedPointData.h"

#include <map>

namespace cafe {

class BaseRedPointReceiver;
class RedPointEventListener;

// The small red dots that say: something new, finished or free waits behind this. Whoever knows of something lights its
// dot; receivers on buttons, tabs and rows show it.
//
//     RedPointManager::Instance().Boradcast(RedPointGroup::Ladder, RedPointManager::CONDITION_ANY, true);
class RedPointManager final : public Singleton<RedPointManager> {
public:
    static constexpr std::string_view CONDITION_ANY = "ANY"; // the whole group's

    // When the player's records are read, at each start of a game: takes his dots, and from then on listens to events.
    void Init();

    bool IsRedPointActive(RedPointGroup group, std::string_view condition) {
        return m_Data.IsRedPointActive(group, condition);
    }
    bool IsHaveRedPointByGroup(RedPointGroup group) const { return m_Data.IsHaveRedPointByGroup(group); }

    // Only notes it. `Boradcast` also shows it on all receivers of that dot.
    void SetRedPointActive(RedPointGroup group, std::string_view condition, bool isActive);
    void Boradcast(RedPointGroup group, std::string_view condition, bool isActive);

    // Receivers are registered as long as they are shown.
    void RegisteInstance(BaseRedPointReceiver& redPoint);
    void UnRegisteInstance(BaseRedPointReceiver& redPoint);
    void UpdateState(RedPointGroup group);
    // Points the receivers of a row to the thing that the row shows now.
    static void SetCondition(engine::Node* node, std::string_view condition, bool includeChild = false,
                             bool updateImmediate = true);

    ~RedPointManager() override;

private:
    friend class Singleton<RedPointManager>;
    RedPointManager();

    RedPointData m_Data;
    std::unique_ptr<RedPointEventListener> m_Listener;
    std::map<RedPointGroup, std::vector<Ref<BaseRedPointReceiver>>> m_Receivers;
};

} // namespace cafe
