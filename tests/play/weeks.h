#pragma once

#include "engine/time/clock.h"
#include "tests/play/player.h"
#include "tests/play/spending.h"

#include <functional>
#include <map>
#include <random>

namespace velmora
{
class BaseWindow;
class TutorialView;

// Somebody who lives with the game for weeks: comes back by the calendar, takes each window as people do, and plays
// some levels. Those are won or lost at once, but judged, celebrated and booked like any other. The diary tells what
// they met.
//
//     Weeks weeks;
//     weeks.Live(28);
//     fmt::print("{}", weeks.Diary());
class Weeks
{
public:
    // They come home, from outside or from a level.
    struct Visit
    {
        int Level = 0;                  // the next one
        std::vector<std::string> Shown; // what opened before they could press "Play": windows and lessons, in order
        int Presses = 0;                // and so often they had to press for it
    };
    struct Try
    {
        int Level = 0;
        bool IsWon = false;
        std::vector<std::string> Shown; // before, in and after it
    };
    struct Session
    {
        DateTime Began;
        std::vector<Visit> Visits;
        std::vector<Try> Tries;
        // What they have at its end.
        int Level = 0, Coins = 0, Lives = 0, Stars = 0, Tickets = 0, Cards = 0, Area = 0, TasksDone = 0;
        TimeSpan UnlimitedLives;
        std::map<std::string, int> Boosters;
        std::map<std::string, int> CoinsFor; // what brought coins in it, and what took some
    };
    struct Habits
    {
        DateTime FirstDay{2026, 3, 2};
        std::vector<double> Hours{8, 19.5}; // of the day, in which they come
        int Tries = 3;                      // at levels, before they put the game away
        // How good they are. Nobody loses one of the first ten.
        std::function<double(int level)> ChanceToWin = [](int level)
        { return level <= 10 ? 1 : std::max(0.45, (level % 5 == 0 ? 0.75 : 0.95) - level * 0.003); };
        // What they always keep. They spend the rest on boosters, moves, lives and tournaments; without it they spend
        // nothing at all.
        std::optional<int> SavedCoins;
    };

    explicit Weeks(Habits habits, unsigned seed = 7);
    explicit Weeks(unsigned seed = 7)
        : Weeks(Habits(), seed)
    {
    }
    ~Weeks();

    void Live(int days);
    void PlaySession();
    const std::vector<Session>& Sessions() const { return _sessions; }
    // A line for each thing they met, and one for what they have after each session.
    std::string Diary() const;

    // Who has the game in their hands, once it was begun.
    std::optional<Player> player;

private:
    enum class Place
    {
        Home,
        Invited, // to the next level: "Play" can be pressed
        Level    // where it is their turn
    };

    bool BeginLevel();
    void PlayLevel();
    void Win();
    void Lose();
    void Judge();
    void CountGoods();
    void PlayTournaments();

    Place GoOn();
    void Look();
    bool IsInLobby();
    bool IsInvited();
    bool IsQuiet();
    void Act();
    void Answer(SceneObject& thing, const std::function<void()>& answer);
    void Follow(const TutorialView& lesson);
    void Decide(const BaseWindow& window);
    void PressAnyIn(const SceneObject& thing);
    engine::Button* LevelButton();
    bool TryPress(const SceneObject& widget);
    void Tap(const SceneObject& place);

    Habits _habits;
    unsigned _seed;
    std::mt19937 _chances;
    std::optional<Spending> _spending;
    CoinsBook _coins;
    std::shared_ptr<engine::IClock> _machine = engine::Clock::Instance;
    int _comings = 0;
    bool _isAtHome = false;
    bool _isTired = false;         // they have played enough
    Ref<SceneObject> _playedLevel; // a part of it, as long as it is there
    Ref<SceneObject> _answered;    // last
    double _answeredAt = 0;
    std::vector<Ref<SceneObject>> _seen;
    std::vector<Session> _sessions;
};
}
