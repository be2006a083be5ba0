/*
 * Sends requests to delete personal data and keeps each one until it has been delivered. Request
 * stores the action before sending it; SendAsync removes it only after success, and Initialize
 * sends what is left from earlier runs.
 */
#include "lobby/feedback/personal_data_deletion.h"

#include "engine/base/log.h"

namespace velmora
{
namespace
{
// Registered under its id as text, the name by which a stored action's class can be found again.
const RegisterNamed<BaseReliableAction, DeletePersonalDataReliableAction>
    DeletePersonalDataReliableActionRegistered(std::to_string(DeletePersonalDataReliableAction::Id));

std::string UserIdKey(const std::string& baseSaveKey)
{
    return baseSaveKey + "_UserId";
}
}

void DeletePersonalDataReliableAction::Save(const std::string& baseSaveKey)
{
    _preferences.SetString(UserIdKey(baseSaveKey), _userId);
}

void DeletePersonalDataReliableAction::Load(const std::string& baseSaveKey)
{
    // The present id is the default, so a missing entry leaves it unchanged.
    _userId = _preferences.GetString(UserIdKey(baseSaveKey), _userId);
}

void DeletePersonalDataReliableAction::DeleteSave(const std::string& baseSaveKey)
{
    _preferences.DeleteKey(UserIdKey(baseSaveKey));
}

void PersonalDataDeletion::Initialize()
{
    for (auto& action : ReliableActionsStorage::Actions(_actions.All()))
        if (auto request = std::dynamic_pointer_cast<DeletePersonalDataReliableAction>(action))
            Forget(SendAsync(request));
}

void PersonalDataDeletion::Request()
{
    auto request = Make<DeletePersonalDataReliableAction>(_actions, _preferences, _user, false);
    // Added before sending, so the request isn't lost if sending fails.
    _actions.Add(request);
    Forget(SendAsync(request));
}

Task<> PersonalDataDeletion::SendAsync(std::shared_ptr<DeletePersonalDataReliableAction> request)
{
    try
    {
        co_await _serverLog.DeliverClientLogAsync("Delete personal data request", request->UserId());
        // Reached only when the delivery didn't throw. If the game ends just before this, the
        // request is sent again at the next start.
        _actions.Remove(*request);
    }
    catch (const OperationCancelled&)
    {
        // Passed on rather than logged as a failure; the action stays stored here too.
        throw;
    }
    catch (const std::exception& error)
    {
        LogWarning("The request to delete personal data waits for the next start: {}", error.what());
    }
}
}
