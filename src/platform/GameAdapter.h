#pragma once

#include <functional>

namespace cafe {

// Between the game and the place where it is played.
struct GameAdapter {
    // Runs it, and once more when that went wrong.
    static void Init(const std::function<void()>& callBack) {
        if (!callBack) {
            return;
        }
        try {
            callBack();
        } catch (const std::exception&) {
            callBack();
        }
    }
    static void ReportGameStart() {}
};

} // namespace cafe
