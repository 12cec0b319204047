/*
 * Keeps the commentator's lines in a queue with a limit and, after every change, rebuilds the
 * whole text from it, following the newest line only while the view stands at the bottom.
 */
#include "moba/match/MOBADialogueBox.h"

#include "core/LLog.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBADialogueBox);

void MOBADialogueBox::AddText(std::string_view text) {
    constexpr std::string_view kBreaks = "\r\n";
    const std::size_t first = text.find_first_not_of(kBreaks);
    if (first == std::string_view::npos) {
        LLog::w("电竞文字板", "尝试添加空文本");
        return;
    }
    // Makes room before adding, so the limit holds, and a limit of 0 or less still leaves one
    // line.
    while (m_History.size() >= static_cast<std::size_t>(std::max(1, m_LimitLine))) {
        m_History.pop_front();
    }
    m_History.emplace_back(text.substr(first, text.find_last_not_of(kBreaks) + 1 - first));
    MUpdateTextBuffer();
}

void MOBADialogueBox::ClearTexts() {
    m_History.clear();
    MUpdateTextBuffer();
}

void MOBADialogueBox::MUpdateTextBuffer() {
    // Asked before the text grows, as the longer text would move the bottom away.
    const bool followsNews = GetIsCurrentAdsorbBottom();
    std::string all;
    for (const std::string& line : m_History) {
        all.append(all.empty() ? "" : "\n").append(line);
    }
    m_Text->SetText(all);
    engine::Node& content = m_Text->GetNode();
    content.SetHeight(m_Text->PreferredHeight(content.Size().x)); // now, or the bottom would still be the old one
    if (followsNews) {
        m_ScrollView->SetOffset(m_ScrollView->MaxOffset());
    }
}

bool MOBADialogueBox::GetIsCurrentAdsorbBottom() const {
    constexpr float kNearly = 5;
    // With a maximum of 300, an offset of 296 still counts as the bottom and 290 doesn't.
    return m_ScrollView->MaxOffset().y - m_ScrollView->Offset().y <= kNearly;
}

} // namespace cafe
