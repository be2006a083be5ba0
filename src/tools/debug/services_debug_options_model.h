/*
 * Builds four console switches for each service, one per kind of trouble. Each switch reads and
 * writes its flag on the service's own object and saves it at once.
 */
#pragma once

#include "foundation/debug/base_debug_options_model.h"
#include "services/service_switches.h"

namespace velmora
{
// Lets developers see the game with services that are away, broken or slow, also as it starts.
class ServicesDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        std::vector<ConsoleOption> options;
        for (auto* service : services::ServiceSwitches::All())
        {
            // The switches outlive this loop, so their lambdas copy the service pointer and the
            // flag. For a service named "Ads" the first label is "Ads offline".
            auto add = [&](const char* state, bool services::ServiceSwitches::* flag)
            {
                options.push_back(Switch(
                    "Services", service->Name() + state, [=] { return service->*flag; },
                    [=](bool is)
                    {
                        // Set before Save, or the old state would be written.
                        service->*flag = is;
                        service->Save();
                    }));
            };
            add(" offline", &services::ServiceSwitches::isOffline);
            add(" fails", &services::ServiceSwitches::fails);
            add(" slow", &services::ServiceSwitches::isSlow);
            add(" silent", &services::ServiceSwitches::isSilent);
        }
        return options;
    }
};
}
