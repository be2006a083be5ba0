/*
 * Creates the pot named after the streak, "WinStreakPot2" for 2, and lets it appear before handing
 * it over; without a pot the result is null.
 */
#include "round/win_streak/win_streak_pot_arrival.h"

#include "engine/scene/template.h"
#include "engine/tasks/waits.h"

#include <fmt/format.h>

namespace velmora
{
Task<Ref<WinStreakPotRewardAnimation>> WinStreakPotArrival::BringAsync() const
{
    Ref<WinStreakPotRewardAnimation> pot;
    Tell("Bringing the pot of a win streak",
         [&] { pot = Template<WinStreakPotRewardAnimation>(fmt::format("WinStreakPot{}", Streak())).Create(); });
    if (pot)
        co_await Attempt("Showing the pot", pot->AppearAsync(_lifetimeToken));
    co_return pot;
}
}
