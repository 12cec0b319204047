#pragma once

#include "core/GameBase.h"

namespace cafe {

// Stands for a phone's own settings on a desktop, so it lies over every pop and outside their queue.
class NotificationSettings final : public GameBase {
public:
    static void Open(Callback<> onClosed);

    void Step() override;

private:
    void Close();

    Callback<> onClosed_;

    FIELDS(NotificationSettings, GameBase, Close)
};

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
