#pragma once

#include "guide/tutorials/BaseGuidePoint.h"

// What to do in the VIP room: three short tutorials, one after the other, for somebody who has just opened it.
namespace cafe {

class VipRoomGuidePoint : public BaseGuidePoint {
public:
    void Started() override;
    void Shown() override;
    void Hidden() override;

protected:
    // What it points at is there; otherwise it waits.
    virtual bool CanBegin() const { return true; }

private:
    void CheckDue();

    FIELDS(VipRoomGuidePoint, BaseGuidePoint)
};

// The room earns by itself.
class CGuide_VipRoom final : public VipRoomGuidePoint {
    bool CanBegin() const override;
    Routine OnStartGuide_Loop() override;
    static void AddPlaceAward(int amount);

    FIELDS(CGuide_VipRoom, VipRoomGuidePoint)
};

// Something for the guests.
class CGuide_VipRoom2 final : public VipRoomGuidePoint {
public:
    bool IsNeedless() const override;

private:
    Routine OnStartGuide_Loop() override;
    static engine::Button* GetElement(const std::string& itemID); // its card in the shop; null without one

    FIELDS(CGuide_VipRoom2, VipRoomGuidePoint)
};

// The game of the day. It begins with the last tap.
class CGuide_VipRoom3 final : public VipRoomGuidePoint {
    bool CanBegin() const override;
    Routine OnStartGuide_Loop() override;

    FIELDS(CGuide_VipRoom3, VipRoomGuidePoint)
};

} // namespace cafe
