/*
 * Opens the store's window and puts a city's house into its scroll area. Prepare() can be called
 * ahead to get the slow first read over. Build() needs the open window and sets skin_, on which
 * Floor() and ScrollToFloor() depend.
 */
#include "branches/flagship/SubbranchFlagshipStoreView.h"

#include "engine/templates/ComponentType.h"
#include "startup/AssetBundleManager.h"
#include "ui/WindowManager.h"
#include "ui/names/WindowName.h"

namespace cafe {

COMPONENT(SubbranchFlagshipStoreView);

using engine::Node;

namespace {

// The result is dereferenced, so the bundle must be loaded and hold a house under the city's name.
Node& MakeHouse(int city, Node* parent = nullptr) {
    return *AssetBundleManager::Instance().MakeNode(
        Subbranch::ab_flagship, Format("SubbranchFlagshipSkinView_{}", Subbranch::CityName(city)), parent);
}

} // namespace

void SubbranchFlagshipStoreView::Prepare(int city) {
    // Made only to have it read, and gone again at once.
    MakeHouse(city).DestroyNow();
}

SubbranchFlagshipStoreView* SubbranchFlagshipStoreView::OpenWindow() {
    return WindowManager::Instance().Open<SubbranchFlagshipStoreView>(WindowName::SubbranchFlagshipStoreView,
                                                                      Subbranch::ab_flagship);
}

void SubbranchFlagshipStoreView::CloseWindow() {
    WindowManager::Instance().Close(WindowName::SubbranchFlagshipStoreView);
    WindowManager::Instance().RemoveInstance(WindowName::SubbranchFlagshipStoreView);
}

SubbranchFlagshipSkinView& SubbranchFlagshipStoreView::Build(int city) {
    Node& house = MakeHouse(city, &m_Content->Content());
    skin_ = house.Get<SubbranchFlagshipSkinView>();
    house.SetActive(true);
    m_EnemyStoreProgress->SetText(
        Format("{}/{}", Subbranch::GetEnemyStoreHasBuyCount(city), Subbranch::GetEnemyStoreConfigCount(city)));
    m_Content->SetOffset(m_Content->MaxOffset()); // at the door
    return *skin_;
}

void SubbranchFlagshipStoreView::ScrollToFloor(int floor, float seconds) {
    // The floor's place as the scroll area sees it. With the offset at 300 and the floor at y 120,
    // the new offset is 180.
    const float above = m_Content->GetNode().FromWorld(Floor(floor)->GetNode().WorldPosition()).y;
    m_Content->ScrollTo(m_Content->Offset() - Vec2(0, above), seconds);
}

} // namespace cafe
