/*
 * Writes a member's three strengths, or question marks in their place, and highlights the one that
 * a round is about.
 */
#include "branches/contest/PKStrengths.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(PKStrengths);

void PKStrengths::Show(const PKShopMemberInfo& member) {
    m_Business->SetText(std::to_string(member.Business));
    m_Negotiation->SetText(std::to_string(member.Negotiate));
    m_Manage->SetText(std::to_string(member.Management));
}

void PKStrengths::ShowUnknown() {
    for (const auto& text : {m_Business, m_Negotiation, m_Manage}) {
        text->SetText("???");
    }
}

void PKStrengths::Mark(PKEventType type) {
    for (std::size_t i = 0; i < marks_.size(); ++i) {
        // Kinds count from 1 and marks from 0: PKEventNegotiation is 2 and lights marks_[1].
        // Marking another kind puts the former mark out.
        marks_[i]->SetActive(static_cast<int>(type) == static_cast<int>(i) + 1);
    }
}

} // namespace cafe
