/*
 * Runs the daily bonus in the lobby: offers and gives the gift, explains it the first time and
 * reminds the player of the next one. The offer waits in the lobby's queue; once the popup calls
 * back, GiveGiftOf hands out the goods and records the day in the model. The model's Collected
 * event then makes the notification controller schedule its reminders anew. The tutorial follows
 * the popup's events and remembers in the preferences that it was shown.
 */
#include "lobby/daily_bonus/daily_bonus_controller.h"

#include "analytics/server_log_fields.h"
#include "engine/scene/template.h"

namespace velmora
{
// ---- The gift

void DailyBonusController::Initialize()
{
    if (!_model.IsCollectedToday())
        _queue.Enqueue([this](CancellationToken token) { return ShowPopupOnLobbyInitialized(std::move(token)); },
                       LobbyInitializedActionsQueue::DailyBonus);
}

Task<> DailyBonusController::ShowPopupOnLobbyInitialized(CancellationToken token)
{
    // What it shows is theirs, also after midnight.
    return _popup.OfferTodaysAsync([this, streak = _model.Streak(), date = DailyBonusModel::NowDateOnly()]
                                   { GiveGiftOf(streak, date); }, std::move(token));
}

// Gets the streak and date of the moment the popup was offered, not of the moment it is collected.
// Offered on the 4th with streak 3 and collected after midnight, it records streak 3 for the 4th,
// so streak 4 can still be collected on the 5th.
void DailyBonusController::GiveGiftOf(int streak, DateTime date)
{
    // Goods come before the record: when the table has no such day, GetConfiguration throws here
    // and the day stays uncollected.
    GiveGift(_goods, _configurations.GetConfiguration(streak).Goods, GoodsChangeSubReason::CollectDailyBonus);
    _model.Collect(streak, date);
}

// ---- How it works

namespace
{
constexpr auto TutorialKey = "DailyBonusTutorial.WasShown";
}

void DailyBonusTutorialPresenter::Initialize()
{
    if (_preferences.GetBoolean(TutorialKey, false))
        return;
    _popup.WindowOpened.Add(this, &DailyBonusTutorialPresenter::OnWindowOpened);
    _popup.OpenClicked.Add(this, &DailyBonusTutorialPresenter::OnOpenClicked);
    _popup.OpenEffectFinished.Add(this, &DailyBonusTutorialPresenter::OnOpenEffectFinished);
    _popup.CollectClicked.Add(this, &DailyBonusTutorialPresenter::OnCollectClicked);
}

void DailyBonusTutorialPresenter::OnWindowOpened()
{
    // Read again, because the handlers stay subscribed and the window may open a second time after
    // the flag was set.
    _isShowing = !_preferences.GetBoolean(TutorialKey, false);
    if (!_isShowing)
        return;
    // Set as soon as the window opens, so a tutorial that is broken off doesn't begin again at the
    // next start.
    _preferences.SetBoolean(TutorialKey, true);
    if (_isOpenClicked) // while the popup was still coming
        OnOpenClicked();
    else
        Show("DailyBonusTutorialStep1");
}

void DailyBonusTutorialPresenter::OnOpenClicked()
{
    // Noted before the check below, so that a tap arriving ahead of WindowOpened isn't lost:
    // OnWindowOpened then calls this method again and leaves out step 1.
    _isOpenClicked = true;
    if (!_isShowing)
        return;
    _popup.DailyView()->HideComeBackTomorrowLabel();
    // The exchange empties _hint at once, so step 2 can be stored there while step 1 is still
    // hiding.
    Forget(HideAsync(std::exchange(_hint, {})));
}

void DailyBonusTutorialPresenter::OnOpenEffectFinished()
{
    if (_isShowing)
        Show("DailyBonusTutorialStep2");
}

// Below the window, so that it goes with it.
void DailyBonusTutorialPresenter::Show(const char* step)
{
    _hint = Instantiate(step, &_popup.ViewSceneObject()).Require<Hint>();
    Forget(_hint->ShowAsync());
}

Task<> DailyBonusTutorialPresenter::HideAsync(Ref<Hint> hint)
{
    // There is no hint when the tap came before the window had opened, or when the tutorial isn't
    // showing.
    if (!hint)
        co_return;
    co_await hint->HideAsync();
    hint->Object().Destroy();
}

// ---- Reminders

namespace
{
const NotificationChannel DailyBonusChannel{"Velmora.DailyBonus", "DailyBonus",
                                            "Get notified when your daily bonus avaiable to collect"};
const NotificationText DailyBonusReminder{
    "🪙 Your Daily Reward is READY! 🪙",
    "Don't miss out on your daily reward - claim it now and enjoy the benefits! 🎁"};
constexpr int DaysToRemind = 7;
constexpr double HourToRemind = 10;
}

void DailyBonusNotificationController::Initialize()
{
    _notifications.RegisterNotificationChannel(DailyBonusChannel);
    Schedule();
    Report();
    // Who has had today's gift isn't told that it is ready.
    _model.Collected.Add(this, &DailyBonusNotificationController::Schedule);
}

void DailyBonusNotificationController::Schedule()
{
    // The date has no time of day, so the hours make it a morning: a gift collected on the 4th
    // puts the first reminder on the 5th at 10:00. Collected is raised after the new date is
    // stored, so this already counts from it.
    _reminders.Schedule(DailyBonusReminder, _model.NextCollectDateOnly() + TimeSpan::FromHours(HourToRemind),
                        DaysToRemind, DailyBonusChannel.ID, {"DailyBonus", 2, NotificationMessageId::DailyBonus});
}

void DailyBonusNotificationController::Report()
{
    for (int id : _reminders.Ids())
    {
        auto status = _notifications.GetNotificationStatus(id);
        if (status == MobileNotificationStatus::Unknown || status == MobileNotificationStatus::Delivered)
            _analytics.TrackEvent(AnalyticsEvent::UserMessage,
                                  AnalyticsEventParametersBuilder()
                                      .AddOrSetParameter(ServerLogFields::Channel, "local")
                                      .AddOrSetParameter(ServerLogFields::SubChannel, "product")
                                      .AddOrSetParameter(ServerLogFields::MessageId, "2")
                                      .AddOrSetParameter(ServerLogFields::MessageName, "DailyBonus")
                                      .AddOrSetParameter(ServerLogFields::MessageStatus, EnumName(status)));
    }
}
}
