#pragma once

#include "core/GameBase.h"

namespace cafe {

// A part of the comic before the title: shown when it begins, hidden when it is over.
class ComicPart : public GameBase {
public:
    Callback<> onComplete;

    void Play();
    void Finish();
    bool IsPlaying() const { return isPlaying_; }

private:
    // Ends with `Finish`.
    virtual engine::Routine Perform() = 0;

    Ref<engine::RoutineRun> performance_;
    bool isPlaying_ = false;

    FIELDS(ComicPart, GameBase)
};

} // namespace cafe
