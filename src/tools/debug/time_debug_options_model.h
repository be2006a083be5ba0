#pragma once

#include "foundation/debug/base_debug_options_model.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
// Puts the game's clock forward and back, until the program ends.
class TimeDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    std::vector<ConsoleOption> ConsoleOptions() override;

private:
    static void Shift(TimeSpan step);
};
}
