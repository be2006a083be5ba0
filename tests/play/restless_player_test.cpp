/*
 * Plays the game at random from a seed and fails when the player gets stuck, an unexpected error
 * is told, or the ledger finds a fault. The seed settles the screen size, the levels, the spoilt
 * parts and the starting wealth, and it feeds the random choices. Play repeats one act and one
 * pause: an act changes the world, shoots, or presses something that can be reached. Clocks,
 * services and saved values are changed on the way, and the ledger has to be told of what is set
 * by hand. At the end the services are mended and no payment may be left open.
 */
#include "account/user_model.h"
#include "economy/cards_packs/album_collections_cards_pack_inventory_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/lives/lives_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"
#include "economy/shop/store/game_store.h"
#include "engine/drawing/screen.h"
#include "engine/events/signal_bus.h"
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene_manager.h"
#include "engine/time/clock.h"
#include "engine/visuals/camera.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/pointer.h"
#include "engine/widgets/slider.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "foundation/sound/sound_names.h"
#include "foundation/sound/sound_signals.h"
#include "rooms/model/room_model.h"
#include "services/service_switches.h"
#include "tests/engine/fake_program.h"
#include "tests/engine/own_time.h"
#include "tests/foundation/hand_clock.h"
#include "tests/play/ledger.h"
#include "tests/play/packaged_game.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

#include <chrono>
#include <random>

// Many of them, for whoever looks for faults; each plays a quarter of an hour in about 15 seconds. The story of one who
// found something is printed, and build/restless_N.png is what they saw last:
//
//     play_tests --gtest_also_run_disabled_tests --gtest_filter='*ManyPlayers*'
namespace velmora
{
namespace
{
// Seeds below this one play 200 seconds each, the others 900.
constexpr unsigned FirstOfMany = 4;
// Picked by the seed modulo 9: seed 1 starts at level 4, seed 2 at 12. The 0 leaves the saved
// level as it is.
constexpr int Levels[]{0, 4, 12, 20, 35, 50, 65, 80, 95};
constexpr double MostSecondsWithNothingToDo = 30;
constexpr double MostSecondsWithoutTurn = 60;
constexpr int MostTimesTheSame = 40;
// Won by the first good shot.
constexpr auto EasyLevel = R"({"shotsCount": 3, "IsRecolorEnabled": false, "bubbles": "2,2,2,2,2,2,2,2,2,2",
    "buckets": [{"shotsCount": -1, "weights": [0, 0, 1]}], "goals": [{"LevelGoalType": "CleaAllBubbles"}]})";
using Stopwatch = OwnTime;

// The machine's clock, which players put forward and back.
class Calendar : public IClock
{
public:
    // Only the date is shifted. The seconds since the start run on evenly, so a jump of the
    // calendar doesn't make frames longer or shorter.
    DateTime UtcNow() const override { return _frames.UtcNow() + shift; }
    double SecondsSinceStart() const override { return _frames.SecondsSinceStart(); }
    TimeSpan shift;

private:
    FrameClock _frames{DateTime(2026, 6, 1, 12)};
};

// Hears of all that comes and goes before anybody else does, and fails each time.
class Spoilsport : public IInitializable
{
public:
    // The user model has to be there. The others may be null, and Initialize then passes over
    // their events.
    Spoilsport(IUserModel& user, ILivesModel* lives, IUserInventoryModel* boosters,
               PreLevelBoostersInventoryModel* preLevelBoosters, AlbumCollectionsCardsPackInventoryModel* packs,
               RoomModel* rooms, IGameStoreNotifier* store)
        : _user(user)
        , _lives(lives)
        , _boosters(boosters)
        , _preLevelBoosters(preLevelBoosters)
        , _packs(packs)
        , _rooms(rooms)
        , _store(store)
    {
    }
    void Initialize() override
    {
        FailAt(_user.UserStarsChanging, _user.UserStarsChanged, _user.UserCoinsChanging, _user.UserCoinsChanged);
        FailAt(_user.UserLevelChanged, _user.UserStarsAddedFromAds);
        if (_lives)
            FailAt(_lives->UserLivesChanged, _lives->UnlimitedLivesChanged, _lives->LivesRefilled);
        if (_boosters)
            FailAt(_boosters->ItemUpdated);
        if (_preLevelBoosters)
            FailAt(_preLevelBoosters->AmountChanged, _preLevelBoosters->TutorialRewardsReceived);
        if (_packs)
            FailAt(_packs->AmountChanged);
        if (_rooms)
            FailAt(_rooms->TasksProgressUpdated);
        if (_store)
            FailAt(_store->PurchaseInitialized, _store->PurchaseCompleted, _store->PurchaseFailed);
    }

private:
    template <class... Events>
    void FailAt(Events&... events)
    {
        (events.Add(this, [](auto&&...) { throw std::runtime_error("spoilt"); }), ...);
    }

