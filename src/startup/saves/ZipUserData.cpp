/*
 * Carries a whole game from the save folder into an archive and back. On the way out,
 * LatestRecords collects the files under the lock of SLTools, and Pack writes the archive and
 * reads it back to compare. On the way in, Unpack opens the archive, Decipher tries out each known
 * record, and Replace copies the present game aside before it puts the new one in its place.
 * Reading and writing of archives is left to a worker in the two calls with a callback; the others
 * do it on the thread of the caller.
 */
#include "startup/saves/ZipUserData.h"

#include "core/LLog.h"
#include "core/ReflectTools.h"
#include "engine/files/Files.h"
#include "engine/files/Workers.h"
#include "platform/cloud/ZipHelper.h"
#include "startup/GameDataManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"

namespace cafe {
namespace fs = std::filesystem;
namespace {

using Files = ZipHelper::Files;

// 16 MiB, for a record that this version doesn't know.
constexpr std::size_t kLargestRecord = 16 << 20;

// Each record has a file of its name.
std::vector<std::string_view> RecordNames() {
    return ReflectTools::Names<AnyUserData>();
}

// A later version may have records that this one doesn't know. They go with the game, untouched.
bool IsRecord(std::string_view name) {
    // The coming game's name is shaped like a record's, so it has to be ruled out by itself.
    return UnwrittenSaves::IsRecordName(name) && name != SLTools::kComingGame;
}

// Every game has these from its first second on. What comes without them is the rest of one.
bool IsWholeGame(const Files& files) {
    constexpr std::string_view kFirst[] = {"UserDataModel", "DailyUserData", "InBagItemUserData"};
    // Only the three names can fail the test: without "DailyUserData" the archive is refused,
    // while any other record may be missing.
    return std::ranges::all_of(RecordNames(), [&](std::string_view name) {
        return files.contains(std::string(name)) || std::ranges::find(kFirst, name) == std::end(kFirst);
    });
}

Files ReadRecords(const fs::path& folder) {
    Files files;
    // Known records first. One that doesn't exist is skipped, but one that can't be read stops
    // everything, or a game with a hole in it would be packed.
    for (const std::string_view name : RecordNames()) {
        if (fs::exists(folder / name)) {
            const auto content = engine::ReadFile(folder / name);
            if (!content) {
                throw std::runtime_error(std::string(name) + " can't be read");
            }
            files.emplace(name, *content);
        }
    }
    for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
        const std::string name = entry.path().filename();
        // Then the unknown ones. Links and folders are passed over, as is what the first loop
        // already took.
        if (!IsRecord(name) || files.contains(name) || entry.is_symlink() || !entry.is_regular_file()) {
            continue;
        }
        // A file that yields no JSON is no record and is left out without an error. What is kept
        // is the content as it lies on the disk, not the JSON.
        if (std::string content = engine::ReadFile(entry, kLargestRecord).bytes; !SLTools::JsonOf(content).empty()) {
            files.emplace(name, std::move(content));
        }
    }
    return files;
}

// As the game is now; none when the latest saves can't be had.
std::optional<Files> LatestRecords() {
    try {
        // Held from the writing to the end of the reading, so that the files belong to one state
        // of the game. WriteAll has to come first, or saves still waiting would be missing.
        const auto guard = SLTools::Lock();
        if (!GameDataSaveBufferHelper::WriteAll()) {
            throw std::runtime_error("the latest saves aren't in their files");
        }
        return ReadRecords(SLTools::persistentDataPath());
    } catch (const std::exception& e) {
        Log::w(e.what());
        return std::nullopt;
    }
}

// Is the archive what was packed?
bool TestZipFile(const fs::path& archive, const Files& files) {
    Log::i("== 开始测试解压");
    // Names and contents must all be equal. An archive that can't be read gives no map at all and
    // so differs too.
    const bool isSame = ZipHelper::UnZip(archive, &IsRecord) == files;
    if (isSame) {
        Log::i("==测试解压完成!:" + archive.string());
    }
    return isSame;
}

bool Pack(const Files& files, const fs::path& archive) {
    static std::mutex lock; // a worker may still be at it when the game ends
    // Covers the test as well as the writing, since another call for the same path would replace
    // the archive in between.
    const std::lock_guard guard(lock);
    if (!ZipHelper::Zip(files, archive)) {
        Log::w("== 压缩失败");
        return false;
    }
    Log::i("== 压缩成功");
    // The limit is the one that Unpack applies, so nothing is passed on that it would refuse for
    // its size. After a false answer the archive still lies there.
    return fs::file_size(archive) <= ZipUserData::kLargestArchive && TestZipFile(archive, files);
}

// A larger one was never sent by this game.
std::optional<Files> Unpack(const fs::path& archive) {
    std::error_code error;
    // A missing archive ends here too, by way of the error code.
    if (const std::uintmax_t size = fs::file_size(archive, error); error || size > ZipUserData::kLargestArchive) {
        Log::w(Format("{}: {}", archive.string(), error ? error.message() : "too large"));
        return std::nullopt;
    }
    return ZipHelper::UnZip(archive, &IsRecord);
}

// The records as JSON; none when they aren't a game, or it couldn't read each of them.
std::optional<Files> Decipher(const Files& files) {
    if (!IsWholeGame(files)) {
        Log::w("the archive holds no whole game");
        return std::nullopt;
    }
    Files records;
    for (const auto& record : ReflectTools::All<AnyUserData>()) {
        const auto file = files.find(std::string(record.name));
        if (file == files.end()) {
            continue;
        }
        // The reference leads into the map, so the JSON is kept there while a fresh record, thrown
        // away afterwards, tries to read it.
        const std::string& json = records[file->first] = SLTools::JsonOf(file->second);
        if (!record.make()->FromJson(json)) {
            Log::w(Format("{} in the archive can't be read", record.name));
            return std::nullopt;
        }
    }
    // Records that this version doesn't know can't be tried out. One without JSON is dropped and
    // doesn't spoil the rest.
    for (const auto& [name, content] : files) {
        if (std::string json = records.contains(name) ? "" : SLTools::JsonOf(content); !json.empty()) {
            records.emplace(name, std::move(json));
        }
    }
    return records;
}

// The files of the old game stay for good, in a folder of their own.
Files MakeSafetyCopy() {
    std::int64_t now = GameDataManager::NowTimeStamp();
    fs::path folder;
    // Counts on from the present time until a name is free: if 1000 is taken, it becomes 1001. An
    // earlier copy is thus never written over.
    do {
        folder = SLTools::persistentDataPath() / "backOld" / std::to_string(now++);
    } while (fs::exists(folder));
    fs::create_directories(folder);
    Files files = ReadRecords(SLTools::persistentDataPath());
    for (const auto& [name, content] : files) {
        // A copy that isn't complete must stop the replacement, so the first failed file throws.
        if (const std::string error = engine::WriteFile(folder / name, content); !error.empty()) {
            throw std::runtime_error(Format("{}: {}", name, error));
        }
    }
    return files;
}

bool Replace(Files records) {
    const auto guard = SLTools::Lock();
    try {
        // The order matters: until the copy is complete, a failure returns with the new records
        // not yet handed to SLTools.
        if (!SLTools::FinishWriting()) {
            return false;
        }
        for (const auto& [name, content] : MakeSafetyCopy()) {
            // Adds a name with an empty text only where the new game has none. If the old game has
            // A and B and the new one only A, then A keeps its new text and B is marked for
            // removal.
            records.try_emplace(name); // goes
        }
    } catch (const std::exception& e) {
        Log::w(e.what());
        return false;
    }
    if (!SLTools::Replace(records)) {
        return false;
    }
    // Nothing of the old game may follow.
    GameDataManager::StopRun();
    // Comes after StopRun, and only once the records have been replaced; after a failure the
    // running game goes on.
    GameDataSaveBufferHelper::Start();
    return true;
}

} // namespace

