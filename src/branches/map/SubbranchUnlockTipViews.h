#pragma once

#include "core/GameBase.h"
#include "engine/base/Callback.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// The news that the next city is open.
class SubbranchUnlockNewCityTipView final : public GameBase {
public:
    static void Open(int unlockCity);

private:
    Ref<engine::Text> desTxt;
    Ref<engine::Image> m_MainIllustraction;

    FIELDS(SubbranchUnlockNewCityTipView, GameBase, desTxt, m_MainIllustraction)
};

// The news that the player may run a kind of store that only this city has.
class SubbranchUnlockNewStorefrontTipView final : public GameBase {
public:
    static void Open(std::string_view storefrontId, Callback<> onClosed = {});

private:
    Ref<engine::Text> desTxt;
    Ref<engine::Image> m_MainIllustraction;

    FIELDS(SubbranchUnlockNewStorefrontTipView, GameBase, desTxt, m_MainIllustraction)
};

} // namespace cafe
