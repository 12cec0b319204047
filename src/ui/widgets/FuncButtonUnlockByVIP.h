#pragma once

#include "core/GameBase.h"

namespace cafe {

struct OnBagGoodsItemCountChangedArgs;

// Locks the function button on its node until the café has enough members.
class FuncButtonUnlockByVIP final : public GameBase {
public:
    // Only the first call counts. `languageFormat1` tells a player who taps too early how many he needs.
    void Init(std::int64_t needVIP, std::string_view languageFormat1);
    bool IsUnlock(bool showMessage) const;

    void Shown() override;
    void Hidden() override;

private:
    void UpdateState();
    void OnGoods(const OnBagGoodsItemCountChangedArgs& args);

    Ref<engine::Node> m_ShowWhenLocking;
    std::int64_t m_Need = 0;
    std::string m_LanguageFormat1;
    bool isInted_ = false;

    FIELDS(FuncButtonUnlockByVIP, GameBase, m_ShowWhenLocking)
};

} // namespace cafe
