#pragma once

#include <string>
#include <vector>

namespace cafe {

// How the rooms below the analytics tell them something. What comes before the analytics have joined waits here.
// Any thread.
class Reports {
public:
    enum class Kind { Failure, Deed }; // of the game; of the player
    struct Report {
        Kind kind;
        std::string id, key, value;
    };
    using Receiver = void (*)(const Report&);

    static void Failure(std::string id, std::string key, std::string value);
    static void Deed(std::string id, std::string key, std::string value);

    // The receiver gets what has waited, then each report on the thread that sends it. It mustn't send any itself.
    // With null they wait again.
    static void Join(Receiver receiver);
    // For who has no analytics above him: "存档异常 触发条件=加密_SettingModel", the oldest first.
    static std::vector<std::string> TakeWaiting();
};

} // namespace cafe
