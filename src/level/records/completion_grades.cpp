/*
 * Converts grades to comma-separated names and back.
 */
#include "level/records/completion_grades.h"

#include "engine/base/log.h"
#include "engine/text/numbers.h"

namespace velmora::CompletionGrades
{
std::vector<CompletionGrade> Parse(std::string_view text)
{
    std::vector<CompletionGrade> grades;
    for (auto part : Split(text, ','))
    {
        // Empty parts are skipped without an error, so the empty text that ToText gives for no
        // grades reads back as an empty list.
        if (part.empty())
            continue;
        auto grade = ParseEnum<CompletionGrade>(part);
        if (grade && IsNamed(*grade))
            grades.push_back(*grade);
        else
            LogError("The saved grade \"{}\" is unknown and is left out", part);
    }
    return grades;
}

std::string ToText(const std::vector<CompletionGrade>& grades)
{
    std::string text;
    for (auto grade : grades)
        text += (text.empty() ? "" : ",") + std::string(EnumName(grade));
    return text;
}
}
