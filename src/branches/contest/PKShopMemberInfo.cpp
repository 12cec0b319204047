/*
 * Picks the strength that a kind of round asks for, and puts strengths into words for the player.
 */
#include "branches/contest/PKShopMemberInfo.h"

#include "config/LanguageManager.h"

namespace cafe {

int PKShopMemberInfo::Strength(PKEventType type) const {
    switch (type) {
    case PKEventType::PKEventBusiness:
        return Business;
    case PKEventType::PKEventNegotiation:
        return Negotiate;
    case PKEventType::PKEventManage:
        return Management;
    case PKEventType::PKEventUnknown:
        // Unknown ends in 0, which is why PKCourse::EventResult draws a real kind before it asks
        // either side.
        break;
    }
    return 0;
}

namespace {

std::string NameAndValue(std::string_view textID, int value) {
    // The inner call turns the ID into a word; the outer one joins it with the number.
    return ExtendMethods::ToLanguage("{0}:{1}", ExtendMethods::ToLanguage(textID), value);
}

} // namespace

std::string SubbranchPKAttributeModel::GetBusinessString() const {
    return NameAndValue("Business", business);
}
std::string SubbranchPKAttributeModel::GetNegotiateString() const {
    return NameAndValue("Negotiate", negotiate);
}
std::string SubbranchPKAttributeModel::GetManagementString() const {
    return NameAndValue("Management", management);
}

} // namespace cafe
