#pragma once

#include "ui/widgets/UIDescriptionLines.h"

namespace cafe {

enum class StaffEffectInfoBoradUIStyle { Single = 0, Double = 1 };
BOOST_DESCRIBE_ENUM(StaffEffectInfoBoradUIStyle, Single, Double)

// What he does and how many members he is worth; between hiring and the top, beside it the same for the next level.
class StaffEffectInfoBorad final : public GameBase {
public:
    void SetID(std::string_view targetID);

private:
    Ref<DisplayObjectGroup> DiffStyle_;
    Ref<UIDescriptionLines> SingleEffects_;
    Ref<engine::Text> CurAffect_, NextAffect_, CurAward_, NextAward_;
    Ref<UIDescriptionLine> m_DesLine; // what the next level asks for

    FIELDS(StaffEffectInfoBorad, GameBase, DiffStyle_, SingleEffects_, CurAffect_, NextAffect_, CurAward_, NextAward_,
           m_DesLine)
};

} // namespace cafe
