#pragma once

#include "engine/text/Text.h"
#include "ui/widgets/FuncButton.h"
#include "ui/widgets/UITimerTraceInfo.h"

// The club's buttons around the main view that belong to no screen of their own.
namespace cafe {

// The page with the whole team.
class FuncButton_ESportsTeamManagement final : public FuncButton<FuncButton_ESportsTeamManagement> {
    void OnClickButton() override;
    FIELDS(FuncButton_ESportsTeamManagement, BaseFuncButton)
};

// The trophies of the collection.
class FuncButton_Trophy final : public FuncButton<FuncButton_Trophy> {
    void OnClickButton() override;
    FIELDS(FuncButton_Trophy, BaseFuncButton)
};

// The matches to enrol for, or the next one of the series that runs, with the break before it.
class FuncButton_Match final : public FuncButton<FuncButton_Match> {
public:
    void UpdateButton();

    void Shown() override;
    void Hidden() override;

private:
    void OnClickButton() override;

    Ref<engine::Text> _BtnText;
    Ref<UITimerTraceInfo> m_CDInfo;

    FIELDS(FuncButton_Match, BaseFuncButton, _BtnText, m_CDInfo)
};

} // namespace cafe
