/*
 * Declares the preview window of a tournament, the view of a single rewarded place in it, and the
 * presenter that drives both. Data goes down from the payload through the presenter to the window
 * and its places. Clicks come back up: a place knows only where its tooltip should point, and the
 * presenter adds which reward was meant.
 */
#pragma once

#include "tournaments/played/tournaments_model.h"
#include "tournaments/screen/tournament_view.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// A place and what it wins.
class TournamentInfoElementView : public Component
{
public:
    static void Describe(Fields<TournamentInfoElementView>& fields);

    Event<Vec2> RankRewardClicked; // with the point that a tooltip points at

    void Init(int place);
    // Must be set in the template, as it is dereferenced without a check; the presenter puts the
    // reward's picture inside.
    SceneObject& RewardViewPlaceholder() const { return *_rewardViewPlaceholder; }

protected:
    void Awake() override;

private:
    Ref<SceneObject> _rewardViewPlaceholder;
    Ref<Label> _placeText;
    Ref<Button> _rewardButton;
    Ref<SceneObject> _tooltipAnchor;
};

// A tournament before it is entered: what each place wins, what it costs and how long it takes.
class TournamentPreviewWindow : public BaseWindow
{
public:
    static void Describe(Fields<TournamentPreviewWindow>& fields);

    Button& PlayButton() const { return *_playButton; }
    void Init(const TournamentConfiguration& tournament, TimeSpan duration, TournamentStatus status);
    // The first three stand on the podium, others below.
    TournamentInfoElementView& AddPlace(int place);

private:
    Ref<Button> _playButton;
    Ref<Label> _nameText;
    Ref<Label> _durationText;
    Ref<Label> _playerCountText;
    Ref<TournamentCostView> _cost;
    // In order of rank, index 0 being place 1. Its length decides how many places count as podium
    // places.
    std::vector<Ref<TournamentInfoElementView>> _firstPlaces;
    Ref<SceneObject> _viewsContainer;
    // Copied into the container once for each place that has no podium view.
    Template<TournamentInfoElementView> _placeView{"TournamentPlace"};
};

class TournamentPreviewWindowPresenter : public BaseWindowPresenter<TournamentPreviewWindow>
{
public:
    TournamentPreviewWindowPresenter(UIFrame& frame, TournamentsStatusModel& statuses,
                                     const TournamentRewardViews& rewardViews)
        : BaseWindowPresenter(frame, ScreenIds::TournamentPreviewWindow)
        , _statuses(statuses)
        , _rewardViews(rewardViews)
    {
    }

    // Raised after the window was told to close, with the payload it was opened with.
    Event<const TournamentPayload&> PlayButtonClicked;
    Event<Vec2, const TournamentsRewardsConfig&> RankRewardClicked;

    Task<> OpenAsync(TournamentPayload tournamentPayload, CancellationToken token);

protected:
    void InitView() override;

private:
    void OnPlayButtonClicked();

    // Both are held by reference and not owned, so they have to outlive the presenter.
    TournamentsStatusModel& _statuses;
    const TournamentRewardViews& _rewardViews;
    // Kept from OpenAsync on, since InitView and the play button's handler take no arguments and
    // read it here.
    TournamentPayload _tournamentPayload;
};
}
