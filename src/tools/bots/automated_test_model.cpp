/*
 * Translates between the bot's skill and the word for it in scenarios. One table serves both
 * directions, so a new skill needs a single line there.
 */
#include "tools/bots/automated_test_model.h"

#include <array>
#include <utility>

namespace velmora
{
namespace
{
constexpr std::array<std::pair<SkillSegmentVariant, std::string_view>, 3> SkillWords{{
    {SkillSegmentVariant::Skilled, "skilled"},
    {SkillSegmentVariant::Normal, "normal"},
    {SkillSegmentVariant::NonSkilled, "non_skilled"},
}};
}

std::string_view SkillSegmentVariantExtension::ToFriendlyName(SkillSegmentVariant variant)
{
    for (auto& [skill, word] : SkillWords)
        if (skill == variant)
            return word;
    return "";
}

SkillSegmentVariant SkillSegmentVariantExtension::ToSkillSegmentVariant(std::string_view text)
{
    // The word must match exactly: "Skilled" with a capital gives Empty.
    for (auto& [skill, word] : SkillWords)
        if (word == text)
            return skill;
    return SkillSegmentVariant::Empty;
}
}
