#pragma once

#include "branches/contest/PKShopMemberInfo.h"
#include "core/GameBase.h"
#include "engine/text/Text.h"

namespace cafe {

// The three strengths of a manager. The one that counts in this round stands out.
class PKStrengths final : public GameBase {
public:
    void Show(const PKShopMemberInfo& member);
    void ShowUnknown();
    void Mark(PKEventType type); // none while nobody knows what will count

private:
    Ref<engine::Text> m_Business, m_Negotiation, m_Manage;
    std::vector<Ref<engine::Node>> marks_; // in the same order

    FIELDS(PKStrengths, GameBase, m_Business, m_Negotiation, m_Manage, marks_)
};

} // namespace cafe
