#pragma once

#include "core/GameBase.h"
#include "engine/anim/Tween.h"
#include "engine/ui/Button.h"

#include <optional>

namespace cafe {

// A bubble that explains something: a tap on its button opens it, the next tap anywhere closes it.
class UIFloatingLabel final : public GameBase {
public:
    void ToggleVisileAnim(bool isOn);

    void Created() override;
    void Started() override;
    void Step() override;

private:
    void TryAutoShow();
    void OnClickButton() { ToggleVisileAnim(true); }

    Ref<engine::Node> m_ShowOnClick;
    std::string m_AutoShowIfKeyNotSave; // under this name it is noted that the bubble has opened once by itself
    Ref<engine::Tween> m_Tween;
    std::optional<bool> m_IsOpen;
    std::uint64_t openedFrame_ = 0;

    FIELDS(UIFloatingLabel, GameBase, m_ShowOnClick, m_AutoShowIfKeyNotSave)
};

} // namespace cafe
