#pragma once

#include "engine/scene/component_type.h"
#include "game.h"

namespace velmora
{
// For panels that stand at the window's edges. On a wide window they come nearer, so that nobody has to search the
// corners: the object, which fills its parent's width, gets no wider than this.
class WidthLimit : public Component
{
public:
    static void Describe(Fields<WidthLimit>& fields);

protected:
    void OnEnable() override { Fit(); }
    void Update() override { Fit(); }

private:
    void Fit();

    float _widest = 1820; // leaves the lobby's room and a level's grid free
};
}
