#include "startup/saves/GameDataSaveBufferHelper.h"

#include "startup/saves/SLTools.h"

namespace cafe {

// The thread needs the files to the end.
GameDataSaveBufferHelper::GameDataSaveBufferHelper() {
    SLTools::Instance();
}

GameDataSaveBufferHelper::~GameDataSaveBufferHelper() {
    {
        const std::lock_guard guard(lock_);
        isEnding_ = true;
    }
    wake_.notify_all();
    if (thread_.joinable()) {
        thread_.join();
    }
}

void GameDataSaveBufferHelper::Run(std::chrono::milliseconds pause) {
    const std::lock_guard guard(lock_);
    isStopped_ = false;
    pause_ = pause;
    if (!thread_.joinable()) {
        thread_ = std::thread([this] { AsyncSave(); });
    }
}

void GameDataSaveBufferHelper::Stop() {
    Requests dropped;
    const std::lock_guard guard(lock_);
    isStopped_ = true;
    dropped.swap(requests_);
}

void GameDataSaveBufferHelper::Add(std::unique_ptr<ISaveable> copy) {
    {
        const std::lock_guard guard(lock_);
        if (isStopped_) {
            return;
        }
        for (std::unique_ptr<ISaveable>& waiting : requests_) {
            if (waiting->DefaultFileName() == copy->DefaultFileName()) {
                waiting.swap(copy);
                return;
            }
        }
        requests_.push_back(std::move(copy));
        if (requests_.size() > 1) {
            return; // the thread is awake already
        }
    }
    wake_.notify_one();
}

void GameDataSaveBufferHelper::Write() {
    // The files are locked before the queue is taken: nobody who has them can be overtaken by an old copy.
    const auto files = SLTools::Lock();
    Requests batch;
    {
        const std::lock_guard guard(lock_);
        batch.swap(requests_);
    }
    SLTools::Save(batch);
}

void GameDataSaveBufferHelper::AsyncSave() {
    std::unique_lock guard(lock_);
    while (true) {
        wake_.wait(guard, [this] { return isEnding_ || !requests_.empty(); });
        wake_.wait_for(guard, pause_, [this] { return isEnding_; });
        if (isEnding_) {
            return;
        }
        guard.unlock();
        Write();
        guard.lock();
    }
}

} // namespace cafe
