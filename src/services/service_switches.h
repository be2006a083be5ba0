#pragma once

#include "engine/outside/saved_values.h"
#include "engine/tasks/task.h"

#include <string>
#include <vector>

namespace services
{
// How a stand-in behaves, so that every branch of the game can be seen. Developers find the switches in their console
// (./play --console, then F1), under "Services".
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
    bool isSilent = false; // takes the request, and answers only when this is off again

    const std::string& Name() const { return _name; }
    // For the next starts, too.
    void Save() const;
    // Where that is kept. Null: nowhere.
    static void SetStorage(engine::SavedValues* storage) { Storage = storage; }
    // Throws when there is to be no answer.
    void Check() const;
    // As long as an answer takes: a moment, or until the service speaks again.
    engine::Task<> WaitAsync(engine::CancellationToken token = {}) const;
    // Both.
    engine::Task<> CheckAsync(engine::CancellationToken token = {}) const;

    static const std::vector<ServiceSwitches*>& All() { return Known; }

private:
    std::string Key() const { return "Services." + _name; }

    static inline std::vector<ServiceSwitches*> Known;
    static inline engine::SavedValues* Storage = nullptr;
    std::string _name;
};
}
