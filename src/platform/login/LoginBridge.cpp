#include "platform/login/LoginBridge.h"

#include "core/Singleton.h"

namespace cafe {
namespace {

// Which way there is; none when nobody said so.
struct Bridge final : Singleton<Bridge> {
    static constexpr bool kOutlivesGame = true;

    std::unique_ptr<LoginBridge> bridge = std::make_unique<LoginBridge>();
};

} // namespace

LoginBridge& LoginBridge::Instance() {
    return *Bridge::Instance().bridge;
}

void LoginBridge::Use(std::unique_ptr<LoginBridge> bridge) {
    Bridge::Instance().bridge = bridge ? std::move(bridge) : std::make_unique<LoginBridge>();
}

} // namespace cafe
