#include "services/cloud/BackupNote.h"

#include "core/ExtendMethods.h"
#include "platform/Tools.h"
#include "startup/saves/UserDataModel.h"

namespace cafe {
namespace {

std::int64_t TimeOf(const std::string& note) {
    return ExtendMethods::ToLong(note.substr(0, note.find(':')));
}

} // namespace

std::optional<BackupNote> BackupNote::LatestOf(const UserDataModel& game) {
    const std::string& begun = game.beginBackupInfo;
    const std::string& done = game.sucBackupInfo;
    const std::string& note = begun.empty() || (!done.empty() && TimeOf(done) > TimeOf(begun)) ? done : begun;
    if (std::ranges::count(note, ':') != 1) {
        return std::nullopt;
    }
    return BackupNote{TimeOf(note), note.substr(note.find(':') + 1)};
}

std::int64_t BackupNote::LocalTime() const {
    return time + GetServerTime::UTC_Offset();
}

std::string BackupNote::TimeText() const {
    return DateTimeExtension::ToText(Tools::GetDateTime(LocalTime(), false));
}

} // namespace cafe
