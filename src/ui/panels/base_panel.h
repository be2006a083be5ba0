#pragma once

#include "engine/screens/panel_controller.h"
#include "game.h"

namespace velmora
{
// What a panel looks like: the component at the root of its template, which also says what the panel covers
// ("priority"). Panels with something to press or to change derive from it.
class BasePanel : public PanelController
{
public:
    static void Describe(Fields<BasePanel>& fields);

    Event<> Opened;
    Event<> Closed;

    // What it was shown with, null when that was nothing or of another kind.
    template <class TP = engine::PanelProperties>
    TP* PanelProperties() const
    {
        return dynamic_cast<TP*>(GivenProperties().get());
    }

protected:
    void AddListeners() override;
    void RemoveListeners() override;
};
}
