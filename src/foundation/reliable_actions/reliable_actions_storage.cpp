#include "foundation/reliable_actions/reliable_actions_storage.h"

#include "engine/base/log.h"

#include <fmt/format.h>

#include <algorithm>

namespace velmora
{
namespace
{
constexpr auto CountKey = "ReliableActionsStorage_v2__ActionsCount";

std::string BaseKey(std::size_t position)
{
    return fmt::format("ReliableActionsStorage_v2__Action{}_", position);
}

std::string TypeKey(std::size_t position)
{
    return BaseKey(position) + "_Type";
}
}

void ReliableActionsStorage::Initialize()
{
    _preferences.PreferencesDeleted.Add(this, &ReliableActionsStorage::OnPreferencesDeleted);
    auto count = static_cast<std::size_t>(std::max(_preferences.GetInt(CountKey), 0));
    for (std::size_t position = 0; position < count; position++)
        try
        {
            _actions.push_back(Read(position));
        }
        catch (...)
        {
            // A newer game's, perhaps. It costs the others nothing.
            LogError("A saved action can't be read: {}", Describe(std::current_exception()));
        }
}

void ReliableActionsStorage::OnPreferencesDeleted()
{
    for (auto& action : Actions(_actions))
        if (!action->OutlivesProgress())
            action->Cancel();
    if (!_actions.empty())
        SaveAll();
}

std::shared_ptr<BaseReliableAction> ReliableActionsStorage::Read(std::size_t position) const
{
    auto saveId = std::to_string(_preferences.GetInt(TypeKey(position)));
    auto action = _instantiator.InstantiateByName<BaseReliableAction>(saveId, true);
    action->Load(BaseKey(position));
    return action;
}

void ReliableActionsStorage::Add(std::shared_ptr<BaseReliableAction> reliableAction)
{
    _actions.push_back(std::move(reliableAction));
    SaveAll();
    _preferences.Save();
}

void ReliableActionsStorage::Remove(const BaseReliableAction& reliableAction)
{
    RemoveIf([&](auto& action) { return action.get() == &reliableAction; });
}

ReliableActionsStorage::Actions ReliableActionsStorage::Take(FallbackInvocationType fallbackInvocation)
{
    auto isDue = [&](auto& action)
    { return action->IsFallbackCreated() && action->FallbackInvocation() == fallbackInvocation; };
    Actions taken;
    std::ranges::copy_if(_actions, std::back_inserter(taken), isDue);
    RemoveIf(isDue);
    return taken;
}

template <class Predicate>
void ReliableActionsStorage::RemoveIf(Predicate isGone)
{
    if (std::ranges::none_of(_actions, isGone))
        return;
    for (std::size_t position = 0; position < _actions.size(); position++)
    {
        _preferences.DeleteKey(TypeKey(position));
        _actions[position]->DeleteSave(BaseKey(position));
    }
    std::erase_if(_actions, isGone);
    SaveAll();
}

void ReliableActionsStorage::SaveAll()
{
    _preferences.SetInt(CountKey, static_cast<int>(_actions.size()));
    for (std::size_t position = 0; position < _actions.size(); position++)
    {
        _preferences.SetInt(TypeKey(position), _actions[position]->SaveId());
        _actions[position]->Save(BaseKey(position));
    }
}
}
