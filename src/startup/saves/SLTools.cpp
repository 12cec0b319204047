/*
 * Keeps the records in enciphered files so that an interrupted write or a damaged file costs as
 * little as possible. Saving goes through Queue, which enciphers into `unwritten_`, and
 * WriteQueued, which stores the batch before it touches the main files. Reading tries the batch,
 * the main file and then the backups, and ends with a new record if none will do. What both learn
 * is kept in `dataFlagDic_` and `contents_`, which later decide what may become a backup and what
 * can be restored. Init comes first, since nothing can be saved without a folder.
 */
#include "startup/saves/SLTools.h"

#include "core/LLog.h"
#include "core/ReflectTools.h"
#include "core/SecretHelper.h"
#include "engine/Engine.h"
#include "engine/files/Files.h"
#include "engine/text/Utf.h"
#include "platform/Reports.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SaveRecord.h"
#include "startup/saves/TableFit.h"
#include "startup/saves/TempUserData.h"

namespace cafe {
namespace fs = std::filesystem;
namespace {

// WriteMainData puts it before the text, and JsonOf takes it off again before looking at the first
// character.
constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
// 16 << 20 is 16,777,216 bytes. JsonOf turns anything longer into an empty text, which counts as
// broken.
constexpr std::size_t kLargestFile = 16 << 20; // a whole game takes less than one megabyte

// What the player hasn't been told yet about another game for this device, and whether he has yet to open the one that
// came. It never leaves the device.
struct ComingGame final : BaseUserData<ComingGame> {
    enum State { None, Awaited, Here };
    int state = None;
    // Kept apart from `state`, because the player may be told of the game and open it at different
    // times.
    bool isUnopened = false;

    ComingGame() = default;
    ComingGame(State now, bool isNew) : state(now), isUnopened(isNew) {}

