/*
 * Keeps people in the order in which they came and sends each to the place that matches his
 * position. EnQueue adds at the end, and both forms of DeQueue go through TakeOut; after each
 * change UpdateQueue moves the others up. CloseGaps drops those whose node is gone, without any
 * callback to them, before the line is counted or its head is read.
 */
#include "hall/scene/QueueUpNode.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(QueueUpNode);

void QueueUpNode::Validate() {
    GameBase::Validate();
    // A list that already has as many places as the parent has children is kept as it is.
    if (QueuePosParent_ && QueuePos_.size() != QueuePosParent_->ChildCount()) {
        QueuePos_.clear();
        for (const auto& place : QueuePosParent_->Children()) {
            QueuePos_.emplace_back(place.get());
        }
    }
}

// ---- who waits

IQueueAbleCharacter* QueueUpNode::Peek() {
    CloseGaps();
    return m_QueueCharacterInfoList.empty() ? nullptr : m_QueueCharacterInfoList.front()->character.Get();
}

int QueueUpNode::Count() {
    CloseGaps();
    return static_cast<int>(m_QueueCharacterInfoList.size());
}

const QueueUpNode::MQueueInfo* QueueUpNode::FindQueueInfo(const IQueueAbleCharacter& character) const {
    for (const auto& each : m_QueueCharacterInfoList) {
        if (each->character.Is(character)) {
            return each.get();
        }
    }
    return nullptr;
}

bool QueueUpNode::IsInQueue(const IQueueAbleCharacter& character) const {
    const MQueueInfo* const info = FindQueueInfo(character);
    return info != nullptr && info->isInQueue;
}

int QueueUpNode::IsQueueOf(const IQueueAbleCharacter& character) const {
    int place = 0;
    for (const auto& each : m_QueueCharacterInfoList) {
        if (each->character.Is(character)) {
            return place;
        }
        ++place;
    }
    return -1;
}

// ---- coming and going

bool QueueUpNode::EnQueue(IQueueAbleCharacter& character, QueueUpdateInfo queueInfo) {
    // IsFullQueue counts through CloseGaps: with room for three and one of three gone, the count
    // falls to two and the newcomer gets in.
    if (IsFullQueue() || FindQueueInfo(character) != nullptr) {
        return false;
    }
    m_QueueCharacterInfoList.push_back(
        std::make_shared<MQueueInfo>(MQueueInfo{false, {character, character.Trans()}, std::move(queueInfo)}));
    UpdateQueue();
    return true;
}

IQueueAbleCharacter* QueueUpNode::DeQueue() {
    CloseGaps();
    return m_QueueCharacterInfoList.empty() ? nullptr : TakeOut(m_QueueCharacterInfoList.begin(), true);
}

IQueueAbleCharacter* QueueUpNode::DeQueue(IQueueAbleCharacter& character) {
    const auto place = std::find_if(m_QueueCharacterInfoList.begin(), m_QueueCharacterInfoList.end(),
                                    [&](const auto& each) { return each->character.Is(character); });
    return place == m_QueueCharacterInfoList.end() ? nullptr : TakeOut(place, false);
}

IQueueAbleCharacter* QueueUpNode::TakeOut(Line::iterator place, bool isServed) {
    // This copy keeps the entry alive after the erase, because its callback is still to be called.
    // The others are sent on first, so the callback finds the line without him.
    const std::shared_ptr<MQueueInfo> left = *place;
    m_QueueCharacterInfoList.erase(place);
    UpdateQueue();
    left->queueInfo.queueCompleteCallback(isServed);
    return left->character.Get();
}

// Somebody may have left the game while he stood here.
void QueueUpNode::CloseGaps() {
    if (std::erase_if(m_QueueCharacterInfoList, [](const auto& each) { return !each->character; }) > 0) {
        UpdateQueue();
    }
}

void QueueUpNode::UpdateQueue() {
    std::size_t place = 0;
    const Line now = m_QueueCharacterInfoList; // somebody who is there already answers at once
    for (const std::shared_ptr<MQueueInfo>& each : now) {
        // With three places and five people, the fourth and fifth get no order to move until
        // somebody before them leaves.
        if (place == QueuePos_.size()) {
            return;
        }
        const Vec2 spot = QueuePos_[place++]->WorldPosition();
        if (!each->character) {
            continue;
        }
        // Everybody is sent again at each change, so the flag lets only his first arrival start
        // the callback. The weak pointer makes an arrival do nothing once his entry has been
        // dropped.
        each->character->QueueMove(Vec3(spot, 0), {this, [info = std::weak_ptr(each)] {
                                                       const std::shared_ptr<MQueueInfo> arrived = info.lock();
                                                       if (arrived && !std::exchange(arrived->isInQueue, true)) {
                                                           arrived->queueInfo.queueStartCallback();
                                                       }
                                                   }});
    }
}

} // namespace cafe
