#pragma once

#include "engine/container/lifecycle.h"
#include "engine/scene/component_type.h"
#include "game.h"

namespace velmora
{
// So many rows the grid stays below the top of the play field when its first row is to be seen.
struct LevelTopEdgeIndicationModel
{
    float CurrentIndicationYShift = 0; // a row above the first: negative
};

// What the grid hangs on. Where the player sees it, nothing more comes from above.
class LevelTopEdgeIndicationView : public Component
{
public:
    static void Describe(Fields<LevelTopEdgeIndicationView>& fields);
    float YShiftRequired() const { return _yShiftRequired; }

private:
    float _yShiftRequired = 0;
};

class LevelTopEdgeIndicationController : public IInitializable
{
public:
    LevelTopEdgeIndicationController(LevelTopEdgeIndicationView& view, LevelTopEdgeIndicationModel& model)
        : _view(view)
        , _model(model)
    {
    }
    void Initialize() override
    {
        _view.Object().SetActive(true);
        _model.CurrentIndicationYShift = _view.YShiftRequired();
    }

private:
    LevelTopEdgeIndicationView& _view;
    LevelTopEdgeIndicationModel& _model;
};
}
