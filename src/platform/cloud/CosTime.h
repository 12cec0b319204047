#pragma once

#include "platform/HttpRequest.h"

namespace cafe {

// Asks once what time it is: a key is only given to whoever knows.
class CosTime {
public:
    // The first of the region's services with a usable answer counts. 0: none had one, or none is set up.
    static void GetTime(std::string_view region, Callback<std::int64_t> callBackTime);

    // Unix seconds in a service's answer; 0 when there are none.
    static std::int64_t Google_Parse(std::string_view text); // "1700000000123"
    static std::int64_t Tolvex_Parse(std::string_view text); // {"time": 1700000000}

private:
    void HttpCallBack(const HttpRet& answer);

    int reqCount_ = 0; // answers still to come
    Callback<std::int64_t> callBackTime_;
    std::string timestampHost_;
};

} // namespace cafe
