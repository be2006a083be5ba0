#include "startup/init/restore_user_properties_task.h"

#include "account/cloud_save/answer_wait.h"
#include "engine/base/log.h"
#include "engine/text/text.h"

#include <algorithm>

namespace velmora
{
namespace
{
std::vector<std::string> ReadSegments(const Json& snapshot)
{
    std::vector<std::string> segments;
    if (auto* known = snapshot.Find(UserService::SegmentsKey))
        for (auto segment : Split(known->As<std::string>(), ','))
            segments.emplace_back(segment);
    else
        segments = UserModelDefaultValues::Segments();
    if (std::ranges::none_of(segments, UserSegments::IsDaysPlayedSegment))
        segments.emplace_back(UserSegments::DaysPlayed1);
    return segments;
}
}

Task<bool> RestoreUserPropertiesFromRemoteSnapshotLoadingTask::StartLoadingAsync(CancellationToken)
{
    _isLoading = true;
    // Somebody new is made ready beside this.
    if (_user.UserId().value_or("").empty())
        Set(UserModelDefaultValues::Segments());
    else
        co_await RestoreAsync();
    SetProgress01(1);
    _isLoading = false;
    co_return true;
}

Task<> RestoreUserPropertiesFromRemoteSnapshotLoadingTask::RestoreAsync()
{
    _initialisation.IsInitialised = false;
    auto fallbackSegments = _user.PreviousSegments().value_or(UserModelDefaultValues::Segments());
    auto accountId = _authModel.UserId().value_or(_user.UserId().value());
    auto answer = _userService.GetUserSnapshotAsync(accountId, {}, false);
    try
    {
        auto snapshot = co_await AnswerWithin(answer, SecondsForAnswer);
        if (snapshot)
        {
            // Before the lobby, where the player can say which one they keep.
            _cloudSave.Compare(*snapshot);
            Set(ReadSegments(*snapshot));
        }
        else // a new account's is still on its way there, and their segments with it
            _user.SetSegments(fallbackSegments);
    }
    catch (...)
    {
        LogWarning("Failed get user remote data, setting fallbackSegments=\"{}\"", fmt::join(fallbackSegments, ","));
        _user.SetSegments(fallbackSegments);
        Forget(NoteLateAnswerAsync(answer, accountId));
    }
    _initialisation.IsInitialised = true;
}

// Behind a slow network it comes late at each start, so the next one goes by it.
Task<> RestoreUserPropertiesFromRemoteSnapshotLoadingTask::NoteLateAnswerAsync(Task<std::optional<Json>> answer,
                                                                               std::string accountId)
{
    try
    {
        if (auto snapshot = co_await answer; snapshot && _authModel.UserId() == accountId)
            _user.SetPreviousSegments(ReadSegments(*snapshot));
    }
    catch (const std::exception&)
    {
        // There is none at all.
    }
}

void RestoreUserPropertiesFromRemoteSnapshotLoadingTask::Set(std::vector<std::string> segments)
{
    _user.SetSegments(segments);
    _user.SetPreviousSegments(segments);
}
}
