/*
 * Starts the chosen boosters as a level begins and takes payment for them at the first shot,
 * whichever of two events tells of it. Initialize collects the boosters that did start, and Spend
 * later charges for exactly these.
 */
#include "round/pre_level_boosters/pre_level_boosters_controller.h"

#include "economy/goods/goods_report.h"
#include "engine/events/message_dispatcher.h"
#include "level/session/chargeable_booster_events.h"

namespace velmora
{
void PreLevelBoostersController::Initialize()
{
    _shooter.BubbleFiring.Add(this, &PreLevelBoostersController::OnShot);
    MessageDispatcher::AddListener(ChargeableBoosterEvents::ShooterBubbleConsuming, this,
                                   &PreLevelBoostersController::OnShot);
    for (auto* booster : _controllers)
        if (_model.SelectedPreLevelBoosters.Contains(booster->BoosterType()))
            Start(*booster);
    // Counts what started, not what was chosen: if one of three chosen boosters throws, this is 2.
    _challenge.UsedPreLevelBoostersCount = _serving.size();
    _model.UsedPreLevelBoosters.clear();
}

void PreLevelBoostersController::Start(IPreLevelBoosterController& booster)
{
    try
    {
        booster.OnLevelStart();
        // Reached only when OnLevelStart didn't throw, which keeps a failed booster from being
        // paid for.
        _serving.Add(booster.BoosterType());
    }
    catch (...)
    {
        LogFailure(fmt::format("Beginning a level with {}", EnumName(booster.BoosterType())), std::current_exception());
    }
}

// Not when shots are counted: there are levels in which they don't run out, and a booster that is taken back out of the
// shooter counts as one.
void PreLevelBoostersController::OnShot()
{
    // The exchange lets only the first shot through. While the flag is off, it isn't even reached,
    // so nothing is marked as taken.
    if (!_model.SpendAndDisableBoostersOnUse || std::exchange(_boostersTaken, true))
        return;
    if (!_serving.empty())
        Spend();
    // Cleared even if no booster started, so the choice isn't carried into another level.
    _model.SelectedPreLevelBoosters.clear();
}

void PreLevelBoostersController::Spend()
{
    AnalyticsEventParametersBuilder report;
    SetGoodsChange(report, GoodsChangeReason::BoosterConsumed, GoodsChangeSubReason::PreLevelBoosters);
    for (auto booster : _serving)
    {
        Tell("A booster is used", [&] { _inventory.ChangeBoosterCount(booster, -SpentAmount); });
        SetPreLevelBooster(report, booster, SpentAmount);
        _model.UsedPreLevelBoosters.Add(booster);
    }
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::GoodsSpent, std::move(report));
}
}
