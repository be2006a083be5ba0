/*
 * Declares two bots that look for matches; the second differs from the first only in the shots it
 * considers. TopDestroyAimTargetFinder also keeps the first as its fallback.
 */
#pragma once

#include "actions/matchers/same_color_bubbles_matcher.h"
#include "tools/bots/aiming/aim_probe.h"

namespace velmora
{
// Plays as most people do: looks for the largest group of a colour, and likes to hit what helps.
class TopMatchAimTargetFinder : public IAimTargetFinder
{
public:
    TopMatchAimTargetFinder(const SameColorBubblesMatcher& matcher, const IDynamicBubbleGameSettings& sizes)
        : _matcher(matcher)
        , _sizes(sizes)
    {
    }
    std::optional<AutomatedTestLevelTargetVo> GetTarget(const std::vector<GridItemType>& shooterTypes,
                                                        const Edges& edges,
                                                        const BubbleViewsRepository& views) override;

private:
    // The probe must be on the field already, as its type and neighbours are read from there.
    int GetMatches(const BubblesGameFieldRepository& field, GridItemId probe) const;

    // Both are borrowed and must outlive the finder.
    const SameColorBubblesMatcher& _matcher;
    const IDynamicBubbleGameSettings& _sizes;
};

// Never plays off a wall.
class TopDirectMatchAimTargetFinder : public TopMatchAimTargetFinder
{
public:
    using TopMatchAimTargetFinder::TopMatchAimTargetFinder;
    // Nothing as well when all the shots that would be worth something go off a wall, for it
    // doesn't fall back to those.
    std::optional<AutomatedTestLevelTargetVo> GetTarget(const std::vector<GridItemType>& shooterTypes,
                                                        const Edges& edges,
                                                        const BubbleViewsRepository& views) override;

private:
    // Two points are the start and the end; a shot off one wall has three and is left out.
    static bool IsStraightLine(const EdgeVo& edge) { return edge.PointsCount == 2; }
};
}
