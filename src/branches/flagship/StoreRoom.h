#pragma once

#include "core/GameBase.h"

namespace cafe {

// What a floor of a flagship store has become, or the site where it is being built. A room is furnished by its level,
// and full of life while somebody runs it.
class StoreRoom final : public GameBase {
public:
    void SetLevel(int level);
    // The figure stands there from now on; empty: nobody does.
    void SetManager(const std::string& person);
    const engine::Node& ManagerPlace() const { return *manager_; }

private:
    std::vector<Ref<engine::Node>> furniture_; // each adds to the one before
    Ref<engine::Node> manager_, work_, rest_;
    Ref<engine::Node> figure_;

    FIELDS(StoreRoom, GameBase, furniture_, manager_, work_, rest_)
};

} // namespace cafe
