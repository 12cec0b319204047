#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// The portrait of a suspect.
class UIStudent final : public GameBase {
public:
    Listeners<const std::string&> onClick; // with his id

    void SetID(const std::string& studentID);
    const std::string& ReadID() const { return readID_; }

    void Created() override;

private:
    Ref<engine::Image> m_Icon;
    Ref<UIButton> m_Button;
    std::string readID_;

    FIELDS(UIStudent, GameBase, m_Icon, m_Button)
};

} // namespace cafe
