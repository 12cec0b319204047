#pragma once

#include "core/Singleton.h"

namespace cafe {

// What the player answered in the device's own dialogs, by the permission's name. The game goes on without it; a
// feature that needs one may listen.
class PermissionCallbacks final : public Singleton<PermissionCallbacks> {
public:
    static constexpr bool kOutlivesGame = true;

    Listeners<const std::string&> PermissionGranted, PermissionDenied, PermissionDeniedAndDontAskAgain;

    void onPermissionGranted(const std::string& name) { PermissionGranted(name); }
    void onPermissionDenied(const std::string& name) { PermissionDenied(name); }
    // For who doesn't tell the two apart it is a plain no.
    void onPermissionDeniedAndDontAskAgain(const std::string& name) {
        (PermissionDeniedAndDontAskAgain.IsEmpty() ? PermissionDenied : PermissionDeniedAndDontAskAgain)(name);
    }
};

} // namespace cafe
