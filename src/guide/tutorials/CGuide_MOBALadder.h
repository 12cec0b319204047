#pragma once

#include "guide/tutorials/BaseGuidePoint.h"

// The ranking ladder, once the series is won that opens it: first a rival, and after that match the team's strengths.
namespace cafe {

class LadderGuidePoint : public BaseGuidePoint {
public:
    void Started() override;
    void Shown() override;
    void Hidden() override;

protected:
    virtual bool IsDue() const;
    void CheckDue();

    FIELDS(LadderGuidePoint, BaseGuidePoint)
};

// The first challenge. The match begins with the last tap.
class CGuide_MOBALadder final : public LadderGuidePoint {
public:
    bool IsNeedless() const override;
    void ReportAll() const override;

private:
    Routine OnStartGuide_Loop() override;

    FIELDS(CGuide_MOBALadder, LadderGuidePoint)
};

// What the shards are for that it has brought.
class CGuide_MOBADebris final : public LadderGuidePoint {
public:
    bool IsNeedless() const override;
    void ReportAll() const override;

private:
    bool IsDue() const override;
    static void ReportBegin();
    static void ReportEnd();
    Routine OnStartGuide_Loop() override;

    FIELDS(CGuide_MOBADebris, LadderGuidePoint)
};

} // namespace cafe
