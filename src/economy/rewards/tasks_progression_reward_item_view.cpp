/*
 * Registers the reward pictures as components and writes their amounts. The coins and unlimited
 * lives views format the number and pass it to the shared Show, while the chest hides its label
 * instead.
 */
#include "economy/rewards/tasks_progression_reward_item_view.h"

#include "economy/goods/coins_formatter.h"
#include "engine/scene/component_type.h"
#include "foundation/time/date_extensions.h"

namespace velmora
{
namespace
{
const RegisterComponent<TasksProgressionRewardItemView> RewardItemViewRegistered;
const RegisterComponent<BoostersTasksProgressionRewardItemView> BoostersRewardItemViewRegistered;
const RegisterComponent<CardsPackTasksProgressionRewardItemView> CardsPackRewardItemViewRegistered;
const RegisterComponent<ChestTasksProgressionRewardItemView> ChestRewardItemViewRegistered;
const RegisterComponent<CoinsFormatterTasksProgressionRewardItemView> CoinsRewardItemViewRegistered;
const RegisterComponent<UnlimitedLivesTasksProgressionRewardItemView> UnlimitedLivesRewardItemViewRegistered;
}

// The text is set before the call returns and the task is already done, so awaiting it costs no
// time.
Task<> TasksProgressionRewardItemView::Show(std::string text) const
{
    _label->SetText(std::move(text));
    return DoneTask();
}

Task<> ChestTasksProgressionRewardItemView::AppearAsync(int)
{
    // The amount is ignored, and the label is switched off so that the template's own text doesn't
    // show either.
    Label().SetEnabled(false);
    return DoneTask();
}

Task<> CoinsFormatterTasksProgressionRewardItemView::AppearAsync(int goodsAmount)
{
    return Show(CoinsFormatter::Format(goodsAmount));
}

Task<> UnlimitedLivesTasksProgressionRewardItemView::AppearAsync(int goodsAmount)
{
    return Show(DateExtensions::TimeFromInt(goodsAmount));
}
}
