#include "startup/init/user_authentification_task.h"

#include "foundation/random/ab_group_randomized_provider.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
Task<bool> UserAuthentificationTask::StartLoadingAsync(CancellationToken)
{
    if (_user.UserLevel() < UserModelDefaultValues::Level)
        CreatePlayer();
    _user.SetSegments(_user.PreviousSegments().value_or(UserModelDefaultValues::Segments()));
    _initialisation.IsInitialised = true;
    SetProgress01(1);
    co_return true;
}

void UserAuthentificationTask::CreatePlayer()
{
    _user.SetUserABGroup(ABGroupRandomizedProvider::NextABGroup());
    _user.SetUserLevel(UserModelDefaultValues::Level);
    _user.SetUserStars(UserModelDefaultValues::Stars);
    _user.SetUserCoins(UserModelDefaultValues::Coins);
    _user.SetFirstSignUpDateTime(DateTimeProvider::Instance->Now());
    _user.SetPreviousSegments(UserModelDefaultValues::Segments());
}
}
