#pragma once

#include "core/JsonUtil.h"

namespace cafe {

// A key to the storage for a short while, and what is to be done with it. The key's host fills the first half, the game
// the second. It never goes into the log.
struct CosTempToken {
    std::string secretid, secretkey, token;
    std::string region = "ap-chengdu";
    std::string bucket;
    std::string cosPath; // the copy's place in the bucket
    int expire_time = 0, start_time = 0;
    std::string savePathDir, savedFileName; // where a fetched copy goes
    std::string updateFilePath;             // the archive to send
    std::string userID;
    std::string otherStr; // the host's answer when it is no key
    std::string err_msg;
    int err_code = 0; // above 0: the host refuses

    // None when the host's answer is something else.
    static std::optional<CosTempToken> FromAnswer(std::string_view text) {
        return JsonValue::IsObject(text) ? JsonUtil::FromJson<CosTempToken>(text, "CosTempToken") : std::nullopt;
    }

    RECORD(CosTempToken, secretid, secretkey, token, region, bucket, cosPath, expire_time, start_time, savePathDir,
           savedFileName, updateFilePath, userID, otherStr, err_msg, err_code)
};

} // namespace cafe
