#include "startup/GameObserverManager.h"

namespace cafe {

// The place from which a night would be offered (Pop_AllNight). The café offers none, so it watches nothing.
class HallAllNightObserver final : public BaseObserver {
public:
    void Clear() override {}
};

GAME_OBSERVER(HallAllNightObserver, 7);

} // namespace cafe
