/*
 * Shows a race panel along with the window that introduces a level: the standings for those who
 * are in the race, an invitation for the others. The button doesn't join at once. It sets
 * _joinsWhenClosed and closes the window, and the race is joined once that window has closed.
 */
#include "race/lobby/race_event_pre_level_panel.h"

#include "live_events/rivals/player_row.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<RaceEventPreLevelItemView> RaceEventPreLevelItemViewRegistered;
const RegisterComponent<RaceEventPreLevelView> RaceEventPreLevelViewRegistered;
}

void RaceEventPreLevelItemView::Describe(Fields<RaceEventPreLevelItemView>& fields)
{
    fields("place", &RaceEventPreLevelItemView::_place)("name", &RaceEventPreLevelItemView::_name);
    fields("level", &RaceEventPreLevelItemView::_level)("mine", &RaceEventPreLevelItemView::_mine);
}

void RaceEventPreLevelItemView::Show(const IRaceCompetitor& competitor, bool isMine, int startLevel, int levelsToBeat)
{
    _mine->SetActive(isMine);
    // Ranks count from 0, places on the screen from 1.
    _place->SetText(std::to_string(competitor.Rank() + 1));
    _name->SetText(NameInList(competitor.Name()));
    // Progress is a level, so the level at the start is taken off: someone at 57 in a race of 10
    // levels that began at 50 is shown as 7/10.
    _level->SetText(fmt::format("{}/{}", competitor.Progress() - startLevel, levelsToBeat));
}

void RaceEventPreLevelView::Describe(Fields<RaceEventPreLevelView>& fields)
{
    fields.Of<BasePanel>()("items", &RaceEventPreLevelView::_items)("join", &RaceEventPreLevelView::_join);
    fields("competitors", &RaceEventPreLevelView::_competitors)("startButton", &RaceEventPreLevelView::_startButton);
}

void RaceEventPreLevelView::ShowCompetitors(RaceEventCompetitionController::Competitors competitors, int startLevel,
                                            int levelsToBeat)
{
    _competitors->SetActive(true);
    _join->SetActive(false);
    // Remembered before the sort, which moves the player from the front to their rank. The list
    // must not be empty here; InitView calls this for a joined race, where the player is in it.
    auto player = competitors.front();
    std::ranges::sort(competitors, {}, [](auto& one) { return one->Rank(); });
    for (std::size_t i = 0; i < _items.size(); i++)
    {
        // Items without a competitor are hidden, as when a lane could not be filled.
        _items[i]->Object().SetActive(i < competitors.size());
        if (i < competitors.size())
            _items[i]->Show(*competitors[i], competitors[i] == player, startLevel, levelsToBeat);
    }
}

void RaceEventPreLevelView::ShowJoin()
{
    _competitors->SetActive(false);
    _join->SetActive(true);
}

void RaceEventPreLevelPresenter::Initialize()
{
    _levelIntro.WindowOpening.Add(this, &RaceEventPreLevelPresenter::OnLevelIntroWindowOpening);
    _levelIntro.WindowClosed.Add(this, &RaceEventPreLevelPresenter::OnLevelIntroWindowClosed);
}

void RaceEventPreLevelPresenter::OnLevelIntroWindowOpening()
{
    // Clears a press from an earlier opening, so that closing the window by other means joins
    // nothing.
    _joinsWhenClosed = false;
    if (_activeRace.IsActive() && _features.IsFeatureEnabled(FeatureType::RaceEvent, _levelIntro.BubbleLevelVo()))
        Forget(OpenAsync());
}

// Nobody presses "Play" while the panel pushes in.
Task<> RaceEventPreLevelPresenter::OpenAsync()
{
    _levelIntro.LockInput();
    // Gives the input back however the coroutine ends, also when the opening throws. Without it
    // the window could stay locked.
    Disposable lock([this] { _levelIntro.UnlockInput(); });
    co_await TryInstantiateAndOpenPanelAsync(nullptr, &_levelIntro);
}

void RaceEventPreLevelPresenter::InitView()
{
    // GetCompetitors ranks everybody anew before it returns, so the view sorts by the present
    // places.
    if (_race.IsJoinedRaceEvent())
        View()->ShowCompetitors(_competition.GetCompetitors(), _race.EventStartLevel(), _race.LevelsToBeat());
    else
        View()->ShowJoin();
    Listen(View()->StartButton().Clicked, &RaceEventPreLevelPresenter::OnStartClicked);
}

// The level waits: first the player sees whom they race with.
void RaceEventPreLevelPresenter::OnStartClicked()
{
    // A second press while the window is closing finds the flag set and does nothing.
    if (!std::exchange(_joinsWhenClosed, true))
        _levelIntro.CloseWindow(true);
}

void RaceEventPreLevelPresenter::OnLevelIntroWindowClosed()
{
    // The race may have ended between the press and the closing, so its state is asked again
    // before the id is dereferenced. Resetting the flag makes one press count for one closing.
    if (std::exchange(_joinsWhenClosed, false) && _activeRace.IsActive() && !_race.IsJoinedRaceEvent())
        _race.JoinEvent(*_activeRace.ActiveEventId());
}
}
