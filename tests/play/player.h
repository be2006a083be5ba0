#pragma once

#include "engine/base/log.h"
#include "engine/container/container.h"
#include "engine/scene/scene.h"
#include "engine/widgets/button.h"
#include "foundation/features/feature_type.h"
#include "grid/grid_item_type.h"
#include "program/program.h"
#include "tests/engine/temporary_folder.h"

#include <gtest/gtest.h>

#include <set>

namespace velmora
{
// Somebody who plays the real game with one finger, as fast as the machine can. Pictures go to build/NAME.png. The test
// may bring `content` of its own, a folder that comes before the game's, or a level.
class Player
{
public:
    // What comes by the calendar or at its own moments, which only those meet who ask for it: a test is the same on
    // every day.
    static inline std::set<FeatureType> Events;
    // What a test is about: there at any level, from whichever on players usually meet it. See `PlayersHave`.
    static inline std::set<FeatureType> Features;

    explicit Player(int level, unsigned seed = 7, const std::filesystem::path& content = {},
                    const std::filesystem::path& levelFile = {});
    ~Player();

    // Ends the game and starts it again, as players do; or kills it first, so that only what was saved by now is left.
    void RestartGame();
    void KillAndRestartGame();
    // Puts this one away and plays on a new one, where nothing is known but what is in the cloud.
    void MoveToAnotherDevice();
    void MoveBack();

    void Wait(double seconds);
    // Fails after so many seconds of play.
    void WaitFor(std::function<bool()> moment, double longest = 30);
    void WaitForTurn();
    void WaitForLobby();
    // From a level. They have had today's gift.
    void GoHome();
    // In the lobby, which may also lead there by itself.
    void OpenLevelPopup();
    // One that the test has written.
    void BeginLevel(const std::string& json);

    void PressAt(Vec2 world);
    void MoveTo(Vec2 world);
    void Release();
    void Tap(Vec2 world);
    // What lies on a window or on the loading screen.
    void TapWindow(Vec2 world);
    // Aims there and lifts the finger.
    void Shoot(Vec2 world);
    // Where the most goes.
    void AimWell();
    void ShootWell();

    template <class T>
    T& Get()
    {
        return Scene::Newest().GetContainer()->Resolve<T>();
    }

    // Until a window tells how the level ended. More moves are declined.
    void PlayUntilTheEnd(const std::function<void()>& shoot);

    // The button with this text on it, or with this name if it has only a picture: "Close". The one in front, of
    // several.
    bool Sees(std::string_view button) const { return FindButton(button); }
    // Waits for it. An error if something lies over it or it can't be used.
    void Press(std::string_view button);
    // The same for any other widget.
    void Press(const SceneObject& widget);
    // Again and again in the same place, as quick hands do, whatever comes up there meanwhile or was behind it.
    void Hammer(const SceneObject& widget, int times, double pause = 0.2);
    void DoubleClick(std::string_view button, double pause = 0.2);

    bool IsInLevel() const;
    bool IsTurn();
    int ShotsLeft();
    int CountBubbles();
    void KeepPicture(const std::string& name);

    std::vector<std::string> errors;
    // They read what a level explains, and go on without trying it.
    bool knowsTheGame = true;

private:
    void LookAtNewBooster();
    bool DeclineLesson();
    void HoldStill();
    static Button* FindButton(std::string_view text);
    Button& WaitForButton(std::string_view text);
    Vec2 ToScreen(Vec2 world);
    int WorthOf(Vec2Int cell, GridItemType type);

    TemporaryFolder _folder;
    LogListener _listener;
    Options _options;
    std::optional<Game> _game;
};

// A test's member before its player:
//
//     PlayersHave tournaments{{FeatureType::Tournaments}};
//     Player player{5};
class PlayersHave
{
public:
    explicit PlayersHave(std::set<FeatureType> features) { Player::Features = std::move(features); }
    ~PlayersHave() { Player::Features.clear(); }
};

// What a table of the game says.
std::string CellOf(const std::string& table, const std::string& row, const std::string& column);
// From which level on a row of it counts: LevelFrom("pre_level_boosters", "ExtraSwap", "unlock_level").
int LevelFrom(const std::string& table, const std::string& row, const std::string& column = "from_level");
}