    IUserModel& _user;
    ILivesModel* _lives;
    IUserInventoryModel* _boosters;
    PreLevelBoostersInventoryModel* _preLevelBoosters;
    AlbumCollectionsCardsPackInventoryModel* _packs;
    RoomModel* _rooms;
    IGameStoreNotifier* _store;
};

// Presses whatever can be pressed, also while things come and go, shoots now and then, and pulls the plug. Days go by,
// services come and go, windows are missing, and some play on two devices. There must always be something to do next,
// nothing may fail, and nothing that the player owns may be lost or doubled.
class Restless : public testing::TestWithParam<unsigned>
{
protected:
    // All that the game reads at its start has to be set before the player is made: screen size,
    // events, files and the installing hook. That is why the player is optional and comes into
    // being only in this body.
    Restless()
    {
        Screen::Size = Seed() % 5 == 3 ? Vec2{640, 480} : Seed() % 5 == 4 ? Vec2{400, 960} : _usualSize;
        // Goes up from 1 until a number has no name, so features behind a gap in the numbering
        // would not be switched on.
        for (int feature = 1; IsNamed(static_cast<FeatureType>(feature)); feature++)
            Player::Events.insert(static_cast<FeatureType>(feature));
        if (Seed() % 2)
            MakeLevelsEasy();
        if (MissesWindows())
            SpoilWindows();
        if (IsSpoilt())
            SceneManager::Installing.Add(this, &Restless::SpoilListeners);
        player.emplace(0, Seed(), _content.Path());
        WaitForStart();
        BecomeSomebody();
    }
    // The hook, the events and the screen size are shared by the whole process, so they are put
    // back for the next test. The player goes by hand, because the clock and the content folder
    // are declared after it and would otherwise be destroyed first.
    ~Restless() override
    {
        SceneManager::Installing.Remove(this, &Restless::SpoilListeners);
        player.reset();
        Player::Events.clear();
        Screen::Size = _usualSize;
    }

    void Play()
    {
        double seconds = Seed() < FirstOfMany ? 200 : 900, idle = 0;
        for (_time = 0; !HasFoundFault() && _time < seconds;)
        {
            bool acts = Act();
            // After an act three in ten pauses are so short that the next one comes while things
            // still move; the rest are split evenly between 0.4 and 1.2 seconds. With nothing to
            // do it looks again every 0.3 seconds.
            double pause = !acts ? 0.3 : Chance(0.3f) ? 0.03 : Chance(0.5f) ? 0.4 : 1.2;
            player->Wait(pause);
            _time += pause;
            idle = acts ? 0 : idle + pause;
            if (acts)
                _patience = InTenSeconds();
            // Both clocks must have run out: more than 30 seconds of play, which is about a
            // hundred idle looks, and ten seconds of the stopwatch since the last act. Play time
            // alone can pass faster than work that needs the machine's time.
            if (idle > MostSecondsWithNothingToDo && Stopwatch::now() > _patience)
                throw std::runtime_error("There is nothing to do");
            CheckTurn(pause);
        }
    }

    bool HasFoundFault()
    {
        // Expected errors are removed for good, not just skipped, so whoever reads the list after
        // this call sees only the real ones.
        std::erase_if(player->errors, [this](auto& error) { return IsPartOfTheGame(error); });
        return !player->errors.empty() || !ledger.faults.empty();
    }

    // Whatever was paid is theirs after the next start on a good day.
    void ExpectNothingOwed()
    {
        for (auto* service : services::ServiceSwitches::All())
            service->isOffline = service->fails = service->isSlow = service->isSilent = false;
        player->Wait(0.1);
        player->RestartGame();
        WaitForStart();
        player->Wait(5);
        // No file means that nothing was ever paid, which is as good as an empty list.
        auto paid = DataFolder() / "store.json";
        if (std::filesystem::exists(paid))
            EXPECT_EQ(ReadFile(paid), "[]");
    }

