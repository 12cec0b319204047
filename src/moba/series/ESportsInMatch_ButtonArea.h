#pragma once

#include "esports/series/ESportsMatchUserData.h"
#include "ui/TapPause.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/UITimerTraceInfo.h"

namespace cafe {

// Begins the next match of the series. During the break after the last one a film ends that first.
class ESportsInMatch_ButtonArea final : public GameBase {
public:
    void SetData(const ESportsMatchDataGroup& series);
    const PreinstallButton& PreButton() const { return *_PreButton; }

    void Created() override;
    void Shown() override;

private:
    int SecondsOfBreak() const;
    engine::Routine ISitOutBreak();
    void OnClickButton();
    void OfferFilm();
    static void SendStatistic();

    Ref<PreinstallButton> _PreButton;
    Ref<UITimerTraceInfo> _CDText;
    bool _IsInCD = false; // as the button shows it
    TapPause sinceShown_; // the button that enrols is in the same place
    ESportsMatchDataGroup _DataGroup;

    FIELDS(ESportsInMatch_ButtonArea, GameBase, _PreButton, _CDText)
};

} // namespace cafe
