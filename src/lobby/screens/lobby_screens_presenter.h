#pragma once

#include "engine/container/container.h"
#include "level/features/features_model.h"
#include "lobby/icons/lobby_top_icons_controller.h"
#include "lobby/scene/lobby_input_locker.h"
#include "lobby/screens/i_lobby_screen.h"
#include "lobby/screens/lobby_screens_view.h"
#include "ui/lobby/i_lobby_screens.h"

namespace velmora
{
// Lets the player go from the room to the tournaments and to the overview of areas, by tabs. The counters, the foot of
// the lobby and the icons belong to the room and move with it.
class LobbyScreensPresenter : public BasePanelPresenter<LobbyScreensView>,
                              public IInitializable,
                              public IDisposable,
                              public ILobbyHidableUIPresenter,
                              public ILobbyScreens
{
public:
    LobbyScreensPresenter(UIFrame& frame, CancellationToken lifetimeToken, IFeaturesModel& features,
                          LobbyInputLocker& inputLocker, TopIconColumnLeftPresenter& left,
                          TopIconColumnRightPresenter& right, All<ILobbyScreen> screens)
        : BasePanelPresenter(frame, "LobbyScreensView")
        , _frame(frame)
        , _lifetimeToken(std::move(lifetimeToken))
        , _features(features)
        , _inputLocker(inputLocker)
        , _left(left)
        , _right(right)
        , _screens(std::move(screens))
    {
    }

    Event<int> ScreensButtonClicked;
    Event<int> ContainerChanging;
    Event<int> ContainerChanged;

    void Initialize() override { Forget(InstantiateAndOpenPanelAsync(nullptr, nullptr, _lifetimeToken)); }
    void Dispose() override;

    int CurrentIndex() const override { return View() ? View()->CurrentIndex() : -1; }
    // All screens stand where they belong.
    bool IsScreensSet() const { return _isScreensSet; }
    Task<> ChangeContainerAsync(int index, float duration);
    // From now on the panel lies over the room, and slides away with it.
    void MoveIntoRoom(PanelController* panel);
    // Above a tab.
    Task<> ShowTooltipAsync(int index, std::string message);

    ILobbyHidableUIView* HidableView() const override { return View().Get(); }

protected:
    void InitView() override;
    void OnOpened() override;

private:
    static constexpr float ChangeSeconds = 0.5f;

    ILobbyScreen* Find(int index) const;
    bool IsUnlocked(int index) const;
    std::string WhyLocked(int index) const;
    Task<> SetContainersAsync();
    // As soon as it is open.
    Task<> MoveIntoRoomAsync(const BasePanelPresenter<>* column);
    void OnButtonClicked(int index);

    Ref<UIFrame> _frame;
    CancellationToken _lifetimeToken;
    IFeaturesModel& _features;
    LobbyInputLocker& _inputLocker;
    TopIconColumnLeftPresenter& _left;
    TopIconColumnRightPresenter& _right;
    All<ILobbyScreen> _screens;
    bool _isScreensSet = false;
};
}
