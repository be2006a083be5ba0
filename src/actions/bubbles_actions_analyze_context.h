#pragma once

#include "actions/bubbles_action_vo.h"
#include "grid/bubbles_game_field_repository.h"

#include <array>
#include <vector>

namespace velmora
{
class IBubbleMatcher;

// One step of what a shot does: the grid as it is at that step, and what the rules have found so far. An action of
// this step or an earlier one is current; one of a later step waits until its step has come. Each context knows the
// one before it, back to the root, where the shot touched the grid.
//
// The lists of actions are the context's own and change with it: copy a list before you go through it and add or
// remove actions of that type on the way.
class BubblesActionsAnalyzeContext
{
public:
    explicit BubblesActionsAnalyzeContext(BubblesGameFieldRepository field);
    BubblesActionsAnalyzeContext(BubblesGameFieldRepository field, const BubblesActionsAnalyzeContext& previous,
                                 int order);
    BubblesActionsAnalyzeContext(const BubblesActionsAnalyzeContext&) = delete;
    BubblesActionsAnalyzeContext& operator=(const BubblesActionsAnalyzeContext&) = delete;

    const BubblesGameFieldRepository& GameFieldRepository() const { return _field; }
    int Order() const { return _order; }
    // Nothing before the root.
    const BubblesActionsAnalyzeContext* PreviousContext() const { return _previous; }
    const BubblesActionsAnalyzeContext& RootContext() const;
    // This one first, the root last.
    std::vector<const BubblesActionsAnalyzeContext*> AllContexts() const;

    // In the order in which they were recorded.
    const ActionList& Actions() const { return _actions; }
    const ActionList& AnyOrderActions(BubbleActionType type) const { return _anyOrder[At(type)]; }
    const ActionList& CurrentOrderActions(BubbleActionType type) const { return _currentOrder[At(type)]; }

    // For this step, unless another one is given.
    void AddAction(std::shared_ptr<BubblesActionVo> action) { AddAction(std::move(action), _order); }
    void AddAction(std::shared_ptr<BubblesActionVo> action, int order);
    template <class T>
    void AddActions(const ActionsOf<T>& actions)
    {
        AddActions(actions, _order);
    }
    template <class T>
    void AddActions(const ActionsOf<T>& actions, int order)
    {
        for (auto& action : actions)
            AddAction(action, order);
    }

    // One that isn't there is no error.
    void RemoveAction(std::shared_ptr<BubblesActionVo> action);
    // Of every step.
    void RemoveActions(BubbleActionType type);
    void RemoveActions(const ActionList& actions);
    // The new action takes the old one's place in every list. Both have the same type.
    void ReplaceAction(std::shared_ptr<BubblesActionVo> origin, std::shared_ptr<BubblesActionVo> action);

    // Records an action as the rule's own, which it can take back when it runs again.
    void AddOwnAction(const IBubbleMatcher* owner, const std::shared_ptr<BubblesActionVo>& action)
    {
        AddAction(action);
        AddActionOwnerActions(owner, action);
    }
    // Only the ownership of actions that are recorded already.
    void AddActionOwnerActions(const IBubbleMatcher* owner, std::shared_ptr<BubblesActionVo> action);
    template <class T>
    void AddActionOwnerActions(const IBubbleMatcher* owner, const ActionsOf<T>& actions)
    {
        for (auto& action : actions)
            AddActionOwnerActions(owner, action);
    }
    void RemoveActionOwnerActions(const IBubbleMatcher* owner);
    void RemoveActionFromActionOwners(const IBubbleMatcher* owner, const std::shared_ptr<BubblesActionVo>& action);
    std::vector<const IBubbleMatcher*> GetActionOwnerKeys(const std::shared_ptr<BubblesActionVo>& action) const;
    const ActionList& GetActionOwnerActions(const IBubbleMatcher* owner) const;

    // Marks an item that a rule has dealt with here; true the first time.
    bool HandledMatcherGridItemId(const IBubbleMatcher* matcher, GridItemId id);
    bool IsHandledMatcherGridItemId(const IBubbleMatcher* matcher, GridItemId id) const;

    // Marks a destroyed item that has been a trigger of its own; true the first time.
    bool HandleGridItemId(GridItemId id) { return _handledSelfTriggered.Add(id); }
    template <class Ids>
    void HandleGridItemIds(const Ids& ids)
    {
        _handledSelfTriggered.AddAll(ids);
    }
    bool IsGridItemHandled(GridItemId id) const { return _handledSelfTriggered.Contains(id); }

private:
    static constexpr std::size_t TypesCount = EnumValues<BubbleActionType>().size();
    static std::size_t At(BubbleActionType type) { return static_cast<std::size_t>(type); }

    BubblesGameFieldRepository _field;
    const BubblesActionsAnalyzeContext* _previous = nullptr;
    int _order = 0;
    ActionList _actions;
    std::array<ActionList, TypesCount> _anyOrder;
    std::array<ActionList, TypesCount> _currentOrder;
    OrderedMap<const IBubbleMatcher*, ActionList> _actionOwners;
    OrderedMap<const IBubbleMatcher*, GridItemIdSet> _handledByMatcher;
    GridItemIdSet _handledSelfTriggered;
};
}
