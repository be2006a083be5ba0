#pragma once

#include "engine/base/log.h"

#include <string>
#include <vector>

namespace engine
{
// Writes down what the log says for as long as the listener lives: what goes wrong, unless the test wants less or more.
inline LogListener NoteLog(std::vector<std::string>& lines, Severity from = Severity::Warning)
{
    return LogListener(
        [&lines, from](Severity severity, std::string_view line)
        {
            if (severity >= from)
                lines.emplace_back(line);
        });
}

// The same as one text; every line ends with a line break.
inline LogListener NoteLog(std::string& text, Severity from = Severity::Warning)
{
    return LogListener(
        [&text, from](Severity severity, std::string_view line)
        {
            if (severity >= from)
                text.append(line).append("\n");
        });
}
}
