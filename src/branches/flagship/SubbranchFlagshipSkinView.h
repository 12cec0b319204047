#pragma once

#include "branches/flagship/SubbranchStorefrontViewController.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// The house of a flagship store as it stands in its city, with its floors and the name over the door.
class SubbranchFlagshipSkinView final : public GameBase {
public:
    // Null for a floor that it doesn't have.
    SubbranchStorefrontViewController* GetStorefront(int floor) const;
    void SetFlagshipName(const std::string& name) { m_FlagshipName->SetText(name); }
    UIButton& RenameButton() const { return *m_FlagshipReName; }

private:
    std::vector<Ref<SubbranchStorefrontViewController>> m_Storefronts; // from the ground up
    Ref<engine::Text> m_FlagshipName;
    Ref<UIButton> m_FlagshipReName;

    FIELDS(SubbranchFlagshipSkinView, GameBase, m_Storefronts, m_FlagshipName, m_FlagshipReName)
};

} // namespace cafe
