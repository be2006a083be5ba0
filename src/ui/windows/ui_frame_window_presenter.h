#pragma once

#include "engine/events/event.h"
#include "foundation/invocation/deferred_invocation.h"
#include "game.h"

#include <optional>
#include <string>

namespace engine
{
class SceneObject;
}

namespace velmora
{
// Any window's presenter, for those who care about windows in general: what is attached to them, who counts or
// reports them. Inherit it virtually, so that a presenter can be several kinds of window presenter at once.
class IUIFrameWindowPresenter
{
public:
    virtual ~IUIFrameWindowPresenter() = default;

    // An error while the window isn't open.
    virtual SceneObject& ViewSceneObject() const = 0;
    // Which button or screen asked for it, for analytics.
    virtual const std::optional<std::string>& OpeningTrigger() const = 0;
    virtual std::string WindowId() const = 0;
    // What is heard as it comes; usually nothing.
    virtual std::string OpeningSound() const { return {}; }
    // From the moment its view was found until that is gone.
    virtual bool IsWindowOpen() const = 0;
    // Its template is being loaded.
    virtual bool IsWindowOpening() const = 0;

    Event<> WindowOpened;  // it has come
    Event<> WindowOpening; // its view was found and is about to be shown
    Event<> WindowClosing; // somebody asked to close it
    Event<> WindowClosed;  // it has gone
    Event<> WindowInstantiating;
    Event<> WindowInstantiated;
    Event<> WindowInstantiateFailed; // also when the load was cancelled
    // The window closes after these clicks, unless a listener holds or vetoes that.
    Event<IDeferredInvocation&> CloseButtonClicked;
    Event<IDeferredInvocation&> ContinueButtonClicked;

    virtual void CloseWindow(bool animate) = 0;
};
}
