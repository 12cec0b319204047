#pragma once

#include "core/GameBase.h"
#include "engine/draw/SortingGroup.h"

namespace cafe {

// Fades out while something lies on it that is there for a moment, and can't be tapped by mistake: the mission strip
// below messages and news, and the news below a message.
class MakesWay final : public GameBase {
public:
    bool IsCovered() const;
    void Reappear(); // it was moved, and fades in where it is now

    void Created() override;
    void Step() override;

private:
    Ref<engine::AlphaGroup> group_;

    FIELDS(MakesWay, GameBase)
};

} // namespace cafe
