#pragma once

#include "core/CountdownValueBufferTool.h"
#include "core/GameBase.h"
#include "engine/text/Text.h"

namespace cafe {

// In the street: how many flyers there are, and when the next one comes.
class OutSideFlyer final : public GameBase {
public:
    void UpdateUI();

    void Shown() override;
    void Hidden() override;

private:
    void Show(CountdownValueBufferTool& tool);

    Ref<engine::Text> RemainTimes_, RecoverSecond_;
    std::unique_ptr<CountdownValueBufferTool> tweenValueTool_;

    FIELDS(OutSideFlyer, GameBase, RemainTimes_, RecoverSecond_)
};

} // namespace cafe
