#pragma once

#include "engine/container/container.h"
#include "engine/container/lifecycle.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "foundation/reliable_actions/base_reliable_action.h"

#include <memory>
#include <vector>

namespace velmora
{
// The actions that still have to happen, in memory and in the player's saved state.
class ReliableActionsStorage : public IInitializable
{
public:
    using Actions = std::vector<std::shared_ptr<BaseReliableAction>>;

    ReliableActionsStorage(Container& instantiator, IPlayerPrefsRepository& preferences)
        : _instantiator(instantiator)
        , _preferences(preferences)
    {
    }

    // Reads what an earlier run left behind.
    void Initialize() override;
    // From now on it will happen, whatever comes.
    void Add(std::shared_ptr<BaseReliableAction> reliableAction);
    void Remove(const BaseReliableAction& reliableAction);
    // Hands over what an earlier run left behind for this moment.
    Actions Take(FallbackInvocationType fallbackInvocation);
    const Actions& All() const { return _actions; }

private:
    void OnPreferencesDeleted();
    std::shared_ptr<BaseReliableAction> Read(std::size_t position) const;
    // What is removed stays true until the frame is written: what an action does and its end are saved together.
    template <class Predicate>
    void RemoveIf(Predicate isGone);
    void SaveAll();

    Container& _instantiator;
    IPlayerPrefsRepository& _preferences;
    Actions _actions;
};
}
