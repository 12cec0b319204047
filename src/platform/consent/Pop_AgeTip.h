#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "platform/consent/ConsentPop.h"

namespace cafe {

// A page to read: about the age that the game is made for, or one of the agreements.
class Pop_AgeTip final : public ConsentPop<Pop_AgeTip> {
public:
    // Without a text the template's own stays.
    static void Open(std::string_view name, engine::Node* parent, const std::string& str = "");

    void Created() override;

private:
    void SetText(const std::string& text);
    void Close();

    Ref<engine::Button> Btn_Know;
    Ref<engine::Text> m_Text;
    std::vector<Ref<engine::Text>> points_; // for a text of several paragraphs, each in a row of its own

    FIELDS(Pop_AgeTip, engine::Component, Btn_Know, m_Text, points_)
};

} // namespace cafe
