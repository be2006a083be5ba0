#pragma once

#include "config/remote/configs_cache_service.h"
#include "config/remote/remote_configs_downloader.h"
#include "engine/container/container.h"
#include "engine/outside/files.h"
#include "engine/outside/saved_values.h"
#include "engine/outside/session.h"
#include "engine/scene/scene_manager.h"
#include "engine/tasks/waits.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "tests/engine/play_until.h"
#include "tests/engine/temporary_folder.h"

namespace velmora
{
// The project's scene as the program opens it, with the game's own content and a server of the test's choice: none
// unless it names one. What is kept is in `data`, so the next project there starts where this one ended.
class TestProject
{
public:
    explicit TestProject(const std::filesystem::path& data, std::string server = "http://127.0.0.1:1/")
        : _environments({"Test", server, server})
        , _saved(data / "saved")
        , _session(data / "sessions")
    {
        SetAssetsFolder(VELMORA_ASSETS);
        SetDataFolder(data);
    }
    ~TestProject()
    {
        SceneManager::CloseAll();
        SceneManager::Installing.Remove(this);
        Waits::CancelAll();
        DestroyWaitingTasks();
    }
    TestProject(const TestProject&) = delete;
    TestProject& operator=(const TestProject&) = delete;

    // What the test binds takes the place of the game's own.
    void Start(std::function<void(Container& container)> bind = {})
    {
        SceneManager::Installing.Add(
            this,
            [this, bind](const std::string&, Container& project)
            {
                if (project.Parent())
                    return;
                container = project.Self().lock();
                if (bind)
                    bind(project);
                project.BindInstance(std::ref(_environments)).As<IEnvironmentsConfig>();
                project.BindInstance(std::ref(_saved));
                project.BindInstance(std::ref(_session));
                project.Bind<InMemoryPlayerPrefsRepository>().As<IPlayerPrefsRepository>().IfFree();
            });
        SceneManager::OpenProject();
    }
    void StartAndDownload(std::function<void(Container& container)> bind = {})
    {
        Start(std::move(bind));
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

    // As testers do in the console.
    void ChooseServer(std::string server) { _environments.environment.AssetsServer = std::move(server); }

    std::shared_ptr<Container> container; // from the start on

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
    SavedValues _saved;
    Session _session;
};
}
