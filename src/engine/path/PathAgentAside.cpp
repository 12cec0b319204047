#include "engine/path/PathAgent.h"

#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace engine {
namespace {

constexpr std::array kMoments{0.12F, 0.24F, 0.36F, 0.5F, 0.65F, 0.8F}; // of a forecast, in seconds from now

} // namespace

// How walkers get past each other. Each keeps to his way and to his time, and only shifts sideways.

void PathAgent::StepAside(float walked) {
    constexpr int kFramesBetweenChoices = 6;
    if (--framesToChoice_ < 0) {
        framesToChoice_ = kFramesBetweenChoices;
        ChooseLane();
        aheadSince_ = -1;
    }
    if (lane_ == 0 && aside_ == Vec2{}) {
        return;
    }
    const Vec2 wanted = AsideAt(progress_, lane_, walked);
    const bool hasRoom = floor_->IsFree(progress_.place + wanted);
    aside_ = hasRoom ? wanted : AsideAt(progress_, 0, 2 * walked);
}

// On the way to that lane, after walking so far. He is back on his way when it ends.
Vec2 PathAgent::AsideAt(const Progress& progress, float lane, float walked) const {
    constexpr float kSlant = 0.9F; // sideways, for each unit forward
    const auto atMost = [](Vec2 v, float most) {
        const float length = v.Length();
        return length > most ? v * (most / length) : v;
    };
    const Vec2 right{progress.heading.y, -progress.heading.x};
    return atMost(aside_ + atMost(right * lane - aside_, kSlant * walked), progress.left);
}

// In a crowd many ask, so it is kept for a few frames, or until he chooses anew.
const PathAgent::Forecast& PathAgent::Ahead() {
    constexpr double kKeptSeconds = 0.04;
    const double now = Clock::Get().Now();
    if (now - aheadSince_ < kKeptSeconds) {
        return ahead_;
    }
    aheadSince_ = now;
    if (state_ != State::Walking || !IsLive()) {
        ahead_.fill(GetNode().WorldPosition());
        return ahead_;
    }
    for (std::size_t m = 0; m < kMoments.size(); ++m) {
        const Progress then = After(speed_ * kMoments[m]);
        ahead_[m] = then.place + AsideAt(then, lane_, speed_ * kMoments[m]);
    }
    return ahead_;
}

// Tries each lane a second ahead, and takes the one in which he touches others least.
void PathAgent::ChooseLane() {
    constexpr std::array kLanes{0.0F, 1.0F, -1.0F, 2.0F, -2.0F, 3.0F, -3.0F};         // in radii
    constexpr float kDetour = 0.03F, kLeft = 0.02F, kChange = 0.03F, kFurniture = 10; // a full touch costs 1

    std::array<Progress, kMoments.size()> mine;
    for (std::size_t m = 0; m < kMoments.size(); ++m) {
        mine[m] = After(speed_ * kMoments[m]);
    }
    // Worked out only when somebody comes near.
    std::array<std::optional<std::array<Vec2, kLanes.size()>>, kMoments.size()> places;
    const auto placesAt = [&](std::size_t m) -> const auto& {
        if (!places[m]) {
            std::ranges::transform(kLanes, places[m].emplace().begin(), [&](float lane) {
                return AsideAt(mine[m], lane * radius_, speed_ * kMoments[m]) + mine[m].place;
            });
        }
        return *places[m];
    };

    std::array<float, kLanes.size()> costs{};
    for (const Ref<PathAgent>& each : floor_->Crowd()) {
        PathAgent* const other = each.Get();
        if (other == nullptr || other == this || !other->GetNode().IsActive()) {
            continue;
        }
        const float room = radius_ + other->radius_, farthest = room + kLanes.size() / 2 * radius_;
        const float closing = (speed_ + (other->IsWalking() ? other->speed_ : 0)) * kMoments.back();
        const float reach = farthest + closing;
        if ((Vec2(other->GetNode().WorldPosition()) - progress_.place).LengthSquared() > reach * reach) {
            continue;
        }
        const Forecast& ahead = other->Ahead();
        for (std::size_t m = 0; m < kMoments.size(); ++m) {
            if ((ahead[m] - mine[m].place).LengthSquared() > farthest * farthest) {
                continue;
            }
            const auto& lanes = placesAt(m);
            for (std::size_t lane = 0; lane < kLanes.size(); ++lane) {
                if (const float squared = (lanes[lane] - ahead[m]).LengthSquared(); squared < room * room) {
                    costs[lane] += 1 - std::sqrt(squared) / room;
                }
            }
        }
    }
    if (costs[0] == 0) {
        lane_ = 0;
        return;
    }

    for (std::size_t lane = 0; lane < kLanes.size(); ++lane) {
        costs[lane] += kDetour * std::abs(kLanes[lane]) + (kLanes[lane] < 0 ? kLeft : 0) +
                       (kLanes[lane] * radius_ != lane_ ? kChange : 0);
    }
    // Furniture only makes a lane dearer, so it is looked for in the cheapest until that stays the cheapest.
    const PathGrid& floor = *floor_;
    std::array<bool, kLanes.size()> isSearched{};
    const auto cheapest = [&] { return static_cast<std::size_t>(std::ranges::min_element(costs) - costs.begin()); };
    std::size_t lane = cheapest();
    for (; !isSearched[lane]; lane = cheapest()) {
        isSearched[lane] = true;
        for (std::size_t m = 0; m < kMoments.size(); ++m) {
            const Vec2 place = placesAt(m)[lane]; // nothing may come between him and his way, either
            costs[lane] += floor.IsFree(place) && floor.IsFree(Lerp(place, mine[m].place, 0.5F)) ? 0 : kFurniture;
        }
    }
    lane_ = kLanes[lane] * radius_;
}

} // namespace engine
