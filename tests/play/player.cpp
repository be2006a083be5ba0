/*
 * Plays the real game from inside the test process: fingers are put into Input, FrameLoop is
 * stepped, and the scenes, containers and widgets tell what came of it. The constructor sets up
 * assets, window and options and hooks itself into scene installing before it starts the game.
 * WaitFor steps frames until a condition holds, and turns, presses and whole levels are built on
 * it. Models are looked up in the newest scene's container, so a call needs the scene that has
 * them to be on top. Restarts build a new Game, while the folder and the options stay with the
 * Player and carry the progress over.
 */
#include "tests/play/player.h"

#include "account/user_model.h"
#include "actions/bubble_actions_analyzer.h"
#include "engine/base/assets.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/scene/scene_manager.h"
#include "engine/screens/ui_frame.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/label.h"
#include "engine/widgets/pointer.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "foundation/time/date_time_provider.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/bubbles_utils.h"
#include "grid/views/bubble_views_repository.h"
#include "level/features/features_model.h"
#include "level/file/bubble_level_vo_factory.h"
#include "level/session/bubble_level_model.h"
#include "level/session/non_countable_bubbles_config.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "lobby/tutorials/tutorials_manager.h"
#include "round/inventory/inventory_panel_tutorial.h"
#include "round/level_intro/level_intro_presenter.h"
#include "round/more_moves/out_of_moves_window_presenter.h"
#include "round/result/level_finished_controller.h"
#include "round/scene/level_scene_loader.h"
#include "round/tutorials/aim_tutorial_input.h"
#include "round/tutorials/highlight_tutorial_view.h"
#include "shooting/aim/i_aim_model.h"
#include "shooting/bubble_shooter_model.h"
#include "shooting/queue/grid_item_type_queue.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/own_time.h"
#include "tests/engine/test_window.h"
#include "tests/foundation/hand_clock.h"
#include "ui/canvas/camera_model.h"

#include <algorithm>
#include <chrono>
#include <regex>
#include <sstream>

