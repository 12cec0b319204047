#pragma once

#include "core/GameBase.h"

namespace cafe {

// Makes the Toggle on its node allow the notifications, or take that back.
class NotificationSwitch final : public GameBase {
public:
    void Created() override;
    void Shown() override;

private:
    void Switched(bool isOn);

    FIELDS(NotificationSwitch, GameBase)
};

} // namespace cafe