    // The last things that were done.
    std::string Story() const
    {
        std::string story;
        // Begins 25 entries before the end. The smaller of the two numbers keeps the unsigned
        // subtraction from wrapping: with 10 entries it starts at 0.
        for (std::size_t i = _story.size() - std::min<std::size_t>(_story.size(), 25); i < _story.size(); i++)
            story += _story[i] + "\n";
        return story;
    }

    Ledger ledger;
    // In place before the player starts, so that links the game opens go to the fake program and
    // no real browser comes up.
    FakeProgram browser{"xdg-open"};
    std::optional<Player> player;

private:
    struct Choice
    {
        std::string name;
        Vec2 place;
        // Checked again before a second click, as the control may be gone by then.
        Ref<Control> control;
    };

    static unsigned Seed() { return GetParam(); }
    float Random(float from, float to) { return std::uniform_real_distribution<float>(from, to)(_random); }
    bool Chance(float part) { return Random(0, 1) < part; }
    template <class List>
    auto& OneOf(List& list)
    {
        // The list must not be empty, or the upper bound wraps round to a huge index.
        return list[std::uniform_int_distribution<std::size_t>(0, list.size() - 1)(_random)];
    }
    static Stopwatch::time_point InTenSeconds() { return Stopwatch::now() + std::chrono::seconds(10); }
    void Note(const std::string& action) { _story.push_back(fmt::format("{:.1f} {}", _time, action)); }

    // ---- Who they are

    bool MissesWindows() const { return Seed() % 4 == 2; }

    // Seeds 5, 13, 21 and so on. They leave 1 when divided by 4, so nobody has both spoilt
    // listeners and missing windows.
    bool IsSpoilt() const { return Seed() % 8 == 5; }
    void SpoilListeners(const std::string&, Container& container)
    {
        // Containers without a parent are passed over, as are those that know no user. The low
        // order puts these listeners ahead of the others.
        if (container.Parent() && container.Has<IUserModel>())
            container.Bind<Spoilsport>().Order(-1000);
    }

    // Nobody may wait for one that never comes.
    void SpoilWindows()
    {
        std::vector<std::filesystem::path> windows;
        for (auto& file : std::filesystem::directory_iterator(Assets() / "templates/ui/windows"))
            windows.push_back(file.path().filename());
        // Folders are listed in no fixed order. Without sorting, the same seed could spoil other
        // windows on another machine.
        std::ranges::sort(windows);
        // The same window may be drawn twice, so up to five are spoilt.
        for (int i = 0; i < 5; i++)
            WriteFile(_content.Path() / "templates" / OneOf(windows), R"({"NoSuchComponent": {}})");
    }

    // Whoever gets far sees more.
    void MakeLevelsEasy()
    {
        OrderedMap<std::string, std::string> files;
        for (auto* folder : {"config", "levels"})
            for (auto& file : std::filesystem::directory_iterator(Assets() / folder))
            {
                auto name = file.path().filename().string();
                files[name] = name.starts_with("level_") ? EasyLevel : ReadFile(file.path());
            }
        // They have nothing of what their lessons point at.
        auto& order = files["levels_order.csv"];
        // Searches anew after each replacement, so neighbours that share a comma are found too:
        // ",Highlight,Highlight," becomes ",,Highlight," and then ",,,". The number of columns
        // stays the same.
        for (std::string_view lesson = ",Highlight,"; order.contains(lesson);)
            order.replace(order.find(lesson), lesson.size(), ",,");
        Package(_content, files);
    }

    static std::filesystem::path Assets() { return VELMORA_ASSETS; }

    void BecomeSomebody()
    {
        auto& saved = player->Get<IPlayerPrefsRepository>();
        if (int level = Levels[Seed() % std::size(Levels)])
            saved.SetInt("UserLevel", level);
        // Every third seed is rich, the next one has no coins and a single life, and the remaining
        // one keeps what a new player gets.
        if (Seed() % 3 == 0)
            saved.SetInt("UserCoins", 100000), saved.SetInt("UserStars", 500);
        if (Seed() % 3 == 1)
            saved.SetInt("UserCoins", 0), saved.SetInt("UserLives", 1);
        // The values above were written by hand, so the ledger starts afresh before the restart
        // that brings them into the game.
        ledger.BeginAnew();
        player->RestartGame();
        WaitForStart();
    }

