#pragma once

#include "engine/draw/Image.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/UIDescriptionLines.h"

namespace cafe {

struct SubbranchCfg_EnemyCfgs;

// A beaten rival offers his store: what it brings, and what it takes to have it.
class SubbranchBuyEnemyStoreView final : public GameBase {
public:
    // `onMissing`: he taps on what he still has to do.
    void RefreshView(const SubbranchCfg_EnemyCfgs& store, const Callback<>& onMissing);
    PreinstallButton& Button() const { return *m_Button; }

private:
    Ref<engine::Text> m_TopicText, m_AwardInfoText_1, m_AwardInfoText_2;
    Ref<engine::Image> m_Illustration;
    Ref<UIDescriptionLines> m_Lines;
    Ref<PreinstallButton> m_Button;

    FIELDS(SubbranchBuyEnemyStoreView, GameBase, m_TopicText, m_AwardInfoText_1, m_AwardInfoText_2, m_Illustration,
           m_Lines, m_Button)
};

} // namespace cafe
