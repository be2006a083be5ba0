/*
 * Runs the popup in which the race is watched and settled. On opening, the competitors are put on
 * their lanes, and then all lines slide to their newest progress together. Changes that come
 * during a slide are picked up when it is done, and only when nothing is left to show does the end
 * play. With a prize the player collects and the window closes; without one it closes by itself.
 * Three flags keep slides and end from overlapping and tell the controller whether the end was
 * seen.
 */
#include "race/popups/race_event_main_popup.h"

#include "engine/tasks/waits.h"
#include "foundation/random/numbers.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<RaceEventMainPopup> RaceEventMainPopupRegistered;
}

void RaceEventMainPopup::Describe(Fields<RaceEventMainPopup>& fields)
{
    fields.Of<BaseWindow>()("infoButton", &RaceEventMainPopup::_infoButton);
    fields("collectButton", &RaceEventMainPopup::_collectButton)("levelsToBeat", &RaceEventMainPopup::_levelsToBeat);
    fields("timeLeft", &RaceEventMainPopup::_timeLeft)("info", &RaceEventMainPopup::_info);
    fields("raceLineViews", &RaceEventMainPopup::_raceLineViews)("chests", &RaceEventMainPopup::_chests);
    fields("chestRow", &RaceEventMainPopup::_chestRow)("placeWon", &RaceEventMainPopup::_placeWon);
    fields("rewards", &RaceEventMainPopup::_rewards)("winEffect", &RaceEventMainPopup::_winEffect);
    fields("collectAppearEffect", &RaceEventMainPopup::_collectAppearEffect);
    fields("loseDelayEffect", &RaceEventMainPopup::_loseDelayEffect)("slideEffect", &RaceEventMainPopup::_slideEffect);
}

void RaceEventMainPopup::Awake()
{
    BaseWindow::Awake();
    // The index in the list is the place, so the chests have to be bound in order of places, the
    // first one at 0. It is captured by value because the loop variable is gone when the click
    // comes.
    for (int place = 0; place < std::ssize(_chests); place++)
        _chests[place]->Clicked.Add(this, [this, place] { RewardedItemClick(place); });
}

void RaceEventMainPopup::SetLevelsToBeat(int levels)
{
    _levelsToBeat->SetText(fmt::format("Beat {} levels before others\n to win amazing rewards", levels));
}

Task<> RaceEventMainPopup::PlayWinEffect(int rank)
{
    // Ranks count from 0, so rank 0 is passed on as 1.
    _placeWon->SetText(fmt::format("You are {}!", IntExtensions::ToOrdinal(rank + 1)));
    _chestRow->SetActive(false);
    _levelsToBeat->Object().SetActive(false);
    _placeWon->Object().SetActive(true);
    _rewards->Object().SetActive(true);
    // It has its place from now on: the window doesn't jump when it comes.
    _collectButton->SetInteractable(false);
    _collectButton->Object().SetActive(true);
    co_await Attempt("A place in the race is cheered", _winEffect->PlayAsync(Token()));
    // Only now can it be pressed, so nobody collects in the middle of the cheer.
    _collectButton->SetInteractable(true);
    co_await _collectAppearEffect->PlayAsync(Token());
}

// ---- The race

RaceEventMainPopupPresenter::RaceEventMainPopupPresenter(UIFrame& frame, RaceEventModel& race,
                                                         ActiveRaceEventModel& activeRace,
                                                         RaceEventCompetitionController& competition, RacePrize& prize,
                                                         RewardTooltipPresenter& tooltip)
    : BaseWindowPresenter(frame, RaceEventMainPopup::Id)
    , _race(race)
    , _activeRace(activeRace)
    , _competition(competition)
    , _prize(prize)
    , _tooltip(tooltip)
{
}

void RaceEventMainPopupPresenter::InitView()
{
    auto view = View();
    view->SetLevelsToBeat(_race.LevelsToBeat());
    view->TimeLeft().SetEnd(_race.LastJoinedEventConfig().EndDate());
    Listen(view->InfoButton().Clicked, &RaceEventMainPopupPresenter::OnInfoButtonClicked);
    Listen(view->CollectButton().Clicked, &RaceEventMainPopupPresenter::OnCollectButtonClicked);
    Listen(view->RewardedItemClick, &RaceEventMainPopupPresenter::OnChestClicked);

    // Lines of an earlier opening belong to that view's lanes, so they go before new ones are
    // made.
    _lines.clear();
    auto competitors = _competition.GetCompetitors();
    auto& lanes = view->RaceLineViews();
    // Lanes without a competitor are hidden: with five lanes and four competitors the one at index
    // 4 goes.
    for (std::size_t i = 0; i < lanes.size(); i++)
        if (i < competitors.size())
        {
            _lines.push_back(
                Make<RaceLinePresenter>(*lanes[i], competitors[i], _race.EventStartLevel(), _race.LevelsToBeat()));
            _lines.back()->SetRank();
            Listen(lanes[i]->RankClick, &RaceEventMainPopupPresenter::OnRankClicked);
        }
        else
            lanes[i]->Object().SetActive(false);
    // Until the window has opened, updates must not start a slide of their own. OnWindowOpened
    // starts the first one, which reads the newest state anyway.
    _isSliding = true; // from when the popup has come
    _isEnding = false;
    // If the race is over already, the controller needn't bring the popup back. If it ends later,
    // this stays false until EndAsync begins.
    _knowsOfTheEnd = _race.IsRaceEventEnded();
    Listen(_competition.CompetitorsUpdated, &RaceEventMainPopupPresenter::OnCompetitorsUpdated);
    Listen(_activeRace.Finished, &RaceEventMainPopupPresenter::OnActiveRaceEventFinished);
}

