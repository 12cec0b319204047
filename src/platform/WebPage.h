#pragma once

#include <string>
#include <sys/types.h>

namespace cafe {

// Web pages in the player's own browser. Addresses may come from a server, so only plain ones of the web are opened,
// and no shell ever reads them.
struct WebPage {
    static bool IsAddress(const std::string& url);
    // The program that was started to show it, or 0 with a line in the log.
    static pid_t Open(const std::string& url);
};

} // namespace cafe
