/*
 * Carries copies of records from the main thread to the files in two steps. Add collects them in
 * `frame_` without a lock; EndFrame moves them to `requests_` under `lock_`, where the thread in
 * AsyncSave finds them after its pause. Write takes the whole queue at once and can run on either
 * thread, since the file lock keeps two passes apart.
 */
#include "startup/saves/GameDataSaveBufferHelper.h"

#include "engine/Engine.h"
#include "startup/saves/SLTools.h"

namespace cafe {

// The thread needs the files to the end.
GameDataSaveBufferHelper::GameDataSaveBufferHelper() {
    SLTools::Instance();
}

GameDataSaveBufferHelper::~GameDataSaveBufferHelper() {
    {
        const std::lock_guard guard(lock_);
        // Set under the lock, or the thread could test it just before and then sleep through the
        // wake-up.
        isEnding_ = true;
    }
    wake_.notify_all();
    if (thread_.joinable()) {
        // Waits for a pass under way. Copies still in the queue aren't written here, so WriteAll
        // has to come before.
        thread_.join();
    }
}

void GameDataSaveBufferHelper::Run(std::chrono::milliseconds pause) {
    isStopped_ = false;
    if (engine::Engine::Exists()) {
        engine::Engine::Get().frameEnded.Add(this, &GameDataSaveBufferHelper::EndFrame);
    }
    const std::lock_guard guard(lock_);
    pause_ = pause;
    // Also cuts a wait short: a thread pausing for 800 ms goes on at once when the new pause is
    // 50.
    wake_.notify_one();
    if (!thread_.joinable()) {
        thread_ = std::thread([this] { AsyncSave(); });
    }
}

void GameDataSaveBufferHelper::Stop() {
    isStopped_ = true;
    frame_.clear();
    const std::lock_guard guard(lock_);
    requests_.clear();
}

void GameDataSaveBufferHelper::Put(Requests& requests, std::unique_ptr<ISaveable> copy) {
    // A newer copy takes the place of the older one of the same file, so a queue holds one per
    // file.
    const auto older = std::ranges::find(requests, copy->DefaultFileName(), &ISaveable::DefaultFileName);
    if (older != requests.end()) {
        *older = std::move(copy);
    } else {
        requests.push_back(std::move(copy));
    }
}

void GameDataSaveBufferHelper::Add(std::unique_ptr<ISaveable> copy) {
    if (!isStopped_) {
        Put(frame_, std::move(copy));
    }
}

void GameDataSaveBufferHelper::EndFrame() {
    if (frame_.empty()) {
        return;
    }
    std::unique_lock guard(lock_);
    // With something already queued the thread is past its sleep and in its pause or a pass, so it
    // needs no wake-up.
    const bool isAsleep = requests_.empty();
    for (std::unique_ptr<ISaveable>& copy : frame_) {
        Put(requests_, std::move(copy));
    }
    guard.unlock();
    frame_.clear();
    if (isAsleep) {
        wake_.notify_one();
    }
}

bool GameDataSaveBufferHelper::WriteAll() {
    HandOver();
    return Instance().Write();
}

bool GameDataSaveBufferHelper::Write() {
    // The files are locked before the queue is taken: nobody who has them can be overtaken by an old copy.
    const auto files = SLTools::Lock();
    Requests batch;
    {
        const std::lock_guard guard(lock_);
        batch.swap(requests_);
    }
    const bool isWritten = SLTools::Save(batch); // which keeps what it couldn't write
    const std::lock_guard guard(lock_);
    // A failure wakes the thread even with an empty queue, because the unwritten texts now wait in
    // SLTools.
    hasFailed_ = !isWritten;
    wake_.notify_one();
    return isWritten;
}

void GameDataSaveBufferHelper::AsyncSave() {
    constexpr std::chrono::milliseconds kLeastRetryPause{100};
    std::unique_lock guard(lock_);
    while (true) {
        wake_.wait(guard, [this] { return isEnding_ || hasFailed_ || !requests_.empty(); });
        const auto pause = pause_;
        // The wait releases the lock, so further frames can join the batch. After a failure a
        // pause of 20 ms becomes 100, while 800 stays.
        wake_.wait_for(guard, hasFailed_ ? std::max(pause, kLeastRetryPause) : pause,
                       [&] { return isEnding_ || pause_ < pause; });
        if (isEnding_) {
            return;
        }
        // Released for the slow part, or EndFrame would hold up the game until the disk is done.
        guard.unlock();
        Write();
        guard.lock();
    }
}

} // namespace cafe
