#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/time/Routine.h"
#include "esports/members/TeamMemberDataGroup.h"
#include "goods/screens/PricePlate.h"
#include "ui/widgets/CustomImageText.h"
#include "ui/widgets/UIProgressBar.h"

namespace cafe {

// A member of the team: on his card among the others, and on his own screen. Each shows what it has a place for.
class UITeamMemberInfo final : public GameBase {
public:
    void SetID(std::string_view memberID);
    void UpdateInfo();

    void Shown() override;

private:
    engine::Routine CountDown();
    void ShowWait(const TeamMemberDataGroup& member);

    Ref<engine::Image> _Icon, _RankImage;
    Ref<engine::Text> _Name, _Introduce, _Level;
    Ref<CustomImageText> _RankCustomImageText;  // stars within his rank
    Ref<CustomImageText> _PriceCustomImageText; // of the next level
    Ref<PricePlate> plate_;                     // below it
    Ref<UIProgressBar> _Progress;               // of the wait before it
    std::string _ReadID;

    FIELDS(UITeamMemberInfo, GameBase, _Icon, _RankImage, _Name, _Introduce, _Level, _RankCustomImageText,
           _PriceCustomImageText, plate_, _Progress)
};

} // namespace cafe
