#pragma once

#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/PopBase.h"

namespace cafe {

struct SubbranchCfg_EnemyCfgs;

// A store that was a rival's: what it earns for the player.
class Pop_SubbranchEnemyStoreHasBuyView final : public PopBase {
public:
    static void Open(const SubbranchCfg_EnemyCfgs& store);

private:
    void RefreshView(const SubbranchCfg_EnemyCfgs& store);

    Ref<engine::Text> m_TopicName, m_DiamondBenefitAmountText;
    Ref<engine::Image> m_Illustration;

    FIELDS(Pop_SubbranchEnemyStoreHasBuyView, PopBase, m_TopicName, m_DiamondBenefitAmountText, m_Illustration)
};

} // namespace cafe
