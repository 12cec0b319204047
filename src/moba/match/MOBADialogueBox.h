#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "engine/ui/ScrollArea.h"

#include <deque>

namespace cafe {

// What the commentator has said, the latest at the bottom. Who has scrolled up to read isn't pulled down.
class MOBADialogueBox final : public GameBase {
public:
    void AddText(std::string_view text);
    void ClearTexts();

private:
    void MUpdateTextBuffer();
    bool GetIsCurrentAdsorbBottom() const;

    Ref<engine::ScrollArea> m_ScrollView;
    Ref<engine::Text> m_Text;
    int m_LimitLine = 9999;

    std::deque<std::string> m_History;

    FIELDS(MOBADialogueBox, GameBase, m_ScrollView, m_Text, m_LimitLine)
};

} // namespace cafe
