#pragma once

#include <atomic>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

// Threads that are there at once for work that is over in a moment. Whoever shares it out takes part, so it is done
// even where all of them come too late. Between two times they sleep.
class Crew {
public:
    explicit Crew(int helpers);
    ~Crew();

    int Helpers() const { return static_cast<int>(threads_.size()); }
    // Calls `work(who, job)` for each job below `count`, and returns when all are done. Only so many helpers are woken;
    // `who` is 0 for the caller, and 1 to `Helpers()` for them.
    using Work = std::function<void(int who, std::size_t job)>;
    void Share(std::size_t count, int helpers, const Work& work);

private:
    void Help(int who);
    void TakeJobs(int who);

    std::mutex lock_;
    std::condition_variable wake_, done_;
    const Work* work_ = nullptr;
    std::atomic<std::size_t> next_ = 0; // job
    std::size_t count_ = 0;
    int busy_ = 0; // helpers
    bool ending_ = false;
    std::vector<std::thread> threads_;
};

} // namespace engine
