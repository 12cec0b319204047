#pragma once

#include "characters/customers/CustomerNode.h"
#include "hall/scene/BaseUseableDecorateNode.h"

namespace cafe {

// A place in the VIP room for a piece that one guest at a time enjoys, for as long as its table says. He keeps his seat
// when the piece is replaced under him.
class VIPRoomDecorateBase : public BaseUseableDecorateNode {
public:
    // Somebody has it, or is on his way to it.
    bool IsPersonUse() const { return static_cast<bool>(guest_); }
    // Guests only. `useResult`: true when he has had his turn, false when there is no way to it.
    void UseDec(IDecUser& user, Callback<bool> useResult) override;

protected:
    void OnBeforeUpdatePrefab() override;
    void OnAfterUpdateConfig() override;
    engine::Node& Target() const override;
    void OnBeforeStartUseDec(IDecUser& user) override;
    engine::Routine IUseDec(DecUserRef user) override;
    engine::Routine IAfterUseDec(DecUserRef user) override;

    // `animName`: a state of his animator.
    virtual void PlayCustomerAnim(CustomerNode& guest, const std::string& animName);
    virtual void OnGetUp(CustomerNode& /*guest*/) {}

private:
    void Seat();
    void GetUp();
    void Leave();
    void SetIsUsing(bool isUsing) const;

    Ref<CustomerNode> guest_; // from the moment he sets out until he has gone on
    bool isSeated_ = false;
    Ref<engine::Node> guestsParent_; // where he was before he sat down
    Vec3 guestsScale_;
    float m_UseTime = 20;

    FIELDS(VIPRoomDecorateBase, BaseUseableDecorateNode)
};

} // namespace cafe
