#pragma once

#include "analytics/server_log_controller.h"
#include "foundation/reliable_actions/reliable_actions_storage.h"

namespace velmora
{
// The player wants their data deleted, and nobody who could do it knows that yet.
class DeletePersonalDataReliableAction : public BaseReliableAction
{
public:
    static constexpr int Id = 2;

    using BaseReliableAction::BaseReliableAction;
    int SaveId() const override { return Id; }
    FallbackInvocationType FallbackInvocation() const override { return FallbackInvocationType::ByFeature; }

protected:
    void Invoke() override {}
};

// Sends the request to those who run the game. One that doesn't arrive is sent again when the game starts the next
// time.
class PersonalDataDeletion : public IInitializable
{
public:
    PersonalDataDeletion(ReliableActionsStorage& actions, IServerLogController& serverLog)
        : _actions(actions)
        , _serverLog(serverLog)
    {
    }
    void Initialize() override;
    void Request();

private:
    Task<> SendAsync(std::shared_ptr<BaseReliableAction> request);

    ReliableActionsStorage& _actions;
    IServerLogController& _serverLog;
};
}
