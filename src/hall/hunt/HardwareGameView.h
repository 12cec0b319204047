#pragma once

#include "hall/hunt/HardwareGameGoodsGotPanel.h"
#include "hall/hunt/HardwareGameHandleTimes.h"
#include "ui/names/PopName.h"

namespace cafe {

// One hunt, from hiding the treasures to the way home.
class HardwareGameView final : public GameBase {
public:
    // So many cells take two taps.
    void StartGame(int grid2Count, const std::vector<DefaultGoods>& goodsAwards);
    void FinishGame();

    // One that has reached its slot is gone.
    const std::vector<Ref<HardwareGameTreasure>>& Treasures() const { return currentTreasures_; }
    HardwareGameGridMap& GridMap() const { return *_gridMap; }

private:
    void SetGridsHP(int grid2Count);
    bool SetTreasure(const DefaultGoods& goods); // false: there is no room for it
    bool GetNextTreasurePlaceGrid(HardwareGameTreasure& treasure) const;
    void PlayStartGameAnimation(Callback<> onComplete);
    void BeginDigging();
    void OnPickTreasure(HardwareGameTreasure& treasure) { _goodsGotPannel->AddNewGoods(treasure); }
    engine::Routine IFinish();
    static engine::Routine IShowResult(PopName name);
    void BackHallFromHardware();

    Ref<engine::Animator> _animator;
    Ref<engine::Node> _treasuresParent;
    Ref<HardwareGameGridMap> _gridMap;
    Ref<HardwareGameGoodsGotPanel> _goodsGotPannel;
    Ref<HardwareGameHandleTimes> _countdown;
    std::vector<Ref<HardwareGameTreasure>> currentTreasures_;

    FIELDS(HardwareGameView, GameBase, _animator, _treasuresParent, _gridMap, _goodsGotPannel, _countdown)
};

} // namespace cafe
