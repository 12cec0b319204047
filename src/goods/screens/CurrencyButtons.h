#pragma once

#include "engine/text/Text.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

struct OnBagGoodsItemCountChangedArgs;

// Shows how many of a goods the player has, and rolls to each new number.
class GoodsAmount final : public GameBase {
public:
    void Shown() override;
    void Hidden() override;

private:
    void UpdateInfo();
    void OnCountChanged(const OnBagGoodsItemCountChangedArgs& args);

    std::string Goods;
    Ref<engine::Text> m_ResText;
    bool m_Synced = false; // the first number stands there at once
    Ref<engine::Tween> rolling_;

    FIELDS(GoodsAmount, GameBase, Goods, m_ResText)
};

// Where collected goods fly to: the counters of the main screen. Tapping one does nothing.
template <class T>
class CurrencyButton : public FuncButton<T> {
public:
    // For currencies that belong to one part of the café only.
    void ToggleVisible(bool isVisible) {
        if (m_VisibleNode) {
            m_VisibleNode->SetActive(isVisible);
        }
    }

protected:
    void OnClickButton() override {}
    engine::Node& GetMoveTarget() override { return m_Icon ? *m_Icon : this->GetNode(); }

    Ref<engine::Node> m_Icon, m_VisibleNode;
};

class FuncButton_Gold final : public CurrencyButton<FuncButton_Gold> {
    FIELDS(FuncButton_Gold, BaseFuncButton, m_Icon, m_VisibleNode)
};
class FuncButton_VIP final : public CurrencyButton<FuncButton_VIP> {
    FIELDS(FuncButton_VIP, BaseFuncButton, m_Icon, m_VisibleNode)
};
class FuncButton_VipGold final : public CurrencyButton<FuncButton_VipGold> {
    FIELDS(FuncButton_VipGold, BaseFuncButton, m_Icon, m_VisibleNode)
};
class FuncButton_Exp final : public CurrencyButton<FuncButton_Exp> {
    FIELDS(FuncButton_Exp, BaseFuncButton, m_Icon, m_VisibleNode)
};
class FuncButton_Diamond final : public CurrencyButton<FuncButton_Diamond> {
public:
    // A handful of them, out of a branch store.
    static void FlyDiamondToUI(const engine::Node* startPoint, Callback<> callback);

    FIELDS(FuncButton_Diamond, BaseFuncButton, m_Icon, m_VisibleNode)
};
class FuncButton_Reputation final : public CurrencyButton<FuncButton_Reputation> {
public:
    static void FlyReputationToUI(const engine::Node* startPoint, Callback<> callback);

    FIELDS(FuncButton_Reputation, BaseFuncButton, m_Icon, m_VisibleNode)
};

} // namespace cafe
