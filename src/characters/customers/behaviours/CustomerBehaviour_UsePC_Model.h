#pragma once

#include <string>

class CustomerCfg;
class HallDecorateCfg;

namespace cafe {

class CustomerNode;

// What somebody who sits down wants to play, how long a round takes, and what it pays.
class CustomerBehaviour_UsePC_Model {
public:
    CustomerBehaviour_UsePC_Model(const CustomerNode& customer, const HallDecorateCfg& computer);

    // Empty only when there is nothing to play at all.
    const std::string& CurHopeGameID() const { return curHopeGameID_; }
    bool GetIfPlayerOwnGame() const;

    float GetPlayTime() const; // seconds of a round
    int GetPayCoins() const;
    float GetPlayAgainProb() const; // 0 to 1

    // Any of the games that he likes; the first of them that the player owns. Failing that, any that the player owns.
    static std::string GetNewHopeGameID(const CustomerCfg& cus);
    static std::string GetBuyGameID(const CustomerCfg& cus);

private:
    const CustomerCfg& cusConfig_;
    const HallDecorateCfg& usingPCCfg_;
    std::string curHopeGameID_;
};

} // namespace cafe
