/*
 * Shows the kinds of the rounds in a row of slots and marks how each went. SetEvent comes first,
 * since PlayEnter takes the kind from the copy stored there. For a round, PlayEnter sets the mark
 * "Now", and PlayEnd with the same index replaces it by the result.
 */
#include "branches/contest/PKEventIcons.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(PKEventIcons);

std::string_view PKEventIcons::PictureOf(PKEventType type) {
    switch (type) {
    case PKEventType::PKEventBusiness:
        return "Subbranch_Manager_PK_Event_Business_icon";
    case PKEventType::PKEventNegotiation:
        return "Subbranch_Manager_PK_Event_Negotiation_icon";
    case PKEventType::PKEventManage:
        return "Subbranch_Manager_PK_Event_Manage_icon";
    case PKEventType::PKEventUnknown:
        break;
    }
    // Outside the switch, so a value that is no named kind gets this picture too.
    return "Subbranch_Manager_PK_Event_Unknown_icon";
}

void PKEventIcons::SetEvent(const std::vector<PKEventType>& rounds) {
    rounds_ = rounds;
    for (std::size_t i = 0; i < eventIcons.size(); ++i) {
        // With 5 slots and 3 rounds, the last two slots go off. There must be a light for each
        // icon, as one index serves both.
        eventSlotsLights[i]->SetActive(i < rounds.size());
        if (i < rounds.size()) {
            eventIcons[i]->SetPicture(PictureOf(rounds[i]));
        }
    }
}

void PKEventIcons::PlayEnter(int index) {
    const auto place = static_cast<std::size_t>(index);
    eventSlotsLights.at(place)->Find("Now")->SetActive(true);
    m_EventIcon->SetPicture(PictureOf(rounds_.at(place)));
    m_Animator->PlayAnywhere("Subbranch_Manager_PK_Eventicon_Enter");
}

void PKEventIcons::PlayEnd(int index, bool isWin) {
    engine::Node& light = *eventSlotsLights.at(static_cast<std::size_t>(index));
    // The marks are looked up by name and used directly, so each light needs children with exactly
    // these names.
    light.Find("Now")->SetActive(false);
    light.Find(isWin ? "Won" : "Lost")->SetActive(true);
    m_Animator->PlayAnywhere(isWin ? "Subbranch_Manager_PK_Eventicon_WinEnter"
                                   : "Subbranch_Manager_PK_Eventicon_LoseEnter");
}

} // namespace cafe
