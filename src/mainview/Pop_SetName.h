#pragma once

#include "engine/text/Text.h"
#include "engine/text/TextField.h"
#include "engine/ui/Button.h"
#include "ui/PopBase.h"
#include "ui/widgets/InputFieldHelp.h"

namespace cafe {

// The player gives his café a name.
class Pop_SetName final : public PopBase {
public:
    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    void Opened() override;

private:
    void OnClickButton();
    engine::Routine Submit();

    Ref<InputFieldHelp> _InputFieldHelp;
    Ref<engine::TextField> m_InputField;
    Ref<engine::Text> _TextNotice; // what a name is for, or why this one isn't one
    Ref<engine::Button> _Button;

    FIELDS(Pop_SetName, PopBase, _InputFieldHelp, m_InputField, _TextNotice, _Button)
};

} // namespace cafe
