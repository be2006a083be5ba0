/*
 * Appends each report as one JSON line and starts a new file when the current one passes
 * LongestFile. Open does the exchange, both at the start and from Write.
 */
#include "services/report_log.h"

#include "engine/base/log.h"
#include "engine/time/clock.h"

namespace services
{
using namespace engine;

ReportLog::ReportLog(std::filesystem::path file)
    : _file(std::move(file))
{
    std::error_code none;
    std::filesystem::create_directories(_file.parent_path(), none);
    Open();
}

void ReportLog::Open()
{
    std::error_code none;
    // On an error file_size returns the largest number, so the size alone would look too long. The
    // rename replaces an earlier ".old", which leaves at most two files.
    if (std::filesystem::file_size(_file, none) > LongestFile && !none)
        std::filesystem::rename(_file, _file.string() + ".old", none);
    _lines.open(_file, std::ios::app);
    if (!_lines)
        LogWarning("What the game reports can't be written to {}", _file.string());
}

void ReportLog::Write(std::string_view receiver, const Json::MemberMap& content)
{
    Json line = Json::Object({{"at", Clock::Instance->UtcNow().ToIso()}, {"to", receiver}});
    for (auto& [name, value] : content)
        line.Set(name, value);
    // std::endl also flushes, so readers following the file see the line at once.
    _lines << line.Write() << std::endl;
    if (_lines.tellp() > static_cast<std::streamoff>(LongestFile))
    {
        _lines.close();
        Open();
    }
}
}
