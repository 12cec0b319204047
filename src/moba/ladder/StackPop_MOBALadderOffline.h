#pragma once

#include "engine/text/Text.h"
#include "moba/ladder/MOBAOfflineModel.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"

namespace cafe {

// Who attacked the player's rank while he was away, and how it went.
class StackPop_MOBALadderOffline final : public StackPopBase {
public:
    void SetPersons(const std::vector<MOBAOfflineModel::AttackPlayerPerson>& attackPersons);
    void SetRank(int prev, int current);

    PopName ParentPop() const override { return PopName::Any; }

private:
    Ref<engine::Node> m_EnemyLayout;
    Ref<engine::Text> m_RankChangeText, m_RankChangeText2; // the rank, and how many places it has lost
    std::vector<Ref<engine::Node>> m_CreateInstance;

    FIELDS(StackPop_MOBALadderOffline, StackPopBase, m_EnemyLayout, m_RankChangeText, m_RankChangeText2)
};

} // namespace cafe
