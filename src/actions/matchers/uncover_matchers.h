#pragma once

#include "actions/bubble_matcher.h"
#include "actions/destroyable_bubbles_config.h"
#include "actions/matchers/bubble_matchers_execution_order.h"
#include "actions/matchers/falling_bubbles_checker.h"
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "actions/uncover_bubbles_config.h"

// When a cloud goes. These rules run after all others that destroy or move something, and each passes over the clouds
// that one before it has taken away.
namespace velmora
{
// They begin anew whenever the rules run again.
class UncoverActionsCleaner : public IBubbleMatcher
{
public:
    int Order() const override { return BubbleMatchersExecutionOrder::UncoverActionsCleaner; }
    void Match(BubblesActionsAnalyzeContext& context) override;
};

// A cloud beside the shot, or over a bubble that the shot matches, goes with the shot's impact.
class UncoverTriggeredGridItemsMatcher : public IBubbleMatcher
{
public:
    UncoverTriggeredGridItemsMatcher(const UncoverBubblesConfig& config, const ISameColorBubblesMatcher& sameColor)
        : _config(config)
        , _sameColor(sameColor)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::UncoverTriggeredGridItemsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const UncoverBubblesConfig& _config;
    const ISameColorBubblesMatcher& _sameColor;
};

// A cloud goes with what lies under it.
class UncoverDestroyedGridItemsMatcher : public IBubbleMatcher
{
public:
    UncoverDestroyedGridItemsMatcher(const UncoverBubblesConfig& config, const DestroyableBubblesConfig& destroyable)
        : _config(config)
        , _destroyable(destroyable)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::UncoverDestroyedGridItemsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const UncoverBubblesConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
};

// A cloud goes when something beside it leaves, other than a cloud.
class UncoverNeighborsToDestroyedGridItemsMatcher : public IBubbleMatcher
{
public:
    UncoverNeighborsToDestroyedGridItemsMatcher(const UncoverBubblesConfig& config,
                                                const DestroyableBubblesConfig& destroyable)
        : _config(config)
        , _destroyable(destroyable)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::UncoverNeighborsToDestroyedGridItemsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const UncoverBubblesConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
};

// Paint washes away the clouds that it reaches.
class UncoverPaintAndChangeGridItemTypeGridItemsMatcher : public IBubbleMatcher
{
public:
    explicit UncoverPaintAndChangeGridItemTypeGridItemsMatcher(const UncoverBubblesConfig& config)
        : _config(config)
    {
    }
    int Order() const override
    {
        return BubbleMatchersExecutionOrder::UncoverPaintAndChangeGridItemTypeGridItemsMatcher;
    }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const UncoverBubblesConfig& _config;
};

// Whatever falls loses its cloud, and a cloud that hung only on others goes with them.
class UncoverFallingGridItemsMatcher : public IBubbleMatcher
{
public:
    UncoverFallingGridItemsMatcher(const UncoverBubblesConfig& config, const DestroyableBubblesConfig& destroyable,
                                   FallingBubblesChecker& checker)
        : _config(config)
        , _destroyable(destroyable)
        , _checker(checker)
    {
    }
    int Order() const override { return BubbleMatchersExecutionOrder::UncoverFallingGridItemsMatcher; }
    void Match(BubblesActionsAnalyzeContext& context) override;

private:
    const UncoverBubblesConfig& _config;
    const DestroyableBubblesConfig& _destroyable;
    FallingBubblesChecker& _checker;
};
}
