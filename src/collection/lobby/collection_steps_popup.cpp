/*
 * Builds the list of all stages when the popup opens, one row for each, and scrolls to the current
 * one. The presenter compares each stage with the model's current stage to choose a state, and the
 * state and the kind of event choose the template. Each row then gets its number and the pictures
 * of its rewards.
 */
#include "collection/lobby/collection_steps_popup.h"

#include "ui/windows/screen_ids.h"

namespace velmora
{
namespace
{
const RegisterComponent<CollectionStepsPopupItemView> CollectionStepsPopupItemViewRegistered;
const RegisterComponent<CollectionStepsPopup> CollectionStepsPopupRegistered;
}

void CollectionStepsPopupItemView::Describe(Fields<CollectionStepsPopupItemView>& fields)
{
    fields("stageLabel", &CollectionStepsPopupItemView::_stageLabel);
    fields("rewardPlaceholder", &CollectionStepsPopupItemView::_rewardPlaceholder);
}

void CollectionStepsPopupItemView::ShowReward(const GoodsPayloads& goods,
                                              const ITasksProgressionRewardItemViewProvider& pictures)
{
    if (!_rewardPlaceholder)
        return;
    // Every item of the reward gets its own picture here, while the progress panel shows just the
    // first.
    for (auto& reward : TaskProgressionGoodsPayload::Convert(goods))
        ShowRewardPicture(reward, pictures, *_rewardPlaceholder);
}

void CollectionStepsPopup::Describe(Fields<CollectionStepsPopup>& fields)
{
    fields.Of<BaseWindow>()("infoButton", &CollectionStepsPopup::_infoButton);
    fields("info", &CollectionStepsPopup::_info)("scrollRect", &CollectionStepsPopup::_scrollRect);
}

CollectionStepsPresenter::CollectionStepsPresenter(UIFrame& frame, const CollectionEventKind& kind,
                                                   const CollectionEventModel& event,
                                                   const ITasksProgressionRewardItemViewProvider& pictures)
    : CollectionEventWindowPresenter(kind, frame, ScreenIds::CollectionEventStepsPopup)
    , _kind(kind)
    , _event(event)
    , _pictures(pictures)
{
}

void CollectionStepsPresenter::InitView()
{
    Listen(View()->InfoButton().Clicked, &CollectionStepsPresenter::OnInfoButtonClick);
    int current = _event.GetCurrentStage();
    Ref<SceneObject> currentRow;
    // Runs from the last stage down, so that the rows are added in the order they stand from top
    // to bottom. With 5 stages and the third current, that gives Locked, Locked, Current, Done,
    // Done.
    for (int stage = _event.StageCount(); stage > 0; stage--)
    {
        auto state = stage < current    ? CollectionStepState::Done
                     : stage == current ? CollectionStepState::Current
                                        : CollectionStepState::Locked;
        auto& row = AddStep(stage, state);
        if (stage == current)
            currentRow = row;
    }
    // Waits until all rows are in, since those added later still lengthen the content. Without
    // stages there is no row to scroll to.
    if (currentRow)
        View()->ScrollRect().ScrollTo(*currentRow);
}

SceneObject& CollectionStepsPresenter::AddStep(int stage, CollectionStepState state)
{
    // The enum's value names are part of the template names, so renaming one means renaming its
    // templates. A stage ahead in Veze's event uses "CollectionStepLockedVEZE".
    auto name = "CollectionStep" + std::string(EnumName(state)) + _kind.Pick("", "VEZE");
    auto& row = Template<CollectionStepsPopupItemView>(name).Create(&View()->ScrollRect().Content());
    row.SetStageLabel(stage);
    Tell("A stage shows its reward", [&] { row.ShowReward(_event.GetStageReward(stage), _pictures); });
    return row.Object();
}
}
