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
        if (auto request = std::dynamic_pointer_cast<DeletePersonalDataReliableAction>(action))
            Forget(SendAsync(request));
}

void PersonalDataDeletion::Request()
{
    auto request = _request.Create(false);
    _actions.Add(request);
    Forget(SendAsync(request));
}

Task<> PersonalDataDeletion::SendAsync(std::shared_ptr<DeletePersonalDataReliableAction> request)
{
    try
    {
        auto asker = AnalyticsEventParametersBuilder().SetUserId(request->UserId()).Build();
        co_await _serverLog.DeliverClientLogAsync("Delete personal data request", std::move(asker));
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
