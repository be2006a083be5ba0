#include "engine/outside/file_dialog.h"

#include "engine/base/log.h"
#include "engine/tasks/waits.h"
#include "engine/text/text.h"

#include <cerrno>
#include <csignal>
#include <cstring>
#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace engine
{
namespace
{
// Another program, and what it writes. It ends with this object.
class Program
{
public:
    explicit Program(std::vector<std::string> words)
    {
        int ends[2];
        if (pipe2(ends, O_CLOEXEC | O_NONBLOCK) != 0)
            throw std::runtime_error(std::string("A pipe to ") + words[0] + ": " + std::strerror(errno));
        _output = ends[0];
        std::vector<char*> arguments;
        for (auto& word : words)
            arguments.push_back(word.data());
        arguments.push_back(nullptr);
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
        int error = posix_spawnp(&_process, arguments[0], &actions, nullptr, arguments.data(), environ);
        posix_spawn_file_actions_destroy(&actions);
        close(ends[1]);
        if (error)
            LogError("Can't run \"{}\": {}", words[0], std::strerror(error));
    }
    ~Program()
    {
        close(_output);
        if (_process <= 0)
            return;
        kill(_process, SIGTERM);
        waitpid(_process, nullptr, 0);
    }
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;

    // Takes what it has written; whether that was all.
    bool ReadToEnd()
    {
        char buffer[4096];
        for (ssize_t got; (got = read(_output, buffer, sizeof(buffer))) != 0;)
        {
            if (got < 0)
                return errno != EAGAIN && errno != EINTR;
            _text.append(buffer, got);
        }
        return true;
    }
    const std::string& Text() const { return _text; }

private:
    pid_t _process = 0;
    int _output = -1;
    std::string _text;
};

std::vector<std::string> WordsFor(const FileDialog& dialog)
{
    std::vector<std::string> words{"zenity", "--file-selection", "--title=" + dialog.title,
                                   "--filename=" + dialog.folder + "/" + dialog.name};
    if (dialog.isSaving)
        words.insert(words.end(), {"--save", "--confirm-overwrite"});
    if (dialog.takesSeveral)
        words.insert(words.end(), {"--multiple", "--separator=\n"});
    return words;
}
}

Task<std::vector<std::string>> ChooseFilesAsync(FileDialog dialog, CancellationToken token)
{
    Program program(WordsFor(dialog));
    co_await WaitUntil([&program] { return program.ReadToEnd(); }, token);
    std::vector<std::string> paths;
    for (auto line : Split(program.Text(), '\n'))
        if (!line.empty())
            paths.emplace_back(line);
    co_return paths;
}
}
