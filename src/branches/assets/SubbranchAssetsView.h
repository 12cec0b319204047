#pragma once

#include "config/branch/SubbranchAssetsCfg.h"
#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/widgets/PriceGround.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// What the player has to do with an asset, in the order in which they are listed.
enum class SubbranchAssetState { OnSale, Locked, Owned };

// One of the fine things on the list.
class SubbranchAssetsView final : public GameBase {
public:
    Listeners<const SubbranchAssetsCfg&> onClick; // the player wants it

    void UpdateContent(const SubbranchAssetsCfg& asset);
    engine::Node& AwardIcon() const { return m_AwardIcon->GetNode(); } // from where the reputation flies

    void Created() override;

    static SubbranchAssetState StateOf(const SubbranchAssetsCfg& asset);

private:
    const SubbranchAssetsCfg* asset_ = nullptr; // tables stay where they are

    Ref<UIButton> m_PurchaseButton, m_LockPurchaseButton;
    Ref<PriceGround> priceGround_;
    Ref<engine::Text> m_NameText, m_IntroduceText, m_AwardText, m_PriceText, m_LockPurchaseButtonTxt;
    Ref<engine::Node> m_HasPurchase, m_Mask;
    Ref<engine::Image> m_HeadIcon, m_AwardIcon;

    FIELDS(SubbranchAssetsView, GameBase, m_PurchaseButton, m_LockPurchaseButton, priceGround_, m_NameText,
           m_IntroduceText, m_AwardText, m_PriceText, m_LockPurchaseButtonTxt, m_HasPurchase, m_Mask, m_HeadIcon,
           m_AwardIcon)
};

} // namespace cafe
