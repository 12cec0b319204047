#pragma once

#include "core/Singleton.h"
#include "startup/saves/BaseUserData.h"

#include <chrono>
#include <condition_variable>
#include <mutex>
#include <thread>

namespace cafe {

// Takes saved records to their files on a thread of its own. The thread sleeps until something is saved, waits a moment
// for more, and writes it all in one pass; of each record only the latest copy.
class GameDataSaveBufferHelper final : public Singleton<GameDataSaveBufferHelper> {
public:
    static constexpr bool kOutlivesGame = true;

    static constexpr std::chrono::milliseconds kPause{800};

    // From now on what is saved is kept. Calling it again is harmless.
    static void Start(std::chrono::milliseconds pause = kPause) { Instance().Run(pause); }
    // A record's copy, to be written with the next pass. It is dropped while nothing has started. Never waits for a
    // file.
    static void AddBuffer(std::unique_ptr<ISaveable> forSaveData) { Instance().Add(std::move(forSaveData)); }
    // Writes everything that waits, now and on this thread: when the game ends, or before the files are packed.
    static void WriteAll() { Instance().Write(); }
    // Stops, and drops what waits. A pass that is under way is finished.
    static void Clear() { Instance().Stop(); }

    ~GameDataSaveBufferHelper() override;

private:
    friend class Singleton<GameDataSaveBufferHelper>;
    GameDataSaveBufferHelper();

    using Requests = std::vector<std::unique_ptr<ISaveable>>;

    void Run(std::chrono::milliseconds pause);
    void Add(std::unique_ptr<ISaveable> copy);
    void Write();
    void Stop();
    void AsyncSave();

    std::mutex lock_; // held for moments only
    std::condition_variable wake_;
    Requests requests_; // one of a file at most
    std::chrono::milliseconds pause_ = kPause;
    bool isStopped_ = true;
    bool isEnding_ = false;
    std::thread thread_;
};

} // namespace cafe
