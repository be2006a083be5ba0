/*
 * Puts the state of the race beside the level intro: either the competitors in their order, or the
 * way to join. The presenter hears when the intro opens and closes and drives the view, while the
 * view only displays what it is handed. The competition supplies the standings, and the start
 * level and the levels to beat travel with them down to each row.
 */
#pragma once

#include "race/competition/race_event_competition_controller.h"
#include "round/level_intro/level_intro_presenter.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// One of the five before a level: their place, their name, and how far they are.
class RaceEventPreLevelItemView : public Component
{
public:
    static void Describe(Fields<RaceEventPreLevelItemView>& fields);

    // Everything the row needs comes in with the call, so it never asks the race model itself.
    void Show(const IRaceCompetitor& competitor, bool isMine, int startLevel, int levelsToBeat);

private:
    Ref<SceneObject> _mine;
    Ref<Label> _place;
    Ref<Label> _name;
    Ref<Label> _level;
};

// Beside the popup before a level: how the race stands, or the way into it.
class RaceEventPreLevelView : public BasePanel
{
public:
    static void Describe(Fields<RaceEventPreLevelView>& fields);

    // Hands out the button itself so that the presenter can listen to it. The field has to be
    // bound before this is called.
    Button& StartButton() const { return *_startButton; }
    // The first place stands first.
    void ShowCompetitors(RaceEventCompetitionController::Competitors competitors, int startLevel, int levelsToBeat);
    void ShowJoin();

private:
    std::vector<Ref<RaceEventPreLevelItemView>> _items;
    Ref<SceneObject> _competitors;
    Ref<SceneObject> _join;
    Ref<Button> _startButton;
};

// Keeps references to everything it is given, so those objects must outlive it.
class RaceEventPreLevelPresenter : public BasePanelPresenter<RaceEventPreLevelView>, public IInitializable
{
public:
    RaceEventPreLevelPresenter(UIFrame& frame, LevelIntroPresenter& levelIntro,
                               RaceEventCompetitionController& competition, RaceEventModel& race,
                               ActiveRaceEventModel& activeRace, const IFeaturesModel& features)
        : BasePanelPresenter(frame, ScreenIds::RaceEventPreLevelPanel)
        , _levelIntro(levelIntro)
        , _competition(competition)
        , _race(race)
        , _activeRace(activeRace)
        , _features(features)
    {
    }

    void Initialize() override;

protected:
    void InitView() override;

private:
    void OnLevelIntroWindowOpening();
    void OnLevelIntroWindowClosed();
    Task<> OpenAsync();
    void OnStartClicked();

    LevelIntroPresenter& _levelIntro;
    RaceEventCompetitionController& _competition;
    RaceEventModel& _race;
    ActiveRaceEventModel& _activeRace;
    const IFeaturesModel& _features;
    bool _joinsWhenClosed = false;
};
}
