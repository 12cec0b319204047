#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/contest/SubbranchPKView.h"

namespace cafe {

// Plays contests on a screen of their own.
class SubbranchPKViewController final : public SubbranchScreen<SubbranchPKViewController, SubbranchPKView> {
public:
    using PKEndCall = Callback<PKResultClickBtn>;

    // One contest at a time. `onWon` is called in the moment that decides it, and `action` once, when the screen has
    // closed.
    void Open(SubbranchPKViewModel pkModel, const Callback<>& onWon, PKEndCall action);
    bool IsPlaying() const { return !PKEndCall_.IsEmpty(); }

private:
    friend class Singleton<SubbranchPKViewController>;
    SubbranchPKViewController() = default;

    void OnPKEnd(PKResultClickBtn how);

    SubbranchPKViewModel Model;
    PKEndCall PKEndCall_;
};

} // namespace cafe
