#pragma once

#include "core/MonoSingleton.h"

namespace cafe {

// Calls back once the game's clock has passed a moment, and knows when the next day begins, even one that began while
// the game was closed.
class TimeCountdownMgr final : public MonoSingleton<TimeCountdownMgr> {
public:
    static constexpr bool kOutlivesGame = true;

    // From here on moments are watched.
    void Init();
    void registerTimeCheck(const Object* target, std::int64_t timeStamp, Callback<> callBack);
    // Due at each day's beginning.
    void register24TimeCheck(const Object* target, Callback<> callBack);
    void Clear() { m_List.clear(); }

    void Step() override;

private:
    struct TimeCountdownMode {
        std::int64_t timeStamp;
        Callback<> callBack;
        Ref<const Object> target;
        bool daily;
    };
    void CheckTime();

    std::vector<TimeCountdownMode> m_List;
    std::int64_t _24TimeStamp = 0; // the next day's beginning, as it is stored
    bool isInit = false;
    double checked_ = -1; // game time of the last look at the clock
};

} // namespace cafe
