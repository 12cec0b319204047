#pragma once

#include "drive/stage/Backstage.h"
#include "engine/base/Math.h"
#include "game/Game.h"

namespace cafe {
class FirstPlotPlayer;
class GameView_Main;
} // namespace cafe

namespace drive {

// The running game, and answers for those who look behind the stage.
class Cafe final : public Backstage {
public:
    std::optional<std::string> NextStepToHall() override;
    bool Reach(std::string_view place) override;
    std::optional<std::string> NextStepTo(std::string_view place) override;
    void LetGuideLead(bool mayLead) override;
    std::optional<std::string> NextStepInGuide() override;
    std::optional<std::string> Record(std::string_view name) const override;
    std::optional<std::int64_t> Goods(std::string_view id) const override;
    bool Grant(std::string_view id, std::int64_t count) override;

    bool Cause(std::string_view what) override;

    void LetVisitorsCome(bool mayCome) override;
    void EndFilmsWith(cafe::FilmEnd end) override;
    std::vector<std::string> TakeEvents() override;
    void Restart() override;
    std::string BrokenRule() const override;

    // Plays like somebody who sees the game for the first time. None without one.
    static std::optional<std::string> NextStepInArcade();
    // A place of the world as a script is told it: in reference pixels, from the screen's upper left.
    static std::string PlaceOnScreen(engine::Vec2 world);

private:
    static cafe::GameView_Main* View();
    std::string NextStepThroughPlot(const cafe::FirstPlotPlayer& plot);

    cafe::Game game_;
    int strokes_ = 0; // over the scratch card
};

} // namespace drive
