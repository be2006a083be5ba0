#include "engine/input/input.h"

#include <algorithm>
#include <deque>
#include <functional>
#include <set>

namespace engine
{
namespace
{
struct Hands
{
    Vec2 mouse;
    std::vector<Touch> touches;
    Vec2 wheel;
    std::string text;
    std::set<Key> held, down, up;

    Touch* Find(int id)
    {
        auto at = std::ranges::find(touches, id, &Touch::id);
        return at == touches.end() ? nullptr : &*at;
    }

    // Each returns false when the same thing has already changed in this frame, and has to wait for the next.
    bool PressKey(Key key)
    {
        if (up.contains(key))
            return false;
        if (held.insert(key).second)
            down.insert(key);
        return true;
    }
    bool ReleaseKey(Key key)
    {
        if (down.contains(key))
            return false;
        if (held.erase(key))
            up.insert(key);
        return true;
    }
    bool Press(int id, Vec2 point, bool isMouse)
    {
        if (auto* touch = Find(id))
            return touch->phase < TouchPhase::Ended;
        touches.push_back({.id = id, .position = point, .isMouse = isMouse});
        return id != 0 || PressKey(Key::LeftMouse);
    }
    bool End(int id, TouchPhase phase)
    {
        auto* touch = Find(id);
        if (!touch || touch->phase >= TouchPhase::Ended)
            return true;
        if (touch->phase == TouchPhase::Began)
            return false;
        touch->phase = phase;
        return id != 0 || ReleaseKey(Key::LeftMouse);
    }
    bool Move(int id, Vec2 point)
    {
        auto* touch = Find(id);
        // A press or release counts where it was, however far the hand goes on in the same frame.
        if (touch && (touch->phase == TouchPhase::Began || touch->phase >= TouchPhase::Ended))
            return false;
        if (id == 0)
            mouse = point;
        if (!touch)
            return true;
        touch->delta += point - touch->position;
        touch->position = point;
        touch->phase = TouchPhase::Moved;
        return true;
    }

    void BeginFrame()
    {
        std::erase_if(touches, [](const Touch& touch) { return touch.phase >= TouchPhase::Ended; });
        for (auto& touch : touches)
            touch = {touch.id, TouchPhase::Stationary, touch.position, {}, touch.isMouse};
        wheel = {};
        text.clear();
        down.clear();
        up.clear();
    }
};

Hands Now;
std::deque<std::function<bool()>> Reported;
}

Vec2 Input::MousePosition()
{
    return Now.mouse;
}

const std::vector<Touch>& Input::Touches()
{
    return Now.touches;
}

Vec2 Input::Wheel()
{
    return Now.wheel;
}

bool Input::IsHeld(Key key)
{
    return Now.held.contains(key);
}

bool Input::IsAnyHeld()
{
    return !Now.held.empty();
}

bool Input::WentDown(Key key)
{
    return Now.down.contains(key);
}

bool Input::WentUp(Key key)
{
    return Now.up.contains(key);
}

const std::string& Input::TypedText()
{
    return Now.text;
}

void Input::Press(Vec2 point, int touch, bool isMouse)
{
    Move(point, touch);
    Reported.push_back([=] { return Now.Press(touch, point, isMouse); });
}

void Input::Move(Vec2 point, int touch)
{
    Reported.push_back([=] { return Now.Move(touch, point); });
}

void Input::Release(int touch)
{
    Reported.push_back([=] { return Now.End(touch, TouchPhase::Ended); });
}

void Input::CancelTouches()
{
    Reported.push_back(
        []
        {
            auto touches = Now.touches;
            return std::ranges::all_of(touches, [](auto& touch) { return Now.End(touch.id, TouchPhase::Cancelled); });
        });
}

void Input::PressKey(Key key)
{
    Reported.push_back([=] { return Now.PressKey(key); });
}

// Not in a frame in which another one went down: both may have been meant together.
void Input::ReleaseKey(Key key)
{
    Reported.push_back([=] { return Now.down.empty() && Now.ReleaseKey(key); });
}

void Input::TurnWheel(Vec2 steps)
{
    Reported.push_back([=] { return Now.wheel += steps, true; });
}

void Input::Type(std::string text)
{
    Reported.push_back([text = std::move(text)] { return Now.text += text, true; });
}

void Input::BeginFrame()
{
    Now.BeginFrame();
    while (!Reported.empty() && Reported.front()())
        Reported.pop_front();
}
}
