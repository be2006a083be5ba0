#include "actions/bubbles_actions_analyze_context.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace velmora
{
BubblesActionsAnalyzeContext::BubblesActionsAnalyzeContext(BubblesGameFieldRepository field)
    : _field(std::move(field))
{
}

BubblesActionsAnalyzeContext::BubblesActionsAnalyzeContext(BubblesGameFieldRepository field,
                                                           const BubblesActionsAnalyzeContext& previous, int order)
    : _field(std::move(field))
    , _previous(&previous)
    , _order(order)
{
}

const BubblesActionsAnalyzeContext& BubblesActionsAnalyzeContext::RootContext() const
{
    return _previous ? _previous->RootContext() : *this;
}

std::vector<const BubblesActionsAnalyzeContext*> BubblesActionsAnalyzeContext::AllContexts() const
{
    std::vector<const BubblesActionsAnalyzeContext*> contexts;
    for (auto* context = this; context; context = context->_previous)
        contexts.push_back(context);
    return contexts;
}

void BubblesActionsAnalyzeContext::AddAction(std::shared_ptr<BubblesActionVo> action, int order)
{
    if (action->Order() != order)
        action->SetOrder(order);
    _anyOrder[At(action->ActionType)].push_back(action);
    if (order <= _order)
        _currentOrder[At(action->ActionType)].push_back(action);
    _actions.push_back(std::move(action));
}

void BubblesActionsAnalyzeContext::RemoveAction(std::shared_ptr<BubblesActionVo> action)
{
    auto type = At(action->ActionType);
    for (auto* list : {&_actions, &_anyOrder[type], &_currentOrder[type]})
        if (auto at = std::ranges::find(*list, action); at != list->end())
            list->erase(at);
}

void BubblesActionsAnalyzeContext::RemoveActions(BubbleActionType type)
{
    std::erase_if(_actions, [&](auto& action) { return action->ActionType == type; });
    _anyOrder[At(type)].clear();
    _currentOrder[At(type)].clear();
}

void BubblesActionsAnalyzeContext::RemoveActions(const ActionList& actions)
{
    for (auto& action : ActionList(actions))
        RemoveAction(action);
}

void BubblesActionsAnalyzeContext::ReplaceAction(std::shared_ptr<BubblesActionVo> origin,
                                                 std::shared_ptr<BubblesActionVo> action)
{
    if (std::ranges::find(_actions, origin) == _actions.end())
        throw std::out_of_range(fmt::format("ReplaceAction: not recorded here: {}", origin->ToString()));
    auto type = At(origin->ActionType);
    for (auto* list : {&_actions, &_anyOrder[type], &_currentOrder[type]})
        if (auto at = std::ranges::find(*list, origin); at != list->end())
            *at = action;
}

void BubblesActionsAnalyzeContext::AddActionOwnerActions(const IBubbleMatcher* owner,
                                                         std::shared_ptr<BubblesActionVo> action)
{
    _actionOwners[owner].push_back(std::move(action));
}

void BubblesActionsAnalyzeContext::RemoveActionOwnerActions(const IBubbleMatcher* owner)
{
    if (auto* owned = _actionOwners.Find(owner))
        RemoveActions(std::exchange(*owned, {}));
}

void BubblesActionsAnalyzeContext::RemoveActionFromActionOwners(const IBubbleMatcher* owner,
                                                                const std::shared_ptr<BubblesActionVo>& action)
{
    if (auto* owned = _actionOwners.Find(owner))
        if (auto at = std::ranges::find(*owned, action); at != owned->end())
            owned->erase(at);
}

std::vector<const IBubbleMatcher*>
BubblesActionsAnalyzeContext::GetActionOwnerKeys(const std::shared_ptr<BubblesActionVo>& action) const
{
    std::vector<const IBubbleMatcher*> owners;
    for (auto& [owner, owned] : _actionOwners)
        if (std::ranges::find(owned, action) != owned.end())
            owners.push_back(owner);
    return owners;
}

const ActionList& BubblesActionsAnalyzeContext::GetActionOwnerActions(const IBubbleMatcher* owner) const
{
    static const ActionList None;
    auto* owned = _actionOwners.Find(owner);
    return owned ? *owned : None;
}

bool BubblesActionsAnalyzeContext::HandledMatcherGridItemId(const IBubbleMatcher* matcher, GridItemId id)
{
    return _handledByMatcher[matcher].Add(id);
}

bool BubblesActionsAnalyzeContext::IsHandledMatcherGridItemId(const IBubbleMatcher* matcher, GridItemId id) const
{
    auto* handled = _handledByMatcher.Find(matcher);
    return handled && handled->Contains(id);
}
}
