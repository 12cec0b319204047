/*
 * Runs a round of digging for hidden treasures. StartGame gives the cells their toughness, hides
 * the goods at random places and plays the opening; once that is over, BeginDigging starts the
 * countdown. A full goods panel or a countdown at zero leads to FinishGame, whose routine shows
 * two result pops one after the other and then returns to the hall. The controller's state decides
 * which call to FinishGame counts, and currentTreasures_ holds the treasures that found a place.
 */
#include "hall/hunt/HardwareGameView.h"

#include "engine/anim/Tween.h"
#include "engine/templates/ComponentType.h"
#include "hall/hunt/HardwareGameController.h"
#include "hall/hunt/HardwareGameFactory.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/UIManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(HardwareGameView);

namespace {

// Draws without replacement, so a caller that loops until the vector is empty visits a cell once.
// The vector must not be empty. The result refers to the cell itself, not to the erased entry.
HardwareGameGrid& TakeAnyCell(std::vector<Ref<HardwareGameGrid>>& cells) {
    const auto place = cells.begin() + engine::Random::Get().Int(0, ExtendMethods::CountOf(cells));
    HardwareGameGrid& cell = **place;
    cells.erase(place);
    return cell;
}

} // namespace

// ---- the start

void HardwareGameView::StartGame(int grid2Count, const std::vector<DefaultGoods>& goodsAwards) {
    SetGridsHP(grid2Count);
    for (const DefaultGoods& goods : goodsAwards) {
        SetTreasure(goods);
    }
    _goodsGotPannel->UpdateAllGoods();
    // The panel counts up to the treasures that were placed, not the goods asked for, so this
    // comes after the loop: with five goods and room for four, four finds fill it.
    _goodsGotPannel->SetOnGoodsFullCallback({this, &HardwareGameView::FinishGame}, currentTreasures_.size());
    _countdown->SetNumber(HardwareGameController::Instance().HandleCount());
    _animator->SetTrigger("Reset");
    PlayStartGameAnimation({this, &HardwareGameView::BeginDigging});
}

void HardwareGameView::SetGridsHP(int grid2Count) {
    std::vector<Ref<HardwareGameGrid>> cells = _gridMap->GetGridsCopy();
    if (grid2Count >= std::ssize(cells)) {
        LLog::e("", Format("希望设置{},但是只有{}个格子", grid2Count, cells.size()));
    }
    while (!cells.empty()) {
        // With 10 cells and a count of 3, the first three drawn get 2 and the other seven get 1. A
        // count above the number of cells is logged, and then they all get 2.
        TakeAnyCell(cells).SetGridHP(grid2Count-- > 0 ? 2 : 1);
    }
}

bool HardwareGameView::SetTreasure(const DefaultGoods& goods) {
    HardwareGameTreasure* const treasure = HardwareGameFactory::CreateHardwareGameTreasure(goods, *_treasuresParent);
    if (treasure == nullptr) {
        return false;
    }
    if (!GetNextTreasurePlaceGrid(*treasure)) {
        // It was made before a place was sought, so it has to go again when there is none.
        treasure->GetNode().Destroy();
        return false;
    }
    treasure->SetTreasurePositionFixed();
    treasure->SetPickedCallback({this, &HardwareGameView::OnPickTreasure});
    currentTreasures_.emplace_back(treasure);
    return true;
}

// Tries the cells in random order, binding the treasure to one after another, until it lies within
// the map and clear of those placed before. On false it stays bound to the last cell tried.
bool HardwareGameView::GetNextTreasurePlaceGrid(HardwareGameTreasure& treasure) const {
    const auto isInTheWay = [&](const Ref<HardwareGameTreasure>& other) {
        return LogicRectExtendMethod::IsOverlaps(treasure, *other);
    };
    std::vector<Ref<HardwareGameGrid>> candidates = _gridMap->GetGridsCopy();
    while (!candidates.empty()) {
        treasure.SetGridBinding(*_gridMap, TakeAnyCell(candidates));
        if (LogicRectExtendMethod::IsContains(*_gridMap, treasure) &&
            std::ranges::none_of(currentTreasures_, isInTheWay)) {
            return true;
        }
    }
    LLog::e("淘硬件", Format("无法插入宝物, 剩余可遍历格子数 count = {},", candidates.size()));
    return false;
}

void HardwareGameView::PlayStartGameAnimation(Callback<> onComplete) {
    _animator->SetBool("Enter", true);
    engine::Hold(this, 2).OnDone(std::move(onComplete));
}

void HardwareGameView::BeginDigging() {
    // Comes first, because the check at the end of this method can finish the hunt at once, and a
    // later GameStart would overwrite GameFinish.
    HardwareGameController::Instance().SetState(HardwareGameStateEnum::GameStart);
    _countdown->StartCountDown();
    _countdown->SetOnCountZeroCallback({this, &HardwareGameView::FinishGame});
    _goodsGotPannel->CheckIfTreasureFull(); // when the tables had nothing to hide
}

// ---- the end

void HardwareGameView::FinishGame() {
    HardwareGameController& hunt = HardwareGameController::Instance();
    if (hunt.GameState() == HardwareGameStateEnum::GameFinish) {
        return;
    }
    // Set before the steps below, so that a second trigger finds the hunt over and starts no
    // second routine.
    hunt.SetState(HardwareGameStateEnum::GameFinish);
    _countdown->BreakCountDown();
    if (auto* const offer =
            StackPopManager::Instance().GetInstance(StackPopEnum::StackPop_HardwareAddInGameHandleTimes)) {
        offer->Close(); // opened while the last find was in the air; more taps are of no use now
    }
    StartRoutine(IFinish());
}

engine::Routine HardwareGameView::IFinish() {
    co_await engine::Seconds(0.1F);
    co_await engine::Until([this] { return !_goodsGotPannel->IsPlayingFlyingAnim(); });
    UIManager::ShowMessageCenter("Msg_HardwareGameOver");
    co_await engine::Seconds(1);
    co_await IShowResult(PopName::Pop_HardwareGameResultItems);
    co_await IShowResult(PopName::Pop_HardwareGameResultMaterial);
    BackHallFromHardware();
}

engine::Routine HardwareGameView::IShowResult(PopName name) {
    // Without a pop there is nothing to wait for; the routine ends and IFinish goes on.
    if (PopBase* const pop = PopManager::Instance().Open(name)) {
        co_await pop->IWaitUntilClose(0.1F);
    }
}

void HardwareGameView::BackHallFromHardware() {
    // The list is emptied before the nodes are destroyed. A treasure that is gone already leaves
    // an empty Ref, hence the test.
    for (const Ref<HardwareGameTreasure>& treasure : std::exchange(currentTreasures_, {})) {
        if (treasure) {
            treasure->GetNode().Destroy();
        }
    }
    HardwareGameController& hunt = HardwareGameController::Instance();
    hunt.Settle(); // should a pop have been dropped from the queue
    hunt.CloseView();
}

} // namespace cafe
