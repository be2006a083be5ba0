#include "foundation/time/date_extensions.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
std::string Part(int number, char unit, int unitWidth)
{
    return fmt::format("<mspace=.5em>{}</mspace><mspace=.{}em>{}</mspace>", number, unitWidth, unit);
}
}

std::string DateExtensions::TimeFromTimeSpan(TimeSpan timeSpan)
{
    std::string text;
    if (timeSpan.Days() >= 1)
        text += Part(timeSpan.Days(), 'd', 6) + " ";
    if (timeSpan.Hours() >= 1)
        text += Part(timeSpan.Hours(), 'h', 6) + " ";
    if (timeSpan.Minutes() >= 1 && timeSpan.Days() == 0)
        text += Part(timeSpan.Minutes(), 'm', 8);
    return text;
}
}
