/*
 * Puts the pop sounds behind one interface: IsSupportedType tells whether a source fits the item,
 * and Play then sounds it. Play does not check the type again, so the question has to come first.
 * The cooldown sources remember when they may sound next, so one instance has to serve all pops of
 * its type for the limit to work.
 */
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
    // The type matters to a source that varies its sound by it; the others ignore it.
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

class CandyGridItemPopSoundSource : public IGridItemPopSoundSource
{
public:
    explicit CandyGridItemPopSoundSource(SignalBus& signalBus)
        : _signalBus(signalBus)
    {
    }
    // Answers to Otter alone, which the class name does not show.
    bool IsSupportedType(GridItemType gridItemType) const override { return gridItemType == GridItemType::Otter; }
    void Play(GridItemType gridItemType) override;

private:
    SignalBus& _signalBus;
};

// Items that pop in cascades: their sound begins anew with them, but not for each.
class CooldownGridItemPopSoundSource : public IGridItemPopSoundSource
{
public:
    bool IsSupportedType(GridItemType gridItemType) const override { return gridItemType == _gridItemType; }
    void Play(GridItemType gridItemType) override;

protected:
    // Protected, so that a derived class has to supply type, sound and timing.
    CooldownGridItemPopSoundSource(SignalBus& signalBus, GridItemType gridItemType, std::string soundName, float volume,
                                   int cooldownMilliseconds)
        : _signalBus(signalBus)
        , _gridItemType(gridItemType)
        , _soundName(std::move(soundName))
        , _volume(volume)
        , _cooldown(cooldownMilliseconds / 1000.0)
    {
    }

private:
    SignalBus& _signalBus;
    GridItemType _gridItemType;
    std::string _soundName;
    float _volume;
    // The constructor divides by 1000.0 and not 1000: 50 ms becomes 0.05, where whole-number
    // division would give 0.
    double _cooldown; // seconds
    // A point on the Time::Now clock; 0 lets the first pop be heard at once.
    double _canPlaySoundAt = 0;
};

class CircleBlastGridItemPopSoundSource : public CooldownGridItemPopSoundSource
{
public:
    static constexpr int CooldownValueMilliseconds = 100;
    explicit CircleBlastGridItemPopSoundSource(SignalBus& signalBus);
};

class CoinGridItemPopSoundSource : public CooldownGridItemPopSoundSource
{
public:
    static constexpr int CooldownValueMilliseconds = 50;
    explicit CoinGridItemPopSoundSource(SignalBus& signalBus);
};
}
