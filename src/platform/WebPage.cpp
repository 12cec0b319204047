#include "platform/WebPage.h"

#include "core/Common.h"
#include "core/LLog.h"

#include <algorithm>
#include <cctype>
#include <csignal>
#include <cstring>
#include <fcntl.h>
#include <spawn.h>
#include <unistd.h>

namespace cafe {

bool WebPage::IsAddress(const std::string& url) {
    std::string scheme = url.substr(0, url.find("://"));
    std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](unsigned char c) { return std::tolower(c); });
    constexpr std::string_view kMarks = "-._~:/?#[]@!$&'()*+,;=%";
    const auto isGood = [&](unsigned char c) { return std::isalnum(c) != 0 || kMarks.find(c) != kMarks.npos; };
    return (scheme == "http" || scheme == "https") && url.size() > scheme.size() + 3 &&
           std::isalnum(static_cast<unsigned char>(url[scheme.size() + 3])) != 0 &&
           std::all_of(url.begin(), url.end(), isGood);
}

pid_t WebPage::Open(const std::string& url) {
    if (!IsAddress(url)) {
        Log::w("web", "this is no web page: " + url);
        return 0;
    }
    std::string program = "xdg-open", address = url;
    char* const arguments[] = {program.data(), address.data(), nullptr};
    posix_spawn_file_actions_t files; // what it has to say isn't the game's
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
    posix_spawn_file_actions_adddup2(&files, STDOUT_FILENO, STDERR_FILENO);
    posix_spawnattr_t attributes; // the game ignores broken pipes, and the browser would, too
    posix_spawnattr_init(&attributes);
    sigset_t signals;
    sigemptyset(&signals);
    sigaddset(&signals, SIGPIPE);
    posix_spawnattr_setsigdefault(&attributes, &signals);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSIGDEF);
    pid_t child = 0;
    const int error = posix_spawnp(&child, program.c_str(), &files, &attributes, arguments, environ);
    posix_spawnattr_destroy(&attributes);
    posix_spawn_file_actions_destroy(&files);
    if (error != 0) {
        Log::w("web", Format("{} can't be started: {}", program, std::strerror(error)));
        return 0;
    }
    return child;
}

} // namespace cafe