    // Machines have their own time for it.
    void WaitForStart()
    {
        // Ready as soon as there is a shot to take or a button to press, whichever comes first.
        player->WaitFor([this] { return CanShoot() || !Choices().empty(); });
    }

    // The player is told these, too, or the game says by itself that it doesn't matter.
    bool IsPartOfTheGame(const std::string& error) const
    {
        // With windows missing any error is accepted, so for those players only faults in the
        // ledger and thrown exceptions count. For everybody else just the messages named here
        // pass.
        return MissesWindows() || error.ends_with("spoilt") || error == "This is no e-mail address" ||
               error.starts_with("Accounts ") || error.starts_with("User rank is wrong") ||
               error.starts_with("GameStore: Initialize failed");
    }

    // ---- What they do

    bool Act()
    {
        if (Chance(0.014f))
            return ChangeTheWorld(), true;
        // A pull doesn't count as an act by itself: if nothing can be shot or pressed afterwards,
        // the time still counts as idle. The choices are collected after it, because it may have
        // moved what was on the screen.
        if (Chance(0.05f))
            Pull();
        auto choices = Choices();
        CheckWayOut(choices);
        if (CanShoot() && Chance(0.8f))
            Shoot();
        else if (!choices.empty())
            Press(Choose(choices));
        else
            return false;
        return true;
    }

    void ChangeTheWorld()
    {
        // Each chance applies to what the ones before left over: 25 % kills, 22.5 % clock changes,
        // about 26 % service changes, 18 % progress and 8 % changes of device.
        if (Chance(0.25f))
        {
            Note("kills the game");
            // The ledger is told first, while the game that is about to be killed can still be
            // looked at.
            ledger.BeforeKill();
            player->KillAndRestartGame();
            WaitForStart();
        }
        else if (Chance(0.3f))
        {
            // One in five goes an hour back. The others go forward, half of them by up to 5 hours
            // and half by 5 to 100. The shifts add up over the whole game.
            double hours = Chance(0.2f) ? -1 : Chance(0.5f) ? Random(0, 5) : Random(5, 100);
            Note(fmt::format("moves the clock by {:.1f} hours", hours));
            _calendar->shift = _calendar->shift + TimeSpan::FromHours(hours);
        }
        else if (Chance(0.5f))
        {
            auto& service = *OneOf(services::ServiceSwitches::All());
            // Each of the four is drawn anew, so this mends as well as breaks: in about half the
            // cases, 0.85 to the fourth power, the service comes out with nothing wrong.
            for (auto* behaves : {&service.isOffline, &service.fails, &service.isSlow, &service.isSilent})
                *behaves = Chance(0.15f);
            Note(fmt::format("{}: offline {}, fails {}, slow {}, silent {}", service.Name(), service.isOffline,
                             service.fails, service.isSlow, service.isSilent));
        }
        else if (Chance(0.7f))
        {
            Note("gets what takes weeks");
            MakeProgress();
            player->RestartGame();
            WaitForStart();
        }
        else
        {
            Note(_isAway ? "comes back" : "plays on another device");
            ledger.BeginAnew(); // what the game gives as it ends is told to the next one
            // The exchange flips the flag and yields its old value: the first time the player
            // moves away, the next time back. The note above still reads the flag before it is
            // flipped.
            std::exchange(_isAway, !_isAway) ? player->MoveBack() : player->MoveToAnotherDevice();
            WaitForStart();
        }
    }

    void MakeProgress()
    {
        auto& saved = player->Get<IPlayerPrefsRepository>();
        // Null where the newest scene has no such model; the card packs are then passed over and
        // the piggy bank is tried instead.
        auto* packs = Scene::Newest().GetContainer()->TryResolve<AlbumCollectionsCardsPackInventoryModel>();
        if (Chance(0.4f))
            saved.SetInt("UserLevel", std::min(saved.GetInt("UserLevel") + 5, 100));
        else if (packs && Chance(0.5f))
            packs->TryChangeAmount(AlbumCollectionsCardsPackType::LegendaryJumbo, 5);
        else if (saved.HasKey("PiggyBank.Coins"))
            saved.SetInt("PiggyBank.Coins", 3000);
        // What was given here did not come from playing, so the ledger must not compare it with
        // what was there before.
        ledger.BeginAnew();
    }

