#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/draw/ShineSweep.h"
#include "engine/draw/SortingGroup.h"

namespace cafe {

// The first thing that a player sees: the makers' logo, while the first bundles are opened behind it.
class LogoTransition final : public GameBase {
public:
    // One of the channels that hand out the game wants its own icon beside the logo.
    static LogoTransition* Create(bool taptapChanel);

    // When it has faded; it ends itself.
    Callback<> onComplete;

    void Validate() override;
    void Started() override;

private:
    engine::Routine Play();

    Ref<engine::AlphaGroup> m_Group;
    Ref<engine::Image> m_LogoImage;
    Ref<engine::ShineSweep> m_Shiny; // the one on the logo, where nothing is said
    Ref<engine::Node> m_TaptapChannelIcon;

    FIELDS(LogoTransition, GameBase, m_Group, m_LogoImage, m_Shiny, m_TaptapChannelIcon)
};

} // namespace cafe
