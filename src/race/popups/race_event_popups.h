#pragma once

#include "race/popups/race_event_main_popup.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// A popup that asks the player to race: the invitation, and those that follow a race.
class RaceEventJoinPopup : public BaseWindow
{
public:
    static void Describe(Fields<RaceEventJoinPopup>& fields);

    // Only the first invitation tells.
    void SetLevelsToBeat(int levels);
    // To a race that ends then, or to none.
    void SetInvitation(std::optional<DateTime> end);

private:
    Ref<Countdown> _timeLeft;
    Ref<Label> _levelsToBeat;
    Ref<Label> _question;
    std::string _invitation; // on the button
};

// Who goes on joins the race that is on now.
class RaceEventJoinPopupPresenter : public BaseWindowPresenter<RaceEventJoinPopup>
{
public:
    // Since it was opened last.
    bool WasContinued() const { return _wasContinued; }

protected:
    RaceEventJoinPopupPresenter(UIFrame& frame, std::string windowId, RaceEventModel& race,
                                ActiveRaceEventModel& activeRace)
        : BaseWindowPresenter(frame, std::move(windowId))
        , _race(race)
        , _activeRace(activeRace)
    {
    }

    void InitView() override;
    void OnContinueButtonClickApproved() override;

private:
    bool CanJoin() const;
    void Invite();

    RaceEventModel& _race;
    ActiveRaceEventModel& _activeRace;
    bool _wasContinued = false;
};

class RaceEventIntroPopupPresenter : public RaceEventJoinPopupPresenter
{
public:
    RaceEventIntroPopupPresenter(UIFrame& frame, RaceEventModel& race, ActiveRaceEventModel& activeRace)
        : RaceEventJoinPopupPresenter(frame, ScreenIds::RaceEventIntroPopup, race, activeRace)
    {
    }
};

class RaceEventWinPopupPresenter : public RaceEventJoinPopupPresenter
{
public:
    RaceEventWinPopupPresenter(UIFrame& frame, RaceEventModel& race, ActiveRaceEventModel& activeRace)
        : RaceEventJoinPopupPresenter(frame, ScreenIds::RaceEventWinPopup, race, activeRace)
    {
    }
};

class RaceEventLosePopupPresenter : public RaceEventJoinPopupPresenter
{
public:
    RaceEventLosePopupPresenter(UIFrame& frame, RaceEventModel& race, ActiveRaceEventModel& activeRace)
        : RaceEventJoinPopupPresenter(frame, ScreenIds::RaceEventLosePopup, race, activeRace)
    {
    }
};

// There is no race to join any more.
class RaceEventEndPopupPresenter : public BaseWindowPresenter<>
{
public:
    explicit RaceEventEndPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::RaceEventEndPopup)
    {
    }
};

// All that the race opens.
struct RaceEventPopups
{
    RaceEventPopups(RaceEventIntroPopupPresenter& intro, RaceEventMainPopupPresenter& main,
                    RaceEventWinPopupPresenter& win, RaceEventLosePopupPresenter& lose, RaceEventEndPopupPresenter& end)
        : Intro(intro)
        , Main(main)
        , Win(win)
        , Lose(lose)
        , End(end)
    {
    }
    RaceEventIntroPopupPresenter& Intro;
    RaceEventMainPopupPresenter& Main;
    RaceEventWinPopupPresenter& Win;
    RaceEventLosePopupPresenter& Lose;
    RaceEventEndPopupPresenter& End;
};
}
