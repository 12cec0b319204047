#pragma once

#include "esports/series/ESportsMatchUserData.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// Enrols the team in a series, or begins practice for one that it has won.
class ESportsSelectMatch_ButtonArea final : public GameBase {
public:
    void SetData(const ESportsMatchDataGroup& series);
    const PreinstallButton& PreButton() const { return *_PreButton; }

    void Created() override;

private:
    void OnClickButton();
    void Practise();
    void Enroll();

    Ref<PreinstallButton> _PreButton;
    ESportsMatchDataGroup _DataGroup;

    FIELDS(ESportsSelectMatch_ButtonArea, GameBase, _PreButton)
};

} // namespace cafe
