#include "hall/floor/HallFloor.h"

#include "core/TimerManager.h"
#include "startup/GameDataManager.h"

namespace cafe {

void HallFloor::Restore(const Kind& kind) {
    if (restored_.contains(kind.type)) {
        return;
    }
    for (const auto& lying : GameDataManager::Record<SerializeSceneObjectUserData>().Deserialize(kind.type)) {
        Callback<>([&] { kind.create(lying.SerializeInfo); })();
    }
    restored_.insert(kind.type);
    Keep(kind);
}

void HallFloor::Changed(const Kind& kind) {
    if (restored_.contains(kind.type)) {
        TimerManager::Instance().AddTimer(Format("HallFloor{}", kind.type), 0, {this, [this, &kind] { Keep(kind); }});
    }
}

void HallFloor::Keep(const Kind& kind) {
    if (restored_.contains(kind.type)) {
        GameDataManager::Record<SerializeSceneObjectUserData>().Replace(kind.type, kind.all());
    }
}

void HallFloor::Close(const Kind& kind) {
    Keep(kind);
    restored_.erase(kind.type);
}

} // namespace cafe
