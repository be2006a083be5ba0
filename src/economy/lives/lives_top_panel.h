/*
 * Splits the lives counter in two: the panel draws the state that it is given, and the controller
 * gathers that state and chooses when to draw. The controller also opens the refill window for the
 * plus button, and hands out the panel, its icon and the view that the lobby can hide. Before
 * Initialize has found the panel, all of these are empty.
 */
#pragma once

#include "economy/lives/refill_lives_window_presenter.h"
#include "engine/events/signal_bus.h"
#include "foundation/time/time_ticker.h"
#include "ui/lobby/hidable_panel.h"

namespace velmora
{
// The lives counter: how many there are, when the next one comes, and a plus to get some.
class LivesTopPanel : public HidablePanel
{
public:
    static void Describe(Fields<LivesTopPanel>& fields);

    // All that one redraw needs, so the panel doesn't have to ask a model. A new field belongs at
    // the end or also in the list within UpdatePanel, which goes by position.
    struct State
    {
        int UserLives = 0;
        bool IsMaxLives = false;
        bool IsLivesUnlimited = false;
        TimeSpan TimeLeft; // until the next life, or until they count again
    };
    // Sets every part anew: a field left at its default is drawn as such, not kept from the last
    // time.
    void UpdateState(const State& state);

    std::string TimerCounterText() const { return _timerCounter->Text(); }
    SceneObject& LivesIcon() const { return *_livesIconsContainer; }
    Button& PlusLivesButton() const { return *_plusLivesButton; }

private:
    // These six are filled by the names in Describe and used without a check, so the scene has to
    // set them all.
    Ref<Label> _counter;
    Ref<Label> _timerCounter;
    Ref<Button> _plusLivesButton;
    Ref<SceneObject> _livesIconsContainer;
    Ref<SceneObject> _countedLivesIcon;
    Ref<SceneObject> _unlimitedLivesIcon;
};

class LivesTopPanelController : public IInitializable, public ILobbyHidableUIPresenter
{
public:
    LivesTopPanelController(UIFrame& frame, SignalBus& signalBus, ILivesModel& lives,
                            IRefillLivesWindowController& refillWindow, TimeTicker& timeTicker,
                            IRefillLivesModel& refill)
        : _frame(frame)
        , _signalBus(signalBus)
        , _lives(lives)
        , _refillWindow(refillWindow)
        , _timeTicker(timeTicker)
        , _refill(refill)
    {
    }

    void Initialize() override;
    Ref<LivesTopPanel> Panel() const { return _panel; }
    // Where won lives fly to.
    SceneObject* LivesIcon() const { return _panel ? &_panel->LivesIcon() : nullptr; }
    ILobbyHidableUIView* HidableView() const override { return _panel.Get(); }

private:
    void UpdatePanel();
    // Until the end of unlimited lives while they last, otherwise until the next life.
    TimeSpan TimeLeft() const;
    void OnPlusLivesClicked();

    Ref<UIFrame> _frame;
    SignalBus& _signalBus;
    ILivesModel& _lives;
    IRefillLivesWindowController& _refillWindow;
    TimeTicker& _timeTicker;
    IRefillLivesModel& _refill;
    // Set by Initialize. UpdatePanel and LivesIcon check it, as they can be called when there is
    // no panel.
    Ref<LivesTopPanel> _panel;
};
}
