#pragma once

#include "account/user_model.h"
#include "analytics/server_log_controller.h"
#include "foundation/reliable_actions/reliable_actions_storage.h"

namespace velmora
{
// A player wants their data deleted, and nobody who could do it knows that yet.
class DeletePersonalDataReliableAction : public BaseReliableAction
{
public:
    static constexpr int Id = 2;

    DeletePersonalDataReliableAction(ReliableActionsStorage& reliableActionsStorage,
                                     IPlayerPrefsRepository& preferences, const IUserModel& user,
                                     bool isFallbackCreated)
        : BaseReliableAction(reliableActionsStorage, isFallbackCreated)
        , _preferences(preferences)
        , _userId(user.UserId().value_or(""))
    {
    }
    // Somebody else may play by the time it arrives.
    const std::string& UserId() const { return _userId; }

    int SaveId() const override { return Id; }
    FallbackInvocationType FallbackInvocation() const override { return FallbackInvocationType::ByFeature; }
    bool OutlivesProgress() const override { return true; }
    void Save(const std::string& baseSaveKey) override;
    void Load(const std::string& baseSaveKey) override;
    void DeleteSave(const std::string& baseSaveKey) override;

protected:
    void Invoke() override {}

private:
    IPlayerPrefsRepository& _preferences;
    std::string _userId;
};

// Sends the request to those who run the game. One that doesn't arrive is sent again when the game starts the next
// time.
class PersonalDataDeletion : public IInitializable
{
public:
    PersonalDataDeletion(ReliableActionsStorage& actions, IPlayerPrefsRepository& preferences, const IUserModel& user,
                         IServerLogController& serverLog)
        : _actions(actions)
        , _preferences(preferences)
        , _user(user)
        , _serverLog(serverLog)
    {
    }
    void Initialize() override;
    void Request();

private:
    Task<> SendAsync(std::shared_ptr<DeletePersonalDataReliableAction> request);

    ReliableActionsStorage& _actions;
    IPlayerPrefsRepository& _preferences;
    const IUserModel& _user;
    IServerLogController& _serverLog;
};
}
