#pragma once

#include "guide/tutorials/BaseGuidePoint.h"

// The branch stores: four tutorials, each for the first time that somebody comes so far.
namespace cafe {

struct OnESportsMatchCompleteArgs;

// The map, and the first flagship store.
class CGuide_Subbranch final : public BaseGuidePoint {
public:
    void Created() override;
    void Destroyed() override;
    void Shown() override;
    void Hidden() override;

    bool IsNeedless() const override;

private:
    void CheckDue();
    void MatchIsWin(const OnESportsMatchCompleteArgs& args);
    Routine OnStartGuide_Loop() override;
    Routine IBuyChengDu();

    FIELDS(CGuide_Subbranch, BaseGuidePoint)
};

// A tutorial that begins on a screen of the branch stores, as soon as nothing else lies over that.
class BranchGuidePoint : public BaseGuidePoint {
public:
    void Created() override;
    void Destroyed() override;

protected:
    // The news that the screen has opened.
    virtual std::string_view BeginsWith() const = 0;
    virtual bool IsOnShow() const = 0; // the player is still there
    // He has what it takes. Otherwise it waits until he comes the next time.
    virtual bool CanBegin() const = 0;

    Routine IWaitUntilClickNode(const engine::Node* below, std::string_view name, GuideID configID = "");

private:
    void CheckDue();
    static Routine IBeginWhenCalm(Ref<BranchGuidePoint> self);

    FIELDS(BranchGuidePoint, BaseGuidePoint)
};

// The first floor, and the first manager for it.
class CGuide_Subbranch2 final : public BranchGuidePoint {
public:
    void Created() override;

    bool IsNeedless() const override;

private:
    std::string_view BeginsWith() const override { return "OpenFlagship"; }
    bool IsOnShow() const override;
    bool CanBegin() const override;
    Routine OnStartGuide_Loop() override;
    Routine IBuildFirstFloor();
    Routine ILevelUpFirstFloor();
    Routine IGetShopMgr();
    Routine ISelectShopMgr();

    bool newShopManagerUnlockViewClose = false;

    FIELDS(CGuide_Subbranch2, BranchGuidePoint)
};

// The first rival.
class CGuide_Subbranch3 final : public BranchGuidePoint {
public:
    void Created() override;

    bool IsNeedless() const override;

private:
    std::string_view BeginsWith() const override { return "OpenSubbranchEnemyMapView"; }
    bool IsOnShow() const override;
    bool CanBegin() const override;
    Routine OnStartGuide_Loop() override;
    Routine IWinContest();

    bool isPkWin = false;

    FIELDS(CGuide_Subbranch3, BranchGuidePoint)
};

// Doubled income, once there are two floors to earn it. The first time is free.
class CGuide_Subbranch4 final : public BranchGuidePoint {
public:
    bool IsNeedless() const override;

private:
    std::string_view BeginsWith() const override { return "GuideDoubleGet"; }
    bool IsOnShow() const override;
    bool CanBegin() const override;
    Routine OnStartGuide_Loop() override;
    void OnLeaveForNextGuide() override;

    FIELDS(CGuide_Subbranch4, BranchGuidePoint)
};

} // namespace cafe
