#pragma once

#include "engine/text/Text.h"
#include "moba/series/ESportsSelectMatch_ScrollView.h"
#include "ui/PopBase.h"

namespace cafe {

// All series, a page each: their cups, what they take and what they bring. The team enrols here, and practises for
// those that it has won.
class Pop_ESportsSelectMatch final : public PopBase {
public:
    // The page of a series; null while it is out of sight.
    ESportsSelectMatch_PagePrefab* Find(std::string_view id) const;
    int FocusIndex() const { return m_FocusIndex; }

protected:
    void Opened() override;

private:
    void InitScrollView();
    engine::Routine IShowNext();

    Ref<ESportsSelectMatch_ScrollView> _ScrollView;
    Ref<engine::Text> m_TotalBattleText;
    int m_FocusIndex = -1; // the first series that was never won; -1: there is none left

    FIELDS(Pop_ESportsSelectMatch, PopBase, _ScrollView, m_TotalBattleText)
};

} // namespace cafe
