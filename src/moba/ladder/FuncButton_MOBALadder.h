#pragma once

#include "ui/widgets/FuncButton.h"

namespace cafe {

// Opens the ranking ladder; under lock until the series is won that leads there.
class FuncButton_MOBALadder final : public FuncButton<FuncButton_MOBALadder> {
public:
    void Shown() override;
    void Hidden() override;

private:
    void OnClickButton() override;
    void CheckEnable();
    void LookForNews();

    Ref<engine::Node> m_ShowIfLocked;

    FIELDS(FuncButton_MOBALadder, BaseFuncButton, m_ShowIfLocked)
};

} // namespace cafe
