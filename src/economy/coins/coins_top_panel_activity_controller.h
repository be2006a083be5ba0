#pragma once

#include "economy/coins/coins_top_panel_controller.h"
#include "engine/container/container.h"
#include "ui/windows/ui_frame_window_presenter.h"

#include <map>

namespace velmora
{
// Shows the coins counter over the darkness while a window is open in which coins count. A scene derives its own and
// says which windows those are, by their ids; those that aren't installed don't matter.
class CoinsTopPanelActivityController : public IInitializable
{
public:
    void Initialize() override;

protected:
    struct Place
    {
        CoinsTopPanel::Location location = CoinsTopPanel::Location::LeftTop;
        bool showPlusSign = true;
        bool leavesWithWindow = true;
    };
    CoinsTopPanelActivityController(CoinsTopPanelController& coins, All<IUIFrameWindowPresenter> windows,
                                    std::map<std::string, Place> places)
        : _coins(coins)
        , _windows(std::move(windows))
        , _places(std::move(places))
    {
    }

    // How the counter stands when none of them is open.
    virtual void ShowAsUsual() = 0;
    // Whether it stands beside this window now.
    virtual bool IsWantedBy(const std::string& /*windowId*/) const { return true; }
    CoinsTopPanelController& Panel() const { return _coins; }

private:
    void OnWindowOpening(const IUIFrameWindowPresenter* window, Place place);
    void OnWindowLeaves(const IUIFrameWindowPresenter* window);

    CoinsTopPanelController& _coins;
    All<IUIFrameWindowPresenter> _windows;
    std::map<std::string, Place> _places;
    const IUIFrameWindowPresenter* _window = nullptr; // that it stands beside
};
}
