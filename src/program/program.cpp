/*
 * Runs one game from its options to its exit code. Play first sets up the bot, window, sound and
 * console as far as they are wanted, then makes a Game, which opens the saved state, hooks itself
 * into the installing of scenes and begins to load the first one. Play steps frames until that
 * load has ended and then hands over to the application's loop. Scenes, loop and logger are
 * reached through static members, so the Game's destructor has to take its hooks back.
 */
#include "program/program.h"

#include "account/cloud_save/user_service.h"
#include "engine/console/console.h"
#include "engine/container/container.h"
#include "engine/drawing/window.h"
#include "engine/loop/application.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/sound/speaker.h"
#include "engine/tasks/waits.h"
#include "engine/time/clock.h"
#include "engine/visuals/particle_system.h"
#include "foundation/environments/engine_cloud_build_info_config.h"
#include "foundation/logging/dravo_logger.h"
#include "foundation/random/random_number_generator.h"
#include "foundation/random/visual_random.h"
#include "foundation/scenes/scene_loader.h"
#include "level/file/bubble_level_vo_factory.h"
#include "level/records/levels_model.h"
#include "level/records/levels_repository.h"
#include "round/scene/level_content_check.h"
#include "services/cloud_folder.h"
#include "services/service_switches.h"
#include "startup/init/init_model.h"
#include "startup/init/initial_scene_loader.h"
#include "tools/bots/session/command_line_test_lab_manager.h"
#include "tools/editor/window/editor_screen.h"

#include <cstdlib>
#include <optional>

