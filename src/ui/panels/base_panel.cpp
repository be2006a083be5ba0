/*
 * Turns the end of the panel's transitions into Opened and Closed, which its presenter listens to.
 */
#include "ui/panels/base_panel.h"

namespace velmora
{
namespace
{
const RegisterComponent<BasePanel> BasePanelRegistered;
}

void BasePanel::Describe(Fields<BasePanel>& fields)
{
    fields.Of<PanelController>();
}

void BasePanel::AddListeners()
{
    InTransitionFinished.Add(this, [this] { Opened.Raise(); });
    OutTransitionFinished.Add(this, [this] { Closed.Raise(); });
}

void BasePanel::RemoveListeners()
{
    // The listeners are lambdas, so they are removed by their owner.
    InTransitionFinished.Remove(this);
    OutTransitionFinished.Remove(this);
}
}
