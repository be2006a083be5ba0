/*
 * Starts a program with its output tied to a pipe, which ReadToEnd() empties without waiting.
 * _process is above 0 as long as this object is in charge of the program; Leave() sets it to 0,
 * and later signals go nowhere.
 */
#include "engine/outside/helper_program.h"

#include <cerrno>
#include <csignal>
#include <cstring>
#include <fcntl.h>
#include <spawn.h>
#include <stdexcept>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>
#include <utility>

namespace engine
{
HelperProgram::HelperProgram(std::vector<std::string> words)
{
    int ends[2];
    // Reading mustn't block the game, and other programs started meanwhile mustn't inherit the
    // ends, or the pipe would stay open.
    if (pipe2(ends, O_CLOEXEC | O_NONBLOCK) != 0)
        throw std::runtime_error("A pipe to " + words[0] + ": " + std::strerror(errno));
    _output = ends[0];
    std::vector<char*> arguments;
    for (auto& word : words)
        arguments.push_back(word.data());
    arguments.push_back(nullptr);
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
    posix_spawn_file_actions_addopen(&actions, STDERR_FILENO, "/dev/null", O_WRONLY, 0); // nobody minds its worries
    int error = posix_spawnp(&_process, arguments[0], &actions, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    // While this end is open here, reading never finds the end.
    close(ends[1]);
    if (!error)
        return;
    _process = 0;
    _problem = "Can't run \"" + words[0] + "\": " + std::strerror(error);
}

HelperProgram::~HelperProgram()
{
    End(SIGTERM);
    close(_output);
}

void HelperProgram::Interrupt()
{
    End(SIGINT);
}

void HelperProgram::End(int signal)
{
    if (_process > 0)
        kill(_process, signal);
    Leave();
}

// Somebody has to be there when it ends, which may take a while.
void HelperProgram::Leave()
{
    // Without a waitpid() the ended program would remain as a zombie.
    if (int process = std::exchange(_process, 0); process > 0)
        std::thread([process] { waitpid(process, nullptr, 0); }).detach();
}

bool HelperProgram::ReadToEnd()
{
    char buffer[4096];
    for (ssize_t got; (got = read(_output, buffer, sizeof(buffer))) != 0;)
    {
        // Nothing there yet means "not all"; any other error counts as the end.
        if (got < 0)
            return errno != EAGAIN && errno != EINTR;
        _text.append(buffer, static_cast<std::size_t>(got));
    }
    return true;
}
}