namespace velmora
{
namespace
{
// Levels are also tried in their editor, so it needs a whole start.
bool IsReachedByStart(const std::string& scene)
{
    return scene == SceneNames::BubbleEditor;
}

RequestedStart RequestOf(const Options& options)
{
    // For the editor the scene that is loaded first is Init, and its own name travels along in
    // this request. Other scenes are opened directly, so their name is left empty here.
    return {options.level.value_or(0), IsReachedByStart(options.scene) ? options.scene : ""};
}

// Its maker hears of a slip at once, and in which file it is.
void CheckLevelFile(const std::filesystem::path& file)
{
    // Needs the container of an open scene, so this can only be called once a Game exists.
    auto& project = *Scene::Newest().GetContainer();
    CheckLevelContent(project.Resolve<BubbleLevelVoFactory>().ParseLevel(ReadText(file), file.string()));
}

void PlayUnseen()
{
    // SDL reads these variables when it starts its video and sound, so they have to be set before
    // the window and the speaker are made. The 1 replaces a value that is already in the
    // environment.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    // The old clock is still read here, so that the new one takes over at the same moment.
    Clock::Instance = std::make_shared<FrameClock>(Clock::Instance->UtcNow());
}
}

Game::Game(const Options& options, CommandLineTestLabManager* testLab)
    : _saved(options.data / "saved.db")
    , _session(options.data / "sessions")
    , _notifications(options.data / "notifications.json")
{
    SetDataFolder(options.data);
    // What is newer is in the cloud, as if it came from another machine.
    if (_saved.IsOlder())
        _saved.Delete(UserService::MachineIdKey);
    if (options.agree)
        _saved.Set(InitModel::TermsAndConditionsAgreedPlayerPrefsKey, 1);
    // The logger and the switches keep a pointer to a member of this Game, which is why the
    // destructor sets both back to null.
    DravoLogger::SetStorage(&_saved);
    if (EngineCloudBuildInfoConfig::Current().IsDebug)
        services::ServiceSwitches::SetStorage(&_saved);
    if (options.seed)
    {
        // Chance comes from three separate sources. If one were left without the seed, two runs
        // with the same seed could differ.
        RandomNumberGeneratorProvider::Instance = MakeSystemRandom(*options.seed);
        ParticleSystem::Seeds.seed(*options.seed);
        SeedVisualRandom(*options.seed);
    }
    // While the window is put away there are no frames, and players often end a game from there.
    for (auto* moment : {&FrameLoop::Ended, &Application::PutAway})
        moment->Add(this, [this] { _saved.Save(); });
    // Read once; the handler below keeps a copy, and takes an empty text to mean that there is no
    // level to try.
    auto levelText = options.levelFile.empty() ? "" : ReadText(options.levelFile);
    // Called for each container that is being installed. One with a parent gets only the changes
    // for the level file, while the one without a parent, the project's, gets the bindings further
    // down. What it needs of the options is copied, so it doesn't depend on how long they live.
    SceneManager::Installing.Add(
        this,
        [=, this, requested = RequestOf(options), cloud = options.cloud,
         levelFile = options.levelFile](const std::string& scene, Container& container)
        {
            // Between two levels nobody notices the moment that it takes.
            if (scene == SceneNames::Lobby || scene == SceneNames::Level)
                _saved.KeepCopy();
            if (!levelText.empty() && container.Parent())
            {
                auto& record = container.Resolve<LevelsModel>();
                record.TeachOnlyWhatIsInTheFile();
                if (IsPlainName(record.LevelConfigFilePath)) // the level that would have been played
                    record.LevelConfigFilePath = std::filesystem::absolute(levelFile).string();
            }
            if (container.Parent())
                return;
            // Bound by reference, as the Game owns these three. They outlive the scenes, which the
            // destructor closes before the members go.
            container.BindInstance(std::ref(_saved));
            container.BindInstance(std::ref(_session));
            container.BindInstance(std::ref(_notifications));
            if (!cloud.empty())
                container.BindInstance(services::CloudFolder{cloud});
            if (!levelText.empty())
                container.BindInstance(LevelOnTrial{levelText});
            container.BindInstance(requested);
            if (testLab)
                container.BindInstance(std::ref(*testLab)).As<TestLabManager>().AsSelf();
        });
    // The handler has to be in place before this, or the project's container would lack the
    // bindings made there.
    SceneManager::OpenProject();
    _opened = OpenFirstScene(IsReachedByStart(options.scene) ? SceneNames::Init : options.scene);
}

Game::~Game()
{
    // The order matters: scenes, waits and tasks may still use the saved values, so they end first
    // and the save comes after them. Saving earlier would lose what they write while they close.
    SceneManager::CloseAll();
    Waits::CancelAll();
    DestroyWaitingTasks();
    _saved.Save();
    FrameLoop::Ended.Remove(this);
    Application::PutAway.Remove(this);
    SceneManager::Installing.Remove(this);
    DravoLogger::SetStorage(nullptr);
    services::ServiceSwitches::SetStorage(nullptr);
}

Task<> Game::OpenFirstScene(std::string name)
{
    // The lobby needs all that a start brings, and a start leads there whoever has seen it before.
    if (name == SceneNames::Lobby)
    {
        Scene::Newest().GetContainer()->Resolve<IUserModel>().SetIsIntroPlayed(true);
        name = SceneNames::Init;
    }
    auto load = SceneManager::LoadScene(std::move(name));
    try
    {
        co_await load.Done();
    }
    catch (...)
    {
        // Quitting keeps the program from running on without a scene, and throwing again leaves
        // the error in the task, where Play finds it.
        Application::Quit();
        throw;
    }
}

int Play(const Options& options)
{
    // Declared ahead of the game and so destroyed after it, because the game's container holds a
    // reference to it.
    std::optional<CommandLineTestLabManager> testLab;
    if (!options.scenario.empty())
        testLab.emplace(options.scenario, options.results);
    if (options.headless || options.unseen)
        PlayUnseen();
    std::optional<Window> window;
    std::optional<Speaker> speaker;
    if (!options.unseen)
    {
        bool isForEditor = options.scene == SceneNames::BubbleEditor;
        window.emplace("Velmora", isForEditor ? EditorScreen::LeastSize : Window::UsualSize).SetIcon(Sprite("icon"));
        speaker.emplace();
    }
    std::optional<Console> console;
    // Without a window, as with --unseen, --console has no effect.
    if (options.console && window)
    {
        Console::TellsErrors = true;
        console.emplace(*window);
    }
    Game game(options, testLab ? &*testLab : nullptr);
    if (!options.levelFile.empty())
        CheckLevelFile(options.levelFile);
    // Until then the window would show black frames.
    while (!game.Opened().IsDone())
        FrameLoop::Step();
    if (window)
        Application::Run(*window, {options.seconds, options.headless, options.screenshot});
    else
        Application::RunUnseen(options.seconds);
    // Checked after the loop has ended, so a first scene that failed to load leaves as an
    // exception and not as an exit code.
    if (game.Opened().IsFaulted())
        std::rethrow_exception(game.Opened().Error());
    return testLab ? testLab->ExitCode() : 0;
}
}
