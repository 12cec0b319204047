#pragma once

#include "viproom/games/ISubMiniGameModel.h"
#include "viproom/lottery/VipGameLottery.h"

namespace cafe {

// How a play ended, for whoever started it.
struct MiniGamePlayResultModel {
    std::string gameID;
    bool isWin = false;
    int lotteryBonus = 0; // turns of the lottery wheel
    std::int64_t score = 0;
    LotteryWheel wheel; // that he comes to

    MiniGamePlayResultModel(std::string game, bool win, int turns, std::int64_t points)
        : gameID(std::move(game)), isWin(win), lotteryBonus(turns), score(points) {}
    explicit MiniGamePlayResultModel(const ISubMiniGameModel& model)
        : MiniGamePlayResultModel(model.GetGameID(), model.GetIsWin(), model.GetLotteryCount(), model.GetScore()) {}
};

} // namespace cafe
