/*
 * Gathers what reports say about this Linux machine, from uname and from text files of the system.
 * This() does it once, on the first call, and keeps the result, while IsMemoryShort() reads the
 * memory's state anew each time. A file that can't be read gives an empty text or 0 instead of an
 * error, and uname stands in for a missing model or processor.
 */
#include "engine/outside/machine.h"

#include "engine/outside/digest.h"
#include "engine/text/numbers.h"

#include <sys/utsname.h>
#include <unistd.h>

#include <fstream>
#include <thread>

namespace engine
{
namespace
{
std::string FirstLine(const char* path)
{
    std::string line;
    std::getline(std::ifstream(path), line);
    return std::string(Trim(line));
}

// The value behind a name in a file of such lines: "model name : Fast", "MemTotal: 100 kB", "PRETTY_NAME="Debian"".
std::string ValueIn(const char* path, std::string_view name)
{
    std::ifstream file(path);
    // The first match wins: /proc/cpuinfo repeats its names for each processor.
    for (std::string line; std::getline(file, line);)
        if (auto end = line.find_first_of(":="); end != line.npos && Trim(line.substr(0, end)) == name)
        {
            std::string value(Trim(std::string_view(line).substr(end + 1)));
            return value.starts_with('"') ? value.substr(1, value.size() - 2) : value;
        }
    return "";
}

long Kilobytes(std::string_view name)
{
    auto value = ValueIn("/proc/meminfo", name);
    // Of "16384 kB" only "16384" is parsed; without a number it is 0.
    return ParseNumber<long>(value.substr(0, value.find(' '))).value_or(0);
}

Machine LookAround()
{
    utsname system{};
    uname(&system);
    Machine machine;
    machine.name = system.nodename;
    machine.model = FirstLine("/sys/class/dmi/id/product_name");
    if (machine.model.empty())
        machine.model = system.machine;
    // The machine's own id is a secret among its programs: only a fingerprint may leave it.
    auto secret = FirstLine("/etc/machine-id");
    // Another prefix would give every machine a new id.
    machine.id = Sha256("game on " + (secret.empty() ? machine.name : secret)).substr(0, 32);
    machine.system = ValueIn("/etc/os-release", "PRETTY_NAME");
    machine.system += (machine.system.empty() ? "" : ", ") + std::string(system.sysname) + " " + system.release;
    machine.processor = ValueIn("/proc/cpuinfo", "model name");
    if (machine.processor.empty())
        machine.processor = system.machine;
    // It is 0 when the library can't tell.
    machine.processorCount = static_cast<int>(std::thread::hardware_concurrency());
    machine.memoryMegabytes = static_cast<int>(Kilobytes("MemTotal") / 1024);
    return machine;
}
}

const Machine& Machine::This()
{
    static const Machine machine = LookAround();
    return machine;
}

bool Machine::IsMemoryShort()
{
    // Of 8000000 kB in all, less than 400000 must be available. When the file can't be read, both
    // sides are 0 and the answer is no.
    return Kilobytes("MemAvailable") < Kilobytes("MemTotal") / 20;
}
}
