/*
 * Computes stages, rewards and progress from two counts, the committed total and what the last
 * level brought, against the joined event's table of stages. Nearly all questions go through
 * Entries, which is empty when no event is joined or its row is unknown, so they then answer with
 * zeros or empty goods. CommitProgress moves the level's count into the total. The controller
 * below follows the activation of events and clears the player's state when one is deactivated.
 */
#include "collection/model/collection_event_model.h"

#include "foundation/time/date_time_provider.h"

#include <algorithm>
#include <limits>

namespace velmora
{
const CollectionEventRawConfig* CollectionEventModel::Row() const
{
    return IsJoinedEvent() ? _configService.GetRawConfig(LastJoinedEventId()) : nullptr;
}

const CollectionEntries& CollectionEventModel::Entries() const
{
    // Static, because a reference to it is returned.
    static const CollectionEntries None;
    auto* row = Row();
    return row ? row->Entries : None;
}

// Gives 0 for a stage that the table lacks, stage 0 included.
int CollectionEventModel::GetRequiredForStage(int stage) const
{
    auto entry = Entries().find(stage);
    return entry == Entries().end() ? 0 : entry->second.ToCollect;
}

int CollectionEventModel::GetRequiredTotalForStage(int stage) const
{
    int required = 0;
    for (auto& [number, entry] : Entries())
        if (number <= stage)
            required += entry.ToCollect;
    return required;
}

int CollectionEventModel::TotalToCollect() const
{
    // Without stages no amount can count as enough, hence the largest int rather than 0.
    return StageCount() ? GetRequiredTotalForStage(StageCount()) : std::numeric_limits<int>::max();
}

// Takes each stage's amount off in turn, which relies on the entries running in stage order. With
// stages of 5, 10 and 20, 16 leaves 11, then 1, then falls below 0, so 2 are passed. Exactly 15
// also passes 2.
int CollectionEventModel::GetPassedStagesForCollected(int collected) const
{
    int passed = 0;
    for (auto& [stage, entry] : Entries())
    {
        collected -= entry.ToCollect;
        if (collected < 0)
            break;
        passed = stage;
    }
    return passed;
}

int CollectionEventModel::GetStageForCollected(int collected) const
{
    // Once all stages are passed this stays at the last one; without stages it is 0.
    return std::min(GetPassedStagesForCollected(collected) + 1, StageCount());
}

int CollectionEventModel::GetCollectedForCurrentTarget(int collected) const
{
    int stage = GetStageForCollected(collected);
    // Takes off what the earlier stages used. With stages of 5, 10 and 20, 40 collected leaves 25
    // for the third, cut to 20 so that the bar doesn't run over.
    return std::clamp(collected - GetRequiredTotalForStage(stage - 1), 0, GetRequiredForStage(stage));
}

float CollectionEventModel::GetStepProgressAbsolute() const
{
    // Counts the stage being filled as reached, so the first of four already gives 0.25.
    return StageCount() ? static_cast<float>(GetCurrentStage()) / static_cast<float>(StageCount()) : 0;
}

GoodsPayloads CollectionEventModel::GetStageReward(int stage) const
{
    auto entry = Entries().find(stage);
    return entry == Entries().end() ? GoodsPayloads() : entry->second.Goods;
}

GoodsPayloads CollectionEventModel::GetPossibleRewards(int collectedTotal, int collectedFromLevel) const
{
    GoodsPayloads rewards;
    // The last stage is held back because its reward is given separately, as the grand prize. With
    // stages of 5, 10 and 20 and 40 collected, this stops at 2.
    int last = std::min(GetPassedStagesForCollected(collectedTotal + collectedFromLevel), StageCount() - 1);
    // Starts after the stages that the committed total had passed, so their rewards aren't given
    // twice.
    for (int stage = GetPassedStagesForCollected(collectedTotal) + 1; stage <= last; stage++)
        std::ranges::copy(GetStageReward(stage), std::back_inserter(rewards));
    return rewards;
}

int CollectionEventModel::CoinsForSpareBubblesFromLastJoinedEvent() const
{
    auto* row = Row();
    return row ? row->GoldForUnfinishedStage : 0;
}

void CollectionEventModel::CommitProgress()
{
    SetCollectedTotal(CollectedTotal() + CollectedFromLevel());
    // Cleared after the addition, which needs it, and before the event, so listeners see both
    // counts as they stay.
    SetCollectedFromLevel(0);
    ProgressCommitted();
}

bool CollectionEventModel::IsOver() const
{
    // The end moment itself already counts as over.
    return LastJoinedEventConfig().EndDate() <= DateTimeProvider::Instance->Now();
}

bool CollectionEventModel::TryResetActiveEvent()
{
    if (!IsJoinedEvent())
        return false;
    // What neither the save nor the table knows waits until there is another: the table may be mended.
    if (Entries().empty() && !_configService.GetActiveConfig())
        return false;
    bool hasNothingToWin = EventFinishedAndRewardsCollected() || CollectedTotal() + CollectedFromLevel() < 1;
    // A known event is let go only when it no longer runs and leaves nothing to win. One without
    // entries gets here only when another is active, and is then dropped whatever was collected.
    if (!Entries().empty() && (!hasNothingToWin || IsLastJoinedEventActive()))
        return false;
    DeactivateCollectionEvent();
    return true;
}

void CollectionEventModel::InitDefaultData()
{
    // Removed first, so that an event without a row doesn't leave the row of an earlier one saved.
    _playerPrefsRepository.DeleteKey(JoinedCollection::Key);
    if (auto* row = Row())
        JoinedCollection::Save(_playerPrefsRepository, LastJoinedEventId(), *row);
    _levelsPerDay.Measure();
    SetEventFinishedAndRewardsCollected(false);
    SetCollectedTotal(0);
    SetCollectedFromLevel(0);
    SetIntroPopupShown(false);
}

void CollectionEventModel::ResetData()
{
    _levelsPerDay.Forget();
    // Marks the event as finished, where InitDefaultData clears the mark. The counts stay as they
    // are.
    SetEventFinishedAndRewardsCollected(true);
}

void ActiveCollectionEventController::Initialize()
{
    // Added before the base initializes, so an activation raised in there is heard. Deactivated is
    // added after it, so one raised in there doesn't clear the player's counts.
    _activeEvent.Activated.Add(this, &ActiveCollectionEventController::OnActivated);
    ActiveTimeLimitedEventController::Initialize();
    _activeEvent.Deactivated.Add(this, &ActiveCollectionEventController::OnDeactivated);
}

void ActiveCollectionEventController::OnActivated()
{
    _activeEvent.CollectionEventType = _activeEvent.Configuration()->EventType;
    _type.SetCollectionEventType(_activeEvent.CollectionEventType);
}

void ActiveCollectionEventController::OnDeactivated()
{
    _event.SetCollectedTotal(0);
    _event.SetCollectedFromLevel(0);
    _event.SetEventFinishedAndRewardsCollected(false);
    _event.SetIntroPopupShown(false);
}
}
