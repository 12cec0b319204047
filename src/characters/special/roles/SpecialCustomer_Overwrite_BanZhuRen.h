#pragma once

#include "characters/special/roles/CallingVisitor.h"
#include "goods/Goods.h"

namespace cafe {

// The head teacher looks for a pupil who has dressed up as a guest. When the player finds him, she chases him out.
class SpecialCustomer_Overwrite_BanZhuRen final : public CallingVisitor {
public:
    static constexpr std::string_view TARGER_ID = "special_cus_2009";
    std::string_view ID() const override { return TARGER_ID; }

    static DefaultGoods GetAward();

private:
    void OnBorn() override { Run(IBehaviour()); }
    void OnExit() override;
    engine::Routine IBehaviour();
    void OpenGame(const std::vector<std::string>& suspects);
    engine::Routine ICatch(std::string disguise);
    static engine::Routine IReplaceSkin(std::string skin, Ref<SpecialCustomerNode> student);
    void Unmask(SpecialCustomerNode& pupil) const;

    bool isSolved_ = false, isChasing_ = false;
};

} // namespace cafe