    RECORD(ComingGame, state, isUnopened)
};

void Report(const std::string& text) {
    Reports::Failure("存档异常", "触发条件", text);
}

// `error` is empty when all went well.
bool IsWritten(std::string_view fileName, const std::string& error) {
    if (!error.empty()) {
        Report(Format("主存档文件写入不成功_{}", fileName));
        Log::w(Format("{}: {}", fileName, error));
    }
    return error.empty();
}

} // namespace

bool SLTools::Init() {
    return Init(engine::Engine::Get().Options().saves);
}

bool SLTools::Init(fs::path folder) {
    SLTools& self = Instance();
    const auto guard = Lock();
    self.persistentDataPath_ = std::move(folder);
    // Comes before any file is read or finished, so a refused start leaves the saves as they are.
    if (self.folderLock_.emplace(self.persistentDataPath_).IsRefused()) {
        return false;
    }
    if (!self.unwritten_.Open(self.persistentDataPath_)) {
        self.unreadable_ = self.persistentDataPath_ / UnwrittenSaves::kFileName;
    }
    FinishWriting(); // the last game may have ended in the middle of it
    const auto coming = Load<ComingGame>();
    self.isGameReplaced_ = coming.state == ComingGame::Here;
    self.isGameKept_ = coming.state == ComingGame::Awaited;
    self.isGameUnopened_ = coming.isUnopened;
    TempUserData::KeepSavedTexts();
    return true;
}

SLTools::Alert SLTools::TakeAlert() {
    // Each exchange lowers its flag, so a notice is given once. A lost record goes first; the
    // others wait for the next call.
    if (Instance().isRecordLost_.exchange(false)) {
        return Alert::RecordLost;
    }
    const bool isReplaced = Instance().isGameReplaced_.exchange(false);
    if (!isReplaced && !Instance().isGameKept_.exchange(false)) {
        return Alert::None;
    }
    // Stored as None, so that the next start doesn't tell it again; whether the game is unopened
    // is carried over unchanged.
    Save(ComingGame(ComingGame::None, Instance().isGameUnopened_));
    return isReplaced ? Alert::GameReplaced : Alert::GameKept;
}

bool SLTools::TakeFirstOpening() {
    const bool isFirst = Instance().isGameUnopened_.exchange(false);
    // In that case nothing is stored here: TakeAlert writes the lowered flag along with its own
    // change.
    if (isFirst && !Instance().isGameReplaced_ && !Instance().isGameKept_) { // else he has still to be told
        Save(ComingGame());
    }
    return isFirst;
}

void SLTools::AwaitGame(bool isAwaited) {
    Instance().isGameKept_ = false; // he knows
    Save(ComingGame(isAwaited ? ComingGame::Awaited : ComingGame::None, Instance().isGameUnopened_));
}

void SLTools::OnExceptionEvent(const std::string& text) {
    // The set makes a text that recurs with every save count once per run. OnExcMsg shares it.
    if (!text.empty() && Instance().exDic_.insert(text).second) {
        Report(text);
    }
}

void SLTools::OnExcMsg(std::string_view text) {
    constexpr std::size_t kLongest = 256;
    // A text of 256 units goes whole; one of 257 is cut with a limit of 255.
    const std::string data(engine::utf::CountUnits(text) > kLongest ? engine::utf::Cut(text, kLongest - 1) : text);
    if (!data.empty() && Instance().exDic_.insert(data).second) {
        Reports::Failure("存档异常", "_异常数据", data);
    }
}

void SLTools::ErrorExit(const std::string& text) {
    // Drops the waiting copies before anything else, so that the state that led here doesn't reach
    // the files through the buffer.
    GameDataSaveBufferHelper::Clear();
    Reports::Failure("存档异常", "_退出游戏", text);
}

// ---- writing

bool SLTools::Save(const ISaveable& obj) {
    const auto guard = Lock();
    return Instance().Queue(obj) && Instance().WriteQueued();
}

bool SLTools::Save(std::span<const std::unique_ptr<ISaveable>> together) {
    const auto guard = Lock();
    for (const std::unique_ptr<ISaveable>& each : together) {
        Instance().Queue(*each);
    }
    return Instance().WriteQueued();
}

bool SLTools::Queue(const ISaveable& obj) {
    const std::string fileName(obj.DefaultFileName());
    if (persistentDataPath_.empty()) {
        Log::e(fileName + " is saved before there is a folder for it");
        return false;
    }
    try {
        const std::string json = obj.ToJson();
        std::string text = SecretHelper::AESEncrypt(json);
        // Only a text that deciphers to the same JSON is queued. Otherwise the file, and any older
        // text waiting for it, stay as they were.
        if (SecretHelper::AESDecrypt(text) == json) {
            unwritten_.Put(fileName, std::move(text));
            return true;
        }
        Report("加密_" + fileName);
    } catch (const std::exception& e) {
        Log::w(fileName + " Error:" + e.what());
    }
    return false;
}

// It has happened as soon as the batch is on the disk. Whatever can't reach its own file yet is tried again, and read
// from the batch until then.
bool SLTools::ReplaceAll(const std::map<std::string, std::string>& game) {
    const auto guard = Lock();
    if (!FinishWriting() || !MayWrite()) { // what is left of the old game would be written over the new one
        return false;
    }
    // Goes into the same batch as the records, so the notice and the game it speaks of arrive
    // together.
    bool isEnciphered = Queue(ComingGame(ComingGame::Here, true));
    // An empty text stands for removal: WriteBatch passes it to TakeAway, which deletes a folder
    // with all it holds.
    unwritten_.Put(UnwrittenSaves::kOlderCopies, "");
    std::map<std::string, std::string> records = game;
    for (const std::string_view name : ReflectTools::Names<AnyUserData>()) {
        // Adds an empty text for each listed record the new game lacks and leaves the others
        // alone. If the game brings A and the list is A and B, B is removed rather than left over
        // from the old game.
        records.try_emplace(std::string(name));
    }
    for (const auto& [name, json] : records) {
        unwritten_.Put(name, json.empty() ? "" : SecretHelper::AESEncrypt(json));
        // A record whose cipher came out empty would be taken for a removal. Text and JSON must be
        // both empty or both filled, or the whole exchange is given up.
        isEnciphered = isEnciphered && json.empty() == unwritten_.Find(name)->text.empty();
    }
    // The old game's files are untouched up to here, so clearing the batch is enough to go back.
    if (!isEnciphered || !IsWritten(UnwrittenSaves::kFileName, unwritten_.Begin())) {
        unwritten_.Clear();
        return false;
    }
    dataFlagDic_.clear(); // no file of the old game is worth a copy
    // QueueRemoved restores missing files from this map, so it mustn't go on holding the old game.
    contents_.clear();
    isGameReplaced_ = isGameUnopened_ = true;
    WriteQueued();
    return true;
}

bool SLTools::WriteQueued() {
    if (unwritten_.IsDone()) {
        return true;
    }
    // Comes before the batch is stored, so that restored files travel in it with the new ones.
    QueueRemoved();
    const bool isWritten = MayWrite() && WriteBatch();
    failuresInARow_ = isWritten ? 0 : failuresInARow_ + 1;
    return isWritten;
}

// Only this run still knows what was in them, and most records are seldom saved.
void SLTools::QueueRemoved() {
    std::error_code error;
    // The lock is no longer on this folder, so the folder is created if need be and locked anew
    // before files are put back.
    if (folderLock_ && !folderLock_->IsOn(persistentDataPath_)) {
        fs::create_directories(persistentDataPath_, error);
        folderLock_.emplace(persistentDataPath_);
    }
    for (const auto& [fileName, content] : contents_) {
        // Only a definite "not found" counts. Another error gives a different type, so a file that
        // can't be examined just now isn't taken for removed.
        const bool isRemoved = fs::symlink_status(MainFile(fileName), error).type() == fs::file_type::not_found;
        // A text that already waits for this file is newer than the remembered one and is kept.
        if (isRemoved && unwritten_.Find(fileName) == nullptr) {
            // The map holds the bytes as they stood in the file, with or without mark and cipher;
            // JsonOf brings them to plain JSON first.
            unwritten_.Put(fileName, SecretHelper::AESEncrypt(JsonOf(content)));
        }
    }
}

// The order is what protects the saves: first the batch goes to disk, then each file is written or
// removed, and only then is the batch finished. A failure on the way returns before Finish, so the
// next pass begins again with the same batch.
bool SLTools::WriteBatch() {
    if (!IsWritten(UnwrittenSaves::kFileName, unwritten_.Begin())) {
        return false;
    }
    for (const auto& [fileName, text] : unwritten_.All()) {
        if (!(text.empty() ? TakeAway(fileName) : WriteFileToSave(fileName, text))) {
            return false;
        }
    }
    return IsWritten(UnwrittenSaves::kFileName, unwritten_.Finish());
}

bool SLTools::TakeAway(const std::string& fileName) {
    std::error_code error;
    // A file that is already gone is no error, so a repeated pass gets through.
    fs::remove_all(persistentDataPath_ / fileName, error);
    // Forgotten as well, or QueueRemoved would take the removal for an accident and bring the file
    // back.
    contents_.erase(fileName);
    return IsWritten(fileName, error ? error.message() : "");
}

bool SLTools::WriteFileToSave(const std::string& fileName, std::string_view text) {
    // True while this run knows the main file to be good; an unknown name starts as false. After a
    // failed write or a broken read it is false, so the next save doesn't copy a bad main file
    // over a good backup.
    bool& isGood = dataFlagDic_[fileName];
    if (isGood) {
        WriteBackupData(fileName, false); // if it fails, the main file matters all the more
    }
    isGood = WriteMainData(fileName, text);
    if (isGood) {
        contents_[fileName] = text;
    }
    return isGood;
}

bool SLTools::WriteMainData(const std::string& fileName, std::string_view text) {
    return IsWritten(fileName, engine::WriteFile(MainFile(fileName), std::string(kByteOrderMark).append(text)));
}

// A copy is finished beside the old one, too. It needn't be on the disk at once: the main file is.
bool SLTools::WriteBackupData(const std::string& fileName, bool isC) {
    const fs::path file = BackupFile(fileName, isC);
    const fs::path beside = file.string() + ".new";
    try {
        // Before the first save there is no main file; having nothing to copy counts as success.
        if (fs::exists(MainFile(fileName))) {
            fs::create_directories(file.parent_path());
            fs::copy_file(MainFile(fileName), beside, fs::copy_options::overwrite_existing);
            // Until the rename the older backup stays whole, so a copy that breaks off costs only
            // the file beside it.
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
    const Found found = persistentDataPath_.empty() ? Found::Nothing : ReadCopies(record);
    if (found == Found::Good) {
        return;
    }
    // A file that is there but can't be opened isn't reported as lost. Its record still starts as
    // new below.
    if (found == Found::Broken) {
        Report("主存档_备份存档_异常" + fileName);
        isRecordLost_ = true;
    }
    try {
        record.FromJson("{}"); // a broken copy may have left something
        record.OnLoadFailAndNew();
    } catch (const std::exception& e) {
        Log::w(fileName + " Error:" + e.what());
    }
}

// The newest first. One that can't be opened ends the search: an older one would soon be written over it.
SLTools::Found SLTools::ReadCopies(AnyUserData& record) {
    const std::string fileName(record.DefaultFileName());
    if (const UnwrittenSaves::Save* const newest = unwritten_.Find(fileName)) {
        // A waiting removal: the file on disk belongs to the past and mustn't be read.
        if (newest->text.empty()) {
            return Found::Nothing;
        }
        if (LoadUserDataFromString(newest->text, record, true) == Found::Good) {
            return Found::Good;
        }
        // A waiting text that can't be read is given up, so that it neither hides the files below
        // nor gets written over them.
        unwritten_.Drop(fileName);
    }
    Found found = LoadUserDataFromFile(MainFile(fileName), record, true);
    // Stays false when a backup has to help out, which keeps the next save from replacing that
    // backup with the broken main file.
    dataFlagDic_[fileName] = found == Found::Good;
    if (found == Found::Good && MayWrite()) {
        // This copy dates from the last good read, the other from just before the last save, so
        // the two can hold different states.
        WriteBackupData(fileName, true);
    }
    for (const bool isC : {false, true}) {
        if (found == Found::Good || found == Found::Unreadable) {
            break;
        }
        const Found backup = LoadUserDataFromFile(BackupFile(fileName, isC), record, false);
        // A missing backup doesn't change the verdict: a broken main file without backups stays
        // Broken. A missing main file with a good backup becomes Good.
        found = backup == Found::Nothing ? found : backup;
    }
    return found;
}

SLTools::Found SLTools::LoadUserDataFromFile(const fs::path& file, AnyUserData& record, bool isMainData) {
    const engine::FileContent content = engine::ReadFile(file, kLargestFile);
    if (content.state == engine::FileContent::Missing) {
        return Found::Nothing;
    }
    if (content.state == engine::FileContent::Unreadable) {
        // Remembers the first such file; later ones don't replace it.
        if (unreadable_.empty()) {
            unreadable_ = file;
        }
        return Found::Unreadable;
    }
    const Found found = LoadUserDataFromString(content.bytes, record, isMainData);
    if (isMainData && found == Found::Good) {
        // Main files only: after a read from a backup, QueueRemoved has nothing to restore this
        // record from.
        contents_[std::string(record.DefaultFileName())] = content.bytes;
    }
    return found;
}

SLTools::Found SLTools::LoadUserDataFromString(std::string_view bytes, AnyUserData& record, bool isMainData) {
    const std::string fileName(record.DefaultFileName());
    try {
        const std::string json = JsonOf(bytes);
        if (json.empty()) { // the game never writes such a file: it is damaged
            Log::w("==" + fileName + " json is null");
        } else if (record.FromJson(json)) {
            TableFit fit(record);
            // The tables come first, so AfterLoaded works on a record that has already been fitted
            // to them.
            record.FitToTables(fit);
            record.AfterLoaded();
            return Found::Good;
        }
    } catch (const std::exception& e) {
        Log::w(Format("{}尝试解密失败 {}", fileName, e.what()));
    }
    // Reached by an empty text, a refused record and an exception alike, even one thrown while
    // fitting, so the record may be half filled. Read resets it if no other copy is good.
    Report((isMainData ? "主存档反序列化错误" : "备份档反序列化错误") + fileName);
    return Found::Broken;
}

std::string SLTools::JsonOf(std::string_view bytes) {
    if (bytes.size() > kLargestFile) {
        return "";
    }
    if (bytes.starts_with(kByteOrderMark)) {
        bytes.remove_prefix(kByteOrderMark.size());
    }
    // A text that begins with a brace is taken as plain JSON; the rest is deciphered.
    return bytes.starts_with('{') ? std::string(bytes) : SecretHelper::AESDecrypt(bytes);
}

} // namespace cafe
