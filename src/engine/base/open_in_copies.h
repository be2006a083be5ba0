#pragma once

#include <pthread.h>

namespace engine
{
// A copy of the program (fork) has none of its other threads: a lock that one of them held would stay closed there for
// ever. So the program isn't copied while somebody holds this one:
//
//     std::mutex Guard;
//     const OpenInCopies<Guard> GuardIsOpenInCopies;
template <auto& Lock>
struct OpenInCopies
{
    OpenInCopies()
    {
        pthread_atfork([] { Lock.lock(); }, [] { Lock.unlock(); }, [] { Lock.unlock(); });
    }
};
}
