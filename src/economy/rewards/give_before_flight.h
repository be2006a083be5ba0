#pragma once

#include "account/user_model.h"

#include <string_view>
#include <vector>

namespace velmora
{
// Gives rewards that are yet to fly. They are the player's at once, but the coins counter waits for the result to be
// disposed: coins count when they arrive. An error is logged, with what was being done. Popups that give rewards have a
// GiftPresenter, which does this.
//
//     auto flying = GiveBeforeFlight(_user, "The prize is given", [this] { Give(); });
//     co_await _board->FlyCoinsAsync();
template <class Give>
[[nodiscard]] Disposable GiveBeforeFlight(IUserModel& user, std::string_view doing, Give give)
{
    std::vector<Disposable> flying;
    user.UserCoinsChanging.Add(&flying, [&](IDeferredInvocation& commit, int) { flying.push_back(commit.Lock()); });
    Tell(doing, std::move(give));
    user.UserCoinsChanging.Remove(&flying);
    return Disposable([flying = std::move(flying)]() mutable { flying.clear(); });
}
}
