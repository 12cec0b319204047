#pragma once

#include "core/SimpleObjectPool.h"
#include "engine/scene/Node.h"

namespace cafe {

// For a pool of nodes, by the name of their template. Those that wait for their next use are hidden.
class GameObjectPoolHelper final : public IObjectPoolHelper<Ref<engine::Node>> {
public:
    explicit GameObjectPoolHelper(engine::Node* parent = nullptr) : parent_(parent) {}

    Ref<engine::Node> getInstance(const std::string& resName) override;
    void destroy(const Ref<engine::Node>& instance) override;
    void resetBeforeSpawn(const Ref<engine::Node>& instance) override { Show(instance, true); }
    void disableBeforeUnspawn(const Ref<engine::Node>& instance) override { Show(instance, false); }

private:
    static void Show(const Ref<engine::Node>& instance, bool isShown);

    Ref<engine::Node> parent_;
};

} // namespace cafe