void RaceEventMainPopupPresenter::OnWindowOpened()
{
    BaseWindowPresenter::OnWindowOpened();
    Forget(SlideAsync());
}

void RaceEventMainPopupPresenter::OnCompetitorsUpdated()
{
    // Sets the flag and reads its old value in one go. During a slide the update is dropped here,
    // since SlideAsync looks for news again when it is done.
    if (!std::exchange(_isSliding, true))
        Forget(SlideAsync());
}

// The standings of the last moment count.
void RaceEventMainPopupPresenter::OnActiveRaceEventFinished()
{
    // The list that comes back isn't used here. Once the end is playing, the standings are left as
    // they are.
    if (!_isEnding)
        _competition.GetCompetitors();
}

// All at once.
Task<> RaceEventMainPopupPresenter::SlideAsync()
{
    // Asked before the lines set off, and played once however many of them move.
    if (std::ranges::any_of(_lines, &RaceLinePresenter::HasNews))
        View()->PlaySlideEffect();
    // The slides are all started first and awaited afterwards, so the lines move side by side and
    // not one after another.
    std::vector<AnyTask> slides;
    for (auto& line : _lines)
    {
        line->SetRank();
        slides.push_back(line->SetProgress());
    }
    co_await WhenEveryOne(std::move(slides));
    // Closed during the slide: the end isn't played and _knowsOfTheEnd isn't set, so the
    // controller can show the popup again.
    if (!IsShown())
        co_return;
    // Has to come before the next check, or OnCompetitorsUpdated would take the slide for still
    // running and do nothing. The end waits until no line has news, and _isEnding lets it begin
    // only once.
    _isSliding = false;
    // Somebody may have moved on meanwhile.
    if (std::ranges::any_of(_lines, &RaceLinePresenter::HasNews))
        OnCompetitorsUpdated();
    else if (_race.IsRaceEventEnded() && !std::exchange(_isEnding, true))
        co_await EndAsync();
}

Task<> RaceEventMainPopupPresenter::EndAsync()
{
    // Set before the first wait: a player who closes the window during the effects has still been
    // told.
    _knowsOfTheEnd = true;
    // The info popup and the tooltip would otherwise stay open over the end.
    View()->EventInfoPopup().TryForceClose();
    _tooltip.Close();
    // Nothing to collect means there is no button to wait for, so the window closes after the
    // effect, unless the player was quicker.
    if (_prize.Goods().empty())
    {
        co_await View()->PlayLoseEffect();
        if (IsShown())
            CloseWindow(true);
        co_return;
    }
    // The rewards are filled before PlayWinEffect makes them visible.
    _prize.ShowIn(View()->Rewards());
    co_await View()->PlayWinEffect(_race.UserRank());
}

Task<> RaceEventMainPopupPresenter::CollectAsync()
{
    // A second press while the prize is being collected would start this again.
    View()->CollectButton().SetInteractable(false);
    co_await _prize.CollectFromAsync(&View()->Rewards());
    // The window may have been closed while the prize was on its way.
    if (IsShown())
        CloseWindow(true);
}

void RaceEventMainPopupPresenter::CloseWindow(bool animate)
{
    // Whatever closes the window also takes along what hangs on it. The view is checked because it
    // may be gone already.
    _tooltip.Close();
    if (auto view = View())
        view->EventInfoPopup().TryForceClose();
    BaseWindowPresenter::CloseWindow(animate);
}

void RaceEventMainPopupPresenter::OnChestClicked(int place)
{
    constexpr TooltipPointerPosition Pointers[]{TooltipPointerPosition::TopMiddle, TooltipPointerPosition::TopLeft,
                                                TooltipPointerPosition::TopRight};
    // Place 0 points from the top middle, 1 from the top left and 2 from the top right; a place
    // beyond these falls back to the middle.
    auto pointer = place < std::ssize(Pointers) ? Pointers[place] : TooltipPointerPosition::TopMiddle;
    Forget(ShowTooltipAsync(place, View()->TooltipAnchor(place), pointer));
}

void RaceEventMainPopupPresenter::OnRankClicked(int place)
{
    // Once the prize is collected the race may be left while the popup is still there, and then
    // there are no goods to look up.
    if (!_race.IsJoinedRaceEvent())
        return;
    // The lane is found by its rank, because a lane's position in the list needn't be its place.
    // Places without goods get no tooltip.
    for (auto& lane : View()->RaceLineViews())
        if (lane->Rank() == place && !_race.LastJoinedEventConfig().GoodsOf(place).empty())
            Forget(ShowTooltipAsync(place, lane->TooltipPosition(), TooltipPointerPosition::Right));
}

Task<> RaceEventMainPopupPresenter::ShowTooltipAsync(int place, Vec2 position, TooltipPointerPosition pointer)
{
    // The content comes first and the position after it. If the popup closed during the wait, the
    // tooltip would be left alone in the lobby, so it is closed too.
    co_await _tooltip.Show(place, _race.LastJoinedEventConfig().GoodsOf(place));
    if (IsShown())
        _tooltip.Move(position, pointer);
    else
        _tooltip.Close();
}
}
