#include "lobby/feedback/personal_data_deletion.h"

#include "engine/base/log.h"

namespace velmora
{
namespace
{
const RegisterNamed<BaseReliableAction, DeletePersonalDataReliableAction>
    DeletePersonalDataReliableActionRegistered(std::to_string(DeletePersonalDataReliableAction::Id));
}

void PersonalDataDeletion::Initialize()
{
    for (auto& action : ReliableActionsStorage::Actions(_actions.All()))
        if (action->SaveId() == DeletePersonalDataReliableAction::Id)
            Forget(SendAsync(action));
}

void PersonalDataDeletion::Request()
{
    auto request = Make<DeletePersonalDataReliableAction>(_actions, false);
    _actions.Add(request);
    Forget(SendAsync(request));
}

Task<> PersonalDataDeletion::SendAsync(std::shared_ptr<BaseReliableAction> request)
{
    try
    {
        co_await _serverLog.DeliverClientLogAsync("Delete personal data request");
        _actions.Remove(*request);
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (const std::exception& error)
    {
        LogWarning("The request to delete personal data waits for the next start: {}", error.what());
    }
}
}
