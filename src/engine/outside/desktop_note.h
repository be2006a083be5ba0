#pragma once

#include "engine/outside/helper_program.h"

#include <string>

namespace engine
{
// A short message that the desktop shows beside its clock, whatever the player does there. It stays when this object
// goes. On a desktop that shows none, nothing happens.
class DesktopNote
{
public:
    enum class Fate
    {
        Shown, // or never to be seen
        Opened,
        Dismissed
    };

    // The icon is a picture's path, or empty.
    DesktopNote(const std::string& program, const std::string& title, const std::string& text, const std::string& icon);
    ~DesktopNote() { _program.Leave(); }

    // What the player has done with it by now.
    Fate GetFate();
    void TakeAway() { _program.Interrupt(); }

private:
    HelperProgram _program;
};
}
