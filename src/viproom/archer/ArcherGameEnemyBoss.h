#pragma once

#include "engine/draw/Image.h"
#include "viproom/archer/ArcherGameEnemy.h"

namespace cafe {

// The last one, who has to be hit more than once and shows how often.
class ArcherGameEnemyBoss final : public ArcherGameEnemy {
public:
    void Created() override;

private:
    void ShowHP();

    Ref<engine::Image> m_HPFillProgress;

    FIELDS(ArcherGameEnemyBoss, ArcherGameEnemy, m_HPFillProgress)
};

} // namespace cafe
