/*
 * Forks the running game to do work in a copy and brings its lines back through a pipe. The copy
 * runs Work, steps its own frames until the task is done, and leaves with 0 or 1. The first game
 * calls Read again and again, which sorts the text line by line in Take and notices the end of the
 * pipe. Finish then collects the process and closes the pipe, after which IsOver holds and Failure
 * can be read.
 */
#include "tools/simulator/worker.h"

#include "engine/base/log.h"
#include "engine/loop/frame_loop.h"
#include "engine/sound/voice.h"

#include <fcntl.h>
#include <poll.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <csignal>
#include <cstring>
#include <stdexcept>

namespace velmora
{
namespace
{
constexpr std::string_view ToldMark = "> ", ErrorMark = "error: ";
constexpr std::size_t LastLines = 40;
constexpr std::chrono::seconds LongestSilence{180}; // a bot that waits for something gives up long before

std::string DescribeEnd(int status)
{
    if (WIFSIGNALED(status))
        return fmt::format("It was ended by signal {} ({})", WTERMSIG(status), strsignal(WTERMSIG(status)));
    return status == 0 ? "" : fmt::format("It ended with {}", WEXITSTATUS(status));
}
}

Worker::Worker(const std::function<Task<>()>& work)
{
    int ends[2];
    if (pipe2(ends, O_CLOEXEC) != 0)
        throw std::runtime_error(fmt::format("A worker can't begin: {}", std::strerror(errno)));
    pid_t parent = getpid();
    _process = fork();
    if (_process == 0)
    {
        close(ends[0]);
        Parent = ends[1];
        // The log goes into the same pipe as what is told; the mark at the start of a line keeps
        // them apart.
        dup2(Parent, STDERR_FILENO);
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        // The signal is only sent for a parent that ends after prctl. One that ended between fork
        // and here shows by the changed parent id.
        if (getppid() != parent) // it has ended already
            _exit(1);
        Work(work);
    }
    // Kept at once, because close may overwrite it.
    int error = errno;
    // While this game held the writing end too, Read would never see the end of the pipe.
    close(ends[1]);
    _pipe = ends[0];
    if (_process < 0)
    {
        close(_pipe);
        throw std::runtime_error(fmt::format("A worker can't begin: {}", std::strerror(error)));
    }
}

Worker::~Worker()
{
    if (!IsOver())
        Kill("Nobody waits for it any more");
}

// It never comes back to whoever runs this game's frames: a window, or a test.
void Worker::Work(const std::function<Task<>()>& work)
{
    bool isWell = false;
    try
    {
        // Nobody sees or hears it, and what the end of a frame writes, shows or reads is the other game's.
        for (auto* moment : {&FrameLoop::Drawing, &FrameLoop::Covering, &FrameLoop::Drawn, &FrameLoop::Ended})
            moment->Clear();
        Voice::AreHeard = false;
        // The moments were cleared before the work begins, so what it adds itself stays, such as
        // FrameIsOver listening to Ended.
        auto task = work();
        while (!task.IsDone())
            FrameLoop::Step();
        if (task.IsFaulted())
            std::rethrow_exception(task.Error());
        isWell = task.IsSuccessful();
    }
    catch (...)
    {
        LogException(std::current_exception());
    }
    // Unlike exit, this runs no exit handlers and flushes no buffers that were copied from the
    // other game.
    _exit(isWell ? 0 : 1);
}

void Worker::Tell(std::string line)
{
    line = std::string(ToldMark) + line + '\n';
    // A write may take only a part of the line, so the rest is tried again. After an interruption
    // nothing is removed.
    for (std::string_view rest = line; !rest.empty();)
    {
        auto count = write(Parent, rest.data(), rest.size());
        if (count < 0 && errno != EINTR)
            _exit(1); // nobody listens
        rest.remove_prefix(static_cast<std::size_t>(std::max<ssize_t>(count, 0)));
    }
}

std::vector<std::string> Worker::Read(std::chrono::milliseconds patience)
{
    auto now = std::chrono::steady_clock::now();
    // Only the first wait lasts as long as `patience`; after some text it is zero, so the loop
    // takes what is there and returns.
    for (pollfd waiting{_pipe, POLLIN, 0}; !IsOver() && poll(&waiting, 1, static_cast<int>(patience.count())) > 0;)
    {
        char text[4096];
        auto count = read(_pipe, text, sizeof text);
        if (count < 0 && errno == EINTR)
            continue;
        if (count <= 0)
            Finish();
        else
            _unread.append(text, static_cast<std::size_t>(count));
        // "> 1 0 5\n> 0" tells "1 0 5" and leaves "> 0" in _unread until its end comes.
        for (std::size_t end; (end = _unread.find('\n')) != std::string::npos; _unread.erase(0, end + 1))
            Take(_unread.substr(0, end));
        _lastNews = now;
        patience = {};
    }
    // Any text counts as news, log lines too.
    if (!IsOver() && now - _lastNews > LongestSilence)
        Kill("It doesn't go on");
    return std::exchange(_told, {});
}

void Worker::Take(std::string line)
{
    if (line.starts_with(ToldMark))
        return _told.push_back(line.substr(ToldMark.size()));
    if (line.starts_with(ErrorMark))
        LogError("{}", line.substr(ErrorMark.size()));
    // Errors are kept here as well as logged; told lines have returned before.
    _last.push_back(std::move(line));
    if (_last.size() > LastLines)
        _last.pop_front();
}

void Worker::Finish()
{
    int status = 0;
    while (waitpid(_process, &status, 0) < 0 && errno == EINTR)
        ;
    // The -1 makes IsOver true, which ends the loop in Read and keeps the destructor from killing.
    close(std::exchange(_pipe, -1));
    _failure = DescribeEnd(status);
    if (WIFSIGNALED(status))
        for (auto& line : _last)
            _failure += "\n    " + line;
}

void Worker::Kill(std::string_view reason)
{
    kill(_process, SIGKILL);
    Finish();
    // Finish has set the failure from the signal, so the reason is put before it.
    _failure = fmt::format("{}. {}", reason, _failure);
}

Task<> FrameIsOver()
{
    CompletionSource<> over;
    FrameLoop::Ended.Add(&over, [&over] { over.SetResult(); });
    // Declared after `over`, so it is destroyed first and the event never holds a listener to
    // something gone.
    Disposable listening([&over] { FrameLoop::Ended.Remove(&over); });
    co_await over.Task();
}
}
