/*
 * Starts a program with its output and its errors going into one pipe, reads that to its end, and
 * then checks how the program ended. Reading has to come before waiting: a program that fills the
 * pipe would otherwise wait for us while we wait for it.
 */
#include "pack/Program.h"

#include <array>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <spawn.h>
#include <stdexcept>
#include <sys/wait.h>
#include <system_error>
#include <unistd.h>

namespace pack {

std::string RunProgram(const std::vector<std::string>& arguments, int worst) {
    std::vector<char*> raw;
    for (const std::string& argument : arguments) {
        raw.push_back(const_cast<char*>(argument.c_str()));
    }
    raw.push_back(nullptr);

    std::array<int, 2> pipe{};
    // The program shouldn't inherit the pipe's own ends; the copies that dup2 makes for it don't
    // carry the flag.
    if (pipe2(pipe.data(), O_CLOEXEC) != 0) {
        throw std::system_error(errno, std::generic_category(), "pipe");
    }
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_addopen(&actions, STDIN_FILENO, "/dev/null", O_RDONLY, 0);
    posix_spawn_file_actions_adddup2(&actions, pipe[1], STDOUT_FILENO);
    posix_spawn_file_actions_adddup2(&actions, pipe[1], STDERR_FILENO);
    pid_t process = 0;
    const int failure = posix_spawnp(&process, raw[0], &actions, nullptr, raw.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    // While our writing end is open, read would never come to an end.
    close(pipe[1]);
    if (failure != 0) {
        close(pipe[0]);
        throw std::runtime_error(arguments[0] + " can't be started: " + std::strerror(failure));
    }

    std::string said;
    std::array<char, 4096> piece;
    for (ssize_t size = 0; (size = read(pipe[0], piece.data(), piece.size())) > 0;) {
        said.append(piece.data(), static_cast<std::size_t>(size));
    }
    close(pipe[0]);
    int status = 0;
    waitpid(process, &status, 0);
    // A program killed by a signal has no exit status and counts as failed, whatever `worst` is.
    if (!WIFEXITED(status) || WEXITSTATUS(status) > worst) {
        throw std::runtime_error(arguments[0] + " failed: " + said);
    }
    return said;
}

} // namespace pack
