#pragma once

#include "core/Singleton.h"

#include <string>

namespace cafe {

// Notices who is here for the first time.
class CustomerController final : public Singleton<CustomerController> {
public:
    // Somebody of that kind has come in. The first one is introduced to the player a little later,
    // but not during a hunt.
    void SetCusCome(const std::string& id);

private:
    friend class Singleton<CustomerController>;
    CustomerController() = default;

    void IntroduceLater(const std::string& id);
    void Introduce(const std::string& id);
};

} // namespace cafe
