#pragma once

#include "core/GameBase.h"
#include "engine/draw/Sprite.h"

namespace cafe {

// Where the club keeps the trophies of the series that it has won.
class TrophyShelf final : public GameBase {
public:
    void Shown() override;
    void Hidden() override;

private:
    void Fill();

    std::vector<Ref<engine::Sprite>> places_; // the first for the greatest; those without a trophy are hidden

    FIELDS(TrophyShelf, GameBase, places_)
};

} // namespace cafe
