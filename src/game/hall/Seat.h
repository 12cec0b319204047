#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Node.h"
#include "game/hall/FloorCoin.h"

#include <string>

namespace cafe {

class Customer;

// A place at a desk. Its node lies where the feet of whoever sits there are.
class Seat final : public engine::Component {
public:
    bool IsFree() const { return !user_; }
    Customer* User() const { return user_.Get(); }
    void Take(Customer& user) { user_ = user; }
    void Free();

    // The picture of what is played; none switches the screen off.
    void ShowGame(const engine::Picture* screen);
    // Leaves coins on the floor beside the desk.
    void Pay(std::int64_t coins);
    FloorCoin* Coins() const { return coins_.Get(); }

    // How people sit here: seen from the front or from behind.
    const std::string& Pose() const { return pose_; }
    engine::Vec2 Place() const { return GetNode().WorldPosition(); }
    // Where the floor ends and the chair begins.
    engine::Vec2 Stand() const { return stand_->WorldPosition(); }

private:
    std::string pose_ = "Front";
    engine::Ref<engine::Node> stand_, drop_;
    engine::Ref<engine::Sprite> screen_; // none where we see the monitor from behind
    engine::Ref<engine::Sprite> glow_;
    engine::Ref<Customer> user_;
    engine::Ref<FloorCoin> coins_;

    FIELDS(Seat, engine::Component, pose_, stand_, drop_, screen_, glow_)
};

} // namespace cafe
