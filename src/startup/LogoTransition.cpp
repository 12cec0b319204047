/*
 * Shows the logo once: fade in, shine, a short hold, fade out, then the callback and its own end.
 * `Create` prepares the node and activates it; `Started` sets `Play` going.
 */
#include "startup/LogoTransition.h"

#include "engine/anim/Moves.h"
#include "engine/files/Bundles.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

namespace cafe {

using engine::EndOf;
using engine::FadeTo;

COMPONENT(LogoTransition);

LogoTransition* LogoTransition::Create(bool taptapChanel) {
    engine::Bundles::Get().LoadNow("firstscene"); // nothing else is open yet
    engine::Node& node = engine::Templates::Get().Make("LogoTransition");
    auto* const logo = node.Get<LogoTransition>();
    if (logo == nullptr) {
        return nullptr;
    }
    if (logo->m_TaptapChannelIcon) {
        logo->m_TaptapChannelIcon->SetActive(taptapChanel);
    }
    // Transparent before it is activated, so the logo doesn't flash up ahead of its fade.
    logo->m_Group->SetAlpha(0);
    node.SetActive(true);
    return logo;
}

void LogoTransition::Validate() {
    GameBase::Validate();
    // `Create` and `Play` use the group without a check, so one is added where the template has
    // none.
    if (!m_Group) {
        m_Group = GetNode().GetOrAdd<engine::AlphaGroup>();
    }
    if (!m_Shiny && m_LogoImage) {
        m_Shiny = m_LogoImage->GetNode().GetBelow<engine::ShineSweep>(true);
    }
}

void LogoTransition::Started() {
    GameBase::Started();
    StartRoutine(Play());
}

engine::Routine LogoTransition::Play() {
    co_await EndOf(FadeTo(m_Group, 1, 1));
    if (m_Shiny) {
        m_Shiny->PlayOnce();
        // Whatever ends it, the game goes on.
        co_await engine::Until([this] { return !m_Shiny || !m_Shiny->IsLive() || !m_Shiny->IsPlaying(); });
    }
    co_await engine::Seconds(0.8F);
    co_await EndOf(FadeTo(m_Group, 0, 1));
    // Called while the node still exists; whoever wants to hear of it must set it before the fade
    // ends.
    onComplete();
    GetNode().Destroy();
}

} // namespace cafe
