#pragma once

#include "core/GameBase.h"
#include "hall/scene/PartRef.h"

#include <list>
#include <memory>

namespace cafe {

// Somebody who can stand in a line.
class IQueueAbleCharacter {
public:
    virtual engine::Node& Trans() const = 0;
    // Walks to a place in the line and calls back there.
    virtual void QueueMove(Vec3 newQueuePos, Callback<> moveArriveCallback) = 0;

protected:
    ~IQueueAbleCharacter() = default;
};

struct QueueUpdateInfo {
    int indexOfQueue = 0;
    Callback<> queueStartCallback;        // when he first stands in the line
    Callback<bool> queueCompleteCallback; // when he leaves it: true from its head, false when he was taken out
};

// People who want the same thing, one behind the other. The places of the line are the children of `QueuePosParent`;
// who finds none waits where he is until one is free.
class QueueUpNode final : public GameBase {
public:
    struct MQueueInfo {
        bool isInQueue = false; // has reached his place at least once
        PartRef<IQueueAbleCharacter> character;
        QueueUpdateInfo queueInfo;
    };

    // Null when nobody waits.
    IQueueAbleCharacter* Peek();
    int Count();
    int MaxQueue() const { return MaxQueue_; }
    void SetMaxQueue(int max) { MaxQueue_ = max; }
    bool IsFullQueue() { return Count() >= MaxQueue_; }

    const MQueueInfo* FindQueueInfo(const IQueueAbleCharacter& character) const;
    bool IsInQueue(const IQueueAbleCharacter& character) const;
    // His place, 0 for the first; -1 when he isn't in the line.
    int IsQueueOf(const IQueueAbleCharacter& character) const;

    // False when the line is full or he stands in it already.
    bool EnQueue(IQueueAbleCharacter& character, QueueUpdateInfo queueInfo = {});
    IQueueAbleCharacter* DeQueue();
    IQueueAbleCharacter* DeQueue(IQueueAbleCharacter& character);
    // Sends everybody to his place.
    void UpdateQueue();

    void Validate() override;

private:
    using Line = std::list<std::shared_ptr<MQueueInfo>>;
    IQueueAbleCharacter* TakeOut(Line::iterator place, bool isServed);
    void CloseGaps();

    Ref<engine::Node> QueuePosParent_;
    std::vector<Ref<engine::Node>> QueuePos_; // the first is the head's
    Line m_QueueCharacterInfoList;
    int MaxQueue_ = 1;

    FIELDS(QueueUpNode, GameBase, QueuePosParent_, QueuePos_, MaxQueue_)
};

} // namespace cafe
