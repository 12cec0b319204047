#pragma once

#include "hall/scene/BaseUseableDecorateNode.h"

namespace cafe {

// The bar, to which everybody comes first who wants to play. After a moment it has a seat for him.
class HallCounterNode final : public BaseUseableDecorateNode {
public:
    float PrepareTime() const { return prepareTime_; } // seconds for each guest
    void SetPrepareTime(float seconds) { prepareTime_ = seconds; }

protected:
    void OnAfterUpdateConfig() override;
    engine::Routine IUseDec(DecUserRef user) override;
    void OnBeforeStartUseDec(IDecUser& user) override;
    engine::Node& Target() const override { return m_Counter_Point ? *m_Counter_Point : GetNode(); }

private:
    float prepareTime_ = 0;
    Ref<engine::Node> m_Counter_Point; // where people stand who are served

    FIELDS(HallCounterNode, BaseUseableDecorateNode, m_Counter_Point)
};

} // namespace cafe
