/*
 * Declares the rule that lets clones take on the colour of a match beside them, and the config
 * that names the types treated as clones. Unlike the after-shoot rules, it keeps no order to wait
 * for.
 */
#pragma once

#include "actions/bubble_matcher.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "grid/bubbles_game_field_repository.h"

namespace velmora
{
struct ChangeGridItemTypeFromMatchedNeighborsConfig
{
    GridItemTypeSet Types{GridItemType::Clone};
    bool Match(GridItemType type) const { return Types.Contains(type); }
};

// A clone beside a match becomes a bubble of the match's colour.
class ChangeGridItemTypeToMatchedNeighborsGridItemsMatcher : public IBubbleMatcher
{
public:
    explicit ChangeGridItemTypeToMatchedNeighborsGridItemsMatcher(
        const ChangeGridItemTypeFromMatchedNeighborsConfig& config)
        : _config(config)
    {
    }
    int Order() const override
    {
        return BubbleMatchersExecutionOrder::ChangeGridItemTypeToMatchedNeighborsGridItemsMatcher;
    }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    // Held by reference, so the config must outlive the matcher.
    const ChangeGridItemTypeFromMatchedNeighborsConfig& _config;
};
}
