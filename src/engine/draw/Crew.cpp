/*
 * Hands out job numbers from one atomic counter to the caller and the woken helpers. `lock_`
 * guards the start of a round and the count of busy helpers, and a round ends when the numbers
 * have run out and no helper is busy.
 */
#include "engine/draw/Crew.h"

namespace engine {

Crew::Crew(int helpers) {
    for (int who = 1; who <= helpers; ++who) {
        threads_.emplace_back([this, who] { Help(who); });
    }
}

Crew::~Crew() {
    {
        const std::lock_guard guard(lock_);
        ending_ = true;
    }
    wake_.notify_all();
    for (std::thread& thread : threads_) {
        thread.join();
    }
}

void Crew::Share(std::size_t count, int helpers, const Work& work) {
    {
        const std::lock_guard guard(lock_);
        work_ = &work;
        next_ = 0;
        count_ = count;
    }
    for (int i = 0; i < helpers; ++i) {
        wake_.notify_one();
    }
    TakeJobs(0);
    std::unique_lock guard(lock_);
    // A helper that wakes after this finds no job left and sleeps on, so `work` is no longer used.
    done_.wait(guard, [&] { return busy_ == 0; });
}

void Crew::Help(int who) {
    std::unique_lock guard(lock_);
    while (true) {
        wake_.wait(guard, [&] { return ending_ || next_ < count_; });
        if (ending_) {
            return;
        }
        // Counted under the same lock as the check for jobs, or `Share` could return in between.
        ++busy_;
        guard.unlock();
        TakeJobs(who);
        guard.lock();
        if (--busy_ == 0) {
            done_.notify_one();
        }
    }
}

void Crew::TakeJobs(int who) {
    // Each thread overshoots by one number when it stops, so `next_` may end above `count_`.
    for (std::size_t job = next_++; job < count_; job = next_++) {
        (*work_)(who, job);
    }
}

} // namespace engine
