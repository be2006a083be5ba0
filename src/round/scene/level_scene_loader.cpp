#include "round/scene/level_scene_loader.h"

#include "analytics/server_log_fields.h"
#include "engine/scene/scene.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/scene/level_content_check.h"

#include <algorithm>

namespace velmora
{
namespace
{
// Nothing without a catalogue entry.
template <class Field>
auto Of(const std::optional<LevelVo>& entry, Field LevelVo::* field)
{
    return entry ? (*entry).*field : Field{};
}
}

LevelSceneLoader::LevelSceneLoader(CancellationToken lifetimeToken, ISendAnalyticsController& analytics,
                                   LevelsModel& record, ILevelsRepository& levels, BubbleLevelVoFactory& factory,
                                   LoadingController& loading, LoadingPresenter& loadingPresenter,
                                   LoadingProgressAnalyticEventSender& progress, ISceneLoader& sceneLoader,
                                   IFeaturesModel& features)
    : _lifetimeToken(std::move(lifetimeToken))
    , _analytics(analytics)
    , _record(record)
    , _levels(levels)
    , _factory(factory)
    , _loading(loading)
    , _loadingPresenter(loadingPresenter)
    , _progress(progress)
    , _sceneLoader(sceneLoader)
    , _features(features)
{
}

Task<> LevelSceneLoader::LoadAsync(int levelId)
{
    auto levelJson = _levels.GetConfig(levelId);
    auto level = Parse(levelId, levelJson);
    return LoadAsync(levelId, std::move(levelJson), std::move(level));
}

Task<> LevelSceneLoader::LoadAsync(int levelId, std::string levelJson, BubbleLevelVo level)
{
    Begin(levelId, levelJson, level);
    co_await _loading.WaitLoadingFinishedAsync(_lifetimeToken);
    _loadingPresenter.ChooseView(SceneManager::ActiveName(), SceneNames::Level);
    _loading
        .Enqueue(SceneWeight,
                 Make<LoadingTask>([this] { return LoadSceneAsync(); },
                                   [this] { return _sceneLoader.LoadingProgress01().value_or(1); }),
                 LoadingStepNames::Default)
        .Enqueue(LevelInitializedWeight, Make<LoadingTask>([this] { return WaitForLevelAsync(); }),
                 LoadingStepNames::Default);
    bool succeeded = co_await _loading.StartLoadingAsync(_lifetimeToken, "Level");
    _lifetimeToken.ThrowIfCancelled();
    if (!succeeded)
        throw std::runtime_error("The level's scene can't be loaded");
    Tell("A level is loaded", Loaded);
}

Task<> LevelSceneLoader::LoadWithoutPreloaderAsync(int levelId)
{
    auto levelJson = _levels.GetConfig(levelId);
    Begin(levelId, levelJson, Parse(levelId, levelJson));
    co_await _sceneLoader.ExecuteAsync(SceneNames::Level);
    co_await WaitForLevelAsync();
    Tell("A level is loaded", Loaded);
}

Task<> LevelSceneLoader::LoadSceneAsync()
{
    _progress.StartMonitorLoadingProgress("LevelSceneLoader");
    Disposable loaded([this] { _progress.StopMonitorLoadingProgress(); });
    co_await _sceneLoader.ExecuteAsync(SceneNames::Level);
}

BubbleLevelVo LevelSceneLoader::Parse(int levelId, const std::string& levelJson) const
{
    auto entry = _levels.FindLevelVoById(levelId);
    return _factory.ParseLevel(levelJson, entry ? entry->ConfigFilePath : "level " + std::to_string(levelId));
}

void LevelSceneLoader::Begin(int levelId, const std::string& levelJson, const BubbleLevelVo& level)
{
    // Before anything is changed: a level that nobody can win isn't begun.
    if (!level.Goals || level.Goals->empty())
        throw std::invalid_argument("The level has no goal, levelID=\"" + std::to_string(levelId) + "\"");
    CheckLevelContent(level);
    Tell("A level is to be loaded", StartLoading, level);
    FillRecord(levelId, levelJson, level);
    ReportStart();
}

void LevelSceneLoader::FillRecord(int levelId, const std::string& levelJson, const BubbleLevelVo& level)
{
    auto entry = _levels.FindLevelVoById(levelId);
    _record.LevelId = levelId;
    _record.LevelName = entry ? entry->Name() : "";
    _record.LevelConfigFilePath = Of(entry, &LevelVo::ConfigFilePath);
    _record.TutorialSteps = Of(entry, &LevelVo::TutorialSteps);
    _record.ChargeableBoosterMaxCharge = Of(entry, &LevelVo::ChargeableBoosterMaxCharge);
    _record.LevelCoinsReward = _features.IsFeatureEnabled(FeatureType::DisableLevelCompleteCoinsRewards)
                                   ? 0
                                   : Of(entry, &LevelVo::CoinsReward);
    _record.RewardPerShot = Of(entry, &LevelVo::RewardPerShot);
    _record.LevelDifficulty = Of(entry, &LevelVo::LevelDifficulty);
    _record.LevelJsonData = levelJson;
    _record.LevelGoalType = level.Goals->front().LevelGoalType;
    _record.LevelFailConditionPayloads =
        level.FailConditions.value_or(std::vector<LevelFailConditionPayload>{{LevelFailConditionType::OutOfShots}});
    _record.LevelFileId = level.Id;
    _record.LevelFileVersion = level.Version;
    _record.LevelFileRevision = level.Revision;
    _record.LevelType = static_cast<LevelType>(std::min(levelId, 0));
    _record.LevelTutorialVo = level.Tutorial ? std::optional(LevelTutorialVo(*level.Tutorial)) : std::nullopt;
}

void LevelSceneLoader::ReportStart()
{
    AnalyticsEventParametersBuilder parameters;
    parameters.AddOrSetParameter(ServerLogFields::LevelId, _record.LevelId)
        .AddOrSetParameter(ServerLogFields::LevelFileId, _record.LevelFileId)
        .AddOrSetParameter(ServerLogFields::LevelFileRevision, _record.LevelFileRevision);
    if (_features.IsFeatureEnabled(FeatureType::TapToShoot))
        parameters.AddOrSetParameter(ServerLogFields::TapToShoot, true);
    _analytics.TrackEvent(AnalyticsEvent::LevelStart, parameters);
}

// A level that can't be set up says so in the log, and never gets ready.
Task<> LevelSceneLoader::WaitForLevelAsync()
{
    CancellationSource giveUp{_lifetimeToken};
    auto ready = WaitUntil(
        []
        {
            auto* container = Scene::Newest().GetContainer();
            auto* level = container ? container->TryResolve<IBubbleLevelController>() : nullptr;
            return level && level->IsInitialized();
        },
        giveUp.Token());
    bool isReady = co_await EndsWithin(ready, SecondsToGetReady);
    giveUp.Cancel();
    if (!isReady)
        throw TimedOut("The level doesn't get ready");
}
}
