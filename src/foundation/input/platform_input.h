#pragma once

#include "engine/events/event.h"
#include "engine/input/input.h"
#include "game.h"

namespace velmora
{
// What still counts as a tap and what as a swipe. Distances are pixels of the screen.
class IInputConfig
{
public:
    virtual ~IInputConfig() = default;
    virtual float MaxDurationForTap() const = 0;
    virtual float MaxDistanceForTap() const = 0;
    virtual float SqrHoldThreshold() const = 0; // the squared way within one frame that ends a hold
};

// The player's gestures.
class IPlatformInput
{
public:
    virtual ~IPlatformInput() = default;

    Event<Vec2, int> StartTouch; // where, and which finger: 0 or 1
    Event<Vec2> FinishTouch;
    Event<Vec2> Tap;
    Event<Vec2, float, float> Pinched; // the middle, the distance before and now
    Event<Vec2> Swiped;                // the way since the last frame
    Event<> HoldInterrupted;           // the first swipe of a touch

    // Once a frame.
    virtual void UpdateInput() = 0;
};

// What fingers and the mouse have in common: one touch, from where and when it began.
class SingleTouchInput : public IPlatformInput
{
public:
    Vec2 TouchPosition() const { return _touchPosition; }
    bool IsTouching() const { return _isTouching; }
    bool IsMovePerformed() const { return _isMovePerformed; }
    // It hasn't swiped yet.
    bool IsHold() const { return _isHold; }

protected:
    explicit SingleTouchInput(const IInputConfig& inputConfig)
        : _inputConfig(inputConfig)
    {
    }
    void Begin(Vec2 position);
    void MoveTo(Vec2 position, Vec2 delta);
    void End(Vec2 position);
    void Finish(Vec2 position);

    bool _isTouching = false;

private:
    const IInputConfig& _inputConfig;
    Vec2 _touch0StartPosition;
    double _touch0StartTime = 0;
    Vec2 _touchPosition;
    bool _isMovePerformed = false;
    bool _isHold = false;
};

// Fingers on a screen. Two of them pinch.
class MobileInput : public SingleTouchInput
{
public:
    explicit MobileInput(const IInputConfig& inputConfig)
        : SingleTouchInput(inputConfig)
    {
    }
    void UpdateInput() override;

private:
    void UpdatePinch(const Touch& first, const Touch& second);
    void UpdateTouch(const Touch& touch);
};

// A mouse. Its wheel pinches.
class StandaloneInput : public SingleTouchInput
{
public:
    explicit StandaloneInput(const IInputConfig& inputConfig)
        : SingleTouchInput(inputConfig)
    {
    }
    void UpdateInput() override;
};
}
