#pragma once

#include "hall/scene/BaseDecorateNode.h"
#include "hall/scene/QueueUpNode.h"
#include "hall/scene/RandPoint.h"

namespace cafe {

class HallSimpleConsumeNode;

// Where one guest eats or drinks.
class HallSimpleConsumeNode_Sites final : public GameBase {
public:
    Listeners<> onFinishUse;

    HallSimpleConsumeNode* GetConsumeNode() const { return Node_.Get(); }
    Vec2 UsePosition() const;
    Vec2 GetDropCoinsPos() const;

    bool IsUsing() const { return isUsing_ && user_; } // one who is gone doesn't use it any more
    engine::Node* User() const { return user_.Get(); }
    // False when somebody has it.
    bool StartUse(engine::Node& user);
    void FinishUse();

private:
    friend class HallSimpleConsumeNode;

    Ref<HallSimpleConsumeNode> Node_;
    Ref<engine::Node> UsePosition_;
    Ref<RandPoint> m_RandPoint;
    Ref<engine::Node> user_;
    bool isUsing_ = false;

    FIELDS(HallSimpleConsumeNode_Sites, GameBase, UsePosition_, m_RandPoint)
};

// A machine or a stall for something small, with a line before it.
class HallSimpleConsumeNode : public BaseDecorateNode {
public:
    bool IsPurchasedAndEnable() const;
    // Null when all are taken, or when there is nothing to buy.
    HallSimpleConsumeNode_Sites* GetFreeSite() const;
    QueueUpNode* Queue() const { return Queue_.Get(); }
    const std::vector<Ref<HallSimpleConsumeNode_Sites>>& Sites() const { return Sites_; }

    void Validate() override;
    void Started() override;

private:
    virtual void Sold() {} // a guest has had something

    Ref<QueueUpNode> Queue_;
    std::vector<Ref<HallSimpleConsumeNode_Sites>> Sites_;

    FIELDS(HallSimpleConsumeNode, BaseDecorateNode, Queue_, Sites_)
};

class HallCoffeeBarNode final : public HallSimpleConsumeNode {
    void Sold() override;
    FIELDS(HallCoffeeBarNode, HallSimpleConsumeNode)
};
class HallFoodcourtNode final : public HallSimpleConsumeNode {
    void Sold() override;
    FIELDS(HallFoodcourtNode, HallSimpleConsumeNode)
};
class HallSnacksNode final : public HallSimpleConsumeNode {
    FIELDS(HallSnacksNode, HallSimpleConsumeNode)
};
class HallDrinksNode final : public HallSimpleConsumeNode {
    FIELDS(HallDrinksNode, HallSimpleConsumeNode)
};

} // namespace cafe
