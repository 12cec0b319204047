#pragma once

#include "core/Singleton.h"
#include "hall/computers/PcComponentUserData.h"

namespace cafe {

class Pop_PCLevelUp;
struct OnBagGoodsItemCountChangedArgs;

struct PcComponentBuff {
    bool isDebuff = false; // a turn takes longer, not shorter,
    float buffMul = 0;     // by so many percent
};

// What is in the café's computers, and how they change the time of a turn: slow ones, for a café of its size, keep
// everybody waiting.
class PCComponentController final : public Singleton<PCComponentController> {
public:
    // ---- the parts
    static PCComponentUIStateEnum GetState(std::string_view rowID);
    static int GetLevel(PCComponentTypeEnum type);
    // Kinds whose next model asks for nothing more than its price.
    static int GetCurrentCanUnlockCount();

    // ---- the way to them. It opens with the first question after the café has enough members.
    bool IsFuncUnlock(bool showMessage);
    // Too early, the player is told `hint`; without one, how many members he needs.
    bool OpenMainPop(Callback<Pop_PCLevelUp&> onPopOpen = {}, std::string_view hint = "");

    Listeners<> onUnlockFunc; // once in a player's game

    // ---- the time of a turn
    // Nothing before the hall was entered.
    const PcComponentBuff& CurrentBuffState() const { return currentBuffState_; }
    const PcComponentBuff& UpdatePcComponentBuff();
    // From now on it follows the number of members.
    void AddUpdateBuffListener();

    Listeners<> onUpdateBuff;

private:
    friend class Singleton<PCComponentController>;
    PCComponentController() = default;
    void OnGoods(const OnBagGoodsItemCountChangedArgs& args);

    PcComponentBuff currentBuffState_;
};

} // namespace cafe
