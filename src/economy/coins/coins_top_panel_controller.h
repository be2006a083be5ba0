#pragma once

#include "account/user_model.h"
#include "economy/coins/coins_top_panel.h"
#include "engine/container/lifecycle.h"
#include "engine/screens/ui_frame.h"

namespace velmora
{
// Shows the coins counter where and over what it is wanted, and keeps it true.
class CoinsTopPanelController : public IInitializable, public ILobbyHidableUIPresenter
{
public:
    CoinsTopPanelController(UIFrame& frame, IUserModel& user)
        : _frame(frame)
        , _user(user)
    {
    }

    Event<> PlusButtonClicked;

    void Initialize() override;
    void ShowPanel(PanelPriority priority, CoinsTopPanel::Location location, bool showPlusSign);
    void HidePanel();
    // Under the windows, wherever it is wanted meanwhile, until all who asked for that have disposed the result: for
    // a flow with several windows over which nothing may be bought.
    [[nodiscard]] Disposable StepBack();
    bool IsPlusButtonAllowed() const { return _isPlusButtonAllowed; }
    void SetPlusButtonAllowed(bool allowed);

    Ref<CoinsTopPanel> Panel() const { return _panel; }
    SceneObject* CoinsIcon() const { return _panel ? &_panel->Icon() : nullptr; }
    bool IsPanelOpened() const { return _panel && _panel->Object().IsActive(); }
    ILobbyHidableUIView* HidableView() const override { return _panel.Get(); }

private:
    void PlaceAgain();
    void OnUserCoinsChanged(int coins);
    void OnPlusButtonClicked() { PlusButtonClicked(); }

    Ref<UIFrame> _frame;
    IUserModel& _user;
    Ref<CoinsTopPanel> _panel;
    PanelPriority _priority = PanelPriority::None; // as it was last wanted
    int _timesBack = 0;
    bool _isPlusButtonAllowed = false;
};
}