    static bool CanBePulled(const Control& control)
    {
        auto* slider = dynamic_cast<const Slider*>(&control);
        // Other controls always pass. A slider does so only if it takes a sideways drag.
        return !slider || slider->TakesDrag({1, 0});
    }

    // The lobby's screens stand beside each other.
    static bool IsOnScreen(Vec2 place)
    {
        return place.x >= 0 && place.y >= 0 && place.x <= Screen::Size.x && place.y <= Screen::Size.y;
    }

    static std::vector<Choice> Choices()
    {
        std::vector<Choice> choices;
        for (auto* scene : Scene::All())
            for (auto* root : scene->Roots())
                for (auto* control : root->GetAllInChildren<Control>())
                {
                    auto& object = control->Object();
                    auto* canvas = Canvas::Of(object);
                    if (!canvas || !canvas->GetCamera() || !control->IsUsable() || !CanBePulled(*control))
                        continue;
                    Vec2 place = canvas->GetCamera()->WorldToScreen(object.ToWorld(object.LocalRect().Center()));
                    if (!IsOnScreen(place))
                        continue;
                    // Being usable isn't enough: the foremost thing at the control's centre must
                    // belong to it. A button behind a window is therefore no choice, just as a
                    // finger would not reach it.
                    auto hits = Pointer::Hits(place);
                    if (!hits.empty() && hits.front().object->IsChildOf(object))
                        choices.push_back({object.Path(), place, control});
                }
        return choices;
    }

    static bool IsWayIntoLevel(const std::string& button)
    {
        return button.contains("LevelIntroPopup") && button.ends_with("/Ok");
    }

    // What is new interests them most.
    const Choice& Choose(const std::vector<Choice>& choices)
    {
        std::vector<double> interest;
        // The weight falls with each press: a fresh button has 1, after three presses 0.25. The
        // way into a level starts at 5 and is down to 1 after four presses. Looking up an unknown
        // name enters it with 0.
        for (auto& choice : choices)
            interest.push_back((IsWayIntoLevel(choice.name) ? 5.0 : 1.0) / (1 + _presses[choice.name]));
        return choices[std::discrete_distribution<std::size_t>(interest.begin(), interest.end())(_random)];
    }

    void Press(const Choice& choice)
    {
        // Noted before the click, so that the story still names the button if the click throws.
        Note("presses " + choice.name);
        _presses[choice.name]++;
        Click(choice);
        if (Chance(0.9f))
            return;
        // Twice, as people do out of habit. Whatever lies there by now isn't meant.
        player->Wait(Random(0.05f, 0.3f));
        // Looked up before the second click, since that click may itself change what lies there.
        // The path is copied for the message for the same reason.
        auto hits = Pointer::Hits(choice.place);
        bool isSame = choice.control && !hits.empty() && hits.front().object->IsChildOf(choice.control->Object());
        std::string front = hits.empty() ? "" : hits.front().object->Path();
        // The click comes first in the condition, so it happens in either case. It is a fault only
        // if something answered although the first control was no longer in front.
        if (Click(choice) && !isSame)
            player->errors.push_back("A double click on " + choice.name + " also pressed " + front);
    }

    // Whether something was pressed.
    bool Click(const Choice& choice)
    {
        // Presses are told by their sound: one tap sound is right and two mean that the button
        // answered twice. A control that makes no such sound counts as not pressed.
        int taps = 0;
        auto ear = player->Get<SignalBus>().Subscribe<SoundTriggeredSignal>(
            [&](const SoundTriggeredSignal& signal)
            { taps += signal.SoundPayload.SoundName == SoundNames::ButtonTap; });
        Input::Press(choice.place);
        FrameLoop::Step();
        Input::Release();
        FrameLoop::Step();
        if (taps > 1)
            player->errors.push_back(choice.name + " taps twice");
        return taps > 0;
    }

    void Pull()
    {
        Vec2 size = Screen::Size;
        Vec2 from{Random(0, size.x), Random(0, size.y)}, to{Random(0, size.x), Random(0, size.y)};
        Note(fmt::format("pulls from {:.0f} {:.0f} to {:.0f} {:.0f}", from.x, from.y, to.x, to.y));
        Input::Press(from);
        // Six moves in even parts, from the starting point at step 0 to the end at step 5. A frame
        // runs before each move, so the last move and the release fall into the same frame.
        for (int step = 0; step <= 5; step++)
        {
            FrameLoop::Step();
            Input::Move(from + (to - from) * (static_cast<float>(step) / 5));
        }
        Input::Release();
        FrameLoop::Step();
    }

