#pragma once

#include "foundation/invocation/deferred_invocation.h"

#include <cstdint>
#include <string>

namespace velmora
{
class ReliableActionsStorage;

// When an action's turn comes that an earlier run of the game left behind.
enum class FallbackInvocationType : std::int32_t
{
    OnAppLaunch = 0,
    ByFeature = 1 // whoever made it looks for it
};

// Something that must happen even if the game is killed before it does. From ReliableActionsStorage::Add on it is
// saved; then it runs or is cancelled, once. One that neither happened to is made anew and run as the game starts
// again.
//
// The game finds an action's class by the number in its save, which the class registers in its .cpp file:
//     const RegisterNamed<BaseReliableAction, DecreaseLifeReliableAction> DecreaseLifeRegistered("1");
// The constructor takes, among what the container gives, whether it is one from an earlier run.
class BaseReliableAction : public IDeferredInvocation
{
public:
    BaseReliableAction(ReliableActionsStorage& reliableActionsStorage, bool isFallbackCreated)
        : _reliableActionsStorage(reliableActionsStorage)
        , _isFallbackCreated(isFallbackCreated)
    {
    }

    virtual int SaveId() const = 0;
    virtual FallbackInvocationType FallbackInvocation() const = 0;
    // Most are about what the player has here. When another save takes its place they are cancelled, but for those that
    // say otherwise.
    virtual bool OutlivesProgress() const { return false; }
    // Its own values, each under a key that begins with this one.
    virtual void Save(const std::string& /*baseSaveKey*/) {}
    virtual void Load(const std::string& /*baseSaveKey*/) {}
    virtual void DeleteSave(const std::string& /*baseSaveKey*/) {}

    // An earlier run left it behind.
    bool IsFallbackCreated() const { return _isFallbackCreated; }
    // False when it may not run, or has run.
    bool TryInvoke();
    // The last hold that is given back runs it.
    Disposable Lock() override;
    void Cancel() override;

protected:
    virtual bool CanBeInvoked() const { return !_isCancelled && !_isInvoked && _invocationLocksCount == 0; }
    virtual void Invoke() = 0;

private:
    ReliableActionsStorage& _reliableActionsStorage;
    int _invocationLocksCount = 0;
    bool _isCancelled = false;
    bool _isInvoked = false;
    bool _isFallbackCreated;
};
}
