#pragma once

#include "ui/widgets/FuncButton.h"

namespace cafe {

// The way to the computers. It shows when they are too slow.
class FuncButton_PCLevelUp final : public FuncButton<FuncButton_PCLevelUp> {
public:
    void UpdateState();

    void Shown() override;
    void Hidden() override;

private:
    void OnClickButton() override;

    Ref<engine::Node> m_ShowIfDebuff, m_LockedIcon;

    FIELDS(FuncButton_PCLevelUp, BaseFuncButton, m_ShowIfDebuff, m_LockedIcon)
};

} // namespace cafe