    static bool IsLevelOpen()
    {
        // Judged by the middle of the screen: a widget in front there means that a window covers
        // the level.
        auto hits = Pointer::Hits(Screen::Size / 2);
        return hits.empty() || !hits.front().isWidget;
    }

    bool CanShoot() { return player->IsTurn() && IsLevelOpen(); }

    void Shoot()
    {
        Note("shoots");
        // Only the address is kept, to see afterwards whether the scene has changed. It is not
        // read through, as the scene may be gone.
        auto* scene = &Scene::Newest();
        try
        {
            if (Chance(0.8f))
                player->ShootWell();
            else
                player->Shoot({Random(-5, 5), Random(-8, 8)});
        }
        catch (const std::exception&)
        {
            // In the same scene a failed shot is a real fault and goes on up to the test.
            if (scene == &Scene::Newest())
                throw;
            Input::Release(); // the player had left the level, and it went away under the finger
        }
    }

    // ---- When they are stuck

    // Only one button, which leads back to itself.
    void CheckWayOut(const std::vector<Choice>& choices)
    {
        // The name is exchanged only if there is a single choice. The first sight of it sets the
        // count to 0 and each further one adds 1, so more than 40 repeats in a row are needed. A
        // second choice or another name starts over.
        if (choices.size() != 1 || std::exchange(_only, choices[0].name) != choices[0].name)
            _timesOnly = 0;
        else if (++_timesOnly > MostTimesTheSame)
            throw std::runtime_error("There is nothing but " + _only);
    }

    // A level can always be left. Their turn has to come all the same.
    void CheckTurn(double seconds)
    {
        // Only time with the level uncovered and no turn adds up. A window over the middle, a turn
        // or leaving the level sets it back to 0, so separate short waits never add up to the
        // limit.
        bool waits = player->IsInLevel() && !player->IsTurn() && IsLevelOpen();
        _secondsWithoutTurn = waits ? _secondsWithoutTurn + seconds : 0;
        if (_secondsWithoutTurn > MostSecondsWithoutTurn)
            throw std::runtime_error("The level doesn't go on");
    }

    // Declared after the player, yet in use before it: the player is still empty until the
    // constructor's body runs.
    ClockInUse<Calendar> _calendar;
    // Taken before the constructor's body changes the size, so the destructor can put it back.
    Vec2 _usualSize = Screen::Size;
    TemporaryFolder _content;
    // Seeded with the test's number, so a player's random draws can be repeated.
    std::mt19937 _random{Seed()};

    double _time = 0;
    Stopwatch::time_point _patience = InTenSeconds();
    bool _isAway = false;
    std::string _only;
    int _timesOnly = 0;
    double _secondsWithoutTurn = 0;
    std::map<std::string, int> _presses;
    std::vector<std::string> _story;
};

TEST_P(Restless, AlwaysFindSomethingToDoAndKeepWhatIsTheirs)
{
    try
    {
        Play();
        ExpectNothingOwed();
    }
    catch (const std::exception& error)
    {
        // Caught here rather than left to the framework, so that the checks, the picture and the
        // story below still follow.
        ADD_FAILURE() << error.what();
    }
    // Comes before the check of the error list, because this call is what removes the expected
    // errors from it.
    EXPECT_FALSE(HasFoundFault());
    EXPECT_THAT(player->errors, testing::IsEmpty());
    EXPECT_THAT(ledger.faults, testing::IsEmpty());
    if (HasFailure())
    {
        player->KeepPicture(fmt::format("restless_{}", GetParam()));
        fmt::print("{}\n", Story());
    }
}
// The end of a range is left out: these are seeds 1, 2 and 3.
INSTANTIATE_TEST_SUITE_P(Players, Restless, testing::Range(1u, FirstOfMany));
// Seeds 4 to 199. The prefix keeps them out of usual runs unless disabled tests are asked for.
INSTANTIATE_TEST_SUITE_P(DISABLED_ManyPlayers, Restless, testing::Range(FirstOfMany, 200u));
}
}
