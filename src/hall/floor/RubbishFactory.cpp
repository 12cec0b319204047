#include "hall/floor/RubbishFactory.h"

#include "api/Guide.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendLists.h"
#include "core/TimerManager.h"
#include "hall/floor/RubbishNode.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "ui/GameViewManager.h"

namespace cafe {

GAME_FACTORY(RubbishFactory);
GAME_OBSERVER(RubbishObserver);

void RubbishFactory::CreateRubbish(int createNumber) {
    constexpr float kSpread = 0.2F;
    const HallSceneNode* const hall = HallSceneNode::GetInstance();
    if (hall == nullptr) {
        return;
    }
    const std::vector<Vec3> points = hall->GetRubbishPos();
    engine::Random& random = engine::Random::Get();
    for (int left = std::min(createNumber, RubbishNode::LimitCount()); left > 0; --left) {
        const Vec2 point = ExtendMethods::GetRandElement(points);
        const float right = random.Float(0, kSpread);
        RubbishNode::CreateRubbish(point + Vec2{right, random.Float(0, kSpread)});
    }
}

bool RubbishFactory::IsFullRubbishCount() {
    return RubbishNode::RubbishCount() >= RubbishNode::LimitCount();
}

namespace {

constexpr std::string_view kTimer = "autoCreateRubbish";

}

void RubbishObserver::Init() {
    TimerManager::Instance().AddTimerRepeat(kTimer, GameDataManager::GameSetting().howmanysecondcreateonerubbish(),
                                            {this, &RubbishObserver::CheckCreate});
}

void RubbishObserver::Clear() {
    TimerManager::Instance().Destroy(kTimer);
}

void RubbishObserver::CheckCreate() {
    if (GameViewManager::IsOpen(GameViewName::GameView_Main) && api::Guide::Get().IsFirstGuideOver()) {
        RubbishFactory::CreateRubbish(1);
    }
}

} // namespace cafe
