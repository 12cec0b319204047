#pragma once

#include "core/Singleton.h"
#include "engine/scene/Node.h"

#include <string>

namespace cafe {

// Notices who is here for the first time.
class CustomerController final : public Singleton<CustomerController> {
public:
    // Somebody of that kind has come in. The first one is introduced to the player a little later, but not during a
    // game or a scene.
    void SetCusCome(const std::string& id);
    void IntroduceLater(const std::string& id);
    // His pop would cover a scene, come down on a game or a lesson between two taps, or lie behind another window.
    bool IsBadMoment() const;
    void SetIntroduced(std::string_view id);
    // A scene that no pop must cover. It lasts as long as whoever plays it is here.
    void StartScene(engine::Node& player) { scene_ = player; }
    bool IsScenePlaying() const { return scene_.Get() != nullptr; }

private:
    friend class Singleton<CustomerController>;
    CustomerController() = default;

    void Introduce(const std::string& id);

    Ref<engine::Node> scene_;
};

} // namespace cafe
