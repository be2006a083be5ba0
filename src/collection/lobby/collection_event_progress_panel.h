#pragma once

#include "animation/projectiles/particle_attractor.h"
#include "animation/tweens/labeled_slider_progress_effect.h"
#include "collection/screens/collection_event_presenters.h"
#include "economy/rewards/tasks_progression_reward_item_view_provider.h"
#include "engine/sound/audio_source.h"
#include "engine/tasks/waits.h"
#include "engine/widgets/button.h"
#include "ui/lobby/hidable_panel.h"
#include "ui/parts/countdown.h"

namespace velmora
{
// The bar of the stage that fills now, its reward, and how long the event goes on. It stands in the lobby, where it
// leads to all stages, and in popups.
class CollectionEventProgressPanel : public HidablePanel
{
public:
    static void Describe(Fields<CollectionEventProgressPanel>& fields);

    // None in popups.
    Button* PanelButton() const { return _panelButton.Get(); }
    Countdown& TimeLeft() const { return *_timeLeft; }
    // What was collected flies into the panel's icon.
    Task<> PlayCollectedAsync();
    void SetProgress(int current, int max);
    Task<> SetProgressAsync(int from, int to, int max, float durationSeconds);
    // In place of the one before.
    void UpdateRewardView(const GoodsPayloads& goods, const ITasksProgressionRewardItemViewProvider& pictures);
    // The reward cheers, the higher the more stages are full already. Ends when the next stage may take its place.
    Task<> PlayStageFilledAsync(int stagesBefore);

private:
    Ref<Button> _panelButton;
    Ref<Countdown> _timeLeft;
    Ref<LabeledSliderProgressEffect> _progressEffect;
    Ref<Effect> _stageFilledEffect;
    Ref<AudioSource> _chime;
    Ref<Effect> _collectedEffect; // none in popups
    Ref<ParticleAttractor> _collected;
    Ref<SceneObject> _icon;
    Ref<SceneObject> _rewardPlaceholder;
    Ref<SceneObject> _currentView;
};

class CollectionEventProgressPresenter
    : public CollectionEventPanelPresenter<BasePanelPresenter<CollectionEventProgressPanel>>,
      public ILobbyHidableUIPresenter
{
public:
    CollectionEventProgressPresenter(UIFrame& frame, const CollectionEventKind& kind, const CollectionEventModel& event,
                                     const ActiveCollectionEventModel& activeEvent,
                                     const ITasksProgressionRewardItemViewProvider& pictures, std::string panelId);

    Event<int> StageCompleted;
    Event<bool> PanelButtonClicked; // whether the event goes on; the panel has gone if not

    // Lets what the last level brought run into the bar, stage after stage.
    Task<> ShowProgressAsync();
    ILobbyHidableUIView* HidableView() const override { return View().Get(); }

protected:
    void InitView() override;

private:
    void ShowStage(int collected);
    void OnPanelButtonClicked();

    const CollectionEventModel& _event;
    const ActiveCollectionEventModel& _activeEvent;
    const ITasksProgressionRewardItemViewProvider& _pictures;
};

// A place for the bar in a popup's template.
class CollectionEventProgressSlot : public Component
{
};

// The bar in popups. It comes and goes with them.
class CollectionEventPopupProgressPresenter : public CollectionEventProgressPresenter
{
public:
    using CollectionEventProgressPresenter::CollectionEventProgressPresenter;

    // Puts the bar into the popup that opens now, if its template has a place for it.
    void ShowIn(IUIFrameWindowPresenter& popup) { Forget(Attempt("A popup shows the bar", ShowInAsync(popup))); }

private:
    Task<> ShowInAsync(IUIFrameWindowPresenter& popup);
};

// The larger one, above the list of all stages.
class CollectionEventPopupFullProgressPresenter : public CollectionEventPopupProgressPresenter
{
public:
    using CollectionEventPopupProgressPresenter::CollectionEventPopupProgressPresenter;
};
}
