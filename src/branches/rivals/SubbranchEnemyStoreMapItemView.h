#pragma once

#include "branches/records/SubbranchUserData.h"
#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/widgets/PriceGround.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A place on the map of a city: a rival's store, or the gathering where contracts are to be won. It shows how far the
// player has got with it.
class SubbranchEnemyStoreMapItemView final : public GameBase {
public:
    UIButton& Button() const { return *m_Button; }
    PriceGround& Price() const { return *priceGround_; }

    void SetInit(std::string_view name, std::string_view icon, std::int64_t price);
    // Shows the place in that state at once.
    void SetState(EnemyStoreState state, bool isSpecialPlace);
    // The same a moment later, with a little scene of how it came to that.
    void UpdateAnimState(EnemyStoreState state, bool isSpecialPlace);

private:
    engine::Routine Change(EnemyStoreState state, bool isSpecialPlace);

    Ref<engine::Animator> m_Animator;
    Ref<engine::Image> m_CityIcon;
    Ref<engine::Text> m_NameText, m_PriceText;
    Ref<PriceGround> priceGround_;
    Ref<UIButton> m_Button;

    FIELDS(SubbranchEnemyStoreMapItemView, GameBase, m_Animator, m_CityIcon, m_NameText, m_PriceText, priceGround_,
           m_Button)
};

} // namespace cafe
