#pragma once

#include "branches/rivals/DebrisPool.h"
#include "branches/rivals/PKDebrisAwardItem.h"

namespace cafe {

struct OnAppAFKArgs;

// After a won contest for contracts: three lie there, and the player takes one. A film brings three others.
class PKDebrisAwardChose final : public GameBase {
public:
    // For the cards that have been dealt, maybe before the game ended. Without any, nothing happens.
    static void OpenWaiting();

    void Created() override;
    void Started() override;

private:
    void SetData();
    void DrawOthers();
    engine::Routine ShowItemAnim();
    void OnChose(int index);
    engine::Routine ShowChoice();
    void Take();
    void OnAppAFK(const OnAppAFKArgs& args);
    void Btn_Refresh();

    std::vector<Ref<PKDebrisAwardItem>> items;
    Ref<engine::Node> m_NoTouchGo; // takes all taps while the cards come, and after the choice
    Ref<engine::Node> refreshButton_;
    DebrisPool::List showDebrisList;
    const PKDebrisPoolCfg* chosen_ = nullptr; // until he has it

    FIELDS(PKDebrisAwardChose, GameBase, items, m_NoTouchGo, refreshButton_, Btn_Refresh)
};

} // namespace cafe
