#include "platform/cloud/FolderCloud.h"

#include "core/FileUtil.h"
#include "engine/files/Files.h"
#include "engine/files/FolderLock.h"
#include "platform/Loom.h"
#include "platform/cloud/CosTempToken.h"

#include <random>
#include <thread>

namespace cafe {
namespace fs = std::filesystem;
namespace {

constexpr std::size_t kLargestCopy = 64 << 20;

std::string ReadCopy(const fs::path& file, std::string& bytes) {
    engine::FileContent content = engine::ReadFile(file, kLargestCopy);
    if (content.state != engine::FileContent::Read) {
        return content.state == engine::FileContent::Missing ? "false" : "it can't be read";
    }
    bytes = std::move(content.bytes);
    return "true";
}

// Where a copy is written before it takes the old one's place. No two writers have the same, on whatever device.
fs::path NewPlace(const fs::path& copy) {
    std::random_device chance;
    return copy.string() + Format(".{:08x}{:08x}.new", chance(), chance());
}

std::vector<fs::path> Unfinished(const fs::path& copy) {
    const std::string begin = copy.filename().string() + ".";
    std::vector<fs::path> files;
    std::error_code error;
    for (fs::directory_iterator file(copy.parent_path(), error), end; !error && file != end; file.increment(error)) {
        const std::string name = file->path().filename();
        if (name.starts_with(begin) && name.ends_with(".new")) {
            files.push_back(file->path());
        }
    }
    return files;
}

void Remove(const std::vector<fs::path>& files) {
    std::error_code failed;
    for (const fs::path& file : files) {
        fs::remove(file, failed);
    }
}

// Others may be writing here: another device, or a game that was closed a moment ago. Whoever arrives takes away what
// those before him haven't finished, and what killed programs have left. Nobody waits for a slow one: a lock wouldn't
// reach other devices, so it only keeps the last steps on one machine apart.
std::string PutCopy(const fs::path& copy, const std::string& bytes, const CloudBridge::MayReplace& mayReplace) {
    fs::create_directories(copy.parent_path());
    const std::vector<fs::path> earlier = Unfinished(copy);
    const fs::path place = NewPlace(copy);
    std::string error = engine::WriteThrough(place, bytes);
    if (!error.empty() && !earlier.empty()) { // they may take up the room
        Remove(earlier);
        error = engine::WriteThrough(place, bytes);
    }
    if (!error.empty()) {
        return error;
    }
    std::optional<engine::FolderLock> lock;
    for (int tries = 0; lock.emplace(copy.parent_path()).IsRefused() && tries < 100; ++tries) {
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
    }
    std::error_code failed;
    // The copy there may be another game's, or this game's next when the disk has kept this one waiting. One that
    // arrives while it is being read is looked at, too. Some disks may tell another time at each look: five are enough.
    fs::file_time_type written;
    int looks = 0;
    do {
        written = fs::last_write_time(copy, failed);
        if ((fs::exists(copy, failed) || failed) && !mayReplace(copy)) {
            fs::remove(place, failed);
            return "one that must stay is there";
        }
    } while (fs::last_write_time(copy, failed) != written && ++looks < 5);
    Remove(earlier);
    fs::rename(place, copy, failed);
    if (!failed) {
        return "true";
    }
    error = failed.message();
    fs::remove(place, failed);
    return error;
}

std::atomic<int> copiesUnderWay = 0; // of the whole program: they outlive the game that began them

struct CopyUnderWay {
    CopyUnderWay() { ++copiesUnderWay; }
    ~CopyUnderWay() { --copiesUnderWay; }
};

// The player's id is a folder's name here, and must stay one.
bool IsFolderName(std::string_view id) {
    return !id.empty() &&
           std::ranges::all_of(id, [](unsigned char letter) { return std::isalnum(letter) != 0 || letter == '_'; });
}

} // namespace

bool FolderCloud::IsCopying() {
    return copiesUnderWay > 0;
}

void FolderCloud::Run(Deed deed, const std::string& description, Answer answer) {
    const auto result = std::make_shared<std::string>();
    Loom::RunApart(
        [=, folder = folder_] {
            const auto token = CosTempToken::FromAnswer(description);
            if (!token || !IsFolderName(token->userID)) {
                *result = "nobody has such an id";
                return;
            }
            try {
                *result = deed(folder / token->userID / "clouddata.zip", *token);
            } catch (const std::exception& e) {
                *result = e.what();
            }
        },
        {[=] { answer(*result); }});
}

void FolderCloud::headData(const std::string& description, Answer answer) {
    const auto head = [](const fs::path& copy, const CosTempToken&) -> std::string {
        return fs::exists(copy) ? "true" : "false";
    };
    Run(head, description, std::move(answer));
}

void FolderCloud::putData(const std::string& description, MayReplace mayReplace, Answer answer) {
    const auto underWay = std::make_shared<CopyUnderWay>();
    const auto put = [underWay, mayReplace](const fs::path& copy, const CosTempToken& token) -> std::string {
        std::string bytes; // at once: the next game will pack its own there
        if (const std::string result = ReadCopy(token.updateFilePath, bytes); result != "true") {
            return result;
        }
        return PutCopy(copy, bytes, mayReplace);
    };
    Run(put, description, std::move(answer));
}

void FolderCloud::getData(const std::string& description, Answer answer) {
    const auto bytes = std::make_shared<std::string>();
    const auto get = [bytes](const fs::path& copy, const CosTempToken&) { return ReadCopy(copy, *bytes); };
    // Kept on the main thread: a game that has ended mustn't write into the next one's files.
    const auto keep = [=](const std::string& result) {
        const auto token = CosTempToken::FromAnswer(description);
        const bool isKept =
            result != "true" || FileUtil::WriteFileByPath(fs::path(token->savePathDir) / token->savedFileName, *bytes);
        answer(isKept ? result : "it can't be kept");
    };
    Run(get, description, {keep});
}

} // namespace cafe
