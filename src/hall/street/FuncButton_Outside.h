#pragma once

#include "engine/draw/ShineSweep.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// The way into the street. It shines while there are flyers to hand out.
class FuncButton_Outside final : public FuncButton<FuncButton_Outside> {
public:
    UIButton* GetButton() const { return GetNode().Get<UIButton>(); }

    void Started() override;
    void Shown() override;
    void Hidden() override;
    void Step() override;

protected:
    void OnClickButton() override;

private:
    void OnFlyerCountChanged();

    Ref<engine::ShineSweep> m_Shiny;

    FIELDS(FuncButton_Outside, BaseFuncButton, m_Shiny)
};

} // namespace cafe
