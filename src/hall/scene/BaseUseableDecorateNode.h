#pragma once

#include "engine/time/Routine.h"
#include "hall/scene/BaseDecorateNode.h"
#include "hall/scene/IUseableDec.h"
#include "hall/scene/QueueUpNode.h"

#include <deque>

namespace cafe {

// A decoration that people use one after the other: the bar, the machines of the VIP room. Each of them is led by a
// routine of his own: into the line if there is one, to the place, through the service, and away.
class BaseUseableDecorateNode : public BaseDecorateNode, public IUseableDec {
public:
    void UseDec(IDecUser& user, Callback<bool> useResult) override;
    // There is room for one more.
    bool GetIsUseableSiteNow() const override;
    engine::Node& GetGameObject() const override { return GetNode(); }

    int GetInQueueCount() const { return QueueUp_ ? QueueUp_->Count() : 0; }
    bool IsLineFull() const { return QueueUp_ && QueueUp_->IsFullQueue(); }
    bool IsDeviceUse() const;

    HallAndVIPRoom_DecPrefab* TryGetDecPrefabInfo() const;
    // The place for the user who came last.
    engine::Node& GetUseDecSlot() const;
    Vec3 GetArriveDecPosition() const;

    // Whoever is on his way from the line, or served.
    void AddUser(IDecUser& user);
    void RmUser(IDecUser& user);

protected:
    struct RequestUseDecInfo {
        DecUserRef decUser;
        Callback<bool> useResultCallback;
    };

    void OnAfterUpdateConfig() override;
    // The service, and what follows when the user has gone on.
    virtual engine::Routine IUseDec(DecUserRef user);
    virtual engine::Routine IAfterUseDec(DecUserRef user);
    virtual void OnBeforeStartUseDec(IDecUser& user);
    virtual void OnAfterUseDec(IDecUser&) {}
    // Where the next user has to go.
    virtual engine::Node& Target() const { return GetUseDecSlot(); }

    Ref<QueueUpNode> QueueUp_;

private:
    struct Walk;
    std::shared_ptr<const Walk> Send(IDecUser& user, const engine::Node& target);
    engine::Routine IHandleNextCus();
    int UserCount() const;
    std::vector<DecUserRef>::iterator FindUser(const IDecUser& user);

    std::vector<DecUserRef> usingPersons_;
    mutable Ref<HallAndVIPRoom_DecPrefab> m_DecPrefabInfo;
    std::deque<RequestUseDecInfo> m_HopeUseThis;

    FIELDS(BaseUseableDecorateNode, BaseDecorateNode, QueueUp_)
};

} // namespace cafe
