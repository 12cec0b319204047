#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Service.h"

#include <condition_variable>
#include <deque>
#include <functional>
#include <future>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

// Threads for work that would hold up a frame. Results come back to the main thread, once a frame.
// A job that finds all threads busy waits; the main thread never does.
class Workers : public Service<Workers> {
public:
    explicit Workers(int threads = 8);
    ~Workers(); // finishes what has begun; what has not is dropped

    // Runs `job` on a thread, then `done` on the main thread, even when the job ended with an error (which is logged).
    void Run(std::function<void()> job, Callback<> done = {});
    // The same on a thread of its own, for a job that mostly waits: it holds up no other. From the main thread.
    void RunApart(std::function<void()> job, Callback<> done = {});
    // From any thread: to be run on the main thread in its next frame.
    void Post(std::function<void()> call);

    // One pass over what was handed over; what comes meanwhile waits for the next frame.
    void RunPosted();
    bool IsIdle() const;

private:
    struct Job {
        std::function<void()> work;
        Callback<> done;
    };
    void Work();
    void Do(Job job); // one that is counted in `busy_`

    mutable std::mutex lock_;
    std::condition_variable wake_;
    std::deque<Job> jobs_;
    std::vector<std::function<void()>> posted_;
    std::vector<std::function<void()>> running_; // memory that `RunPosted` uses again
    std::vector<std::thread> threads_;
    std::vector<std::future<void>> apart_;
    int busy_ = 0;
    bool ending_ = false;
};

} // namespace engine
