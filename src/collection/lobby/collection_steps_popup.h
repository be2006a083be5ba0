#pragma once

#include "collection/screens/collection_event_presenters.h"
#include "economy/rewards/tasks_progression_reward_item_view_provider.h"
#include "engine/widgets/scroll_view.h"
#include "live_events/rules/event_rules.h"

namespace velmora
{
enum class CollectionStepState : std::int32_t
{
    Done = 0,
    Current = 1,
    Locked = 2
};

// A stage in the list of all: its number, and what it wins unless that was won already. Each state has a template, in
// each kind of event: "CollectionStepDone", "CollectionStepDoneVEZE".
class CollectionStepsPopupItemView : public Component
{
public:
    static void Describe(Fields<CollectionStepsPopupItemView>& fields);

    void SetStageLabel(int stage) { _stageLabel->SetText(std::to_string(stage)); }
    void ShowReward(const GoodsPayloads& goods, const ITasksProgressionRewardItemViewProvider& pictures);

private:
    Ref<Label> _stageLabel;
    Ref<SceneObject> _rewardPlaceholder; // none when there is nothing to win
};

// All stages, the last one above, as on a way uphill.
class CollectionStepsPopup : public BaseWindow
{
public:
    static void Describe(Fields<CollectionStepsPopup>& fields);

    Button& InfoButton() const { return *_infoButton; }
    EventRules& StepsInfoPopupView() const { return *_info; }
    engine::ScrollView& ScrollRect() const { return *_scrollRect; }

private:
    Ref<Button> _infoButton;
    Ref<EventRules> _info;
    Ref<ScrollView> _scrollRect;
};

class CollectionStepsPresenter : public CollectionEventWindowPresenter<BaseWindowPresenter<CollectionStepsPopup>>
{
public:
    CollectionStepsPresenter(UIFrame& frame, const CollectionEventKind& kind, const CollectionEventModel& event,
                             const ITasksProgressionRewardItemViewProvider& pictures);

protected:
    void InitView() override;

private:
    SceneObject& AddStep(int stage, CollectionStepState state);
    void OnInfoButtonClick() { Forget(View()->StepsInfoPopupView().OpenAsync()); }

    const CollectionEventKind& _kind;
    const CollectionEventModel& _event;
    const ITasksProgressionRewardItemViewProvider& _pictures;
};
}
