#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"

#include <vector>

namespace cafe {

// The number of a step; the coming one is larger.
class ScreenAreaProgressCircle final : public GameBase {
public:
    void Focus(bool isFocus) { GetNode().SetScale(isFocus ? 1.2F : 0.88F); }
    void SetText(std::string_view text) { _NumText->SetText(text); }

private:
    Ref<engine::Text> _NumText;

    FIELDS(ScreenAreaProgressCircle, GameBase, _NumText)
};

// Three steps of a match series, the one that comes next among them, and how strong the team is.
class ScreenAreaProgress final : public GameBase {
public:
    void SetProgress(int curProgress, int maxProgress); // steps count from 1

    void Shown() override;
    void Hidden() override;

private:
    void UpdateBP();

    std::vector<Ref<ScreenAreaProgressCircle>> _Circles;
    Ref<engine::Text> m_BPText;

    FIELDS(ScreenAreaProgress, GameBase, _Circles, m_BPText)
};

} // namespace cafe
