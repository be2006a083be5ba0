#pragma once

#include "engine/base/log.h"
#include "engine/base/math.h"
#include "game.h"

#include <string>

namespace velmora
{
// Tells makers of levels something over the grid: a word that goes by itself, or an error of the log, which stays until
// it was read.
class EditorLogger
{
public:
    EditorLogger();

    void Show(std::string text);
    void Reset() { _text.clear(); }
    const std::string& Text() const { return _text; }
    const std::string& Error() const { return _error; }

    // In the middle of the grid, at its lower edge.
    void Draw(Vec2 place);

private:
    void DrawWord(Vec2 place);
    void DrawError();

    std::string _text;
    double _shownAt = 0;
    std::string _error;
    LogListener _listener;
};
}
