/*
 * Declares the stars counter and the controller that shows it, feeds it and passes its presses on.
 * The panel just displays, while the controller listens to the user model and raises
 * StarsTopPanelClicked, which the bottom panel's presenter treats like a press on the tasks
 * button.
 */
#pragma once

#include "account/user_model.h"
#include "engine/container/lifecycle.h"
#include "engine/screens/ui_frame.h"
#include "engine/widgets/button.h"
#include "engine/widgets/label.h"
#include "level/features/features_model.h"
#include "ui/lobby/hidable_panel.h"

namespace velmora
{
// The stars counter. Rooms are decorated with them, and pressing it leads there.
class StarsTopPanel : public HidablePanel
{
public:
    static void Describe(Fields<StarsTopPanel>& fields);

    // Where stars that are paid begin their flight.
    SceneObject& StartIcon() const { return *_startIcon; }
    Button& StarsButton() const { return *_starsButton; }
    void SetCount(int value) { _counter->SetText(std::to_string(value)); }

private:
    Ref<Label> _counter;
    Ref<SceneObject> _startIcon;
    Ref<Button> _starsButton;
};

class StarsTopPanelController : public IInitializable, public ILobbyHidableUIPresenter
{
public:
    StarsTopPanelController(UIFrame& frame, IUserModel& user, IFeaturesModel& features)
        : _frame(frame)
        , _user(user)
        , _features(features)
    {
    }

    // Raised by the controller and not by the button, so others can subscribe before the panel
    // exists.
    Event<> StarsTopPanelClicked;

    void Initialize() override;
    void ShowPanel(PanelPriority priority);
    Ref<StarsTopPanel> Panel() const { return _panel; }
    ILobbyHidableUIView* HidableView() const override { return _panel.Get(); }

private:
    void OnUserStarsChanged(int stars);
    void OnStarsButtonClicked() { StarsTopPanelClicked(); }

    Ref<UIFrame> _frame;
    IUserModel& _user;
    IFeaturesModel& _features;
    // Empty until ShowPanel finds the screen, so what Panel() and HidableView() return has to be
    // checked before use.
    Ref<StarsTopPanel> _panel;
};
}
