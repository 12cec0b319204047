#include "startup/saves/ZipUserData.h"

#include "core/FileUtil.h"
#include "core/JsonValue.h"
#include "core/LLog.h"
#include "engine/files/Files.h"
#include "engine/files/Workers.h"
#include "startup/GameDataManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/RecordList.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/ZipHelper.h"

namespace cafe {
namespace fs = std::filesystem;
namespace {

using Files = ZipHelper::Files;

Files ReadRecords(const fs::path& folder) {
    Files files;
    for (const std::string_view name : RecordList::kNames) {
        if (fs::exists(folder / name)) {
            const auto content = engine::ReadFile(folder / name);
            if (!content) {
                throw std::runtime_error(std::string(name) + " can't be read");
            }
            files.emplace(name, *content);
        }
    }
    return files;
}

void WriteRecords(const Files& files, const fs::path& folder) {
    fs::create_directories(folder);
    for (const std::string_view name : RecordList::kNames) {
        const auto found = files.find(std::string(name));
        if (found == files.end()) {
            fs::remove(folder / name);
        } else if (const std::string error = engine::WriteFile(folder / name, found->second); !error.empty()) {
            throw std::runtime_error(Format("{}: {}", name, error));
        }
    }
}

// Is the archive what was packed, and will the cloud take it?
bool Pack(const Files& files, const fs::path& archive) {
    if (!ZipHelper::Zip(files, archive)) {
        Log::w("== 压缩失败");
        return false;
    }
    Log::i("== 压缩成功");
    return fs::file_size(archive) <= ZipUserData::kLargestArchive &&
           ZipHelper::UnZip(archive, RecordList::kNames) == files;
}

// Would the game read each of them? Of a record whose feature this game lacks only the form can be checked.
bool AreSound(const Files& files) {
    return std::ranges::all_of(files, [](const auto& file) {
        const std::string json = SLTools::JsonOf(file.second);
        const RecordList::Maker make = RecordList::Find(RecordList::Place(file.first));
        const bool isSound = make != nullptr ? make()->FromJson(json) : JsonValue::IsObject(json);
        if (!isSound) {
            Log::w(Format("{} in the archive can't be read", file.first));
        }
        return isSound;
    });
}

// The files of the old game stay for good, in a folder of their own.
fs::path MakeSafetyCopy(const Files& old) {
    std::int64_t now = GameDataManager::NowTimeStamp();
    fs::path folder;
    do {
        folder = SLTools::persistentDataPath() / "backOld" / std::to_string(now++);
    } while (fs::exists(folder));
    WriteRecords(old, folder);
    return folder;
}

bool Replace(const Files& files) {
    const auto guard = SLTools::Lock();
    const fs::path& folder = SLTools::persistentDataPath();
    if (!SLTools::FinishWriting()) { // what is left of the old game would be written over the new one
        return false;
    }
    Files old;
    try {
        old = ReadRecords(folder);
        MakeSafetyCopy(old);
    } catch (const std::exception& e) {
        Log::w(e.what());
        return false;
    }
    try {
        WriteRecords(files, folder);
        FileUtil::DeleteDirectory(folder / "Backup", false); // it is the old game's
    } catch (const std::exception& e) {
        Log::w(e.what());
        try {
            WriteRecords(old, folder);
        } catch (const std::exception& again) {
            Log::e(again.what()); // the safety copy is all there is
        }
        return false;
    }
    // Nothing of the old game may follow.
    GameDataManager::StopRun();
    GameDataSaveBufferHelper::Start();
    return true;
}

} // namespace

fs::path ZipUserData::putCloudDataPath() {
    return SLTools::persistentDataPath() / "tempData" / "put_clouddata" / "put_clouddata.zip";
}

fs::path ZipUserData::getCloudDataPath() {
    return SLTools::persistentDataPath() / "tempData" / "get_clouddata";
}

void ZipUserData::ZipCloudData(Callback<bool> onZipCallBack) {
    const auto isGood = std::make_shared<bool>(false);
    Files files;
    try {
        const auto guard = SLTools::Lock();
        if (!GameDataSaveBufferHelper::WriteAll()) {
            throw std::runtime_error("the latest saves aren't in their files");
        }
        files = ReadRecords(SLTools::persistentDataPath());
    } catch (const std::exception& e) {
        Log::w(e.what());
        onZipCallBack(false);
        return;
    }
    engine::Workers::Get().Run([=, archive = putCloudDataPath()] { *isGood = Pack(files, archive); },
                               [=] { onZipCallBack(*isGood); });
}

void ZipUserData::UnZipCloudData(Callback<bool> onUnZipCallBack) {
    const auto files = std::make_shared<std::optional<Files>>();
    const fs::path archive = getCloudDataPath() / getCloudDataSaveFileName;
    engine::Workers::Get().Run([=] { *files = ZipHelper::UnZip(archive, RecordList::kNames); },
                               [=] {
                                   // An archive without a single record would leave the player with nothing.
                                   const bool hasRecords = *files && !(*files)->empty();
                                   if (hasRecords) {
                                       Log::i("==解压完成!:" + archive.string());
                                   }
                                   onUnZipCallBack(hasRecords && AreSound(**files) && Replace(**files));
                               });
}

} // namespace cafe
