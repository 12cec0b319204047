#include "platform/cloud/FolderCloud.h"

#include "engine/files/Files.h"
#include "platform/Loom.h"
#include "platform/cloud/CosTempToken.h"

namespace cafe {
namespace fs = std::filesystem;
namespace {

constexpr std::size_t kLargestCopy = 64 << 20;

// Writes the whole file or nothing.
std::string Copy(const fs::path& from, const fs::path& to) {
    const engine::FileContent content = engine::ReadFile(from, kLargestCopy);
    if (content.state != engine::FileContent::Read) {
        return content.state == engine::FileContent::Missing ? "false" : "it can't be read";
    }
    fs::create_directories(to.parent_path());
    const std::string error = engine::WriteFile(to, content.bytes);
    return error.empty() ? "true" : error;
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

void FolderCloud::putData(const std::string& description, Answer answer) {
    const auto put = [](const fs::path& copy, const CosTempToken& token) {
        const CopyUnderWay underWay;
        return Copy(token.updateFilePath, copy);
    };
    Run(put, description, std::move(answer));
}

void FolderCloud::getData(const std::string& description, Answer answer) {
    const auto get = [](const fs::path& copy, const CosTempToken& token) {
        return Copy(copy, fs::path(token.savePathDir) / token.savedFileName);
    };
    Run(get, description, std::move(answer));
}

} // namespace cafe
