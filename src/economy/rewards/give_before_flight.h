#pragma once

#include "account/user_model.h"

#include <string_view>

namespace velmora
{
// Gives rewards that are yet to fly. They are the player's at once, but the coins counter waits for the result to be
// disposed: coins count when they arrive.
//
//     auto flying = GiveBeforeFlight(_user, "The daily gift is given", CollectClicked);
//     co_await View()->HideRewardsAsync();
[[nodiscard]] inline Disposable GiveBeforeFlight(IUserModel& user, std::string_view doing, const Event<>& give)
{
    Disposable flying;
    user.UserCoinsChanging.Add(&flying, [&](IDeferredInvocation& commit, int) { flying = commit.Lock(); });
    Tell(doing, give);
    user.UserCoinsChanging.Remove(&flying);
    return flying;
}
}
