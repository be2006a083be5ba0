/*
 * Fills the ad panel of the tasks window, pays out its stars and reports them. Setting up the view
 * prints the amount on offer, and Give later adds the stars to the user model. The analytics class
 * isn't called by the presenter: it listens to the user model's event for stars that came from
 * ads.
 */
#include "ads/offers/tasks_window_ad_panel.h"

namespace velmora
{
namespace
{
const RegisterComponent<TasksWindowAdPanel> TasksWindowAdPanelRegistered;
}

void TasksWindowAdPanel::Describe(Fields<TasksWindowAdPanel>& fields)
{
    fields.Of<AdOfferPanel>()("amount", &TasksWindowAdPanel::_amount);
}

void TasksWindowAdPanelPresenter::InitView()
{
    RechargeableAdPanelPresenter::InitView();
    // Properties() is dereferenced unchecked, so the panel needs its properties before its view is
    // set up.
    View()->Object().Require<TasksWindowAdPanel>().SetAmount(Properties()->Amount);
}

std::string TasksWindowAdPanelPresenter::GetAdPanelLabelText(int starsCount)
{
    // Only 1 takes the singular: 0 and 3 give "0 chef's hats" and "3 chef's hats".
    return starsCount == 1 ? "Watch ad to earn 1 chef's hat"
                           : fmt::format("Watch ad to earn {} chef's hats", starsCount);
}

void TasksWindowAdPanelPresenter::Give(int amount)
{
    // Granted before the window closes, so whatever runs on closing comes after this call.
    _user.AddUserStarsFromAds(amount);
    if (_tasks.IsWindowOpen())
        _tasks.CloseWindow(true);
}

void TasksWindowAdPanelAnalytics::Initialize()
{
    // The override replaces the base's version, so without this call the base's own set-up would
    // be skipped.
    RechargeableAdPanelAnalytics::Initialize();
    _user.UserStarsAddedFromAds.Add(this, &TasksWindowAdPanelAnalytics::OnStarsAdded);
}

void TasksWindowAdPanelAnalytics::OnStarsAdded(int amount)
{
    _analytics.TrackEvent(AnalyticsEvent::GoodsEarned, Builder()
                                                           .SetUserStars(_user.UserStars())
                                                           .SetSubReason(GoodsChangeSubReason::RewardedAdWatched)
                                                           .SetReason(GoodsChangeReason::Bonus)
                                                           .AddOrSetParameter(ServerLogFields::RewardedStars, amount));
}
}
