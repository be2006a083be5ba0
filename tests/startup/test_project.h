#pragma once

#include "config/remote/configs_cache_service.h"
#include "config/remote/remote_configs_downloader.h"
#include "engine/container/container.h"
#include "engine/data/json.h"
#include "engine/outside/files.h"
#include "engine/scene/scene_manager.h"
#include "engine/tasks/waits.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "tests/engine/play_until.h"
#include "tests/engine/temporary_folder.h"

namespace velmora
{
// The project's services as the program starts them, with the game's own content and a server of the test's choice:
// none unless it names one. What they keep is in `data`, so the next project there starts where this one ended.
class TestProject
{
public:
    explicit TestProject(const std::filesystem::path& data, std::string server = "http://127.0.0.1:1/")
        : _environments({"Test", server, server})
    {
        SetAssetsFolder(VELMORA_ASSETS);
        SetDataFolder(data);
        container->BindInstance(std::ref(_environments)).As<IEnvironmentsConfig>();
        container->Bind<InMemoryPlayerPrefsRepository>().As<IPlayerPrefsRepository>();
    }
    ~TestProject()
    {
        container->Dispose();
        Waits::CancelAll();
        DestroyWaitingTasks();
    }
    TestProject(const TestProject&) = delete;
    TestProject& operator=(const TestProject&) = delete;

    // What the test has bound in the container before stays.
    void Start()
    {
        auto scene = Json::Parse(ReadFile(std::filesystem::path(VELMORA_ASSETS) / "scenes/Project.json"));
        for (auto& installer : scene["installers"].As<std::vector<std::string>>())
            container->InstantiateByName<IInstaller>(installer)->InstallBindings(*container);
        container->Run();
    }
    void StartAndDownload()
    {
        Start();
        auto downloaded = DownloadAsync();
        PlayUntil([&] { return downloaded.IsDone(); });
        downloaded.Result();
        // What came is on the disk before anything else can be saved.
        auto settled = container->Resolve<IConfigsCacheService>().SaveCacheAsync({}, {});
        PlayUntil([&] { return settled.IsDone(); });
    }
    // As the first scene does, once it is known who plays.
    Task<> DownloadAsync()
    {
        container->Resolve<UserInitialisationModel>().IsInitialised = true;
        return container->Resolve<IRemoteConfigsDownloader>().DownloadConfigsAsync({});
    }

    std::shared_ptr<Container> container = Container::Create("Project");

private:
    struct OneEnvironment : IEnvironmentsConfig
    {
        explicit OneEnvironment(EnvironmentConfig environment)
            : environment(std::move(environment))
        {
        }
        const EnvironmentConfig& ActiveEnvironment() const override { return environment; }
        bool IsDefaultEnvironment() const override { return true; }
        EnvironmentConfig environment;
    };
    OneEnvironment _environments;
};
}
