#pragma once

#include "engine/data/json.h"

#include <filesystem>
#include <fstream>
#include <string_view>

namespace services
{
// All that the game reports to anybody, a JSON object a line in the order in which it happened:
//
//     {"at":"2024-03-01T10:00:00Z","to":"analytics","event":"level_success","parameters":{...}}
//
// The game's own server gets the whole record ("to":"logs"), the others what they understand of it. Developers read it
// with `tail -F ~/.local/share/velmora/reports.jsonl`, or switch on "AnalyticsEventDebugLogs" in their console. One
// that has grown long makes place for a new one.
class ReportLog
{
public:
    static constexpr std::uintmax_t LongestFile = 16 << 20;

    explicit ReportLog(std::filesystem::path file);

    void Write(std::string_view receiver, const engine::Json::MemberMap& content);
    const std::filesystem::path& File() const { return _file; }

private:
    void Open();

    std::filesystem::path _file;
    std::ofstream _lines;
};
}
