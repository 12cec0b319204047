#pragma once

#include "engine/text/Text.h"
#include "ui/widgets/InputFieldHelp.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A field for the name of a flagship store.
class SubbranchStorefrontSetNameView final : public GameBase {
public:
    Listeners<const std::string&> onNamed;

    // What stands there until he types.
    void SetHint(const std::string& name) { m_InputField->SetPlaceholder(name); }

    void Created() override;
    void Shown() override;

private:
    void MTrySetName();

    Ref<InputFieldHelp> m_InputFieldHelp;
    Ref<engine::TextField> m_InputField;
    Ref<engine::Text> m_TextNotice;
    Color refusalColor_;

    FIELDS(SubbranchStorefrontSetNameView, GameBase, m_InputFieldHelp, m_InputField, m_TextNotice, refusalColor_,
           MTrySetName)
};

} // namespace cafe
