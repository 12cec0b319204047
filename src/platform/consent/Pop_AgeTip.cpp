#include "platform/consent/Pop_AgeTip.h"

namespace cafe {

COMPONENT(Pop_AgeTip);

void Pop_AgeTip::Open(std::string_view name, engine::Node* parent, const std::string& str) {
    if (Pop_AgeTip* const old = instance()) {
        old->Close();
    }
    Pop_AgeTip& pop = Make(name, parent);
    if (!str.empty()) {
        pop.m_Text->SetText(str);
    }
    pop.GetNode().SetActive(true);
}

void Pop_AgeTip::Created() {
    Btn_Know->onClick.Add(this, &Pop_AgeTip::Close);
}

void Pop_AgeTip::Close() {
    End();
}

} // namespace cafe
