#pragma once

#include "engine/container/container.h"
#include "engine/drawing/screen.h"
#include "engine/events/event.h"

namespace velmora
{
// The window's size in pixels, for who lays something out by it.
class ScreenResolutionModel
{
public:
    Event<Vec2> CurrentResolutionChanged;

    Vec2 Current() const { return _current; }
    void SetCurrent(Vec2 resolution)
    {
        if (_current == resolution)
            return;
        _current = resolution;
        CurrentResolutionChanged(resolution);
    }

private:
    Vec2 _current;
};

class ScreenResolutionController : public ITickable
{
public:
    explicit ScreenResolutionController(ScreenResolutionModel& screenResolutionModel)
        : _screenResolutionModel(screenResolutionModel)
    {
    }
    void Tick() override { _screenResolutionModel.SetCurrent(Screen::Size); }

private:
    ScreenResolutionModel& _screenResolutionModel;
};

inline void InstallScreenResolution(Container& container)
{
    container.Bind<ScreenResolutionController>();
    container.Bind<ScreenResolutionModel>();
}
}
