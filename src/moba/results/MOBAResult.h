#pragma once

#include "moba/results/MOBANormalResult.h"
#include "moba/results/MOBATrophyResult.h"

namespace cafe {

// What the window of a match shows when it is over.
class MOBAResult final : public GameBase {
public:
    MOBANormalResult& NormalAnim() const { return *m_NormalAnim; }
    MOBATrophyResult& TrophyAnim() const { return *m_TrophyAnim; }

private:
    Ref<MOBANormalResult> m_NormalAnim;
    Ref<MOBATrophyResult> m_TrophyAnim;

    FIELDS(MOBAResult, GameBase, m_NormalAnim, m_TrophyAnim)
};

} // namespace cafe
