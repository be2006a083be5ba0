#pragma once

#include "collection/config/collection_event_config.h"
#include "config/live_events/active_time_limited_event_controller.h"
#include "grid/grid_item_types.h"
#include "live_events/levels_per_day.h"

namespace velmora
{
// The collection that the player has joined: what they have, and what its stages ask for. Saved, so that lobby and
// levels know the same. Of a collection that the table doesn't know any more there are no stages.
class CollectionEventModel : public TimeLimitedEventModel<CollectionEventRawConfig, CollectionEventConfig>
{
public:
    // What counts when it falls.
    static constexpr GridItemTypeSet Collectables =
        GridItemTypes::Colors | GridItemTypes::MultiColors | GridItemTypes::Helpers;

    CollectionEventModel(IUserModel& user, ICollectionEventConfigurationService& configurations,
                         IPlayerPrefsRepository& preferences, SucceededLevelsModel& succeeded,
                         SegmentationDaysCountConfig& segmentationDays)
        : TimeLimitedEventModel(user, configurations, preferences)
        , _levelsPerDay("CollectionEvent.AverageLevelsPerDay", preferences, user, succeeded, segmentationDays)
    {
    }

    Event<> ProgressCommitted;

    int CollectedTotal() const { return _playerPrefsRepository.GetInt(TotalKey); }
    void SetCollectedTotal(int bubbles) { _playerPrefsRepository.SetInt(TotalKey, bubbles); }
    // In the last level that was won, until the lobby has added it.
    int CollectedFromLevel() const { return _playerPrefsRepository.GetInt(FromLevelKey); }
    void SetCollectedFromLevel(int bubbles) { _playerPrefsRepository.SetInt(FromLevelKey, bubbles); }
    // There is nothing to win in it any more.
    bool EventFinishedAndRewardsCollected() const { return _playerPrefsRepository.GetBoolean(SettledKey, false); }
    void SetEventFinishedAndRewardsCollected(bool settled) { _playerPrefsRepository.SetBoolean(SettledKey, settled); }
    bool IntroPopupShown() const { return _playerPrefsRepository.GetBoolean(IntroKey, false); }
    void SetIntroPopupShown(bool shown) { _playerPrefsRepository.SetBoolean(IntroKey, shown); }

    // ---- Stages. They count from 1.

    const CollectionEntries& Entries() const;
    int StageCount() const { return static_cast<int>(Entries().size()); }
    // How many bubbles fill the stage; 0 when there is no such stage.
    int GetRequiredForStage(int stage) const;
    // All stages up to this one.
    int GetRequiredTotalForStage(int stage) const;
    int TotalToCollect() const;
    // The one that fills now; the last one also when all are full.
    int GetStageForCollected(int collected) const;
    int GetCurrentStage() const { return GetStageForCollected(CollectedTotal()); }
    int GetPassedStagesForCollected(int collected) const;
    // What has gone into the stage that fills now.
    int GetCollectedForCurrentTarget(int collected) const;
    float GetStepProgressAbsolute() const;
    bool IsEventPassedWithCollected(int collected) const { return collected >= TotalToCollect(); }
    bool IsEventPassed() const { return IsEventPassedWithCollected(CollectedTotal()); }
    // Once the lobby has added what the last level brought.
    bool SupposeToFinish() const { return IsEventPassedWithCollected(CollectedTotal() + CollectedFromLevel()); }

    // ---- What it wins

    GoodsPayloads GetStageReward(int stage) const;
    GoodsPayloads GetLastStageReward() const { return GetStageReward(StageCount()); }
    // Of the stages that are full with what the last level brought, without the last one: that has its own moment.
    GoodsPayloads GetPossibleRewards(int collectedTotal, int collectedFromLevel) const;
    int CoinsForSpareBubblesFromLastJoinedEvent() const;

    // Adds what the last level brought.
    void CommitProgress();
    void DeactivateCollectionEvent() { SetLastJoinedEventId(InActiveEventId); }
    // There are stages, and something to win.
    bool IsOpen() const { return IsJoinedEvent() && StageCount() && !EventFinishedAndRewardsCollected(); }
    // Not so while it is still to begin, as for somebody who has flown west.
    bool IsOver() const;
    // Leaves the event if there is nothing to do or to win in it any more; true then.
    bool TryResetActiveEvent();

    bool IsAverageLevelsPerDayExist() const { return _levelsPerDay.IsKnown(IsJoinedEvent()); }
    float AverageLevelsPerDay() const { return _levelsPerDay.Value(); }
    float GetAverageLevelsPerDate() const { return _levelsPerDay.Measure(); }

protected:
    std::string ActiveEventIdPlayerPrefsKey() const override { return "CollectionEvent.ActiveEventId"; }
    void ResetData() override;
    void InitDefaultData() override;

private:
    static constexpr const char* TotalKey = "CollectionEvent.CollectedTotal";
    static constexpr const char* FromLevelKey = "CollectionEvent.CollectedFromLevel";
    static constexpr const char* SettledKey = "CollectionEvent.EventPassedAndRewardsCollected";
    static constexpr const char* IntroKey = "CollectionEvent.IntroPopupShown";

    const CollectionEventRawConfig* Row() const;

    LevelsPerDay _levelsPerDay;
};

// Of which kind the last event was that players saw. It outlives scenes: a level is built for it.
class CollectionEventTypeContainer
{
public:
    velmora::CollectionEventType CollectionEventType() const { return _type; }
    void SetCollectionEventType(velmora::CollectionEventType type) { _type = type; }

private:
    velmora::CollectionEventType _type = velmora::CollectionEventType::AllBubbles;
};

// The collection that players see now.
class ActiveCollectionEventModel : public ActiveTimeLimitedEventModel<CollectionEventRawConfig, CollectionEventConfig>
{
public:
    explicit ActiveCollectionEventModel(ICollectionEventConfigurationService& configurations)
        : ActiveTimeLimitedEventModel(configurations)
    {
    }
    // Also after it has gone.
    velmora::CollectionEventType CollectionEventType = velmora::CollectionEventType::AllBubbles;
};

// The player takes part by playing.
class ActiveCollectionEventController
    : public ActiveTimeLimitedEventController<CollectionEventRawConfig, CollectionEventConfig>
{
public:
    ActiveCollectionEventController(ActiveCollectionEventModel& activeEvent, CollectionEventModel& event,
                                    CollectionEventTypeContainer& type, SignalBus& signals, TimeTicker& timeTicker)
        : ActiveTimeLimitedEventController(activeEvent, event, signals, timeTicker)
        , _activeEvent(activeEvent)
        , _event(event)
        , _type(type)
    {
    }
    void Initialize() override;

protected:
    bool IsAutoJoin() const override { return true; }

private:
    void OnActivated();
    void OnDeactivated();

    ActiveCollectionEventModel& _activeEvent;
    CollectionEventModel& _event;
    CollectionEventTypeContainer& _type;
};
}
