/*
 * Keeps the floor that people walk on in step with what has been bought for the hall. After a
 * short wait the hall's component lets every listed obstacle register; each then switches its node
 * on once its own id is owned. The doorway works the other way round: its node goes off once the
 * bar counter zone has a decoration in use. A piece put in place or a doorway opened makes the
 * hall look at its floor again.
 */
#include "characters/walkers/AStartObstacles.h"

#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/templates/ComponentType.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/scene/HallSceneNode.h"
#include "platform/EventCenter.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

void RescanHallFloor() {
    if (HallSceneNode* const hall = HallSceneNode::GetInstance()) {
        hall->FloorChanged();
    }
}

} // namespace

COMPONENT(AStartHallObstacles);
COMPONENT(AStartObstacles);

// ---- of one decoration

void AStartHallObstacles::Regist() {
    EventCenter::AddEvent(this, "BuyHallItem", {this, &AStartHallObstacles::OnBuyHallItem});
    // The event only tells of purchases from now on; the record covers the earlier ones.
    if (GameDataManager::Record<HallDecorationUserData>().HasDecoration(m_ID)) {
        Block();
    }
}

void AStartHallObstacles::Destroyed() {
    if (EventCenter::Exists()) {
        EventCenter::RemoveEvent(this);
    }
    BaseMonoClass::Destroyed();
}

void AStartHallObstacles::OnBuyHallItem(const std::any& id) {
    // The pointer form of any_cast gives null for another type instead of throwing, so an event
    // that doesn't carry a std::string is passed over.
    if (const auto* const bought = std::any_cast<std::string>(&id); bought != nullptr && *bought == m_ID) {
        Block();
    }
}

void AStartHallObstacles::Block() {
    GetNode().SetActive(true);
    RescanHallFloor();
}

// ---- of the hall

void AStartObstacles::Started() {
    BaseMonoClass::Started();
    EventCenter::AddEvent(this, "UnlockVipRoom", {this, [this](const std::any&) { UpdateVipRoomObstacles(); }});
    StartRoutine(IRegist());
}

void AStartObstacles::Destroyed() {
    if (EventCenter::Exists()) {
        EventCenter::RemoveEvent(this);
    }
    BaseMonoClass::Destroyed();
}

engine::Routine AStartObstacles::IRegist() {
    constexpr float kFurnished = 2;
    // The listener for the VIP room is in place already, so an unlocking during these two seconds
    // is handled at once.
    co_await engine::Seconds(kFurnished);
    for (const Ref<AStartHallObstacles>& obstacle : m_obstacles) {
        obstacle->Regist();
    }
    UpdateVipRoomObstacles();
}

void AStartObstacles::UpdateVipRoomObstacles() {
    const auto& decorations = GameDataManager::Record<HallDecorationUserData>();
    const bool isOpen = !decorations.GetUsedDecoration(HallDecorateTypeEnum::BarcounterZone).empty();
    m_VipRoomObstacles->SetActive(!isOpen);
    if (isOpen) {
        RescanHallFloor();
    }
}

} // namespace cafe