fs::path ZipUserData::putCloudDataPath() {
    return SLTools::persistentDataPath() / "tempData" / "put_clouddata" / "put_clouddata.zip";
}

// A folder, unlike the path above; the name of the archive is added where it is read.
fs::path ZipUserData::getCloudDataPath() {
    return SLTools::persistentDataPath() / "tempData" / "get_clouddata";
}

void ZipUserData::ZipCloudData(Callback<bool> onZipCallBack) {
    const std::optional<Files> files = LatestRecords();
    if (!files) {
        onZipCallBack(false);
        return;
    }
    // Shared, because the worker's function and the one that follows it are separate copies, and
    // the result must pass from one to the other.
    const auto isGood = std::make_shared<bool>(false);
    // The records were read before this and are copied into the worker's function, so saves made
    // meanwhile don't change what is packed.
    engine::Workers::Get().Run([=, archive = putCloudDataPath()] { *isGood = Pack(*files, archive); },
                               [=] { onZipCallBack(*isGood); });
}

bool ZipUserData::ZipAtOnce() {
    const std::optional<Files> files = LatestRecords();
    // The caller waits until the archive is written and compared, and also for a worker that is
    // still in Pack.
    return files && Pack(*files, putCloudDataPath());
}

void ZipUserData::UnZipCloudData(Callback<bool> onUnZipCallBack) {
    const auto files = std::make_shared<std::optional<Files>>();
    const fs::path archive = getCloudDataPath() / getCloudDataSaveFileName;
    engine::Workers::Get().Run([=] { *files = Unpack(archive); },
                               [=] {
                                   if (!*files) {
                                       onUnZipCallBack(false);
                                       return;
                                   }
                                   Log::i("==解压完成!:" + archive.string());
                                   const std::optional<Files> records = Decipher(**files);
                                   // Replace is reached only when every known record in the
                                   // archive could be read; otherwise the present game isn't
                                   // touched.
                                   onUnZipCallBack(records && Replace(*records));
                               });
}

std::string ZipUserData::RecordIn(const fs::path& archive, std::string_view name) {
    // An archive that can't be read becomes an empty map, and a name that isn't in it an empty
    // text. The rest of the game isn't checked here.
    Files files = Unpack(archive).value_or(Files());
    return SLTools::JsonOf(files[std::string(name)]);
}

std::string ZipUserData::FetchedRecord(std::string_view name) {
    const std::optional<Files> files = Unpack(getCloudDataPath() / getCloudDataSaveFileName);
    // Stricter than RecordIn: the whole game must pass the test that UnZipCloudData makes, even
    // though one record is asked for. An empty answer may mean a refused archive or a missing
    // record.
    const std::optional<Files> records = files ? Decipher(*files) : std::nullopt;
    if (!records) {
        return "";
    }
    const auto found = records->find(std::string(name));
    return found != records->end() ? found->second : "";
}

} // namespace cafe
