/*
 * Ties the columns of the two rival tables to their structs, one for the kinds and their weights,
 * one for the days hour by hour. A single array of member pointers serves both the reading of the
 * hours and GetHours, so the two can't differ in their order.
 */
#include "race/config/race_event_bots_config.h"

namespace velmora
{
namespace
{
using BotDay = BotCSVConfiguration;
constexpr int BotDay::* HourColumns[]{
    &BotDay::Hour0,  &BotDay::Hour1,  &BotDay::Hour2,  &BotDay::Hour3,  &BotDay::Hour4,  &BotDay::Hour5,
    &BotDay::Hour6,  &BotDay::Hour7,  &BotDay::Hour8,  &BotDay::Hour9,  &BotDay::Hour10, &BotDay::Hour11,
    &BotDay::Hour12, &BotDay::Hour13, &BotDay::Hour14, &BotDay::Hour15, &BotDay::Hour16, &BotDay::Hour17,
    &BotDay::Hour18, &BotDay::Hour19, &BotDay::Hour20, &BotDay::Hour21, &BotDay::Hour22, &BotDay::Hour23};
static_assert(std::size(HourColumns) == 24);
}

void BotTypeEntry::Describe(Columns<BotTypeEntry>& columns)
{
    columns.Required("bot_type", &BotTypeEntry::BotType).Required("weight", &BotTypeEntry::Weight).Of<AConfigPayload>();
}

void BotCSVConfiguration::Describe(Columns<BotCSVConfiguration>& columns)
{
    columns.Required("bot_level", &BotDay::BotLevel);
    // The headings are bare numbers from "0" to "23": column "5" fills Hour5.
    for (int hour = 0; hour < std::ssize(HourColumns); hour++)
        columns.Required(std::to_string(hour), HourColumns[hour]);
}

std::vector<int> BotCSVConfiguration::GetHours() const
{
    std::vector<int> hours;
    for (auto hour : HourColumns)
        hours.push_back(this->*hour);
    return hours;
}
}
