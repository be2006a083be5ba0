#pragma once

#include "account/user_model.h"
#include "analytics/server_log_controller.h"
#include "foundation/reliable_actions/reliable_actions_storage.h"

namespace velmora
{
// A player wants their data deleted, and nobody who could do it knows that yet. By the time it is told somebody else's
// save may be played here.
class DeletePersonalDataReliableAction : public BaseReliableAction
{
public:
    static constexpr int Id = 2;

    DeletePersonalDataReliableAction(ReliableActionsStorage& reliableActionsStorage, const IUserModel& user,
                                     IPlayerPrefsRepository& preferences, bool isFallbackCreated)
        : BaseReliableAction(reliableActionsStorage, isFallbackCreated)
        , _preferences(preferences)
        , _userId(user.UserId().value_or(""))
    {
    }
    int SaveId() const override { return Id; }
    FallbackInvocationType FallbackInvocation() const override { return FallbackInvocationType::ByFeature; }
    bool OutlivesProgress() const override { return true; }
    void Save(const std::string& baseSaveKey) override { _preferences.SetString(UserIdKey(baseSaveKey), _userId); }
    void Load(const std::string& baseSaveKey) override
    {
        _userId = _preferences.GetString(UserIdKey(baseSaveKey), _userId);
    }
    void DeleteSave(const std::string& baseSaveKey) override { _preferences.DeleteKey(UserIdKey(baseSaveKey)); }

    const std::string& UserId() const { return _userId; }

protected:
    void Invoke() override {}

private:
    static std::string UserIdKey(const std::string& baseSaveKey) { return baseSaveKey + "_UserId"; }

    IPlayerPrefsRepository& _preferences;
    std::string _userId;
};

// Sends the request to those who run the game. One that doesn't arrive is sent again when the game starts the next
// time.
class PersonalDataDeletion : public IInitializable
{
public:
    PersonalDataDeletion(Factory<DeletePersonalDataReliableAction, bool> request, ReliableActionsStorage& actions,
                         IServerLogController& serverLog)
        : _request(std::move(request))
        , _actions(actions)
        , _serverLog(serverLog)
    {
    }
    void Initialize() override;
    void Request();

private:
    Task<> SendAsync(std::shared_ptr<DeletePersonalDataReliableAction> request);

    Factory<DeletePersonalDataReliableAction, bool> _request;
    ReliableActionsStorage& _actions;
    IServerLogController& _serverLog;
};
}
