#pragma once

#include "core/Common.h"

namespace cafe {

class StaffNode;

// What one member of the staff does all day. Each class says INHERIT(IStaffBehaviour, Class) in its .cpp.
class IStaffBehaviour {
public:
    virtual ~IStaffBehaviour() = default;

    virtual std::string_view ID() const = 0; // of the one whose work it is
    // He has his looks. The behaviour ends with him.
    virtual void Born(StaffNode& staff) = 0;
    // On shift or at rest?
    virtual void CheckSkillState() = 0;
};

} // namespace cafe
