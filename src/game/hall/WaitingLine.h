#pragma once

#include "engine/scene/Node.h"

#include <vector>

namespace cafe {

// People who want the same thing, one behind the other. The first one stands on the node's place.
class WaitingLine final : public engine::Component {
public:
    bool IsFull() const { return people_.size() >= static_cast<std::size_t>(room_); }
    std::size_t Count() const { return people_.size(); }

    void Join(engine::Object& who) { people_.push_back(who.Id()); }
    void Leave(const engine::Object& who) { std::erase(people_, who.Id()); }

    // 0 for the first.
    int PlaceOf(const engine::Object& who) const;
    engine::Vec2 Spot(int place) const;
    engine::Vec2 End() const { return Spot(static_cast<int>(people_.size())); }

private:
    engine::Vec2 gap_{0, -0.44F}; // from one to the next
    int room_ = 3;
    std::vector<std::uint64_t> people_;

    FIELDS(WaitingLine, engine::Component, gap_, room_)
};

} // namespace cafe
