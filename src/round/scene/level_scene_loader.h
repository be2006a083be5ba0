#pragma once

#include "analytics/loading_progress_analytic_event_sender.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/scenes/scene_loader.h"
#include "level/features/features_model.h"
#include "level/file/bubble_level_vo_factory.h"
#include "level/records/levels_model.h"
#include "level/records/levels_repository.h"
#include "ui/loading/loading_presenter.h"

namespace velmora
{
// The one way into a level.
class ILevelSceneLoader
{
public:
    virtual ~ILevelSceneLoader() = default;

    Event<const BubbleLevelVo&> StartLoading; // before anything changes
    Event<> Loaded;                           // the level stands there, ready to begin

    // A level that isn't there, or whose file is wrong, is an error of the call itself.
    virtual Task<> LoadAsync(int levelId) = 0;
    // With a text of the caller's own; -1 is a tournament's level.
    virtual Task<> LoadAsync(int levelId, std::string levelJson, BubbleLevelVo level) = 0;
    // For who has a loading run of their own, as the start of the game.
    virtual Task<> LoadWithoutPreloaderAsync(int levelId) = 0;
};

class LevelSceneLoader : public ILevelSceneLoader
{
public:
    // It belongs to the project, so that a load goes on when the scene that asked for it is gone.
    LevelSceneLoader(CancellationToken lifetimeToken, ISendAnalyticsController& analytics, LevelsModel& record,
                     ILevelsRepository& levels, BubbleLevelVoFactory& factory, LoadingController& loading,
                     LoadingPresenter& loadingPresenter, LoadingProgressAnalyticEventSender& progress,
                     ISceneLoader& sceneLoader, IFeaturesModel& features);

    Task<> LoadAsync(int levelId) override;
    Task<> LoadAsync(int levelId, std::string levelJson, BubbleLevelVo level) override;
    Task<> LoadWithoutPreloaderAsync(int levelId) override;

private:
    static constexpr int SceneWeight = 10;
    static constexpr int LevelInitializedWeight = 1;
    static constexpr double SecondsToGetReady = 5;

    BubbleLevelVo Parse(int levelId, const std::string& levelJson) const;
    void Begin(int levelId, const std::string& levelJson, const BubbleLevelVo& level);
    void FillRecord(int levelId, const std::string& levelJson, const BubbleLevelVo& level);
    void ReportStart();
    Task<> LoadSceneAsync();
    Task<> WaitForLevelAsync();

    CancellationToken _lifetimeToken;
    ISendAnalyticsController& _analytics;
    LevelsModel& _record;
    ILevelsRepository& _levels;
    BubbleLevelVoFactory& _factory;
    LoadingController& _loading;
    LoadingPresenter& _loadingPresenter;
    LoadingProgressAnalyticEventSender& _progress;
    ISceneLoader& _sceneLoader;
    IFeaturesModel& _features;
};

// Whether the player may start a level now.
class ILevelStartCommand
{
public:
    virtual ~ILevelStartCommand() = default;
    virtual bool CanStart() const = 0;
    // Who can't is offered what they need for it.
    virtual bool TryStart() = 0;
};

// Without lives, always.
class DefaultLevelStartCommand : public ILevelStartCommand
{
public:
    bool CanStart() const override { return true; }
    bool TryStart() override { return true; }
};
}
