#pragma once

#include "engine/anim/Particles.h"
#include "ui/BaseSceneNode.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/widgets/CustomImageText.h"
#include "ui/widgets/PriceGround.h"
#include "ui/widgets/UIButton.h"
#include "viproom/room/VIPRoomDecorateBase.h"

#include <vector>

namespace cafe {

// The VIP room, right of the hall. Until the player buys it, it lies under sheets.
class VIPRoomSceneNode final : public BaseSceneNode {
public:
    static constexpr std::string_view kNeededSeries = "match_1003";  // has to be won first
    static constexpr std::string_view kFirstBar = "VIPDec_Bar_1001"; // comes with the room

    // Null before the main view is made.
    static VIPRoomSceneNode* GetInstance() { return instance_.Get(); }

    // The first place of that class that `where` accepts; null when there is none.
    template <class T>
    static T* Find(const std::function<bool(const T&)>& where = {}) {
        if (const VIPRoomSceneNode* const room = GetInstance()) {
            for (const Ref<BaseDecorateNode>& place : room->_VipRoomNodes) {
                auto* const found = dynamic_cast<T*>(place.Get());
                if (found != nullptr && (!where || where(*found))) {
                    return found;
                }
            }
        }
        return nullptr;
    }
    // Something for a guest to do, drawn from all that is free; null when nothing is.
    static VIPRoomDecorateBase* GetUnUseDevice();

    BaseSceneNode* Left() const override;
    GameViewSceneType ViewType() const override { return GameViewSceneType::VIPRoom; }

    void Validate() override;
    void Created() override;
    void Shown() override;
    void Hidden() override;

private:
    void Btn_UnlockVipRoom();
    void UpdateUnlockNeeds();
    static void GiveFirstBar();

    inline static Ref<VIPRoomSceneNode> instance_;

    std::vector<Ref<BaseDecorateNode>> _VipRoomNodes;
    Ref<engine::Node> opened_, _LockTrans; // one of them is there: the room, or what it looks like under sheets
    Ref<engine::Node> needsCup_;           // says so, until it is won
    Ref<UIButton> _UnlockButton;
    Ref<PriceGround> priceGround_;
    Ref<CustomImageText> _UnlockNeedCoinText;
    Ref<engine::Particles> m_PlayOnUnlock;

    FIELDS(VIPRoomSceneNode, BaseSceneNode, _VipRoomNodes, opened_, _LockTrans, needsCup_, _UnlockButton, priceGround_,
           _UnlockNeedCoinText, m_PlayOnUnlock)
};

} // namespace cafe
