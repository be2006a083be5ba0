#pragma once

#include "engine/events/signal_bus.h"
#include "grid/grid_item_type.h"

namespace velmora
{
// How one kind of item sounds when it pops.
class IGridItemPopSoundSource
{
public:
    virtual ~IGridItemPopSoundSource() = default;
    virtual bool IsSupportedType(GridItemType gridItemType) const = 0;
    virtual void Play(GridItemType gridItemType) = 0;
};

// Bubbles: the bright colours sound higher than the others.
class RegularColorGridItemPopSoundSource : public IGridItemPopSoundSource
{
public:
    explicit RegularColorGridItemPopSoundSource(SignalBus& signalBus)
        : _signalBus(signalBus)
    {
    }
    bool IsSupportedType(GridItemType gridItemType) const override;
    void Play(GridItemType gridItemType) override;

private:
    SignalBus& _signalBus;
};
}