namespace velmora
{
namespace
{
// Whoever plays begins at noon of the same day, whenever the tests run: the season brings them no other events, and no
// midnight comes with another gift.
class SameDay : public testing::Environment
{
    // GoogleTest calls this before the first test runs, so a Player made inside a test finds the
    // clock already replaced.
    void SetUp() override
    {
        auto clock = std::make_shared<LaterClock>();
        // The distance from now to the wanted noon. Started at nine that same morning it is three
        // hours; started after that day it is negative.
        clock->later = DateTime(2026, 12, 24, 12) - clock->UtcNow();
        Clock::Instance = clock;
    }
};
// GoogleTest owns the environment and deletes it. The variable is there so that the registration
// happens during static initialization, before the tests are run.
[[maybe_unused]] const auto* EverybodysDay = testing::AddGlobalTestEnvironment(new SameDay);

Options OptionsFor(int level, unsigned seed, const std::filesystem::path& data, const std::filesystem::path& content,
                   const std::filesystem::path& levelFile)
{
    SetAssetsFolder(VELMORA_ASSETS);
    // An empty path means the test brings no content. The test's folder is added after the game's
    // own has been set.
    if (!content.empty())
        AddAssetsFolder(content);
    GameWindow();
    Options options;
    options.agree = true;
    options.data = data;
    options.seed = seed;
    options.levelFile = levelFile;
    // Zero or less leaves the level unset, so the game itself decides where it begins.
    if (level > 0)
        options.level = level;
    return options;
}

// Before a scene is furnished.
void LeaveOutEvents(const std::string&, Container& container)
{
    if (!container.Parent() || !container.Has<IFeaturesModel>())
        return;
    // Switched off before the loop below switches on, so a feature that is in both sets, or just
    // in Features, ends up enabled.
    for (auto event : {FeatureType::RaceEvent, FeatureType::CollectionEvent, FeatureType::PersonalOffer,
                       FeatureType::AlbumCollections})
        if (!Player::Events.contains(event))
            container.Resolve<IFeaturesModel>().SetFeatureEnabled(event, false);
    for (auto feature : Player::Features)
        container.Resolve<IFeaturesModel>().SetFeatureEnabled(feature, true);
    // What stays needn't be introduced.
    if (!Player::Events.contains(FeatureType::PiggyBank))
        container.Resolve<IPlayerPrefsRepository>().SetBoolean("PiggyBank.IsIntroReminderPlayed", true);
    if (!Player::Events.contains(FeatureType::Tutorials))
    {
        // Works on the same preferences that the scene's container gives out. Tutorials already
        // marked are passed over, so later scenes and restarts don't write them again.
        TutorialsStateStorage learned(container.Resolve<IPlayerPrefsRepository>());
        for (auto& tutorial : FindSettings<LobbyTutorials>("lobby_tutorials")->Tutorials)
            if (!learned.IsExecuted(tutorial))
                learned.SetExecuted(tutorial);
    }
}

// As people read it, without its marks.
std::string Read(const Label& label)
{
    // Whatever stands between "<" and the next ">" goes, so "<b>Play</b>" reads "Play". It is
    // static because building a regex is slow and this runs for many labels in each search.
    static const std::regex Marks("<[^>]*>");
    return std::regex_replace(label.Text(), Marks, "");
}

// The lobby's other screens lie beside the one that is shown.
bool IsOnScreen(const SceneObject& widget)
{
    // The widget's centre decides: one that sticks out halfway still counts, and one without a
    // canvas doesn't.
    auto* canvas = Canvas::Of(widget);
    return canvas &&
           canvas->Object().LocalRect().Contains(canvas->Object().ToLocal(widget.ToWorld(widget.LocalRect().Center())));
}

// A worker may give a file its name in this very moment: then it is another try.
void CopyAll(const std::filesystem::path& from, const std::filesystem::path& to)
{
    constexpr auto Everything =
        std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing;
    // With an error code the copy doesn't throw, so a file that vanished can be told from other
    // failures. Another try may overwrite what the last one has already copied; any other error
    // ends the loop and is thrown below.
    std::error_code error;
    do
        std::filesystem::copy(from, to, Everything, error);
    while (error == std::errc::no_such_file_or_directory);
    if (error)
        throw std::filesystem::filesystem_error("The player's files can't be copied", from, to, error);
}
}

// Members are made in the order of their declaration: errors before the listener that writes to
// it, and the folder before the options that take its path.
Player::Player(int level, unsigned seed, const std::filesystem::path& content, const std::filesystem::path& levelFile)
    : _listener(NoteLog(errors, Severity::Error))
    , _options(OptionsFor(level, seed, _folder.Path(), content, levelFile))
{
    // Must come before the game is made, or scenes installed while it starts would keep their
    // events and tutorials. The Player's address is the key by which the destructor takes the hook
    // away.
    SceneManager::Installing.Add(this, &LeaveOutEvents);
    _game.emplace(_options);
}

Player::~Player()
{
    // The last frame is still played by a living game, which sees the finger lifted. The members
    // go after this body, the game first and its folder later, so it can still save while it ends.
    SceneManager::Installing.Remove(this);
    Input::Release();
    FrameLoop::Step();
}

void Player::RestartGame()
{
    // A finger left down would otherwise be carried into the next game. The level asked for by the
    // test holds for the first start alone; afterwards the saved data decides.
    Input::Release();
    _game.reset();
    _options.level = {};
    _game.emplace(_options);
}

void Player::MoveToAnotherDevice()
{
    // The cloud folder is chosen once, from the first device: with data in D it is D/cloud, and
    // the new device gets D/another_device. A further move goes one folder deeper and keeps the
    // same cloud.
    if (_options.cloud.empty())
        _options.cloud = _options.data / "cloud";
    _options.data /= "another_device";
    RestartGame();
}

void Player::MoveBack()
{
    // Undoes one move by going up one folder, so it needs a move before it. The cloud stays
    // connected.
    _options.data = _options.data.parent_path();
    RestartGame();
}

void Player::KillAndRestartGame()
{
    // What the game does as it ends is undone.
    TemporaryFolder saved;
    // Taken while the game still runs, since ending it may write more. Those late writes are then
    // wiped with the folder, and this copy is put back for the new start.
    CopyAll(_folder.Path(), saved.Path());
    _game.reset();
    // Copying back would overwrite files but not remove those that the ending game has newly made,
    // so the folder is emptied first.
    for (auto& file : std::filesystem::directory_iterator(_folder.Path()))
        std::filesystem::remove_all(file);
    CopyAll(saved.Path(), _folder.Path());
    RestartGame();
}

void Player::Wait(double seconds)
{
    FrameLoop::Play(seconds);
}

void Player::WaitFor(std::function<bool()> moment, double longest)
{
    // What comes from outside takes its own time, however fast the frames go by.
    auto patience = OwnTime::now() + std::chrono::seconds(10);
    // The condition is asked before the first step, so no frame passes if it already holds.
    for (double waited = 0; !moment(); waited += FrameLoop::UsualFrame)
    {
        // Both limits must be over. Thirty seconds of play may take less than one real second
        // here, and then the wait goes on until ten real seconds are gone, which gives files and
        // workers their chance.
        if (waited > longest && OwnTime::now() > patience)
        {
            KeepPicture("stuck");
            throw std::runtime_error("Waited in vain; see build/stuck.png");
        }
        FrameLoop::Step();
    }
}

void Player::WaitForTurn()
{
    // One lesson may follow another, so the wait begins anew after each that was declined. When
    // the player doesn't know the game nothing is declined, and this may return with "Got it!"
    // still showing and no turn yet.
    do
        WaitFor([this] { return IsTurn() || Sees("Got it!"); });
    while (DeclineLesson());
}

// A popup, or a lesson that waits for a tap or lets one aim in some places only. The others hold nobody up.
bool Player::DeclineLesson()
{
    if (!knowsTheGame)
        return false;
    // True tells WaitForTurn that something was put away and that it has to wait again.
    if (Sees("Got it!"))
        return Press("Got it!"), Wait(0.5), true;
    // Returns right after the first lesson it handles, because the press plays frames in which the
    // roots may change under the loop. A highlight already being destroyed isn't counted, or it
    // would be declined twice.
    for (auto* root : Scene::Newest().Roots())
        if (root->GetInChildren<AimArea>())
        {
            Wait(0.5);
            Press(root->Find("Words/Content/Bubble/End")->Require<Button>().Object());
            return Wait(0.5), true;
        }
        else if (root->Get<HighlightTutorialView>() && !root->IsBeingDestroyed())
            return Wait(0.5), Tap({0, 0}), Wait(0.5), true;
    return false;
}

void Player::WaitForLobby()
{
    WaitFor(
        []
        {
            auto* container = Scene::Newest().GetContainer();
            auto* screens = container ? container->TryResolve<LobbyScreensPresenter>() : nullptr;
            // The newest scene may still be the level or have no container yet, so the presenter
            // is tried for and not demanded. Screens that are set aren't enough while loading goes
            // on.
            return screens && screens->IsScreensSet() && !container->Resolve<LoadingController>().IsLoading();
        });
    // Guests are greeted after every start.
    if (Sees("Play now"))
        Press("Play now"), Wait(0.5);
}

void Player::GoHome()
{
    // Written before the lobby loads, so that it finds the gift already collected. The load itself
    // isn't awaited: the frames that WaitForLobby steps carry it on.
    Get<IPlayerPrefsRepository>().SetDateTime("DailyBonus.LastCollectedDate", DateTimeProvider::Instance->Now().Date());
    Forget(Get<ILobbySceneLoader>().LoadAsync());
    WaitForLobby();
}

void Player::OpenLevelPopup()
{
    Wait(1); // it often comes by itself
    if (!Get<LevelIntroPresenter>().IsWindowOpenOrOpening())
        Press(fmt::format("LEVEL {}", Get<IUserModel>().UserLevel()));
    Wait(1);
}

void Player::BeginLevel(const std::string& json)
{
    auto level = Get<BubbleLevelVoFactory>().ParseLevel(json);
    // The player may already be in a level, and then IsInLevel would be true at once. Comparing
    // with the scene from before makes the wait last until another one has come.
    Scene* before = &Scene::Newest();
    Forget(Get<ILevelSceneLoader>().LoadAsync(1, json, level));
    WaitFor([&] { return &Scene::Newest() != before && IsInLevel(); });
    WaitForTurn();
}

Vec2 Player::ToScreen(Vec2 world)
{
    return Get<CameraModel>().Main->WorldToScreen(world);
}

// A frame follows each change of the finger, here and in the methods below. Without it a press and
// its release would fall into the same frame.
void Player::PressAt(Vec2 world)
{
    Input::Press(ToScreen(world));
    FrameLoop::Step();
}

void Player::MoveTo(Vec2 world)
{
    Input::Move(ToScreen(world));
    FrameLoop::Step();
}

void Player::Release()
{
    Input::Release();
    FrameLoop::Step();
}

void Player::Tap(Vec2 world)
{
    PressAt(world);
    Release();
    FrameLoop::Step();
}

void Player::TapWindow(Vec2 world)
{
    // Takes a point in the world of the interface's canvas, which has its own camera. ToScreen
    // would use the level's camera and put the finger elsewhere.
    Input::Press(Get<UIFrame>().MainCanvas().GetCamera()->WorldToScreen(world));
    FrameLoop::Step();
    Release();
    FrameLoop::Step();
}

void Player::Shoot(Vec2 world)
{
    // Returns as soon as the finger is up, while the bubble may still be flying. Call WaitForTurn
    // before the next shot.
    PressAt(world);
    HoldStill();
    Release();
}

// Else the game takes the last movement for a slip.
void Player::HoldStill()
{
    Wait(0.2);
}

void Player::AimWell()
{
    auto type = Get<GridItemTypeQueue>().First()->Type;
    auto& aim = Get<IAimModel>();
    auto& grid = Get<IBubbleDynamicUtils>();
    // Below any free cell's worth and equal to that of a taken one. If no aim is worth more, the
    // finger goes back to the point where it began.
    int best = -1;
    Vec2 bestPoint = {0, 3};
    PressAt(bestPoint);
    // Tries 41 places across at two heights, 82 aims in all, with a frame for each so that the aim
    // model can follow.
    for (float x = -5; x <= 5; x += 0.25f)
        for (float y : {-4.5f, 0.f})
        {
            MoveTo({x, y});
            if (!aim.IsProperTarget() || !aim.AimTargetPosition())
                continue;
            int worth = WorthOf(grid.GridFromWorldPosition(*aim.AimTargetPosition()), type);
            // Of equal places the first one found stays, so the same field gives the same shot.
            if (worth > best)
                best = worth, bestPoint = {x, y};
        }
    // The finger stays down here; ShootWell lifts it.
    MoveTo(bestPoint);
    HoldStill();
}

void Player::ShootWell()
{
    AimWell();
    Release();
}

// A level that unlocks a booster waits until it is tapped.
void Player::LookAtNewBooster()
{
    if (!Scene::Newest().GetContainer()->Has<InventoryPanelController>())
        return;
    Wait(0.5);
    auto& panel = Get<InventoryPanelController>();
    // Empty where the level unlocks nothing. It is dereferenced further down, after IsShowing has
    // told that there is a booster to tap.
    auto booster = Get<InventoryPanelConfiguration>().TryGetUnlockGridItemType(Get<LevelsModel>().LevelId);
    if (!Get<InventoryPanelTutorialPresenter>().IsShowing())
        return;
    Tap(panel.TryGetInventoryItemView(*booster)->Object().Position());
    WaitForTurn();
}

void Player::PlayUntilTheEnd(const std::function<void()>& shoot)
{
    WaitForTurn();
    LookAtNewBooster();
    auto isOver = [this]
    {
        return Get<LevelCompletedPresenter>().IsWindowOpen() || Get<LevelFailedWindowController>().IsWindowOpen() ||
               Get<MaxScoreTimeLimitedLevelFinishedPresenter>().IsWindowOpen();
    };
    auto isOffered = [this]
    {
        auto window = Get<OutOfMovesWindowPresenter>().View();
        return window && window->IsWindowOpen();
    };
    // Declined offers count as rounds too. After 101 rounds without an end the level is given up,
    // so a shot that never changes anything can't hang the test.
    for (int shots = 0; !isOver(); shots++)
    {
        if (shots > 100)
            throw std::runtime_error("The level doesn't end");
        // The offer is looked at first, so that no shot is attempted while its window is open.
        if (isOffered())
            Press("Close");
        else if (IsTurn())
            shoot();
        WaitFor([&] { return IsTurn() || isOver() || isOffered(); });
    }
}

// What the rules say that goes then. If nothing does, it is good to be among others of its colour.
int Player::WorthOf(Vec2Int cell, GridItemType type)
{
    // Must differ from the ids of the bubbles in the field, since everything below finds the shot
    // by it.
    constexpr GridItemId shot{1'000'000};
    auto field = Get<IGameFieldSource>().CreateGameField();
    if (field.GetGridItems(cell).size() > 0)
        return -1;
    field.Add(cell, shot, type);
    GridItemIdList group{shot};
    // The group grows while it is walked, hence the index instead of iterators. Each matching
    // neighbour is added once, and the walk ends when no new ones turn up.
    for (std::size_t i = 0; i < group.size(); i++)
        for (auto& neighbor : field.GetTopNeighborGridItems(group[i]))
            if (BubblesUtils::AreMatching(neighbor.Type, type) && std::ranges::count(group, neighbor.Id) == 0)
                group.push_back(neighbor.Id);
    // Company counts for three at most: alone gives 1, a pair 2, five of a colour 3. That decides
    // between shots that remove nothing, and can't outweigh a bubble that goes.
    int worth = std::min<int>(group.size(), 3);

    // A set, because several actions may name the same bubble and it should count once.
    GridItemIdSet gone;
    BubblesActionsAnalyzeContext context(std::move(field));
    auto& before = context.GameFieldRepository();
    for (auto& action :
         Get<BubbleActionsAnalyzer>().Analyze(shot, context, Get<BubbleActionsAnalyzerConfig>().MaxAnalyzeOrder))
        if (DestroyableBubblesConfig().IsDestroyable(action->ActionType) ||
            action->ActionType == BubbleActionType::Fall)
            for (GridItemId id : action->GridItemIds)
                if (id != shot && before.TryGetCoordinate(id))
                    gone.Add(id);
    // With a group of three, two ordinary bubbles gone and one non-countable, the worth is 3 + 10
    // + 10 + 4 = 27.
    for (GridItemId id : gone)
        worth += NonCountableBubblesConfig::IsNonCountable(before.GetType(id)) ? 4 : 10;
    return worth;
}

// On the screen.
static Vec2 PlaceOf(const SceneObject& widget)
{
    return Canvas::Of(widget)->GetCamera()->WorldToScreen(widget.ToWorld(widget.LocalRect().Center()));
}

// The lobby's screens stand beside each other.
static bool IsInWidth(const SceneObject& widget)
{
    auto* canvas = Canvas::Of(widget);
    auto* camera = canvas ? canvas->GetCamera() : nullptr;
    // Without a camera x is 0, which passes as in width; the check against the canvas in
    // IsOnScreen then has the last word.
    float x = camera ? camera->WorldToScreen(widget.ToWorld(widget.LocalRect().Center())).x : 0;
    return x >= 0 && x <= Screen::Size.x;
}

Button* Player::FindButton(std::string_view text)
{
    Button* found = nullptr;
    for (auto* scene : Scene::All())
        for (auto* root : scene->Roots())
            for (auto* button : root->GetAllInChildren<Button>())
            {
                auto labels = button->Object().GetAllInChildren<Label>();
                if (!IsInWidth(button->Object()))
                    continue;
                // A name counts just for buttons without labels. One that has a label is found by
                // its text alone, whatever it is called.
                bool isIt = labels.empty()
                                ? button->Object().Name() == text
                                : std::ranges::any_of(labels, [&](auto* label) { return Read(*label) == text; });
                // The search goes on after a match, so the last one stays, from the later scene or
                // root.
                if (isIt && IsOnScreen(button->Object()))
                    found = button;
            }
    return found;
}

Button& Player::WaitForButton(std::string_view text)
{
    WaitFor([&] { return Sees(text); });
    Wait(0.5); // it is still arriving
    Button* button = nullptr;
    // Looked up anew in each frame, as the button may be destroyed meanwhile. Its disappearance
    // ends the wait too, and is then reported as such instead of as a wait in vain.
    WaitFor(
        [&]
        {
            button = FindButton(text);
            return !button || !button->IsDeaf();
        });
    if (!button)
        throw std::runtime_error(fmt::format("The button \"{}\" went away before it could be pressed", text));
    return *button;
}

void Player::Press(std::string_view text)
{
    Press(WaitForButton(text).Object());
}

void Player::DoubleClick(std::string_view text, double pause)
{
    Hammer(WaitForButton(text).Object(), 2, pause);
}

void Player::Hammer(const SceneObject& widget, int times, double pause)
{
    Vec2 place = PlaceOf(widget);
    for (int i = 0; i < times; i++)
    {
        Input::Press(place);
        FrameLoop::Step();
        Release();
        Wait(pause);
    }
}

void Player::Press(const SceneObject& widget)
{
    Vec2 place = PlaceOf(widget);
    // What lies in front at the widget's centre must belong to it. Otherwise the press would go to
    // whatever covers it, and the test would fail much later for no visible reason.
    auto hits = Pointer::Hits(place);
    if (!widget.Require<Control>().IsUsable() || hits.empty() || !hits.front().object->IsChildOf(widget))
    {
        KeepPicture("stuck");
        throw std::runtime_error(fmt::format("{} can't be pressed; see build/stuck.png", widget.Path()));
    }
    Input::Press(place);
    FrameLoop::Step();
    Release();
    FrameLoop::Step();
}

bool Player::IsInLevel() const
{
    auto* container = Scene::Newest().GetContainer();
    return container && container->TryResolve<BubbleShooterInteractionModel>();
}

bool Player::IsTurn()
{
    // IsInLevel comes first because the lookups after it need a level's container. A queue without
    // a first bubble, or one still switching, is no turn either.
    return IsInLevel() && Get<BubbleShooterInteractionModel>().AimingAllowed() && Get<GridItemTypeQueue>().First() &&
           !Get<BubbleShooterModel>().IsBubblesSwitching();
}

int Player::ShotsLeft()
{
    return Get<BubbleLevelModel>().ShotsLeft();
}

int Player::CountBubbles()
{
    int count = 0;
    // Counts views and not cells, so several in one cell count separately. The ceiling isn't a
    // bubble.
    for (auto& cell : Get<BubbleViewsRepository>().GlobalStorage())
        for (auto* view : cell.Views)
            count += view->Type() != GridItemType::Ceiling;
    return count;
}

void Player::KeepPicture(const std::string& name)
{
    // Without the namespace the name would mean this method, which would call itself for ever.
    engine::KeepPicture(name);
}

std::string CellOf(const std::string& table, const std::string& row, const std::string& column)
{
    auto cells = [](const std::string& line)
    {
        std::vector<std::string> found;
        std::istringstream rest(line);
        // Splits at every comma and knows no quotes. An empty cell at the very end is lost: "a,b,"
        // gives two cells.
        for (std::string cell; std::getline(rest, cell, ',');)
            found.push_back(cell);
        return found;
    };
    std::istringstream lines(ReadText(std::filesystem::path(VELMORA_ASSETS) / "config" / (table + ".csv")));
    std::string line;
    std::getline(lines, line);
    auto names = cells(line);
    // A column that isn't there gives the position after the last name, and at() below throws for
    // it unless the row is longer than the heading.
    auto place = std::ranges::find(names, column) - names.begin();
    while (std::getline(lines, line))
        if (auto found = cells(line); !found.empty() && found[0] == row)
            return found.at(static_cast<std::size_t>(place));
    throw std::invalid_argument(fmt::format("{} has no {}", table, row));
}

int LevelFrom(const std::string& table, const std::string& row, const std::string& column)
{
    return std::stoi(CellOf(table, row, column));
}
}
