/*
 * Shows how far the current stage is filled and runs the last level's bubbles into the bar. The
 * presenter reads amounts from the event model and the panel plays them as effects, one stage at a
 * time. The animation changes nothing in the model: it counts on local copies, and it must start
 * before the level's progress is committed, since the commit sets that amount to 0. In popups the
 * same panel is opened and then moved under a slot of the popup.
 */
#include "collection/lobby/collection_event_progress_panel.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<CollectionEventProgressPanel> CollectionEventProgressPanelRegistered;
const RegisterComponent<CollectionEventProgressSlot> CollectionEventProgressSlotRegistered;

constexpr float StageSeconds = 1;
// The quicker pace, for a stage after which enough is left to fill more than the next one.
constexpr float SecondsWithMoreToCome = 0.5f;
constexpr float ChimeClimb = 0.1f;

// Rounding down keeps a moving bar from showing a bubble too early: 4.7 of 5 reads "4/5", where
// the format alone would round to "5/5".
std::string ProgressText(float current, float max)
{
    return fmt::format("{:.0f}/{:.0f}", std::floor(current), max);
}
}

void CollectionEventProgressPanel::Describe(Fields<CollectionEventProgressPanel>& fields)
{
    using Panel = CollectionEventProgressPanel;
    fields.Of<HidablePanel>()("panelButton", &Panel::_panelButton)("timeLeft", &Panel::_timeLeft);
    fields("progressEffect", &Panel::_progressEffect)("stageFilledEffect", &Panel::_stageFilledEffect);
    fields("chime", &Panel::_chime);
    fields("rewardPlaceholder", &Panel::_rewardPlaceholder)("collectedEffect", &Panel::_collectedEffect);
    fields("collected", &Panel::_collected)("icon", &Panel::_icon);
}

Task<> CollectionEventProgressPanel::PlayCollectedAsync()
{
    // The particle target and the icon are touched only when there is an effect to play.
    if (!_collectedEffect)
        co_return;
    _collected->SetTarget(_icon->Position());
    co_await _collectedEffect->PlayAsync(Token());
}

Task<> CollectionEventProgressPanel::PlayStageFilledAsync(int stagesBefore)
{
    // The first stage filled in a run sounds at pitch 1, the second at 1.1, the third at 1.2.
    _chime->SetPitch(1 + ChimeClimb * static_cast<float>(stagesBefore));
    _chime->Play();
    return _stageFilledEffect->PlayAsync(Token());
}

void CollectionEventProgressPanel::SetProgress(int current, int max)
{
    _progressEffect->Init(ProgressText, static_cast<float>(current), 0, static_cast<float>(max));
}

Task<> CollectionEventProgressPanel::SetProgressAsync(int from, int to, int max, float durationSeconds)
{
    // Sets the label and the range from 0 to max first; the calls below then narrow the movement
    // to the part between from and to.
    SetProgress(from, max);
    _progressEffect->SetFrom(static_cast<float>(from));
    _progressEffect->SetTo(static_cast<float>(to));
    _progressEffect->SetDurationInSeconds(durationSeconds);
    return _progressEffect->PlayAsync(Token());
}

void CollectionEventProgressPanel::UpdateRewardView(const GoodsPayloads& goods,
                                                    const ITasksProgressionRewardItemViewProvider& pictures)
{
    // The old picture goes before the new one is made, and the reference is cleared, so empty
    // goods or a failure below leave no reference to a destroyed object. Only the first of the
    // goods gets a picture.
    if (_currentView)
        _currentView->Destroy();
    _currentView = nullptr;
    if (!goods.empty())
        _currentView = ShowRewardPicture(TaskProgressionGoodsPayload(*goods.front()), pictures, *_rewardPlaceholder);
}

CollectionEventProgressPresenter::CollectionEventProgressPresenter(
    UIFrame& frame, const CollectionEventKind& kind, const CollectionEventModel& event,
    const ActiveCollectionEventModel& activeEvent, const ITasksProgressionRewardItemViewProvider& pictures,
    std::string panelId)
    : CollectionEventPanelPresenter(kind, frame, std::move(panelId))
    , _event(event)
    , _activeEvent(activeEvent)
    , _pictures(pictures)
{
}

