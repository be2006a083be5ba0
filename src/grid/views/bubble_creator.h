#pragma once

#include "grid/pop_effects/pop_effect_factory.h"
#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/bubble_view.h"

namespace velmora
{
// Makes new items for the screen.
class IBubbleCreator
{
public:
    virtual ~IBubbleCreator() = default;
    // It gets a new id when there is none.
    virtual IBubbleView& Create(GridItemType type, std::optional<GridItemId> id = {}) = 0;
};

// An event may show bubbles in its own way.
class ICustomizedProvider
{
public:
    virtual ~ICustomizedProvider() = default;
    virtual std::optional<BubbleSettings> TryGetCustomizedTemplate(GridItemType type) = 0;
};

// Makes bubbles together with what will be seen when they pop.
class BubbleCreator : public IBubbleCreator
{
public:
    BubbleCreator(const BubbleView::Factory& bubbleFactory, PopEffectPool& popEffectPool,
                  const PopEffectFactory& popEffectFactory)
        : _bubbleFactory(bubbleFactory)
        , _popEffectPool(popEffectPool)
        , _popEffectFactory(popEffectFactory)
    {
    }
    IBubbleView& Create(GridItemType type, std::optional<GridItemId> id) override;

protected:
    virtual BubbleView& CreateView(GridItemType type, std::optional<GridItemId> id);

    const BubbleView::Factory& _bubbleFactory;

private:
    PopEffectPool& _popEffectPool;
    const PopEffectFactory& _popEffectFactory;
};

// The same for the grid, where bubbles may look different during an event. The shooter's never do.
class CustomBubbleCreator : public BubbleCreator
{
public:
    CustomBubbleCreator(const BubbleView::Factory& bubbleFactory, PopEffectPool& popEffectPool,
                        const PopEffectFactory& popEffectFactory, ICustomizedProvider* customizedProvider)
        : BubbleCreator(bubbleFactory, popEffectPool, popEffectFactory)
        , _customizedProvider(customizedProvider)
    {
    }

protected:
    BubbleView& CreateView(GridItemType type, std::optional<GridItemId> id) override;

private:
    ICustomizedProvider* _customizedProvider;
};
}
