#pragma once

#include "core/Common.h"

namespace cafe {

// How the game asks for a key to the storage.
struct COSPostData {
    enum Type { get = 0, put = 1 };

    std::string action;     // a Type by its name
    std::string credential; // who asks and when, enciphered

    // The request's body. `time` is the one that the key's host knows, in unix seconds.
    static std::string GetBytes(std::int64_t time, const std::string& openid, Type type);

    RECORD(COSPostData, action, credential)
};

} // namespace cafe
