#pragma once

#include "engine/anim/Particles.h"
#include "esports/scene/BaseESportsAreaNode.h"
#include "ui/BaseSceneNode.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/widgets/CustomImageText.h"
#include "ui/widgets/PriceGround.h"
#include "ui/widgets/UIButton.h"

#include <vector>

namespace cafe {

// The club, left of the hall. Until the player buys it, it lies under sheets.
class ESportsSceneNode final : public BaseSceneNode {
public:
    // Null before the main view is made.
    static ESportsSceneNode* GetInstance() { return instance_.Get(); }

    BaseESportsAreaNode* FindArea(ESportsAreaTypeEnum type) const;

    BaseSceneNode* Right() const override;
    GameViewSceneType ViewType() const override { return GameViewSceneType::ESports; }

    void Validate() override;
    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    void OnFocus() override;
    void LoseFocust() override;

private:
    void TryUnlockESports();
    void UpdateUnlockNeeds();

    inline static Ref<ESportsSceneNode> instance_;

    std::vector<Ref<BaseESportsAreaNode>> areas_;
    Ref<engine::Node> opened_, _LockTrans; // one of them is there: the room, or what it looks like under sheets
    Ref<UIButton> _UnlockButton;
    Ref<PriceGround> priceGround_;
    Ref<CustomImageText> _UnlockNeedCoinText, _UnlockNeedMembersText;
    Ref<engine::Particles> m_PlayOnUnlock;

    FIELDS(ESportsSceneNode, BaseSceneNode, areas_, opened_, _LockTrans, _UnlockButton, priceGround_,
           _UnlockNeedCoinText, _UnlockNeedMembersText, m_PlayOnUnlock)
};

} // namespace cafe
