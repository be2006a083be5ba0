#pragma once

#include "engine/input/input.h"
#include "game.h"

#include <memory>

namespace velmora
{
// What the player's hands do, as the game reads it: a test or a bot can take the place of the real devices.
class IGameInput
{
public:
    virtual ~IGameInput() = default;
    virtual Vec2 MousePosition() const = 0;
    virtual int TouchCount() const = 0;
    virtual Touch GetTouch(int index) const = 0;
    virtual bool GetKey(Key key) const = 0;
    virtual bool GetKeyUp(Key key) const = 0;
    virtual bool GetKeyDown(Key key) const = 0;
};

class GameInput : public IGameInput
{
public:
    static std::shared_ptr<IGameInput> Instance;

    Vec2 MousePosition() const override { return Input::MousePosition(); }
    int TouchCount() const override { return static_cast<int>(Input::Touches().size()); }
    Touch GetTouch(int index) const override { return Input::Touches().at(index); }
    bool GetKey(Key key) const override { return Input::IsHeld(key); }
    bool GetKeyUp(Key key) const override { return Input::WentUp(key); }
    bool GetKeyDown(Key key) const override { return Input::WentDown(key); }
};
}
