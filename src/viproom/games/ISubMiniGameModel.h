#pragma once

#include "goods/Goods.h"

namespace cafe {

// What a play has come to, whatever the game.
class ISubMiniGameModel {
public:
    virtual ~ISubMiniGameModel() = default;

    virtual const std::string& GetGameID() const = 0;
    virtual std::int64_t GetScore() const = 0;
    virtual std::vector<DefaultGoods> GetAwards() const = 0;
    virtual bool GetIsWin() const = 0;
    virtual int GetLotteryCount() const = 0; // turns of the lottery wheel
};

} // namespace cafe
