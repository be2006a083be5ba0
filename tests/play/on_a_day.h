#pragma once

#include "engine/outside/files.h"
#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"
#include "tests/foundation/hand_clock.h"
#include "tests/play/player.h"

#include <optional>

namespace velmora
{
// Somebody who plays the real game on a certain day, on which an event goes on. Some of its files may be spoilt.
class OnADay : public testing::Test
{
protected:
    OnADay(DateTime day, std::set<FeatureType> events)
        : clock(day)
    {
        Player::Features = Player::Events = std::move(events);
    }
    ~OnADay() override
    {
        player.reset();
        Player::Features = Player::Events = {};
    }

    void Pass(double hours) { clock.Pass(TimeSpan::FromHours(hours)); }
    void Spoil(const std::string& templateName)
    {
        WriteFolder(content.Path() / "templates", {{templateName + ".json", "{\"Nothing\": {}}"}});
    }
    void BeginLevel(int level = 21)
    {
        player.emplace(level, 7, content.Path());
        player->WaitForTurn();
    }
    void ComeHome(int level = 21)
    {
        BeginLevel(level);
        player->GoHome();
    }
    void KillGame()
    {
        player->Wait(0.05); // each frame is saved as it ends
        player->KillAndRestartGame();
        player->WaitForLobby();
    }
    // Whatever comes by itself, too.
    void CloseAll()
    {
        for (int i = 0; i < 8; i++)
        {
            player->Wait(1.2);
            if (player->Sees("Close") && player->Get<UIFrame>().Windows().CurrentWindow())
                player->Press("Close");
        }
    }

    MovedClock clock;
    TemporaryFolder content;
    std::optional<Player> player;
};
}
