#include "engine/screens/screen_controller.h"

#include "engine/base/log.h"
#include "engine/screens/ui_frame.h"

namespace engine
{
void ScreenController::Describe(Fields<ScreenController>& fields)
{
    fields("inTransition", &ScreenController::_inTransition)("outTransition", &ScreenController::_outTransition);
}

// A screen that was never active hears of its first showing before it wakes.
void ScreenController::Listen()
{
    if (!std::exchange(_listens, true))
        AddListeners();
}

void ScreenController::OnDestroy()
{
    if (_frame)
        _frame->UnregisterScreen(_screenId, *this);
    RemoveListeners();
}

void ScreenController::Show(std::shared_ptr<ScreenProperties> properties)
{
    if (_state == State::Leaving)
    {
        Interrupt();
        if (!_frame)
            return; // whoever heard that it was gone has put it away
    }
    Listen();
    _properties = std::move(properties);
    try
    {
        OnPropertiesSet();
    }
    catch (...)
    {
        // Nothing stays half open, and who waits for it to go needn't wait for ever.
        _state = State::Leaving;
        Interrupt();
        throw;
    }
    if (_state == State::Coming)
        return;
    bool wasHidden = _state == State::Hidden;
    _state = State::Coming;
    Object().SetActive(true);
    Play(wasHidden ? _inTransition.Get() : nullptr);
}

void ScreenController::Hide(bool animate)
{
    if (_state == State::Coming)
        Interrupt();
    if (_state == State::Shown)
    {
        _state = State::Leaving;
        Tell(Object().Path(), [this] { WhileHiding(); });
        Play(animate ? _outTransition.Get() : nullptr);
    }
    else if (_state == State::Leaving && !animate)
        Interrupt();
}

void ScreenController::Play(ScreenTransition* transition)
{
    // Nobody would see it, and an effect on what is hidden may never end.
    if (!transition || !Object().IsActive())
        return Finish();
    _playing = transition;
    try
    {
        transition->Animate(Object(),
                            [self = Ref(this), play = ++_plays]
                            {
                                if (self && self->_plays == play)
                                    self->Finish();
                            });
    }
    catch (...)
    {
        LogError("Moving the screen \"{}\": {}", _screenId, engine::Describe(std::current_exception()));
        Interrupt();
    }
}

void ScreenController::Interrupt()
{
    if (_playing)
        _playing->Stop(Object());
    Finish();
}

// The way in or out is over.
void ScreenController::Finish()
{
    _plays++;
    _playing = nullptr;
    bool isGone = std::exchange(_state, _state == State::Coming ? State::Shown : State::Hidden) == State::Leaving;
    if (isGone)
        Object().SetActive(false);
    // Whoever shows or hides it has more to do.
    Tell(Object().Path(), isGone ? OutTransitionFinished : InTransitionFinished);
}
}
