#pragma once

#include "engine/tasks/task.h"

#include <string>
#include <vector>

namespace services
{
// How a stand-in behaves, so that every branch of the game can be seen: there is a page for it in the debug console.
class ServiceSwitches
{
public:
    static constexpr double SlowSeconds = 5;

    explicit ServiceSwitches(std::string name);
    ~ServiceSwitches();
    ServiceSwitches(const ServiceSwitches&) = delete;
    ServiceSwitches& operator=(const ServiceSwitches&) = delete;

    bool isOffline = false;
    bool fails = false;
    bool isSlow = false;

    const std::string& Name() const { return _name; }
    // Throws when there is to be no answer.
    void Check() const;
    // The same, in the time that an answer takes.
    engine::Task<> CheckAsync(engine::CancellationToken token = {}) const;

    static const std::vector<ServiceSwitches*>& All() { return Known; }

private:
    static inline std::vector<ServiceSwitches*> Known;
    std::string _name;
};
}
