#pragma once

#include "core/Singleton.h"
#include "goods/Goods.h"

namespace cafe {

class GameView_HardwareGame;
class HardwareGameTreasure;
class HardwareGameView;

enum class HardwareGameStateEnum { Null = 0, GameStart = 1, GameFinish = 2 };

// The hunt for hardware: what a play costs, how many taps are left, and what has been found. Finds are saved as they
// come, so a hunt that is cut short is settled at the next start.
class HardwareGameController final : public Singleton<HardwareGameController> {
public:
    static constexpr int MaxHandleCount = 15; // taps at the start

    // ---- there and back
    // False without a play, or while a hunt is on.
    bool SpendPlayAndOpen();
    // Where there is no view to open, a spent play comes back.
    void OpenView(Callback<GameView_HardwareGame&> onOpen = {});
    void CloseView();
    // Pays what the last hunt still owes: its finds, or the play when it hadn't brought any yet.
    void Settle();

    // ---- a play
    void PlayGame(HardwareGameView& view);
    void Reset();
    HardwareGameStateEnum GameState() const { return gameState_; }
    void SetState(HardwareGameStateEnum state);

    Listeners<> onPlayGame;

    // ---- taps
    int HandleCount() const { return handleCount_; }
    bool IsHandleTimesFull() const { return handleCount_ >= MaxHandleCount; }
    bool ReleaseHandleCount(int count);
    void AddHandleCount(int count);

    // ---- finds
    bool CanAddGoods(std::size_t limit, const Ref<HardwareGameTreasure>& treasure) const;
    void AddGoods(const HardwareGameTreasure& treasure);
    // In the order in which they were found: all, or the materials, or the others.
    const std::vector<DefaultGoods>& GetGoods() const { return goodsData_; }
    std::vector<DefaultGoods> GetGoods(bool findChipFlag) const;
    // Into the bag, once. Materials become chips: so many for each.
    static void ClaimItems();
    static void ClaimMaterials(int mul);
    static void PayChips(std::int64_t count);

private:
    friend class Singleton<HardwareGameController>;
    HardwareGameController() = default;

    bool isAway_ = false; // from the hall
    HardwareGameStateEnum gameState_ = HardwareGameStateEnum::Null;
    int handleCount_ = 0;
    std::vector<DefaultGoods> goodsData_;
    std::vector<std::uint64_t> collected_; // identities of the treasures that held them
};

} // namespace cafe
