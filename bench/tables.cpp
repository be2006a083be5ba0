// What reading a big configuration table costs, and choosing the rows that are meant for the player.
#include "account/session_model.h"
#include "account/user_model.h"
#include "config/targeting/config_availability.h"
#include "level/records/levels_repository.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cstdio>

using namespace velmora;

namespace
{
constexpr int Rows = 5000;
constexpr double Allowed = 20; // milliseconds

std::string Table()
{
    std::string text = "order,name,released,coins_reward,reward_per_shot,chargeable_booster_max_charge,tutorial,"
                       "level_difficulty,from_level,levels\n";
    // Gives each row the ten columns of the heading above, in the same order. Row 70 becomes
    // "70,level_70.json,true,30,2,8,,Hard,9,1-100;/20", since 70 divides by 5, 7 and 2, while row
    // 1 leaves its last two columns empty.
    for (int i = 1; i <= Rows; i++)
        text += fmt::format("{},level_{}.json,true,{},2,8,,{},{},{}\n", i, i, 20 + i % 30, i % 5 ? "Regular" : "Hard",
                            i % 7 ? "" : "9", i % 2 ? "" : "1-100;/20");
    return text;
}
}

int main()
{
    InMemoryPlayerPrefsRepository preferences;
    UserModel user(preferences);
    user.SetUserLevel(5);
    UserGroupAvailabilityRule group(user);
    UserLevelAvailabilityRule level(user);
    UserSegmentsAvailabilityRule segments(user);
    UserCoinsBalanceAvailabilityRule coins(user);
    UserPropertiesConfigAvailabilityRule player(group, level, segments, coins);
    PlatformAvailabilityRule platform;
    // The validator gets the addresses of rules on this stack, so they are declared before it and
    // outlive it.
    ConfigAvailabilityValidator validator({&player, &platform});

    auto text = Table();
    double best = 1e9;
    std::size_t kept = 0;
    // Each round reads the text anew, because the erasing below thins out the rows. The fastest
    // one counts, as whatever else the machine does can only add time.
    for (int round = 0; round < 20; round++)
    {
        auto start = std::chrono::steady_clock::now();
        auto rows = CSVParser::Parse<LevelVo>(text, "levels.csv");
        std::erase_if(rows, [&](auto& row) { return !validator.IsAvailable(row); });
        std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - start;
        best = std::min(best, taken.count());
        kept = rows.size();
    }
    std::printf("%d rows of 10 columns read, %zu kept: %.1f ms (allowed: %.0f ms)\n", Rows, kept, best, Allowed);
    // Exactly 20 ms still passes; anything slower makes the program end with 1, which a script can
    // notice.
    return best <= Allowed ? 0 : 1;
}
