#pragma once

#include "actions/bubble_matcher.h"
#include "actions/bubbles_action_vo.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/bubble_game_settings.h"
#include "grid/bubbles_game_field_repository.h"
#include "grid/grid_item_types.h"

#include <cstdint>

namespace velmora
{
// How many bubbles of a colour must hang together.
enum class LowestMatch : std::int32_t
{
    FromSettings = 0,
    OneLess = 1, // the bubble that would complete the group is yet to come
    Ignored = 2  // a single one will do, if it has a colour
};

// Finds the groups of a colour that touched items belong to.
class ISameColorBubblesMatcher : public IBubbleMatcher
{
public:
    // One action for each group that is large enough, triggered by the first touched item in it. They are not
    // recorded.
    virtual ActionsOf<SequentialPopBubbleActionVo>
    BubblesActionVos(const GridItemIdList& triggeredGridItemIds, const BubblesActionsAnalyzeContext& context,
                     LowestMatch lowestMatch = LowestMatch::FromSettings) const = 0;

    // The layers that the search looks through. Who changes them for a search of its own sets them back.
    virtual const GridItemTypeSet& IgnoredGridItemTypes() const = 0;
    virtual void SetIgnoredGridItemTypes(const GridItemTypeSet& types) = 0;
};

// The rule that makes the game: a shot that completes a group of its colour pops the group.
class SameColorBubblesMatcher : public ISameColorBubblesMatcher
{
public:
    static constexpr const GridItemTypeSet& DefaultIgnoredGridItemTypes = GridItemTypes::InteractionTransparentTypes;

    explicit SameColorBubblesMatcher(const IBubbleGameSettings& settings)
        : _settings(settings)
    {
    }

    int Order() const override { return BubbleMatchersExecutionOrder::SameColorBubblesMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

    ActionsOf<SequentialPopBubbleActionVo> BubblesActionVos(const GridItemIdList& triggeredGridItemIds,
                                                            const BubblesActionsAnalyzeContext& context,
                                                            LowestMatch lowestMatch) const override;
    // On any field, as it shows itself.
    ActionsOf<SequentialPopBubbleActionVo> BubblesActionVos(const GridItemIdList& triggeredGridItemIds,
                                                            const BubblesGameFieldRepository& field,
                                                            LowestMatch lowestMatch) const;

    const GridItemTypeSet& IgnoredGridItemTypes() const override { return _ignoredTypes; }
    void SetIgnoredGridItemTypes(const GridItemTypeSet& types) override { _ignoredTypes = types; }

    // Adds everything that hangs together with the item, matches `type`, and matches the item it is reached from.
    // `from` counts as `fromType`.
    static void MatchNeighbors(GridItemIdSet& cluster, GridItemId from, GridItemType fromType, GridItemType type,
                               const BubblesGameFieldRepository& field);

private:
    bool IsEnough(int size, GridItemType type, LowestMatch lowestMatch) const;

    const IBubbleGameSettings& _settings;
    GridItemTypeSet _ignoredTypes = DefaultIgnoredGridItemTypes;
};
}
