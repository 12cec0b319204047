#pragma once

#include "core/ModelProperty.h"
#include "goods/GoodsID.h"
#include "viproom/games/ISubMiniGameModel.h"

class VipGameCfg;

namespace cafe {

// What every game counts alike. A game adds its own values, and resets them in `ResetBeforeGameStart`.
class SubMiniGameModel : public ISubMiniGameModel {
public:
    explicit SubMiniGameModel(std::string gameID) : gameID_(std::move(gameID)) {}

    ModelProperty<std::int64_t> score;
    ModelProperty<int> vipCoins;
    ModelProperty<int> lotteryCount; // turns of the lottery wheel
    ModelProperty<int> toNextTurn;   // how much further the player has to come for another one; 0: there is none ahead
    ModelProperty<bool> isGameRunning;
    ModelProperty<bool> isWin;

    // The game's row in the table; null without one.
    const VipGameCfg* Cfg() const;
    // A number of `GameParams`; `usual` where the table has none.
    float Param(int index, float usual) const;

    // Those who override it call it first.
    virtual void ResetBeforeGameStart();

    // Something was hit: a hundred points, or twice as many for its middle. Answers how many.
    int CountHit(bool isCrit = false);
    // Does VIP gold lie there? In every other place, on average.
    static bool DrawCoin();
    // The player picked it up. Answers how much it was.
    int PickUpCoins();
    // The player has come so far: some places bring another turn of the wheel. To be called once for each. With
    // `countsAll` one that the table names twice brings two.
    void OnProgress(int reached, bool countsAll = false);
    const std::string& GetGameID() const final { return gameID_; }
    std::int64_t GetScore() const final { return score.Value(); }
    std::vector<DefaultGoods> GetAwards() const final { return {{GoodsID::ID_VIPGOLD, vipCoins.Value()}}; }
    bool GetIsWin() const override { return isWin.Value(); }
    int GetLotteryCount() const final { return lotteryCount.Value(); }

protected:
    // From there to the next such place; 0 when there is none ahead.
    virtual int GetNextAwardRemain(int reached) const;

private:
    std::string gameID_;
};

} // namespace cafe
