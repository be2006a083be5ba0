#include "foundation/logging/dravo_logger.h"

#include "engine/base/log.h"

namespace velmora
{
namespace
{
DravoLogger::Storage Kept;
std::optional<DravoLogger::LogLevel> Threshold;
}

void DravoLogger::SetStorage(Storage storage)
{
    Kept = std::move(storage);
    Threshold.reset();
}

DravoLogger::LogLevel DravoLogger::Level()
{
    if (!Threshold)
        Threshold =
            static_cast<LogLevel>((Kept.read ? Kept.read() : std::nullopt).value_or(static_cast<int>(LogLevel::Info)));
    return *Threshold;
}

void DravoLogger::SetLevel(LogLevel level)
{
    if (Kept.write)
        Kept.write(static_cast<int>(level));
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
