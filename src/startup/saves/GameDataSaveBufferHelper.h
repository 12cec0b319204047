#pragma once

#include "core/Singleton.h"
#include "startup/saves/BaseUserData.h"

#include <chrono>
#include <condition_variable>
#include <mutex>
#include <thread>

namespace cafe {

// Takes saved records to their files on a thread of its own. The thread sleeps until something is saved, waits a moment
// for more, and writes it all in one pass; of each record only the latest copy. A pass that fails is repeated.
class GameDataSaveBufferHelper final : public Singleton<GameDataSaveBufferHelper> {
public:
    static constexpr bool kOutlivesGame = true;

    static constexpr std::chrono::milliseconds kPause{800};

    // From now on what is saved is kept. Calling it again is harmless.
    static void Start(std::chrono::milliseconds pause = kPause) { Instance().Run(pause); }
    // A record's copy, to be written with all others of this frame. It is dropped while nothing has started. Main
    // thread; never waits for a file.
    static void AddBuffer(std::unique_ptr<ISaveable> forSaveData) { Instance().Add(std::move(forSaveData)); }
    // Gives the thread what was saved since the last call. The end of each frame does that; call it only where no frame
    // will follow.
    static void HandOver() { Instance().EndFrame(); }
    // Writes everything that waits, now and on this thread: when the game ends, or before the files are packed. False
    // when it couldn't.
    static bool WriteAll();
    // Stops, and drops what waits. A pass that is under way is finished.
    static void Clear() { Instance().Stop(); }

    ~GameDataSaveBufferHelper() override;

private:
    friend class Singleton<GameDataSaveBufferHelper>;
    GameDataSaveBufferHelper();

    using Requests = std::vector<std::unique_ptr<ISaveable>>;

    static void Put(Requests& requests, std::unique_ptr<ISaveable> copy);

    void Run(std::chrono::milliseconds pause);
    void Add(std::unique_ptr<ISaveable> copy);
    void EndFrame();
    bool Write();
    void Stop();
    void AsyncSave();

    Requests frame_; // main thread only, like `isStopped_`
    bool isStopped_ = true;

    std::mutex lock_; // held for moments only
    std::condition_variable wake_;
    Requests requests_; // one of a file at most
    std::chrono::milliseconds pause_ = kPause;
    bool hasFailed_ = false; // the last pass
    bool isEnding_ = false;
    std::thread thread_;
};

} // namespace cafe
