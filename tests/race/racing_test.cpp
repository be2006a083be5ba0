#include "account/user_model.h"
#include "foundation/time/date_time_provider.h"
#include "race/lobby/race_event_top_panel.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody who plays the real game on a weekend with a race.
class Racing : public testing::Test
{
protected:
    Racing()
    {
        clock->Shift = DateTime(2026, 1, 3, 12) - before->Now();
        DateTimeProvider::Instance = clock;
        Player::Events = {FeatureType::RaceEvent};
        player.emplace(20);
        player->WaitForTurn();
        player->GoHome();
    }
    ~Racing() override
    {
        player.reset();
        Player::Events.clear();
        DateTimeProvider::Instance = before;
    }

    RaceEventModel& Race() { return player->Get<RaceEventModel>(); }
    IUserModel& User() { return player->Get<IUserModel>(); }
    void KeepPicture(const std::string& name) { player->KeepPicture("race_" + name); }
    void PressIcon() { player->Press(player->Get<RaceEventTopPanelPresenter>().View()->Button().Object()); }
    void WinLevels(int count) { User().SetUserLevel(User().UserLevel() + count); }

    std::shared_ptr<IDateTimeProvider> before = DateTimeProvider::Instance;
    std::shared_ptr<ShiftedDateTimeProvider> clock = std::make_shared<ShiftedDateTimeProvider>(before);
    std::optional<Player> player;
};

TEST_F(Racing, LeadsFromTheInvitationToThePrize)
{
    player->WaitFor([&] { return player->Sees("Join the race!"); });
    player->Wait(1);
    KeepPicture("intro");
    player->Press("Join the race!");
    player->Wait(2);
    KeepPicture("begins");
    player->Press("Close");
    player->Wait(1.5);
    KeepPicture("before_level");
    player->Press("Close");
    player->Wait(1);
    KeepPicture("icon");
    clock->Shift += TimeSpan::FromHours(6);
    WinLevels(3);
    PressIcon();
    player->Wait(1.3);
    KeepPicture("slides");
    player->Wait(2);
    KeepPicture("goes_on");
    player->Press("1st");
    player->Wait(1);
    KeepPicture("chest");
    player->TapWindow({0, 8});
    player->Wait(1);
    player->Press("Info");
    player->Wait(1);
    KeepPicture("rules");
    player->Press("Got it!");
    player->Wait(1);
    player->Press("Close");
    player->Wait(1);
    WinLevels(Race().LevelsToBeat() - 3);
    PressIcon();
    player->WaitFor([&] { return player->Sees("Collect"); });
    player->Wait(1);
    KeepPicture("won");
    player->Press("Collect");
    player->Wait(0.5);
    KeepPicture("collects");
    player->Wait(3);
    KeepPicture("next");
}
}
}
