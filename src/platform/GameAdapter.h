#pragma once

#include "core/LLog.h"
#include "platform/DelayCallAction.h"

#include <functional>

namespace cafe {

// What a host of small games is asked to pass on to the player's friends.
struct ShareMessageParam {
    std::string title, imageUrl, query, imageUrlId;
    bool toCurrentGroup = false;
    std::string path;
};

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
    // No such host is here: the caller goes on after a second.
    static void Share(const ShareMessageParam& /*param1*/, Callback<> shareCall) {
        Log::i("==调用分享");
        DelayCallAction::DelayStart(1, std::move(shareCall));
    }
};

} // namespace cafe
