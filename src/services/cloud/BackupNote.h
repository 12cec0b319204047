#pragma once

#include "core/Common.h"

#include <filesystem>
#include <functional>
#include <optional>

namespace cafe {

struct UserDataModel;

// When a game was saved, and how many members the café had then. It lies in the saves, "unix seconds:members", and so
// travels with the copy.
struct BackupNote {
    std::int64_t time = 0;
    std::string members;

    // The latest of a game's notes; none when it has none that can be read.
    static std::optional<BackupNote> LatestOf(const UserDataModel& game);
    // The game on this device: as it stands now, or as its files have it while the title shows.
    static BackupNote OfThisGame();
    static std::string Write(std::int64_t time, std::int64_t members) { return Format("{}:{}", time, members); }
    static std::int64_t TimeOf(const std::string& note);
    // A backup begins. It is the latest, also after one under a clock that was ahead.
    static void Begin(UserDataModel& game, const std::string& note);

    // May this game's next backup take the place of that copy? Any other may be all that is left of another game.
    static bool MayReplace(const UserDataModel& copy);
    // The same answer, as it is now, for a copy that is seen later: on any thread, also when the game has ended.
    static std::function<bool(const std::filesystem::path& archive)> WhatMayBeReplaced();
    // It may: the player was offered that copy and keeps his game, or it is on its way from here. Of three in a row all
    // may, since nobody knows which one is there until an answer comes.
    static void LetReplace(const UserDataModel& copy);

    std::int64_t LocalTime() const; // on the player's clock
    std::string TimeText() const;   // "2026-05-01 18:30:00"
};

} // namespace cafe
