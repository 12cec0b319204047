#pragma once

#include "branches/flagship/SubbranchStorefrontStyleSelectViewModel.h"
#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/widgets/PriceGround.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// One kind of store with its picture and price. It can be built, is there already, or has to be earned.
class SubbranchStorefrontStyleSelectView final : public GameBase {
public:
    Listeners<const SubbranchStorefrontStyleSelectViewModel&> onClickBuild;

    void RefreshView(const SubbranchStorefrontStyleSelectViewModel& model);
    UIButton& BuildButton() const { return *m_BuildButton; }

private:
    void MOnClickBuild() { onClickBuild(Model); }
    void MOnClickLocked();

    SubbranchStorefrontStyleSelectViewModel Model;
    Ref<engine::Image> m_MainIllustraction;
    Ref<engine::Node> m_GrayIllustraction; // over it, where nothing can be built; never over the city's own house
    Ref<UIButton> m_BuildButton;
    Ref<PriceGround> priceGround_;
    Ref<engine::Node> m_LockedButton, m_AreadyBuild;
    Ref<engine::Text> m_BuildPrice, m_NameText;

    FIELDS(SubbranchStorefrontStyleSelectView, GameBase, m_MainIllustraction, m_GrayIllustraction, m_BuildButton,
           priceGround_, m_LockedButton, m_AreadyBuild, m_BuildPrice, m_NameText, MOnClickBuild, MOnClickLocked)
};

} // namespace cafe
