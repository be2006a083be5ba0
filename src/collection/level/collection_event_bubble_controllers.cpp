/*
 * Feeds the level's count from bubbles that pop in one colour or from bubbles that fall. Either
 * way the count goes to the event on LevelWon, through ApplyCollected, and after that Collect
 * ignores further bubbles. The fall controller also adds the shots left over and clears the count
 * when the level fails.
 */
#include "collection/level/collection_event_bubble_controllers.h"

#include <fmt/format.h>

namespace velmora
{
GridItemType CollectionEventBubbleDestroyController::TypeOf(CollectionEventType type)
{
    switch (type)
    {
    case CollectionEventType::Red:
        return GridItemType::Red;
    case CollectionEventType::Green:
        return GridItemType::Green;
    case CollectionEventType::Blue:
        return GridItemType::Blue;
    case CollectionEventType::Yellow:
        return GridItemType::Yellow;
    default:
        throw std::out_of_range(fmt::format("A collection of the kind {} has no colour", EnumName(type)));
    }
}

void CollectionEventBubbleDestroyController::Initialize()
{
    _pops.BubblePopped.Add(this, &CollectionEventBubbleDestroyController::OnBubblePopped);
    _level.LevelWon.Add(&_collected, &CollectionEventRuntimeModel::ApplyCollected);
}

void CollectionEventBubbleDestroyController::OnBubblePopped(IBubbleView& view, bool isForced)
{
    // Forced pops don't count, even in the right colour.
    if (!isForced && view.Type() == _counted)
        _collected.Collect({&view});
}

void CollectionEventBubbleFallController::Initialize()
{
    IBubbleFallAnimation::FallingBubbles.Add(this, &CollectionEventBubbleFallController::OnFalling);
    // LevelSucceeding has to be raised before LevelWon, because ApplyCollected passes on the count
    // as it stands: 12 fallen and 5 shots left give 17 only in that order.
    _level.LevelSucceeding.Add(this, &CollectionEventBubbleFallController::OnLevelSucceeding);
    _level.LevelWon.Add(&_collected, &CollectionEventRuntimeModel::ApplyCollected);
    _level.LevelFailed.Add(this, &CollectionEventBubbleFallController::OnLevelFailed);
}

void CollectionEventBubbleFallController::OnFalling(const std::vector<Ref<IBubbleView>>& views)
{
    std::vector<IBubbleView*> counted;
    // The id is noted before the type is checked, so a bubble counts only if it is collectable the
    // first time it falls. Null views are skipped and leave no id.
    for (auto& view : views)
        if (view && _seen.insert(view->Id()).second && CollectionEventModel::Collectables.Contains(view->Type()))
            counted.push_back(view.Get());
    _collected.Collect(counted);
}
}
