#pragma once

#include "engine/events/event.h"
#include "game.h"

#include <utility>

namespace velmora
{
// How high the water of a level stands, in steps.
class IWaterModel
{
public:
    virtual ~IWaterModel() = default;

    Event<> FilledUp;     // one step higher
    Event<float> Emptied; // from this part of its height

    virtual bool FillingUp() const = 0; // it is rising at this moment
    virtual void SetFillingUp(bool isFillingUp) = 0;
    virtual int MinimumFill() const = 0;
    // Parts of the height at which the level is lost.
    virtual float FillProgress() const = 0;
    virtual float ZeroProgress() const = 0; // it is never lower
    virtual bool AbleToFill() const = 0;
    virtual void FillUp() = 0;
    virtual void ResetFill() = 0;
};

class WaterModel : public IWaterModel
{
public:
    static constexpr int MinFill = 1;
    static constexpr int FillStep = 1;
    static constexpr int MaxFill = 8;

    int FillLevel() const { return _fillLevel; }
    bool FillingUp() const override { return _fillingUp; }
    void SetFillingUp(bool isFillingUp) override { _fillingUp = isFillingUp; }
    int MinimumFill() const override { return MinFill; }
    float FillProgress() const override { return static_cast<float>(_fillLevel) / MaxFill; }
    float ZeroProgress() const override { return static_cast<float>(MinFill) / MaxFill; }
    bool AbleToFill() const override { return _fillLevel < MaxFill; }

    void FillUp() override
    {
        if (!AbleToFill())
            return;
        _fillLevel += FillStep;
        _fillingUp = false;
        FilledUp();
    }
    void ResetFill() override
    {
        float progress = FillProgress();
        _fillLevel = MinFill;
        Emptied(progress);
    }

private:
    int _fillLevel = MinFill;
    bool _fillingUp = false;
};
}
