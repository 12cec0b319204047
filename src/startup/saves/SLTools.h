#pragma once

#include "core/Singleton.h"
#include "startup/saves/BaseUserData.h"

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
// Nothing here throws. What can't be read is replaced by the next older copy, what can't be written leaves the old file
// in place, and each failure is an event "存档异常".
class SLTools final : public Singleton<SLTools> {
public:
    static constexpr bool kOutlivesGame = true;

    // Before anything is read or written. Without a folder of its own, where the game keeps all its files.
    static void Init();
    static void Init(std::filesystem::path folder);
    static const std::filesystem::path& persistentDataPath() { return Instance().persistentDataPath_; }

    // From any thread. The game itself says `record.SaveData()`.
    static bool Save(const ISaveable& obj) { return Instance().Write(obj); }
    // All or none of them, however suddenly the game ends: a coin is never in the purse and on the floor, too.
    static void Save(std::span<const std::unique_ptr<ISaveable>> together) { Instance().Write(together); }
    // Makes a new record what its file tells, or what a new player has.
    static void Load(AnyUserData& record) { Instance().Read(record); }
    template <class T>
    static T Load() {
        T record;
        Load(record);
        return record;
    }

    // While it is held nobody else reads or writes save files. Never needed around `Save` and `Load`.
    using Guard = std::unique_lock<std::recursive_mutex>;
    [[nodiscard]] static Guard Lock() { return Guard(Instance().files_); }

    // Reports a failure, once a run. Main thread.
    static void OnExceptionEvent(const std::string& text);

private:
    bool Write(const ISaveable& obj);
    void Write(std::span<const std::unique_ptr<ISaveable>> together);
    void FinishWriting();
    std::optional<std::string> Encrypt(const ISaveable& obj) const;
    bool WriteFileToSave(const std::string& fileName, std::string_view text);
    bool WriteMainData(const std::string& fileName, std::string_view text);
    bool WriteBackupData(const std::string& fileName, bool isC);

    void Read(AnyUserData& record);
    enum class Found { Nothing, Broken, Good };
    Found LoadUserDataFromFile(const std::filesystem::path& file, AnyUserData& record, bool isMainData);

    std::filesystem::path MainFile(const std::string& fileName) const { return persistentDataPath_ / fileName; }
    std::filesystem::path BackupFile(const std::string& fileName, bool isC) const {
        return persistentDataPath_ / "Backup" / (isC ? "BackupC" : "") / fileName;
    }

    std::filesystem::path persistentDataPath_;
    std::recursive_mutex files_;
    std::map<std::string, bool> dataFlagDic_; // is the main file good enough to be the next backup?
    std::set<std::string> exDic_;             // what was reported already
};

} // namespace cafe
