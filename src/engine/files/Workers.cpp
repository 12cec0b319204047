/*
 * Runs jobs on a fixed set of threads that sleep until the queue has something, or through
 * std::async when they are to run apart. Both ways lead through Do, which logs a standard
 * exception and posts the callback. RunPosted then calls what was posted, on its caller's thread.
 * One mutex guards the queue, the posted calls and the busy count.
 */
#include "engine/files/Workers.h"

namespace engine {

Workers::Workers(int threads) {
    for (int i = 0; i < threads; ++i) {
        threads_.emplace_back([this] { Work(); });
    }
}

Workers::~Workers() {
    {
        const std::lock_guard guard(lock_);
        ending_ = true;
        jobs_.clear();
    }
    wake_.notify_all();
    for (std::thread& thread : threads_) {
        thread.join();
    }
    apart_.clear(); // waits for each
}

void Workers::Run(std::function<void()> job, Callback<> done) {
    {
        const std::lock_guard guard(lock_);
        jobs_.push_back({std::move(job), std::move(done)});
    }
    wake_.notify_one();
}

void Workers::RunApart(std::function<void()> job, Callback<> done) {
    std::erase_if(apart_, [](const std::future<void>& one) {
        return one.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
    // Held until `busy_` is raised: Do needs the same lock to lower it, so even a job that ends at
    // once can't count down first.
    const std::lock_guard guard(lock_);
    apart_.push_back(std::async(std::launch::async, &Workers::Do, this, Job{std::move(job), std::move(done)}));
    ++busy_;
}

void Workers::Post(std::function<void()> call) {
    const std::lock_guard guard(lock_);
    posted_.push_back(std::move(call));
}

void Workers::RunPosted() {
    {
        const std::lock_guard guard(lock_);
        // Swapped out so that the calls run without the lock; one that calls Post would otherwise
        // block on it.
        running_.swap(posted_);
    }
    for (const std::function<void()>& call : running_) {
        const Callback<> guarded(call);
        guarded();
    }
    running_.clear();
}

bool Workers::IsIdle() const {
    const std::lock_guard guard(lock_);
    return jobs_.empty() && busy_ == 0 && posted_.empty();
}

void Workers::Work() {
    std::unique_lock guard(lock_);
    while (true) {
        wake_.wait(guard, [&] { return ending_ || !jobs_.empty(); });
        if (ending_) {
            return;
        }
        Job job = std::move(jobs_.front());
        jobs_.pop_front();
        ++busy_;
        guard.unlock();
        Do(std::move(job));
        guard.lock();
    }
}

void Workers::Do(Job job) {
    try {
        job.work();
    } catch (const std::exception& e) {
        log::Error("worker", "{}", e.what());
    }
    job.work = nullptr; // what it held goes here, not on the main thread
    // Count and callback change under one lock, so IsIdle can't see the job finished and its
    // callback not yet posted.
    const std::lock_guard guard(lock_);
    --busy_;
    if (!job.done.IsEmpty()) {
        posted_.emplace_back([done = std::move(job.done)] { done(); });
    }
}

} // namespace engine
