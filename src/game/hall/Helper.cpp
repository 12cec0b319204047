/*
 * Sends a staff member from one random point of the floor to the next, working or resting on
 * arrival.
 */
#include "game/hall/Helper.h"

#include "engine/base/Random.h"
#include "engine/scene/Scene.h"
#include "engine/templates/ComponentType.h"
#include "game/hall/Shift.h"

namespace cafe {

COMPONENT(Helper);

using namespace engine;

Routine Helper::Work() {
    Random& chance = Random::Get();
    const Ref<PathGrid> floor = Scene::Get().FindFirst<PathGrid>();
    for (;;) {
        co_await walker_->GoTo(floor->RandomPoint());
        // The name is the staff id that Hall::Furnish has set; a shift that ends during the walk
        // shows only on arrival.
        if (Shift::Of(GetNode().Name()).isWorking) {
            walker_->Play("WorkLoop");
            co_await Seconds(chance.Float(2, 5));
        } else {
            walker_->Play("Rest");
            co_await Until{[this] { return Shift::Of(GetNode().Name()).isWorking; }};
        }
    }
}

} // namespace cafe
