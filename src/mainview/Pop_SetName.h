#pragma once

#include "engine/text/Text.h"
#include "engine/text/TextField.h"
#include "engine/ui/Button.h"
#include "ui/PopBase.h"
#include "ui/widgets/InputFieldHelp.h"

namespace cafe {

// The player gives his café a name. The sign shows at once how it will read.
class Pop_SetName final : public PopBase {
public:
    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    void Opened() override;

private:
    std::string SignText() const;
    void ShowName();
    void Say(const std::string& refusal);
    void OnClickButton();
    engine::Routine Submit();

    Ref<InputFieldHelp> _InputFieldHelp;
    Ref<engine::TextField> m_InputField;
    Ref<engine::Text> _TextNotice; // what a name is for, or why this one isn't one
    Ref<engine::Button> _Button;
    Ref<engine::Text> sign_, suffix_; // the suffix stands behind every name
    engine::Color refusalColor_, hintColor_;

    FIELDS(Pop_SetName, PopBase, _InputFieldHelp, m_InputField, _TextNotice, _Button, sign_, suffix_, refusalColor_)
};

} // namespace cafe
