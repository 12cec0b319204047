#include "services/cloud/BackupNote.h"

#include "core/DeviceClock.h"
#include "core/ExtendMethods.h"
#include "core/GetServerTime.h"
#include "core/JsonUtil.h"
#include "core/Saturating.h"
#include "engine/files/Files.h"
#include "platform/Tools.h"
#include "startup/GameDataManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/TempUserData.h"
#include "startup/saves/UserDataModel.h"
#include "startup/saves/ZipUserData.h"

namespace cafe {
namespace {

std::int64_t WhenWritten(const std::filesystem::path& file) {
    std::error_code error;
    const auto written = std::filesystem::last_write_time(file, error);
    return error ? 0
                 : std::chrono::floor<std::chrono::seconds>(std::chrono::file_clock::to_sys(written))
                       .time_since_epoch()
                       .count();
}

// In the saves: the notes of the last copies that may be replaced, the newest first.
constexpr std::string_view kKnown[] = {"CloudCopy", "OlderCloudCopy", "OldestCloudCopy"};
constexpr std::string_view kNone = "-"; // for a copy that can't be read

const std::string& LatestText(const UserDataModel& game) {
    const std::string& begun = game.beginBackupInfo;
    const std::string& done = game.sucBackupInfo;
    return begun.empty() || (!done.empty() && BackupNote::TimeOf(done) > BackupNote::TimeOf(begun)) ? done : begun;
}

// Tells one copy from another, also when its clock was too wrong to be believed.
std::string_view NameOf(const UserDataModel& game) {
    const std::string& note = LatestText(game);
    return note.empty() ? kNone : note;
}

struct KnownCopies {
    KnownCopies() {
        const auto& texts = GameDataManager::Record<TempUserData>();
        std::ranges::transform(kKnown, names.begin(), [&](std::string_view key) { return texts.Get(key); });
        own = NameOf(GameDataManager::Record<UserDataModel>());
    }
    bool Has(const UserDataModel& copy) const {
        const std::string_view name = NameOf(copy);
        if (name == kNone) { // like any other of its kind, so only the last one is known
            return name == names.front();
        }
        return name == own || std::ranges::find(names, name) != names.end();
    }
    std::array<std::string, std::size(kKnown)> names;
    std::string own;
};

// What counts here of the bag's record.
struct BagOnFile {
    struct Goods {
        std::int64_t Count = 0;

        RECORD(Goods, Count)
    };
    std::map<std::string, Goods> Items;

    RECORD(BagOnFile, Items)
};

} // namespace

std::optional<BackupNote> BackupNote::LatestOf(const UserDataModel& game) {
    const std::string& note = LatestText(game);
    if (std::ranges::count(note, ':') != 1 || !DeviceClock::IsBelievable(TimeOf(note))) {
        return std::nullopt;
    }
    return BackupNote{TimeOf(note), note.substr(note.find(':') + 1)};
}

BackupNote BackupNote::OfThisGame() {
    GameDataSaveBufferHelper::WriteAll(); // in the running game a little may still wait
    const std::filesystem::path file = SLTools::persistentDataPath() / "InBagItemUserData";
    const std::string json = SLTools::JsonOf(engine::ReadFile(file).value_or(""));
    BagOnFile bag = JsonUtil::FromJson<BagOnFile>(json, "InBagItemUserData").value_or(BagOnFile());
    const std::int64_t time = GameDataManager::IsInit() ? GetServerTime::Now() : WhenWritten(file);
    return {time, std::to_string(bag.Items["goods_vip"].Count)};
}

std::int64_t BackupNote::TimeOf(const std::string& note) {
    return ExtendMethods::ToLong(note.substr(0, note.find(':')));
}

void BackupNote::Begin(UserDataModel& game, const std::string& note) {
    if (TimeOf(game.sucBackupInfo) > TimeOf(note)) {
        game.sucBackupInfo.clear();
    }
    game.beginBackupInfo = note;
}

bool BackupNote::MayReplace(const UserDataModel& copy) {
    return KnownCopies().Has(copy);
}

std::function<bool(const std::filesystem::path&)> BackupNote::WhatMayBeReplaced() {
    return [known = KnownCopies()](const std::filesystem::path& archive) {
        UserDataModel copy;
        copy.FromJson(ZipUserData::RecordIn(archive, "UserDataModel")); // one that can't be read has no note
        return known.Has(copy);
    };
}

void BackupNote::LetReplace(const UserDataModel& copy) {
    auto& texts = GameDataManager::Record<TempUserData>();
    const std::string name(NameOf(copy));
    std::string moved = name;
    for (const std::string_view key : kKnown) { // those before it move on by one
        const std::string here = texts.Get(key);
        texts.Set(key, moved);
        if (here == name) {
            break;
        }
        moved = here;
    }
}

std::int64_t BackupNote::LocalTime() const {
    return Plus(time, GetServerTime::UTC_Offset());
}

std::string BackupNote::TimeText() const {
    return DateTimeExtension::ToText(Tools::GetDateTime(LocalTime(), false));
}

} // namespace cafe