void CollectionEventProgressPresenter::InitView()
{
    if (_activeEvent.IsActive())
        View()->TimeLeft().SetEnd(_activeEvent.Configuration()->EndDate());
    if (auto* button = View()->PanelButton())
        Listen(button->Clicked, &CollectionEventProgressPresenter::OnPanelButtonClicked);
    // Starts from the committed total. What the last level brought is left out, so that
    // ShowProgressAsync can add it visibly.
    ShowStage(_event.CollectedTotal());
}

// Translates a total into the bar of one stage: with stages of 5, 10 and 20, a total of 8 shows
// stage 2 at 3/10.
void CollectionEventProgressPresenter::ShowStage(int collected)
{
    int stage = _event.GetStageForCollected(collected);
    View()->SetProgress(_event.GetCollectedForCurrentTarget(collected), _event.GetRequiredForStage(stage));
    // Better without its picture than without the bar.
    Tell("A stage shows its reward", [&] { View()->UpdateRewardView(_event.GetStageReward(stage), _pictures); });
}

void CollectionEventProgressPresenter::OnPanelButtonClicked()
{
    bool isActive = _event.IsJoinedEvent() && !_event.IsOver();
    if (!isActive)
        ClosePanel();
    // Raised after the panel has been told to close, so listeners that open something else do so
    // after it.
    PanelButtonClicked(isActive);
}

Task<> CollectionEventProgressPresenter::ShowProgressAsync()
{
    auto view = View();
    int total = _event.CollectedTotal();
    int fromLevel = _event.CollectedFromLevel();
    if (!view || fromLevel <= 0)
        co_return;
    auto setInteractable = [view](bool interactable)
    {
        if (view && view->PanelButton())
            view->PanelButton()->SetInteractable(interactable);
    };
    setInteractable(false);
    // Gives the button back however the coroutine ends, also when an effect below fails.
    Disposable over([=] { setInteractable(true); });
    co_await view->PlayCollectedAsync();
    int filled = 0;
    // The check for stages is needed: without any, the required amount and the added amount are
    // both 0, so the remainder would never shrink and the loop would not end.
    while (fromLevel > 0 && _event.StageCount() && !_event.IsEventPassedWithCollected(total))
    {
        int stage = _event.GetStageForCollected(total);
        int required = _event.GetRequiredForStage(stage);
        int start = _event.GetCollectedForCurrentTarget(total);
        // Takes no more than the stage has room for. With stages of 5, 10 and 20, a total of 3 and
        // 13 to add, the bar runs 3 to 5, then 0 to 10, then 0 to 1 of 20. The first run is quick,
        // as 13 is more than the 10 of the next stage; the others take the full time.
        int added = std::min(fromLevel, required - start);
        int next = _event.GetRequiredForStage(std::min(stage + 1, _event.StageCount()));
        co_await view->SetProgressAsync(start, start + added, required,
                                        fromLevel > next ? SecondsWithMoreToCome : StageSeconds);
        total += added;
        fromLevel -= added;
        if (start + added < required)
            continue;
        Tell("A stage is full", StageCompleted, stage);
        co_await view->PlayStageFilledAsync(filled++);
        // After the last stage there is nothing to move on to, so its full bar stays.
        if (stage < _event.StageCount())
            ShowStage(total);
    }
}

Task<> CollectionEventPopupProgressPresenter::ShowInAsync(IUIFrameWindowPresenter& popup)
{
    // A popup without a slot opens no panel at all. The slot is checked again after the wait,
    // because the popup may have gone while the panel was opening.
    Ref slot = popup.ViewSceneObject().GetInChildren<CollectionEventProgressSlot>(true);
    if (slot && co_await TryInstantiateAndOpenPanelAsync(nullptr, &popup) && slot)
        View()->Object().SetParent(&slot->Object(), false);
}
}
