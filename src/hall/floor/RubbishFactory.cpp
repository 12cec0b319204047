/*
 * Scatters rubbish over the points that the hall names, each piece a little off its point so that
 * two on the same point seldom coincide. RubbishNode makes the pieces and keeps the limit.
 */
#include "hall/floor/RubbishFactory.h"

#include "core/ExtendLists.h"
#include "hall/floor/RubbishNode.h"
#include "hall/scene/HallSceneNode.h"

namespace cafe {

GAME_FACTORY(RubbishFactory);

void RubbishFactory::CreateRubbish(int createNumber) {
    constexpr float kSpread = 0.2F;
    const HallSceneNode* const hall = HallSceneNode::GetInstance();
    if (hall == nullptr) {
        return;
    }
    const std::vector<Vec3> points = hall->GetRubbishPos();
    engine::Random& random = engine::Random::Get();
    // With a limit of 10, a wish for 25 gives 10 tries; if 4 pieces lie there already, RubbishNode
    // refuses the last 4.
    for (int left = std::min(createNumber, RubbishNode::LimitCount()); left > 0; --left) {
        const Vec2 point = ExtendMethods::GetRandElement(points);
        const float right = random.Float(0, kSpread);
        RubbishNode::CreateRubbish(point + Vec2{right, random.Float(0, kSpread)});
    }
}

bool RubbishFactory::IsFullRubbishCount() {
    return RubbishNode::RubbishCount() >= RubbishNode::LimitCount();
}

} // namespace cafe
