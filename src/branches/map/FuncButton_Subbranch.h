#pragma once

#include "ui/widgets/FuncButton.h"

namespace cafe {

struct OnESportsMatchCompleteArgs;

// On the hall's wall: the way into the branch stores, for champions of a certain series.
class FuncButton_Subbranch final : public FuncButton<FuncButton_Subbranch> {
public:
    UIButton* GetButton() const { return GetNode().Get<UIButton>(); }

    void Started() override;
    void Destroyed() override;
    void Shown() override;

private:
    void CheckUnLock();
    void OnMatchComplete(const OnESportsMatchCompleteArgs& args);
    void OnClickButton() override;

    Ref<engine::Node> m_LockImg;
    bool isUnLock = false;

    FIELDS(FuncButton_Subbranch, BaseFuncButton, m_LockImg)
};

// On the screen of a flagship store: back to the map.
class FuncButton_Subbranch_EnterMap final : public FuncButton<FuncButton_Subbranch_EnterMap> {
private:
    void OnClickButton() override;

    FIELDS(FuncButton_Subbranch_EnterMap, BaseFuncButton)
};

} // namespace cafe
