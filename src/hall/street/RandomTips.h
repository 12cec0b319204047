#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"

namespace cafe {

// A line of advice, another one at each visit to the street.
class RandomTips final : public GameBase {
public:
    void NextTips() { Text_->SetText(GetTip()); }

private:
    static std::string GetTip();

    Ref<engine::Text> Text_;

    FIELDS(RandomTips, GameBase, Text_)
};

} // namespace cafe
