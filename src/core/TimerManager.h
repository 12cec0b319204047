#pragma once

#include "core/Singleton.h"

#include <unordered_map>

namespace cafe {

// Makes keys that belong to one object, so that it can drop all its timers and routines by their common beginning.
struct HashKey {
    static std::string Create(const Object* obj, std::string_view keyAppend = "");
};

// Named timers on game time. A new timer of a key replaces the old one.
//
// What is added or removed takes effect at the start of the next frame's timers, so a handler may do either freely; but
// a period counts from the call that added it. A repeated timer starts its next period when it rings: it doesn't catch
// up. Handlers run in the order in which their keys came; those whose owner is gone are dropped.
class TimerManager final : public Singleton<TimerManager> {
public:
    static constexpr bool kOutlivesGame = true;

    // False for an empty key or a negative duration.
    bool AddTimer(std::string_view key, double duration, Callback<> handler);
    bool AddTimerRepeat(std::string_view key, double duration, Callback<> handler);

    // Paused time lengthens the current period only.
    void BreakTimer(std::string_view key);
    void ResumeTimer(std::string_view key);
    void BreakTimerWithPrefix(std::string_view prefix);
    void ResumeTimerWithPrefix(std::string_view prefix);

    bool Destroy(std::string_view key); // false when there is no such timer
    void ClearTimerWithPrefix(std::string_view prefix);
    void DestroyAll();

    double GetTimerLeft(std::string_view key) const;              // 0 when there is no such timer
    double GetTimerLeftWithPrefix(std::string_view prefix) const; // of the first of them
    bool IsRunning(std::string_view key) const { return Find(key) != kNone; }
    std::size_t Count() const { return places_.size(); }

    void OnSingletonInit() override;
    void Update(); // once a frame, by the engine

private:
    struct Timer {
        std::string key; // empty: this place is free
        Callback<> handler;
        double start = 0, duration = 0;
        bool repeats = false;
        double breakStart = -1; // below 0: it runs
    };
    static constexpr std::size_t kNone = static_cast<std::size_t>(-1);
    struct TextHash {
        using is_transparent = void;
        std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
    };

    bool Add(std::string_view key, double duration, Callback<> handler, bool repeats);
    std::size_t Find(std::string_view key) const;
    void Join();
    void Remove(std::size_t place);
    void Arm(std::size_t place);
    template <class F>
    void ForPrefix(std::string_view prefix, F&& change);

    // Timers stay at their place; `due_` holds when each rings, in one row, since all are looked at every frame.
    std::vector<Timer> timers_;
    std::vector<double> due_;
    std::unordered_map<std::string, std::size_t, TextHash, std::equal_to<>> places_;
    std::vector<Timer> added_;
    std::vector<std::string> removed_;
};

} // namespace cafe
