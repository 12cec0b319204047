#pragma once

#include "engine/text/Text.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// The side panel shows it for as long as notifications are off.
class FuncButton_LocalNotification final : public FuncButton<FuncButton_LocalNotification> {
public:
    void Started() override;

private:
    void OnClickButton() override;

    Ref<engine::Text> m_Text;

    FIELDS(FuncButton_LocalNotification, BaseFuncButton, m_Text)
};

} // namespace cafe
