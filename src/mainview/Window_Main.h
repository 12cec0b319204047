#pragma once

#include "engine/scene/Node.h"
#include "ui/WindowBase.h"
#include "ui/names/GameViewSceneType.h"

namespace cafe {

struct OnSceneNodeFocusedArgs;

// What lies over the main view: the buttons and counters of the part that the player looks at.
class Window_Main final : public WindowBase {
public:
    void UpdateUI(GameViewSceneType viewType);
    void UpdateUI() { UpdateUI(m_ViewType); }
    // While another view lies over this one, nothing here takes taps.
    void ToggleUIMask(bool visible);
    // For the street, which lies behind this window: taps go through, and only the counters are seen.
    void ShowOnlyCounters(bool isOnly);

    void Started() override;
    void Shown() override;
    void Hidden() override;

private:
    using Nodes = std::vector<Ref<engine::Node>>;
    void SetShowHallUI(GameViewSceneType viewType);
    void SetShowESportsUI(GameViewSceneType viewType);
    void SetShowVipRoomUI(GameViewSceneType viewType);
    static bool IsOwned(GameViewSceneType room);
    static void ToggleVisible(const Nodes& objects, bool visible);
    void OnFocused(const OnSceneNodeFocusedArgs& args);

    Nodes m_HallUI, m_ESportsUI, m_VipRoomUI; // for one part only
    Nodes m_CircleButtonParents;              // round buttons, for every part that the player has
    Nodes branchCounters_;                    // in the hall, once the branch stores are open
    Nodes indoors_;                           // all but the counters
    Ref<engine::Node> m_BlockMask;
    Ref<engine::Node> m_MiJiObj; // the book of tips
    GameViewSceneType m_ViewType = GameViewSceneType::Hall;

    FIELDS(Window_Main, WindowBase, m_HallUI, m_ESportsUI, m_VipRoomUI, m_CircleButtonParents, m_BlockMask, m_MiJiObj,
           branchCounters_, indoors_)
};

} // namespace cafe
