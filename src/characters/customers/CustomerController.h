#pragma once

#include "characters/customers/CustomerNode.h"
#include "core/Singleton.h"
#include "engine/time/Routine.h"

namespace cafe {

// Notices who is here for the first time, and who can't stand it any longer.
class CustomerController final : public Singleton<CustomerController> {
public:
    // Somebody of that kind has come in. The first one is introduced to the player a little later.
    void SetCusCome(const std::string& id);
    // Drives somebody out of a smelly hall; ends when he is on his way.
    static engine::Routine IOutBecauseBeg(Ref<CustomerNode> customer);

private:
    friend class Singleton<CustomerController>;
    CustomerController() = default;
};

} // namespace cafe
