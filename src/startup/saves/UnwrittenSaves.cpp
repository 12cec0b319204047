/*
 * Keeps the list of waiting saves and its copy on the disk, a batch file with two lines for each
 * save. Open fills the list from a batch that was left behind, Put and Drop change it in memory
 * only, Begin writes it out, and Finish removes the file and empties the list. isOnDisk_ links
 * them: it tells Begin that an older batch must be overwritten, and Finish that there is something
 * to remove.
 */
#include "startup/saves/UnwrittenSaves.h"

#include "core/ReflectTools.h"
#include "core/SecretHelper.h"
#include "engine/files/Files.h"
#include "startup/saves/BaseUserData.h"

#include <algorithm>
#include <sstream>

namespace cafe {
namespace {

constexpr std::size_t kLargestBatch = 64 << 20;

// The name comes from a file, and must not choose what isn't the game's.
bool MayTakeAway(const std::filesystem::path& folder, const std::string& name) {
    // A known record or the folder of older copies may go. An unknown name must look like a
    // record's and must not be a folder, so that no whole tree is taken away.
    const std::vector<std::string_view> records = ReflectTools::Names<AnyUserData>();
    std::error_code error;
    return name == UnwrittenSaves::kOlderCopies || std::ranges::find(records, name) != records.end() ||
           (UnwrittenSaves::IsRecordName(name) && !std::filesystem::is_directory(folder / name, error));
}

} // namespace

// It is that of a class.
bool UnwrittenSaves::IsRecordName(std::string_view name) {
    // One capital, then letters and digits: no dot or slash fits, so the name stays inside the
    // folder. "Backup" and "Unfinished" would fit and are refused by name.
    constexpr std::size_t kLongest = 100;
    const auto isLetter = [](unsigned char letter) { return std::isalnum(letter) != 0; };
    return !name.empty() && name.size() <= kLongest && std::isupper(static_cast<unsigned char>(name.front())) != 0 &&
           std::ranges::all_of(name, isLetter) && name != kOlderCopies && name != kFileName;
}

bool UnwrittenSaves::Open(const std::filesystem::path& folder) {
    file_ = folder / kFileName;
    saves_.clear();
    const engine::FileContent content = engine::ReadFile(file_, kLargestBatch);
    // A file that is there but unreadable counts too, so that Begin writes over it even for a
    // single save.
    isOnDisk_ = content.state != engine::FileContent::Missing;
    std::istringstream lines(content.bytes);
    // A batch cut off after "Name\n" ends the loop, because the second getline fails. Only
    // "Name\n\n" has an empty text and means a removal.
    for (std::string fileName, text; std::getline(lines, fileName) && std::getline(lines, text);) {
        if (text.empty() ? MayTakeAway(folder, fileName)
                         : IsRecordName(fileName) && !SecretHelper::AESDecrypt(text).empty()) {
            Put(fileName, text);
        }
    }
    return content.state != engine::FileContent::Unreadable;
}

void UnwrittenSaves::Put(std::string_view fileName, std::string text) {
    const auto older = std::ranges::find(saves_, fileName, &Save::fileName);
    if (older != saves_.end()) {
        older->text = std::move(text);
    } else {
        saves_.push_back({std::string(fileName), std::move(text)});
    }
}

void UnwrittenSaves::Drop(std::string_view fileName) {
    std::erase_if(saves_, [&](const Save& each) { return each.fileName == fileName; });
}

const UnwrittenSaves::Save* UnwrittenSaves::Find(std::string_view fileName) const {
    // The pointer leads into the vector: it holds only until the list is next changed.
    const auto found = std::ranges::find(saves_, fileName, &Save::fileName);
    return found != saves_.end() ? &*found : nullptr;
}

std::string UnwrittenSaves::Begin() {
    // A single file is whole by itself, unless an older batch on the disk would undo it at the next start.
    if (saves_.size() < 2 && !isOnDisk_) {
        return "";
    }
    // An empty list still overwrites an older batch, with an empty file. A text must not contain a
    // line break, or Open would pair the lines wrongly.
    std::string lines;
    for (const auto& [fileName, text] : saves_) {
        lines += fileName + '\n' + text + '\n';
    }
    std::string error = engine::WriteFile(file_, lines);
    isOnDisk_ |= error.empty();
    return error;
}

std::string UnwrittenSaves::Finish() {
    std::error_code error;
    if (isOnDisk_) {
        std::filesystem::remove(file_, error);
    }
    // When the file can't be removed, list and flag stay as they are, and Finish can be called
    // again.
    if (error) {
        return error.message();
    }
    isOnDisk_ = false;
    saves_.clear();
    return "";
}

} // namespace cafe
