#pragma once

#include "core/Singleton.h"
#include "engine/files/FolderLock.h"
#include "startup/saves/BaseUserData.h"
#include "startup/saves/UnwrittenSaves.h"

#include <atomic>
#include <filesystem>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <span>

namespace cafe {

// The save files. A record's file lies in the folder of the saves, with two older copies of it:
//
//     StaffUserData                 the latest state
//     Backup/StaffUserData          the state before that
//     Backup/BackupC/StaffUserData  the state with which the game was last started
//     Unfinished                    while several are written: all of them, for the next start if this one ends now
//
// Nothing here throws. A broken file is replaced by the next older copy. What can't be written leaves the old file in
// place and waits for the next save. Each failure is an event "存档异常". Files that somebody removes while the game
// runs are written again, with the next save.
class SLTools final : public Singleton<SLTools> {
public:
    static constexpr bool kOutlivesGame = true;

    // Before anything is read or written. Without a folder of its own, where the game keeps all its files. False when
    // another game runs on that folder: nothing is written then.
    static bool Init();
    static bool Init(std::filesystem::path folder);
    static const std::filesystem::path& persistentDataPath() { return Instance().persistentDataPath_; }

    // From any thread. The game itself says `record.SaveData()`. True when everything saved so far is in its file.
    static bool Save(const ISaveable& obj);
    // All or none of them, however suddenly the game ends: a coin is never in the purse and on the floor, too.
    static bool Save(std::span<const std::unique_ptr<ISaveable>> together);
    // Tries again what earlier saves couldn't write.
    static bool FinishWriting() { return Save(std::span<const std::unique_ptr<ISaveable>>()); }

    // All records are another game's from now on, given as JSON by their names; those that aren't among them are a new
    // player's, and one without a text goes. However suddenly the program ends, it is the old game or the whole new
    // one. False: nothing has changed.
    static bool Replace(const std::map<std::string, std::string>& game) { return Instance().ReplaceAll(game); }
    // The player has chosen that other game, or no longer waits for it. If the program ends before it comes, the next
    // start tells him that he has the old one.
    static void AwaitGame(bool isAwaited);
    // The game that is being opened has just replaced another. True once for each, however many starts it takes to get
    // there.
    static bool TakeFirstOpening();

    // Makes a new record what its file tells, or what a new player has.
    static void Load(AnyUserData& record) { Instance().Read(record); }
    template <class T>
    static T Load() {
        T record;
        Load(record);
        return record;
    }

    // Lies among the records, but belongs to this device.
    static constexpr std::string_view kComingGame = "ComingGame";

    // The JSON in the bytes of a save file; empty when they can't be deciphered.
    static std::string JsonOf(std::string_view bytes);

    // A file that is there but couldn't be opened; empty while there is none. It may be sound, so from then on nothing
    // is written, and the game must not go on. Main thread.
    static const std::filesystem::path& Unreadable() { return Instance().unreadable_; }

    // What the player should hear of, each once. Never waits for a file.
    enum class Alert { None, RecordLost, GameReplaced, GameKept };
    static bool HasAlert() {
        const SLTools& self = Instance();
        return self.isRecordLost_ || self.isGameReplaced_ || self.isGameKept_;
    }
    static Alert TakeAlert();
    // And what he should hear of as long as it lasts: nothing that he does is kept.
    static bool KeepsFailing() { return Instance().failuresInARow_ >= kFailuresToTell; }

    // While it is held nobody else reads or writes save files. Never needed around `Save` and `Load`.
    using Guard = std::unique_lock<std::recursive_mutex>;
    [[nodiscard]] static Guard Lock() { return Guard(Instance().files_); }

    // Reports a failure, once a run. Main thread.
    static void OnExceptionEvent(const std::string& text);
    // The same for the data that caused one, cut short.
    static void OnExcMsg(std::string_view text);
    // Nothing more is saved, not even what waits; reports why.
    static void ErrorExit(const std::string& text);

private:
    static constexpr int kFailuresToTell = 3;

    bool Queue(const ISaveable& obj);
    bool ReplaceAll(const std::map<std::string, std::string>& game);
    bool WriteQueued();
    void QueueRemoved();
    bool WriteBatch();
    bool TakeAway(const std::string& fileName);
    bool MayWrite() const { return folderLock_ && !folderLock_->IsRefused() && unreadable_.empty(); }
    bool WriteFileToSave(const std::string& fileName, std::string_view text);
    bool WriteMainData(const std::string& fileName, std::string_view text);
    bool WriteBackupData(const std::string& fileName, bool isC);

    void Read(AnyUserData& record);
    enum class Found { Nothing, Unreadable, Broken, Good };
    Found ReadCopies(AnyUserData& record);
    Found LoadUserDataFromFile(const std::filesystem::path& file, AnyUserData& record, bool isMainData);
    static Found LoadUserDataFromString(std::string_view bytes, AnyUserData& record, bool isMainData);

    std::filesystem::path MainFile(const std::string& fileName) const { return persistentDataPath_ / fileName; }
    std::filesystem::path BackupFile(const std::string& fileName, bool isC) const {
        return persistentDataPath_ / "Backup" / (isC ? "BackupC" : "") / fileName;
    }

    std::filesystem::path persistentDataPath_;
    std::optional<engine::FolderLock> folderLock_;
    std::recursive_mutex files_;
    UnwrittenSaves unwritten_;
    std::filesystem::path unreadable_;
    std::atomic<int> failuresInARow_ = 0;
    std::atomic<bool> isRecordLost_ = false;                        // and the player hasn't heard of it
    std::atomic<bool> isGameReplaced_ = false, isGameKept_ = false; // perhaps in a run that ended too early
    std::atomic<bool> isGameUnopened_ = false;
    std::map<std::string, bool> dataFlagDic_;     // is the main file good enough to be the next backup?
    std::map<std::string, std::string> contents_; // of the main files
    std::set<std::string> exDic_;                 // what was reported already
};

} // namespace cafe
