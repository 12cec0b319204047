/*
 * Shows a page of text with one button that closes it. Open makes the dialog hidden, fills it and
 * only then activates it.
 */
#include "platform/consent/Pop_AgeTip.h"

#include <boost/algorithm/string.hpp>

namespace cafe {

COMPONENT(Pop_AgeTip);

void Pop_AgeTip::Open(std::string_view name, engine::Node* parent, const std::string& str) {
    // The template's name may differ from call to call, but all share one instance, so the old
    // page goes first.
    if (Pop_AgeTip* const old = instance()) {
        old->Close();
    }
    Pop_AgeTip& pop = Make(name, parent);
    if (!str.empty()) {
        pop.SetText(str);
    }
    pop.GetNode().SetActive(true);
}

void Pop_AgeTip::Created() {
    Btn_Know->onClick.Add(this, &Pop_AgeTip::Close);
}

void Pop_AgeTip::SetText(const std::string& text) {
    std::vector<std::string> paragraphs;
    boost::split(paragraphs, text, boost::is_any_of("\n"));
    // With three rows, two or three paragraphs go into rows; a single one, or four, goes whole
    // into m_Text.
    const bool isList = paragraphs.size() > 1 && paragraphs.size() <= points_.size();
    m_Text->GetNode().SetActive(!isList);
    if (!isList) {
        m_Text->SetText(text);
        return;
    }
    for (std::size_t i = 0; i < paragraphs.size(); ++i) {
        points_[i]->SetText(boost::trim_copy(paragraphs[i]));
        points_[i]->GetNode().Parent()->SetActive(true);
    }
}

void Pop_AgeTip::Close() {
    End();
}

} // namespace cafe
