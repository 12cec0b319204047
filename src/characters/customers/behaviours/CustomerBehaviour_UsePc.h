#pragma once

#include "characters/customers/behaviours/CustomerBehaviour_Base.h"
#include "characters/customers/behaviours/CustomerBehaviour_UsePC_Model.h"
#include "hall/seats/Hall_PC_Site.h"

#include <optional>

namespace cafe {

struct OnPurchaseGameLvUpArgs;

// Sits at a computer: shows the game he wants, waits for a tap, plays and pays, round after round, and gets up. When
// the game isn't there, or the computer is broken, he says so and goes.
class CustomerBehaviour_UsePc final : public CustomerBehaviour_Base {
protected:
    void Enter() override;
    void Leave() override;

private:
    void OnClickBubble_TryStartPlayGame();
    engine::Routine IShowLikeGame();
    void ShowLikeGame();
    void OnPurchaseGame(const OnPurchaseGameLvUpArgs& game);
    engine::Routine IPlayGame();
    engine::Routine IDispoint(std::string speak);
    void PayCoins();
    void PayVIP();
    void SetFinishUsePC();

    Ref<Hall_PC_Site> usingPC_;
    std::optional<CustomerBehaviour_UsePC_Model> m_Model;

    FIELDS(CustomerBehaviour_UsePc, CustomerBehaviour_Base)
};

} // namespace cafe
