#include "startup/saves/SLTools.h"

#include "core/AnalyticsGA.h"
#include "core/LLog.h"
#include "engine/Engine.h"
#include "engine/files/Files.h"
#include "startup/saves/SecretHelper.h"
#include "startup/saves/TempUserData.h"

#include <sstream>

namespace cafe {
namespace fs = std::filesystem;
namespace {

constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
constexpr const char* kUnfinished = "Unfinished";

void Report(const std::string& text) {
    AnalyticsGA::OnEvent("存档异常", {{"触发条件", text}});
}

} // namespace

void SLTools::Init() {
    Init(engine::Engine::Get().Options().saves);
}

void SLTools::Init(fs::path folder) {
    Instance().persistentDataPath_ = std::move(folder);
    Instance().FinishWriting();
    TempUserData::KeepSavedTexts();
}

void SLTools::OnExceptionEvent(const std::string& text) {
    if (!text.empty() && Instance().exDic_.insert(text).second) {
        Report(text);
    }
}

// ---- writing

bool SLTools::Write(const ISaveable& obj) {
    const auto guard = Guard(files_);
    const std::optional<std::string> text = Encrypt(obj);
    return text && WriteFileToSave(std::string(obj.DefaultFileName()), *text);
}

std::optional<std::string> SLTools::Encrypt(const ISaveable& obj) const {
    const std::string fileName(obj.DefaultFileName());
    if (persistentDataPath_.empty()) {
        Log::e(fileName + " is saved before there is a folder for it");
        return std::nullopt;
    }
    try {
        const std::string json = obj.ToJson();
        std::string text = SecretHelper::AESEncrypt(json);
        if (SecretHelper::AESDecrypt(text) == json) {
            return text;
        }
        Report("加密_" + fileName);
    } catch (const std::exception& e) {
        Log::w(fileName + " Error:" + e.what());
    }
    return std::nullopt;
}

void SLTools::Write(std::span<const std::unique_ptr<ISaveable>> together) {
    const auto guard = Guard(files_);
    std::vector<std::pair<std::string, std::string>> texts;
    std::string all; // a line with the name, a line with the text
    for (const std::unique_ptr<ISaveable>& each : together) {
        if (std::optional<std::string> text = Encrypt(*each)) {
            texts.emplace_back(each->DefaultFileName(), std::move(*text));
            all += texts.back().first + '\n' + texts.back().second + '\n';
        }
    }
    const fs::path unfinished = persistentDataPath_ / kUnfinished;
    if (texts.size() > 1) {
        if (const std::string error = engine::WriteFile(unfinished, all); !error.empty()) {
            Log::w(Format("{}: {}", kUnfinished, error));
        }
    }
    for (const auto& [fileName, text] : texts) {
        WriteFileToSave(fileName, text);
    }
    std::error_code error;
    fs::remove(unfinished, error);
}

// The last game was ended in the middle of it.
void SLTools::FinishWriting() {
    const auto guard = Guard(files_);
    const fs::path unfinished = persistentDataPath_ / kUnfinished;
    std::istringstream all(engine::ReadFile(unfinished).value_or(""));
    for (std::string fileName, text; std::getline(all, fileName) && std::getline(all, text);) {
        if (fs::path(fileName).filename() == fileName && !SecretHelper::AESDecrypt(text).empty()) {
            WriteMainData(fileName, text);
        }
    }
    std::error_code error;
    fs::remove(unfinished, error);
}

bool SLTools::WriteFileToSave(const std::string& fileName, std::string_view text) {
    bool& isGood = dataFlagDic_[fileName];
    if (isGood && !WriteBackupData(fileName, false)) {
        return false;
    }
    isGood = WriteMainData(fileName, text);
    return isGood;
}

bool SLTools::WriteMainData(const std::string& fileName, std::string_view text) {
    const std::string error = engine::WriteFile(MainFile(fileName), std::string(kByteOrderMark).append(text));
    if (!error.empty()) {
        Report("主存档文件写入不成功_" + fileName);
        Log::w(fileName + ": " + error);
    }
    return error.empty();
}

// A copy is finished beside the old one, too. It needn't be on the disk at once: the main file is.
bool SLTools::WriteBackupData(const std::string& fileName, bool isC) {
    const fs::path file = BackupFile(fileName, isC);
    const fs::path beside = file.string() + ".new";
    try {
        if (fs::exists(MainFile(fileName))) {
            fs::create_directories(file.parent_path());
            fs::copy_file(MainFile(fileName), beside, fs::copy_options::overwrite_existing);
            fs::rename(beside, file);
        }
        return true;
    } catch (const std::exception& e) {
        std::error_code error;
        fs::remove(beside, error);
        Report("备份档文件写入不成功_" + fileName);
        Log::w(fileName + ": " + e.what());
        return false;
    }
}

// ---- reading

void SLTools::Read(AnyUserData& record) {
    const std::string fileName(record.DefaultFileName());
    const auto guard = Guard(files_);
    bool& isGood = dataFlagDic_[fileName];

    const Found main = LoadUserDataFromFile(MainFile(fileName), record, true);
    isGood = main == Found::Good;
    if (isGood) {
        WriteBackupData(fileName, true);
        return;
    }
    bool isBroken = main == Found::Broken;
    for (const bool isC : {false, true}) {
        const Found backup = LoadUserDataFromFile(BackupFile(fileName, isC), record, false);
        if (backup == Found::Good) {
            return;
        }
        isBroken |= backup == Found::Broken;
    }
    if (isBroken) {
        Report("主存档_备份存档_异常" + fileName);
    }
    try {
        record.FromJson("{}"); // a broken copy may have left something
        record.OnLoadFailAndNew();
    } catch (const std::exception& e) {
        Log::w(fileName + " Error:" + e.what());
    }
}

SLTools::Found SLTools::LoadUserDataFromFile(const fs::path& file, AnyUserData& record, bool isMainData) {
    std::error_code error;
    if (persistentDataPath_.empty() || fs::status(file, error).type() == fs::file_type::not_found) {
        return Found::Nothing;
    }
    const std::string fileName(record.DefaultFileName());
    try {
        const std::string content = engine::ReadFile(file).value_or("");
        std::string_view text = content;
        if (text.starts_with(kByteOrderMark)) {
            text.remove_prefix(kByteOrderMark.size());
        }
        const std::string json = text.starts_with('{') ? std::string(text) : SecretHelper::AESDecrypt(text);
        if (json.empty()) {
            Log::w("==" + fileName + " json is null");
        } else if (record.FromJson(json)) {
            record.AfterLoaded();
            return Found::Good;
        }
    } catch (const std::exception& e) {
        Log::w(Format("{}尝试解密失败 {}", fileName, e.what()));
    }
    Report((isMainData ? "主存档反序列化错误" : "备份档反序列化错误") + fileName);
    return Found::Broken;
}

} // namespace cafe
