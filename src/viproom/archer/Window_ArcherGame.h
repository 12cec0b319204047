#pragma once

#include "ui/WindowBase.h"
#include "viproom/archer/ArcherGameEnemyBoss.h"
#include "viproom/archer/ArcherGameEnemyGun.h"
#include "viproom/archer/ArcherGameFloor.h"
#include "viproom/archer/ArcherGameScrollFloor.h"

namespace cafe {

// The tower, and who is in it. It is made anew for each play, and knows no rules.
class Window_ArcherGame final : public WindowBase {
public:
    void CreateFloor(int number);
    // Two ladders lead on from each floor; the first two from the lowest one.
    const ArcherGameFloor& GetLadderInFloor(int ladderIndex) const;
    ArcherGameScrollFloor& scroller() const { return *m_ScrollFloorParent; }

    ArcherGamePlayer* playerInstance() const { return player_.Get(); }
    ArcherGameEnemy* curEnemyInstance() const { return enemy_.Get(); }
    ArcherGamePlayer& CreatePlayer();
    ArcherGameEnemy& CreateEnemySimple() { return CreateEnemy("ArcherGameEnemySimple"); }
    ArcherGameEnemy& CreateEnemyBoss() { return CreateEnemy("ArcherGameEnemyBoss"); }
    ArcherGameEnemyGun& CreateEnemyGun();
    void CreateCoins(Vec2 globalPos); // they lie there for a moment, then the player has them

private:
    template <class T>
    T* Create(std::string_view name);
    ArcherGameEnemy& CreateEnemy(std::string_view name);

    Ref<engine::Node> m_LayoutFloorParent, m_ActorParent;
    Ref<ArcherGameScrollFloor> m_ScrollFloorParent;
    std::vector<Ref<ArcherGameFloor>> floors_; // from below
    Ref<ArcherGamePlayer> player_;
    Ref<ArcherGameEnemy> enemy_;

    FIELDS(Window_ArcherGame, WindowBase, m_LayoutFloorParent, m_ActorParent, m_ScrollFloorParent)
};

} // namespace cafe
