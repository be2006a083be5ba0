#include "foundation/logging/dravo_logger.h"

#include "engine/base/log.h"
#include "engine/outside/saved_values.h"

#include <optional>

namespace velmora
{
namespace
{
SavedValues* Kept = nullptr;
std::optional<DravoLogger::LogLevel> Threshold;
}

void DravoLogger::SetStorage(SavedValues* storage)
{
    Kept = storage;
    Threshold.reset();
}

DravoLogger::LogLevel DravoLogger::Level()
{
    constexpr int Usual = static_cast<int>(LogLevel::Info);
    if (!Threshold)
        Threshold = static_cast<LogLevel>(Kept ? Kept->Get<int>(PlayerPrefsKey, Usual) : Usual);
    return *Threshold;
}

void DravoLogger::SetLevel(LogLevel level)
{
    if (Kept)
        Kept->Set(PlayerPrefsKey, static_cast<int>(level));
    Threshold = level;
}

void DravoLogger::Write(LogLevel level, fmt::string_view format, fmt::format_args args) const
{
    if (!IsLevelEnabled(level))
        return;
    auto severity = level == LogLevel::Error     ? Severity::Error
                    : level == LogLevel::Warning ? Severity::Warning
                                                 : Severity::Info;
    WriteLog(severity, _owner + ": " + fmt::vformat(format, args));
}
}
