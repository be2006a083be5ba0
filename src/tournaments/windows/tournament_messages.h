/*
 * Ties three tournament windows to their screen ids through presenters that add nothing else of
 * their own. The two explaining windows are handed no data, while the pending results window takes
 * a name and a score, which travel as a properties object that is complete once it is constructed.
 * The window receives them in its OnPropertiesSet override and has one label for each.
 */
#pragma once

#include "engine/widgets/label.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// What tournaments are about, from the tournaments' screen.
class TournamentsInfoWindowPresenter : public BaseWindowPresenter<>
{
public:
    explicit TournamentsInfoWindowPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::TournamentsInfoWindow)
    {
    }
};

// By which rules places are won, from a board.
class TournamentsRulesWindowPresenter : public BaseWindowPresenter<>
{
public:
    explicit TournamentsRulesWindowPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::TournamentsRulesWindow)
    {
    }
};

struct PendingResultsWindowProps : WindowProperties
{
    // The name is taken by value and moved in, so a caller that passes a temporary pays for no
    // copy.
    PendingResultsWindowProps(std::string tournamentName, int totalScore)
        : TournamentName(std::move(tournamentName))
        , TotalScore(totalScore)
    {
    }
    std::string TournamentName;
    int TotalScore;
};

// The others still play: the results come later.
class PendingResultsWindow : public BaseWindow
{
public:
    static void Describe(Fields<PendingResultsWindow>& fields);

protected:
    void OnPropertiesSet() override;

private:
    Ref<Label> _tournamentNameText;
    Ref<Label> _totalScoreText;
};

// The second template argument names the properties type that goes with this window; the
// presenters above leave it at its default.
class PendingResultsWindowPresenter : public BaseWindowPresenter<PendingResultsWindow, PendingResultsWindowProps>
{
public:
    explicit PendingResultsWindowPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::PendingResultsWindow)
    {
    }
};
}
