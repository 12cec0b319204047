#pragma once

#include "branches/appointing/lists/SubbranchShopManagerScrollView.h"
#include "core/Singleton.h"
#include "engine/draw/Image.h"
#include "ui/PopBase.h"

namespace cafe {

// Which floor needs somebody, and what stands above the cards.
struct SubbranchShopManagerSelectListViewModel {
    std::string topicName, roomName; // in the player's language
    int city = 0, floorIndex = 0;
};

// The player's managers, to choose one for a floor.
class Pop_SubbranchShopManagerSelectListView final : public PopBase {
public:
    void Init(const SubbranchShopManagerSelectListViewModel& model);
    SubbranchShopManagerScrollView& Cards() const { return *m_ScrollView; }

private:
    Ref<engine::Text> m_Topic, m_RoomName;
    Ref<engine::Image> room_;
    Ref<SubbranchShopManagerScrollView> m_ScrollView;

    FIELDS(Pop_SubbranchShopManagerSelectListView, PopBase, m_Topic, m_RoomName, room_, m_ScrollView)
};

// Opens that pop. What becomes of the one who is chosen is the caller's business; the pop stays open meanwhile.
class SubbranchShopManagerSelectListViewController final
    : public Singleton<SubbranchShopManagerSelectListViewController> {
public:
    void Open(SubbranchShopManagerSelectListViewModel model, Callback<const SubbranchShopManagerViewModel&> onSelect);
    void RefreshView();
    void Close();
    // Null while it is closed.
    Pop_SubbranchShopManagerSelectListView* View() const;

private:
    friend class Singleton<SubbranchShopManagerSelectListViewController>;
    SubbranchShopManagerSelectListViewController() = default;

    void OpenPop();
    void OnClickCard(const SubbranchShopManagerViewModel& manager);

    SubbranchShopManagerSelectListViewModel Model;
    Callback<const SubbranchShopManagerViewModel&> onSelectSuc_;
};

} // namespace cafe
