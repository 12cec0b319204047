#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "moba/qte/MOBAQTEInitArgs.h"

namespace cafe {

// The line of a quick game that says how hard it is, and on the ladder how strong both sides are in it.
class MOBAQTEHandle_TemplateBackground final : public BaseMonoClass {
public:
    void InitBackground(const MOBAQTEInitArgs& args);
    // "You: Control 3"
    static std::string GetPropery(MOBARuneEnum runeType, bool isPlayer, int count);

private:
    Ref<engine::Text> m_HardText;
    Ref<engine::Node> m_LadderPropery;
    Ref<engine::Text> m_PlayerProperty, m_EnemyProperty;

    FIELDS(MOBAQTEHandle_TemplateBackground, BaseMonoClass, m_HardText, m_LadderPropery, m_PlayerProperty,
           m_EnemyProperty)
};

} // namespace cafe
