#pragma once

#include "characters/staff/screens/StaffEffectInfoBorad.h"
#include "characters/staff/screens/StaffInfoBorad.h"
#include "characters/staff/screens/StaffLevelUpCDInfo.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"

namespace cafe {

// One of the staff: who he is, what he does now and on the next level, and the button that hires or lifts him.
class StackPop_StaffInfo final : public StackPopBase {
public:
    enum class ButtonZoneState { NeedBuy = 0, LevelUp = 1, LevelUpCD = 2, LevelMax = 3 };
    BOOST_DESCRIBE_NESTED_ENUM(ButtonZoneState, NeedBuy, LevelUp, LevelUpCD, LevelMax)

    // Opens it for him. Null when no table knows him.
    static StackPop_StaffInfo* Show(std::string_view staffID);

    void SetID(std::string_view targetID);
    const std::string& ReadID() const { return data_.readID; }
    void UpdateItem();
    ButtonZoneState GetState() const;

    PreinstallButton& PurchaseButton() const { return *PurchaseButton_; }
    PreinstallButton& LvUpButton() const { return *LvUpButton_; }

    PopName ParentPop() const override { return PopName::Any; }
    void Created() override;

protected:
    void Opened() override;
    void Closed() override;

private:
    void OnStaffChanged(const std::string& staffID);
    void UpdateButtonConsume();
    void OnClickLevelUp();
    void OnClickAdsLevelUp();
    void LevelUpByAds(const std::string& staffID);

    Ref<StaffInfoBorad> StaffInfoBorad_;
    Ref<StaffEffectInfoBorad> StaffEffectInfoBorad_;
    Ref<StaffLevelUpCDInfo> StaffLevelUpCDInfo_;
    Ref<PreinstallButton> PurchaseButton_, AdsPurchaseButton_, LvUpButton_, AdsLvUpButton_;
    Ref<DisplayObjectGroup> DiffButtonZoneStyle_;

    StaffDataGroup data_;

    FIELDS(StackPop_StaffInfo, StackPopBase, StaffInfoBorad_, StaffEffectInfoBorad_, StaffLevelUpCDInfo_,
           PurchaseButton_, AdsPurchaseButton_, LvUpButton_, AdsLvUpButton_, DiffButtonZoneStyle_)
};

} // namespace cafe
