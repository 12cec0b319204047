/*
 * Leads each user of a decoration from his request to the end of the service. UseDec stores the
 * request and starts one IHandleNextCus for it, which takes the oldest request, brings the user
 * through the line if there is one, walks him to the target, runs IUseDec and reports the result.
 * usingPersons_ holds who takes up room, and its live entries against the template's limit decide
 * whether the next one may come. Subclasses change the service through IUseDec, IAfterUseDec,
 * Target and the two hooks around the service.
 */
#include "hall/scene/BaseUseableDecorateNode.h"

#include "core/LLog.h"
#include "engine/templates/ComponentType.h"
#include "hall/scene/HallAndVIPRoom_DecPrefab.h"

namespace cafe {

using engine::NextFrame;
using engine::Node;
using engine::Routine;
using engine::Until;

void BaseUseableDecorateNode::UseDec(IDecUser& user, Callback<bool> useResult) {
    m_HopeUseThis.push_back({RefTo(user), std::move(useResult)});
    StartRoutine(IHandleNextCus());
}

bool BaseUseableDecorateNode::IsDeviceUse() const {
    // A request leaves m_HopeUseThis as soon as its routine takes it, and its user counts again
    // only from AddUser on.
    return !m_HopeUseThis.empty() || UserCount() > 0;
}

// ---- what the decoration's template says

void BaseUseableDecorateNode::OnAfterUpdateConfig() {
    BaseDecorateNode::OnAfterUpdateConfig();
    // The picture may be new, so the kept definition is replaced. Without one, or with a limit of
    // 0, GetIsUseableSiteNow stays false and nobody is served.
    m_DecPrefabInfo = FindPrefabDefine();
    if (!m_DecPrefabInfo || m_DecPrefabInfo->LimitUserCount() == 0) {
        LLog::e(GetNode().Name(), "无预制体信息、或者可使用槽 为0 ");
    }
}

HallAndVIPRoom_DecPrefab* BaseUseableDecorateNode::TryGetDecPrefabInfo() const {
    if (!m_DecPrefabInfo) {
        m_DecPrefabInfo = FindPrefabDefine();
    }
    return m_DecPrefabInfo.Get();
}

bool BaseUseableDecorateNode::GetIsUseableSiteNow() const {
    const HallAndVIPRoom_DecPrefab* const info = TryGetDecPrefabInfo();
    return info != nullptr && UserCount() < info->LimitUserCount();
}

Node& BaseUseableDecorateNode::GetUseDecSlot() const {
    const int count = UserCount();
    // The last user's slot follows from the count: three users give index 2. Nobody and one user
    // both give index 0, so the first slot can be asked for before anyone is added.
    const auto index = static_cast<std::size_t>(std::max(count - 1, 0));
    const HallAndVIPRoom_DecPrefab* const info = TryGetDecPrefabInfo();
    const std::size_t slots = info != nullptr ? info->UsingSlots().size() : 0;
    if (index >= slots) {
        LLog::e(GetNode().Name(), Format("设施的座位数量异常，使用人数{},座位数{}", count, slots));
        return GetNode();
    }
    const Ref<Node>& slot = info->UsingSlots()[index];
    return slot ? *slot : GetNode();
}

Vec3 BaseUseableDecorateNode::GetArriveDecPosition() const {
    const HallAndVIPRoom_DecPrefab* const info = TryGetDecPrefabInfo();
    return info != nullptr && info->MoveArriveTarget() != nullptr ? info->MoveArriveTarget()->WorldPosition()
                                                                  : GetNode().WorldPosition();
}

// ---- who uses it

int BaseUseableDecorateNode::UserCount() const {
    // Users who have left the game leave empty references behind; these take up no room and are
    // cleared out at the next AddUser.
    return static_cast<int>(std::count_if(usingPersons_.begin(), usingPersons_.end(),
                                          [](const DecUserRef& user) { return static_cast<bool>(user); }));
}

void BaseUseableDecorateNode::AddUser(IDecUser& user) {
    std::erase_if(usingPersons_, [](const DecUserRef& each) { return !each; });
    if (FindUser(user) != usingPersons_.end()) {
        LLog::e(GetNode().Name(), "尝试添加相同 dec user");
        return;
    }
    usingPersons_.push_back(RefTo(user));
}

void BaseUseableDecorateNode::RmUser(IDecUser& user) {
    const auto found = FindUser(user);
    if (found == usingPersons_.end()) {
        LLog::e(GetNode().Name(), "尝试移除不存在的 dec user");
        return;
    }
    usingPersons_.erase(found);
}

std::vector<DecUserRef>::iterator BaseUseableDecorateNode::FindUser(const IDecUser& user) {
    return std::find_if(usingPersons_.begin(), usingPersons_.end(),
                        [&](const DecUserRef& each) { return each.Is(user); });
}

// ---- serving

// Somebody on his way to a place.
struct BaseUseableDecorateNode::Walk {
    bool hasArrived = false, hasFailed = false;
};

std::shared_ptr<const BaseUseableDecorateNode::Walk> BaseUseableDecorateNode::Send(IDecUser& user, const Node& target) {
    // The walk is shared with both callbacks, so they can still write to it when the routine that
    // waited for it has ended.
    const auto walk = std::make_shared<Walk>();
    user.GetNav().AddDestination(target.WorldPosition(), {this, [walk] { walk->hasArrived = true; }},
                                 {this, [walk] { walk->hasFailed = true; }}, false);
    return walk;
}

// Each of these waits ends, too, when the user has left the game. Those that hold something have names: g++ 12 destroys
// what an unnamed one holds twice.
Routine BaseUseableDecorateNode::IHandleNextCus() {
    if (m_HopeUseThis.empty()) {
        co_return;
    }
    const Ref<Node> target = Target();
    const RequestUseDecInfo request = std::move(m_HopeUseThis.front());
    const DecUserRef user = request.decUser;
    m_HopeUseThis.pop_front();

    std::shared_ptr<const Walk> walk;
    if (!QueueUp_) {
        walk = Send(*user, *target);
        // Without a line, several may walk here at once. Arriving isn't enough: each also waits at
        // the target until there is room, and is added only after that.
        const Until isThere(
            [this, user, walk] { return !user || walk->hasFailed || (walk->hasArrived && GetIsUseableSiteNow()); });
        co_await isThere;
    } else {
        auto* const waiting = dynamic_cast<IQueueAbleCharacter*>(user.Get());
        if (waiting == nullptr || !QueueUp_->EnQueue(*waiting)) {
            request.useResultCallback(false);
            co_return;
        }
        // The user is checked first because waiting is a plain pointer that is no good once he is
        // gone. His turn comes when he is at the head, has reached his place in the line and there
        // is room.
        co_await Until([this, user, waiting] {
            return !user || QueueUp_->IsQueueOf(*waiting) < 0 ||
                   (QueueUp_->Peek() == waiting && QueueUp_->IsInQueue(*waiting) && GetIsUseableSiteNow());
        });
        if (user && QueueUp_->IsQueueOf(*waiting) < 0) { // somebody else has taken him out
            request.useResultCallback(false);
            co_return;
        }
        if (user) {
            // He is added before he walks, which keeps his room for him: with a limit of 1 the
            // count is now 1, so the next in line waits until RmUser.
            QueueUp_->DeQueue();
            AddUser(*user);
            walk = Send(*user, *target);
            const Until isThere([user, walk] { return !user || walk->hasFailed || walk->hasArrived; });
            co_await isThere;
        }
    }
    // This must come before walk is read, which is still empty if he left while in the line.
    // Nobody hears a result for a user who is gone.
    if (!user) {
        co_return;
    }
    if (walk->hasFailed) {
        // Only those from the line have been added by now; for the others RmUser would log an
        // error.
        if (FindUser(*user) != usingPersons_.end()) {
            RmUser(*user);
        }
        request.useResultCallback(false);
        co_return;
    }

    if (!QueueUp_) {
        AddUser(*user);
    }
    user->BeforeStartUseDec(*this);
    OnBeforeStartUseDec(*user);
    co_await IUseDec(user);
    if (!user) {
        co_return;
    }
    user->AfterUseDec(*this);
    OnAfterUseDec(*user);
    // The room is given back after both hooks but before the callback, so whoever hears the result
    // already finds it free.
    RmUser(*user);
    request.useResultCallback(true);
    co_await IAfterUseDec(user);
}

Routine BaseUseableDecorateNode::IUseDec(DecUserRef) {
    co_await NextFrame{};
}
Routine BaseUseableDecorateNode::IAfterUseDec(DecUserRef) {
    co_await NextFrame{};
}

void BaseUseableDecorateNode::OnBeforeStartUseDec(IDecUser& user) {
    // The slot is worked out from the count, so the user must have been added before this.
    user.GetTransform().SetWorldPosition(GetUseDecSlot().WorldPosition());
    if (const HallAndVIPRoom_DecPrefab* const info = TryGetDecPrefabInfo()) {
        user.PlayAnim(info->UseDecActionName());
    }
}

} // namespace cafe
