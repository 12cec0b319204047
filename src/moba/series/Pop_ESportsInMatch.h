#pragma once

#include "moba/series/ESportsInMatch_AwardsArea.h"
#include "moba/series/ESportsInMatch_ButtonArea.h"
#include "moba/series/ESportsInMatch_ImageArea.h"
#include "ui/PopBase.h"

namespace cafe {

// The series that the team plays: how far it has come, what the next match brings, and the way into it.
class Pop_ESportsInMatch final : public PopBase {
public:
    void SetID(std::string_view targetID) override;
    const ESportsInMatch_ButtonArea& ButtonArea() const { return *_ButtonArea; }

protected:
    void Opened() override;

private:
    void UpdateData();

    Ref<ESportsInMatch_ImageArea> _ImageArea;
    Ref<ESportsInMatch_ButtonArea> _ButtonArea;
    Ref<ESportsInMatch_AwardsArea> _AwardsArea;
    Ref<engine::Text> m_TotalBattleText, m_SuggestBattleText;
    ESportsMatchDataGroup _DataGroup;

    FIELDS(Pop_ESportsInMatch, PopBase, _ImageArea, _ButtonArea, _AwardsArea, m_TotalBattleText, m_SuggestBattleText)
};

} // namespace cafe
