#pragma once

#include "characters/staff/screens/StaffShiftLabel.h"
#include "engine/draw/Image.h"
#include "engine/ui/Button.h"
#include "ui/pages/ScrollViewItem.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/PriceGround.h"
#include "ui/widgets/ProgressBar.h"

namespace cafe {

// The card of one of the staff on their page. A tap opens his pop, or tells what it takes to find him.
class StaffMenuItem final : public GameBase, public IScrollViewItem {
public:
    static StaffStateEnum CheckState(std::string_view id);
    // Can he be hired at all yet?
    static bool CheckFinds(std::string_view id, bool showMessage);

    // Hidden for somebody whom no table knows.
    void SetID(std::string_view id);
    const std::string& ReadID() const { return readID_; }
    void UpdateItem(int index, const std::any& data) override;
    void UpdateItem();

    void Validate() override;
    void Created() override;

private:
    void OnStaffChanged(const std::string& staffID);
    void OnClick();

    Ref<engine::Node> Visible_;
    Ref<engine::Text> Name_, m_LvText, m_LevelPurchaseStateText, Price_, LvUpPrice_;
    Ref<PriceGround> priceGround_, lvUpPriceGround_;
    Ref<engine::Image> Icon_;
    Color unknownColor_; // of the portrait, until he is found
    Ref<ProgressBar> m_LvUpBar;
    Ref<StaffShiftLabel> shift_;
    Ref<engine::Button> Button_; // the first one here or below where nothing is said
    Ref<DisplayObjectGroup> Group_;

    std::string readID_;

    FIELDS(StaffMenuItem, GameBase, Visible_, Name_, m_LvText, m_LevelPurchaseStateText, Price_, LvUpPrice_,
           priceGround_, lvUpPriceGround_, Icon_, unknownColor_, m_LvUpBar, shift_, Button_, Group_)
};

} // namespace cafe
