#include "config/common/common_remote_config.h"
#include "config/remote/remote_configs_downloader.h"
#include "engine/base/log.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "foundation/scenes/scene_loader.h"
#include "level/features/features_model.h"
#include "level/file/bubble_level_vo_factory.h"
#include "level/records/levels_repository.h"
#include "startup/init/init_model.h"
#include "startup/init/initial_scene_loader.h"
#include "tests/startup/test_project.h"

#include <gmock/gmock.h>

using namespace velmora;

namespace
{
TEST(Project, StartsWithWhatItComesWithWhenNoServerAnswers)
{
    std::vector<std::string> badRows;
    // Only lines logged after this point are heard, so the listener has to exist before the
    // project starts.
    LogListener log(
        [&](Severity, std::string_view line)
        {
            if (line.contains("ParseRow failed"))
                badRows.emplace_back(line);
        });
    TemporaryFolder data;
    TestProject project(data.Path());
    project.StartAndDownload();
    // The message is evaluated only when the expectation fails, so badRows[0] is read only when
    // there is a row.
    EXPECT_TRUE(badRows.empty()) << badRows[0];
    auto& services = *project.container;
    EXPECT_TRUE(services.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::AdaptiveUserChallenge));
    EXPECT_EQ(services.Resolve<ICommonRemoteConfig>().TryGetValue<int>("CompletionGrade.WinEasyShotsLeftCount"), 10);
    auto& levels = services.Resolve<ILevelsRepository>();
    // A lower bound, so the content may gain levels without a change here.
    EXPECT_GE(levels.All().size(), 11u);
    auto& factory = services.Resolve<BubbleLevelVoFactory>();
    for (auto& level : levels.All())
        EXPECT_NO_THROW(factory.ParseLevel(levels.GetConfig(level.ID), level.ConfigFilePath));
}

// Notes that the lobby is asked for.
class AskedLobby : public ILobbySceneLoader
{
public:
    bool isAsked = false;
    Task<> LoadAsync() override { return DoneTask(); }
    std::shared_ptr<ILoadingTask> GetLoadLobbySceneTask(CancellationToken, std::string) override
    {
        isAsked = true;
        // The task ends at once, so whoever awaits the lobby goes on without a scene.
        return Make<LoadingTask>([] { return DoneTask(); });
    }
};

// Notes the level that is asked for.
class AskedLevel : public ILevelSceneLoader
{
public:
    int id = 0;
    Task<> LoadAsync(int) override { return DoneTask(); }
    Task<> LoadAsync(int, std::string, BubbleLevelVo) override { return DoneTask(); }
    // Only this overload notes the level. A start through either of the others would leave id at
    // 0.
    Task<> LoadWithoutPreloaderAsync(int levelId) override
    {
        id = levelId;
        return DoneTask();
    }
};

TEST(Project, BeginsInTheLobbyOnceTheFirstLevelIsWon)
{
    TemporaryFolder data;
    TestProject project(data.Path());
    auto level = Make<AskedLevel>();
    auto lobby = Make<AskedLobby>();
    project.StartAndDownload(
        [&](Container& container)
        {
            container.BindInstance(level).As<ILevelSceneLoader>();
            container.BindInstance(lobby).As<ILobbySceneLoader>();
        });
    auto& user = project.container->Resolve<IUserModel>();
    // No level has this number, so one int tells three outcomes apart: -1 for the lobby, 0 for
    // nothing asked, and otherwise the level.
    constexpr int inLobby = -1;
    auto start = [&](int reached, std::optional<int> requested)
    {
        user.SetUserLevel(reached);
        // The same two loaders serve every call, so what the call before left in them is wiped
        // first.
        level->id = 0;
        lobby->isAsked = false;
        // A new child container for each call keeps a RequestedStart from reaching the next one,
        // while the user and the loaders still come from the project.
        auto init = Container::Create("Init", project.container);
        init->Bind<InitialSceneLoader>();
        if (requested)
            init->BindInstance(RequestedStart{*requested});
        auto loaded = init->Resolve<InitialSceneLoader>().GetLoadingTask({})->StartLoadingAsync({});
        PlayUntil([&] { return loaded.IsDone(); });
        return lobby->isAsked ? inLobby : level->id;
    };
    EXPECT_EQ(start(1, {}), 1) << "who is new plays at once";
    EXPECT_EQ(start(5, {}), inLobby);
    // A requested level goes before the lobby and also replaces the saved level, here 5 by 3.
    EXPECT_EQ(start(5, 3), 3);
    EXPECT_EQ(user.UserLevel(), 3) << "they go on from there";
    EXPECT_EQ(start(5, 1000), inLobby) << "there is no such level";
    EXPECT_EQ(user.UserLevel(), 5);
}

TEST(Project, SaysThatItHasNoConfiguration)
{
    std::vector<std::string> errors;
    LogListener log(
        [&](Severity severity, std::string_view line)
        {
            if (severity == Severity::Error)
                errors.emplace_back(line);
        });
    TemporaryFolder data, nothing;
    TestProject project(data.Path());
    project.Start();
    WriteFile(nothing.Path() / "EmbeddedConfigs/hash.csv", "");
    AddAssetsFolder(nothing.Path());
    project.container->Resolve<IPlayerPrefsRepository>().SetBoolean(InitModel::TermsAndConditionsAgreedPlayerPrefsKey,
                                                                    true);
    SceneManager::LoadScene(SceneNames::Init);
    // Waits for the second error and for loading to end. ElementsAre then demands exactly these
    // two messages, in this order.
    PlayUntil([&] { return errors.size() > 1 && !project.container->Resolve<LoadingController>().IsLoading(); });
    EXPECT_THAT(errors, testing::ElementsAre(
                            testing::HasSubstr("The game comes without its configuration, and no server has any"),
                            "The game could not start"));
    EXPECT_TRUE(project.container->Resolve<NetworkIssuesWindowPresenter>().IsWindowOpenOrOpening());
}
}
