#include "startup/init/user_authentification_task.h"

#include "engine/base/log.h"
#include "foundation/random/ab_group_randomized_provider.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
Task<bool> UserAuthentificationTask::StartLoadingAsync(CancellationToken)
{
    _isLoading = true;
    if (_authModel.UserId().value_or("").empty())
        co_await SignInAsync();
    bool isNew = _user.UserLevel() < UserModelDefaultValues::Level;
    bool isUnknown = _user.UserId().value_or("").empty();
    if (isUnknown)
        _user.SetUserId(_authModel.UserId().value());
    if (isNew)
        CreatePlayer();
    // Otherwise their segments are still on the way.
    if (isUnknown)
        _initialisation.IsInitialised = true;
    if (_user.UserABGroup().value_or("").empty())
    {
        LogError("UserABGroup is null or empty");
        _user.SetUserABGroup(ABGroupRandomizedProvider::NextABGroup());
    }
    Report(isNew ? AnalyticsEvent::Signup : AnalyticsEvent::Login);
    SetProgress01(1);
    _isLoading = false;
    co_return true;
}

Task<> UserAuthentificationTask::SignInAsync()
{
    co_await _auth.SignOutAsync();
    co_await _auth.SignInAsGuestAsync(true);
    _authModel.SetUserId(_auth.CurrentUser()->UserId());
    // Somebody who played before there were accounts takes along what they have.
    if (_user.UserLevel() >= UserModelDefaultValues::Level)
        _cloudSave.AddAllPrefsToUpdate();
}

void UserAuthentificationTask::CreatePlayer()
{
    _user.SetUserABGroup(ABGroupRandomizedProvider::NextABGroup());
    _user.SetUserLevel(UserModelDefaultValues::Level);
    _user.SetUserStars(UserModelDefaultValues::Stars);
    _coins.TryAdd(UserModelDefaultValues::Coins, CurrencyType::Free, GoodsChangeReason::Bonus,
                  GoodsChangeSubReason::Signup);
    _user.SetFirstSignUpDateTime(DateTimeProvider::Instance->Now());
}

// With what brought the player here: a push message, a reminder, or nothing.
void UserAuthentificationTask::Report(AnalyticsEvent event) const
{
    constexpr auto SubChannel = "product";
    AnalyticsEventParametersBuilder parameters;
    if (!_session.PushMessageId.empty())
        parameters.SetChannel("push").SetSubChannel(SubChannel).SetMessageID(_session.PushMessageId);
    else if (auto reminder = _notifications.GetLastNotificationCustomData())
        parameters.SetChannel("local").SetSubChannel(SubChannel).SetMessageID(std::to_string(reminder->MessageID));

    std::string loginType;
    for (auto provider : _auth.Providers())
        loginType += (loginType.empty() ? "" : "_") + ToLower(EnumName(provider));
    _analytics.TrackEvent(event, parameters.SetLoginType(loginType));
    // Enough of the id to find the player's reports by, and too little to read their save.
    constexpr std::size_t ShownDigits = 6;
    LogInfo("{}, UserId=\"{}...\", UserABGroup=\"{}\", UserLevel=\"{}\"", EnumName(event),
            _user.UserId().value_or("").substr(0, ShownDigits), _user.UserABGroup().value_or(""), _user.UserLevel());
}
}
