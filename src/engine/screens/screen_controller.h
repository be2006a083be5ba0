#pragma once

#include "engine/events/event.h"
#include "engine/scene/component_type.h"
#include "engine/screens/screen_transition.h"

#include <memory>
#include <string>

namespace engine
{
class UIFrame;

// What a screen is opened with. Screens have their own kinds.
struct ScreenProperties
{
    virtual ~ScreenProperties() = default;
};

// One screen of the game: a window or a panel, at the root of its template. The frame shows and hides it; it tells
// when it has come and when it has gone, each once for each time, also when the way there was cut short.
class ScreenController : public Component
{
public:
    static void Describe(Fields<ScreenController>& fields);

    Event<> InTransitionFinished;
    Event<> OutTransitionFinished;

    const std::string& ScreenId() const { return _screenId; }
    // From the moment it is shown to the moment it starts to go.
    bool IsVisible() const { return _state == State::Coming || _state == State::Shown; }
    ScreenTransition* InTransition() const { return _inTransition.Get(); }
    ScreenTransition* OutTransition() const { return _outTransition.Get(); }
    // What it was last shown with; nothing if that was nothing.
    const std::shared_ptr<ScreenProperties>& GivenProperties() const { return _properties; }

protected:
    // Once in the screen's life, before it is first shown, and when it is destroyed.
    virtual void AddListeners() {}
    virtual void RemoveListeners() {}
    // Each time it is shown, before it can be seen.
    virtual void OnPropertiesSet() {}
    virtual void WhileHiding() {}

    void Awake() override { Listen(); }
    void OnDestroy() override;

private:
    friend class UIFrame;
    enum class State
    {
        Hidden,
        Coming,
        Shown,
        Leaving
    };
    void Show(std::shared_ptr<ScreenProperties> properties);
    void Hide(bool animate);
    void Listen();
    void Play(ScreenTransition* transition);
    void Interrupt();
    void Finish();

    Ref<ScreenTransition> _inTransition;
    Ref<ScreenTransition> _outTransition;

    Ref<UIFrame> _frame;
    std::string _screenId;
    std::shared_ptr<ScreenProperties> _properties;
    State _state = State::Hidden;
    ScreenTransition* _playing = nullptr;
    int _plays = 0;
    bool _listens = false;
};
}
