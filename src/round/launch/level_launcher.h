#pragma once

#include "round/launch/coming_soon_levels_popup_presenter.h"
#include "round/scene/level_scene_loader.h"
#include "ui/network/network_issues_window_presenter.h"

namespace velmora
{
// Takes the player to a level, and never to an empty screen. When there is no such level yet, or it is refused, they
// hear that more is coming, and play the last one before it that can be played. What they have reached stays as it is.
class LevelLauncher
{
public:
    LevelLauncher(ILevelSceneLoader& loader, ILevelsRepository& levels, ComingSoonLevelsPopupPresenter& comingSoon,
                  NetworkIssuesWindowPresenter& networkIssues)
        : _loader(loader)
        , _levels(levels)
        , _comingSoon(comingSoon)
        , _networkIssues(networkIssues)
    {
    }

    Task<> LoadAsync(int level);
    // At the very start, when there is no loading screen yet.
    Task<> LoadWithoutPreloaderAsync(int level);

private:
    using Load = std::function<Task<>(int level)>;
    Task<> LoadNearestAsync(int level, Load load);
    // From this one down.
    std::vector<int> LevelsFrom(int level) const;

    ILevelSceneLoader& _loader;
    ILevelsRepository& _levels;
    ComingSoonLevelsPopupPresenter& _comingSoon;
    NetworkIssuesWindowPresenter& _networkIssues;
};
}
