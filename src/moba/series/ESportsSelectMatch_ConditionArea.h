#pragma once

#include "engine/text/Text.h"
#include "esports/series/ESportsMatchUserData.h"
#include "ui/widgets/UIDescriptionLines.h"

namespace cafe {

// What a series asks of the team; or the day on which it was won.
class ESportsSelectMatch_ConditionArea final : public GameBase {
public:
    void SetData(const ESportsMatchDataGroup& series);

private:
    void ShowNeeds(const ESportsMatchCfg& series);

    Ref<engine::Node> needs_;
    Ref<UIDescriptionLines> _Descriptions, advice_; // the second forbids nothing
    Ref<engine::Text> m_CompletionTiemText;

    FIELDS(ESportsSelectMatch_ConditionArea, GameBase, needs_, _Descriptions, advice_, m_CompletionTiemText)
};

} // namespace cafe
