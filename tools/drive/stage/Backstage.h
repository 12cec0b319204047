#pragma once

#include "engine/base/Service.h"
#include "services/adverts/FilmEnd.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace drive {

// What a script may see and change behind the stage, beyond what a finger can do.
// Each running game offers one; what it doesn't have it says so honestly, with an empty answer.
class Backstage : public engine::Service<Backstage> {
public:
    virtual ~Backstage() = default;

    // What a player would do next on the way to the open hall, as a line for the driver ("tap Btn_Start"); none when
    // the hall is open.
    virtual std::optional<std::string> NextStepToHall() = 0;
    // Makes him a player who has just come as far as some place ("club"), with something to spend. False when there is
    // no such place. Then the same as above, from the open hall until he is there.
    virtual bool Reach(std::string_view /*place*/) { return false; }
    virtual std::optional<std::string> NextStepTo(std::string_view /*place*/) { return std::nullopt; }
    // Whether tutorials and hints come, also after a restart. Without them every tutorial counts as seen.
    virtual void LetGuideLead(bool /*mayLead*/) {}
    // The same for a player who does just what the tutorial shows him; none when no tutorial plays.
    virtual std::optional<std::string> NextStepInGuide() { return std::nullopt; }

    virtual std::optional<std::string> Record(std::string_view name) const = 0; // as JSON
    virtual std::optional<std::int64_t> Goods(std::string_view id) const = 0;
    virtual bool Grant(std::string_view id, std::int64_t count) = 0;

    // Brings about what would take hours of play to happen: "breakdown", "rubbish", a visitor or one of the staff by
    // his id. False for what it can't, or can't now.
    virtual bool Cause(std::string_view what) = 0;

    // Whether special customers come by themselves, also after a restart.
    virtual void LetVisitorsCome(bool /*mayCome*/) {}

    virtual void EndFilmsWith(cafe::FilmEnd end) = 0;
    virtual std::vector<std::string> TakeEvents() = 0; // analytics events since last asked
    // The game begins anew without being closed.
    virtual void Restart() = 0;
    // Something that must never be true ("coin count below 0"); empty while all is well.
    virtual std::string BrokenRule() const = 0;
};

} // namespace drive
