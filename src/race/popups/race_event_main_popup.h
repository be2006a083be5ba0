#pragma once

#include "live_events/rewards/reward_tooltip_presenter.h"
#include "live_events/rules/event_rules.h"
#include "race/competition/race_event_competition_controller.h"
#include "race/popups/race_line.h"
#include "race/popups/race_prize.h"
#include "ui/parts/countdown.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// The race: five boats on the bay, what the first three win, and how long it still takes.
class RaceEventMainPopup : public BaseWindow
{
public:
    static constexpr const char* Id = ScreenIds::RaceEventMainPopup;
    static void Describe(Fields<RaceEventMainPopup>& fields);

    // A chest: 0 is the first place's.
    Event<int> RewardedItemClick;

    Button& InfoButton() const { return *_infoButton; }
    Button& CollectButton() const { return *_collectButton; }
    Countdown& TimeLeft() const { return *_timeLeft; }
    EventRules& EventInfoPopup() const { return *_info; }
    RewardRow& Rewards() const { return *_rewards; }
    const std::vector<Ref<RaceLineView>>& RaceLineViews() const { return _raceLineViews; }
    Vec2 TooltipAnchor(int place) const { return _chests.at(place)->Object().Position(); }

    void SetLevelsToBeat(int levels);
    void PlaySlideEffect()
    {
        _slideEffect->Complete(); // it may still sound from the last time
        _slideEffect->Play();
    }
    // The prize takes the chests' place. Ends when it can be collected.
    Task<> PlayWinEffect(int rank);
    Task<> PlayLoseEffect() { return _loseDelayEffect->PlayAsync(Token()); }

protected:
    void Awake() override;

private:
    Ref<Button> _infoButton;
    Ref<Button> _collectButton;
    Ref<Label> _levelsToBeat;
    Ref<Countdown> _timeLeft;
    Ref<EventRules> _info;
    std::vector<Ref<RaceLineView>> _raceLineViews;
    std::vector<Ref<Button>> _chests;
    Ref<SceneObject> _chestRow;
    Ref<Label> _placeWon;
    Ref<RewardRow> _rewards;
    Ref<Effect> _winEffect;
    Ref<Effect> _collectAppearEffect;
    Ref<Effect> _loseDelayEffect;
    Ref<Effect> _slideEffect;
};

// Lets the boats slide from where the player last saw them to where they are. When the race has ended, it hands out the
// prize, or closes.
class RaceEventMainPopupPresenter : public BaseWindowPresenter<RaceEventMainPopup>
{
public:
    RaceEventMainPopupPresenter(UIFrame& frame, RaceEventModel& race, ActiveRaceEventModel& activeRace,
                                RaceEventCompetitionController& competition, RacePrize& prize,
                                RewardTooltipPresenter& tooltip);

    // The player saw the race end, or closed the popup before they could.
    bool KnowsOfTheEnd() const { return _knowsOfTheEnd; }
    void CloseWindow(bool animate) override;

protected:
    void InitView() override;
    void OnWindowOpened() override;

private:
    bool IsShown() const { return IsWindowOpen() && View()->IsWindowOpen(); }
    void OnCompetitorsUpdated();
    void OnActiveRaceEventFinished();
    void OnInfoButtonClicked() { Forget(View()->EventInfoPopup().OpenAsync()); }
    void OnCollectButtonClicked() { Forget(CollectAsync()); }
    void OnChestClicked(int place);
    void OnRankClicked(int place);
    Task<> SlideAsync();
    Task<> EndAsync();
    Task<> CollectAsync();
    Task<> ShowTooltipAsync(int place, Vec2 position, TooltipPointerPosition pointer);

    RaceEventModel& _race;
    ActiveRaceEventModel& _activeRace;
    RaceEventCompetitionController& _competition;
    RacePrize& _prize;
    RewardTooltipPresenter& _tooltip;
    std::vector<std::shared_ptr<RaceLinePresenter>> _lines;
    bool _isSliding = false;
    bool _knowsOfTheEnd = false;
    bool _isEnding = false;
};
}
