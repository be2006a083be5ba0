/*
 * Runs the game's config download against small web servers and checks which tables the game reads
 * afterwards. ConfigServer holds archives and a list, hash.csv, with the hash of each; a started
 * game fetches the list, then the archives whose hashes differ from those it has stored, and keeps
 * them unpacked below Configs. StartAndRead is one whole run, so a later run knows the earlier
 * ones only through the folder on disk. Other tests keep a project alive and call for downloads
 * while it plays. The mutex and the two atomics let a test change the server while it is answering
 * requests.
 */
#include "account/user_model.h"
#include "config/common/common_remote_config.h"
#include "config/remote/configs_cache_service.h"
#include "config/remote/remote_config_provider.h"
#include "config/remote/remote_configs_downloader.h"
#include "config/targeting/config_availability.h"
#include "engine/base/log.h"
#include "engine/outside/digest.h"
#include "engine/outside/zip.h"
#include "engine/tasks/time.h"
#include "foundation/http/http_client.h"
#include "level/records/levels_repository.h"
#include "tests/engine/local_server.h"
#include "tests/startup/test_project.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <atomic>
#include <csignal>
#include <mutex>
#include <spawn.h>
#include <sys/wait.h>

using namespace velmora;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace
{
// Any web server with a folder of files.
class ConfigServer
{
public:
    // Puts an archive there, and its row into the hash list.
    void Publish(const std::string& name, const OrderedMap<std::string, std::string>& files, std::string fromLevel = "")
    {
        auto archive = MakeZip(files);
        PublishAs(name, Sha256(archive), archive, fromLevel);
    }
    // The hash is taken as given and needn't fit the archive, which is how the broken cases are
    // made. The list is written anew from all rows, so publishing a name again replaces its row,
    // and publishing anything undoes what Put did to hash.csv.
    void PublishAs(const std::string& name, const std::string& hash, const std::string& archive,
                   std::string fromLevel = "")
    {
        std::lock_guard lock(_mutex);
        _files[name] = archive;
        // With no level the row still ends in a comma, as in "event.zip,abc,", so it has as many
        // cells as the header.
        _rows[name] = name + "," + hash + "," + fromLevel + "\n";
        _files["hash.csv"] = "file_name,hash,from_level\n";
        for (auto& [file, row] : _rows)
            _files["hash.csv"] += row;
    }
    void Put(const std::string& name, std::string content)
    {
        std::lock_guard lock(_mutex);
        _files[name] = std::move(content);
    }
    // Takes away only the file. Its row stays in the list, so the game is promised an archive and
    // then gets a 404.
    void Remove(const std::string& name)
    {
        std::lock_guard lock(_mutex);
        _files.Remove(name);
    }
    // The files asked for since the last time.
    std::vector<std::string> Asked()
    {
        std::lock_guard lock(_mutex);
        // Hands over the names and leaves an empty record, so each call covers only the requests
        // since the one before.
        return std::exchange(_asked, {});
    }
    std::string Url() const { return _server.Url("/"); }

    std::atomic<bool> HasOnlyTheList = false; // and never answers to who asks for more
    std::atomic<const char*> Late = nullptr;  // the file that comes only when this is something else

private:
    std::string AnswerTo(const std::string& request)
    {
        if (request.starts_with("POST"))
            return Answer("200 OK", "", "");                     // the game's log
        // For "GET /hash.csv HTTP/1.1" the next space is at 13, so 13 - 5 = 8 characters are
        // taken: "hash.csv".
        auto name = request.substr(5, request.find(' ', 5) - 5); // GET /name HTTP/1.1
        // Waits before taking the lock, so that Publish and Asked go on working while a file is
        // held back. Late is read again on each pass, and null or another name ends the wait. The
        // request is noted and the file looked up only afterwards, so Asked doesn't show it until
        // then, and the answer is whatever is published by that time.
        for (const char* late; (late = Late) && name == late;)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        std::lock_guard lock(_mutex);
        _asked.push_back(name);
        if (HasOnlyTheList && name != "hash.csv")
            return {};
        auto* file = _files.Find(name);
        return file ? Answer("200 OK", "", *file) : Answer("404 Not Found", "", "");
    }

    std::mutex _mutex;
    OrderedMap<std::string, std::string> _files, _rows;
    std::vector<std::string> _asked;
    // Declared last, so that it is made after the mutex and the maps its handler uses, and is gone
    // before they are.
    LocalServer _server{[this](const std::string& request) { return AnswerTo(request); }};
};

std::string Settings(const std::string& value)
{
    return "Name,Value\nLuckinessMultiplier," + value + "\n";
}

std::string Luckiness(TestProject& project)
{
    // A setting that isn't there becomes "nothing", so it fails a comparison with a readable
    // message.
    return project.container->Resolve<ICommonRemoteConfig>()
        .TryGetValue<std::string>("LuckinessMultiplier")
        .value_or("nothing");
}

std::optional<std::string> Read(TestProject& project, const std::string& name)
{
    return project.container->Resolve<IRemoteConfigProvider>().TryGetConfig(name, false);
}

// One start of the program after the other, on the same machine.
class RemoteConfigs : public testing::Test
{
protected:
    // gtest makes a new fixture for each test, so tests don't share this folder, while all
    // projects given its path within one test do.
    TemporaryFolder data;
    ConfigServer server;

    std::string StartAndRead()
    {
        TestProject project(data.Path(), server.Url());
        project.StartAndDownload();
        return Luckiness(project);
    }
    // Again, while the program runs.
    static std::string DownloadAndRead(TestProject& project)
    {
        auto downloaded = project.DownloadAsync();
        // The task may also be done because the download gave up waiting. The value read is then
        // the old one.
        PlayUntil([&] { return downloaded.IsDone(); }, 0.1);
        return Luckiness(project);
    }
    // The server has version 3, and doesn't get done with it.
    std::unique_ptr<TestProject> StartBeforeTheNewOnesCome()
    {
        // A full run stores version 2 first. Then the list names version 3 while its archive is
        // held back, so the download ends without it and "2" stays in use. Late is still set on
        // return: the caller lets the archive go by setting it to null.
        server.Publish("tables.zip", {{"common.csv", Settings("2")}});
        StartAndRead();
        server.Publish("tables.zip", {{"common.csv", Settings("3")}});
        server.Late = "tables.zip";
        auto project = std::make_unique<TestProject>(data.Path(), server.Url());
        project->Start();
        EXPECT_EQ(DownloadAndRead(*project), "2");
        return project;
    }
};

TEST_F(RemoteConfigs, AreDownloadedOnceAndUsed)
{
    server.Publish("tables.zip", {{"common.csv", Settings("2")}});
    server.Publish("levels.zip", {{"level_1.json", "{}"}});
    EXPECT_EQ(StartAndRead(), "2");
    EXPECT_THAT(server.Asked(), UnorderedElementsAre("hash.csv", "tables.zip", "levels.zip"));

    // The stored hashes equal those in the list, so the list is all that is asked for.
    EXPECT_EQ(StartAndRead(), "2");
    EXPECT_THAT(server.Asked(), ElementsAre("hash.csv"));

    server.Publish("tables.zip", {{"common.csv", Settings("3")}});
    {
        TestProject project(data.Path(), server.Url());
        project.StartAndDownload();
        EXPECT_EQ(Luckiness(project), "3");
        EXPECT_EQ(Read(project, "level_1.json"), "{}");
    }
    EXPECT_THAT(server.Asked(), ElementsAre("hash.csv", "tables.zip"));
    // The list, the map, and a folder for each archive.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(data.Path() / "Configs"), {}), 4);

    TestProject alone(data.Path());
    alone.StartAndDownload();
    EXPECT_EQ(Luckiness(alone), "3") << "the server is gone, its tables are still here";
}

// Starts from a good version 2, spoils the server in one way after another and expects each run to
// keep "2". The cases add up on the same server: a PublishAs brings back a proper list, and the
// missing archive is the one listed by the case before it.
TEST_F(RemoteConfigs, SurviveAServerThatTalksNonsense)
{
    server.Publish("tables.zip", {{"common.csv", Settings("2")}});
    StartAndRead();
    std::string surprises;
    LogListener listener(
        [&](const LogLine& line)
        {
            if (line.text.contains("nobody waited"))
                surprises += line.text;
        });
    // A well-formed hash that belongs neither to the stored archive nor to the contents published
    // with it. It has to differ from the stored one, or the game would have no reason to ask for
    // the archive.
    auto good = Sha256("new");
    struct Case
    {
        const char* name;
        std::function<void()> spoil;
    };
    for (auto& [name, spoil] :
         {
             Case{"a login page in place of the list",
                  [&] { server.Put("hash.csv", "<html>\n<body>Welcome, guest</body>\n</html>"); }},
             Case{"an empty list", [&] { server.Put("hash.csv", "file_name,hash\n"); }},
             Case{"no archive", [&] { server.PublishAs("tables.zip", good, "no archive"); }},
             Case{"an archive that writes elsewhere",
                  [&] { server.PublishAs("tables.zip", good, MakeZip({{"../escaped", "x"}})); }},
             Case{"a fingerprint that leads elsewhere",
                  [&] { server.PublishAs("tables.zip", "..", MakeZip({{"common.csv", Settings("9")}})); }},
             Case{"a missing archive", [&] { server.Remove("tables.zip"); }},
             Case{"several broken archives",
                  [&]
                  {
                      server.PublishAs("tables.zip", good, "no archive");
                      server.PublishAs("other.zip", Sha256("other"), "no archive");
                  }},
         })
    {
        spoil();
        EXPECT_EQ(StartAndRead(), "2") << name;
        // Each archive has a folder of its own in Configs, so "../escaped" would land right in
        // Configs.
        EXPECT_FALSE(std::filesystem::exists(data.Path() / "Configs" / "escaped")) << name;
    }
    EXPECT_EQ(surprises, "");
    server.Publish("tables.zip", {{"common.csv", Settings("3")}});
    // The last case left other.zip in the list, so it gets a good archive as well.
    server.Publish("other.zip", {{"other.csv", ""}});
    EXPECT_EQ(StartAndRead(), "3");
}

TEST_F(RemoteConfigs, ThatNeverCameAreThoseOfTheGame)
{
    // The value that the game brings along, learnt from a run with an empty folder and no server.
    // The lambda is called at once, so its project is gone before the next one starts.
    auto packaged = [&]
    {
        TemporaryFolder fresh;
        TestProject project(fresh.Path());
        project.StartAndDownload();
        return Luckiness(project);
    }();
    server.PublishAs("config.zip", "new", "no archive");
    EXPECT_EQ(StartAndRead(), packaged);
    // A failed archive must not count as done: the next start has to ask for the same name again.
    server.Publish("config.zip", {{"common.csv", Settings("7")}});
    EXPECT_EQ(StartAndRead(), "7") << "it is tried again";
}

TEST_F(RemoteConfigs, DontKeepThePlayerOutForAnArchiveThatCantBeHad)
{
    server.Publish("tables.zip", {{"common.csv", Settings("2")}});
    struct Case
    {
        const char* name;
        std::function<void()> spoil;
    };
    for (auto& [name, spoil] :
         {
             Case{"it isn't there", [&] { server.PublishAs("event.zip", "abc", ""), server.Remove("event.zip"); }},
             Case{"it is no archive", [&] { server.PublishAs("event.zip", "abc", "no archive"); }},
             Case{"its fingerprint leads elsewhere",
                  [&] { server.PublishAs("event.zip", "../abc", MakeZip({{"a", "b"}})); }},
             Case{"its name leads elsewhere", [&] { server.PublishAs("../event.zip", "abc", MakeZip({{"a", "b"}})); }},
         })
    {
        spoil();
        TemporaryFolder fresh;
        // The second address is one where no server is expected, and the folder is the same. The
        // value must then come from what the first start stored, although one of its archives
        // never arrived.
        for (auto& url : {server.Url(), std::string("http://127.0.0.1:1/")})
        {
            TestProject project(fresh.Path(), url);
            project.StartAndDownload();
            EXPECT_EQ(Luckiness(project), "2") << name;
        }
    }
}

TEST_F(RemoteConfigs, ThatWereDamagedAreFetchedAgain)
{
    server.Publish("config.zip", {{"common.csv", Settings("7")}, {"features.csv", "feature_name,is_enabled\n"}});
    auto packaged = [&]
    {
        TemporaryFolder fresh;
        TestProject project(fresh.Path());
        project.StartAndDownload();
        return Luckiness(project);
    }();
    auto isFile = [](auto& file) { return file.path().filename() == "common.csv"; };
    // The plus turns each lambda into a plain function pointer, which gives the list a single
    // type. The last damage keeps 15 bytes: the 11 of "Name,Value" with its line end, then "Luck".
    // The header is whole and the row is cut.
    for (auto damage : {+[](const std::filesystem::path& file) { std::filesystem::remove(file); },
                        +[](const std::filesystem::path& file) { std::filesystem::resize_file(file, 0); },
                        +[](const std::filesystem::path& file) { std::filesystem::resize_file(file, 15); }})
    {
        auto spoil = [&]
        {
            std::filesystem::recursive_directory_iterator files(data.Path());
            damage(std::ranges::find_if(files, isFile)->path());
        };
        // This start puts the folder in order, also after the damage of the round before. With the
        // server there, a damaged file is fetched again; without it, the game takes its own value
        // and not what is left of the file.
        EXPECT_EQ(StartAndRead(), "7");
        spoil();
        EXPECT_EQ(StartAndRead(), "7");
        spoil();
        TestProject alone(data.Path());
        alone.StartAndDownload();
        EXPECT_EQ(Luckiness(alone), packaged);
    }
}

TEST_F(RemoteConfigs, DontWaitLongForAServerThatSaysNothing)
{
    server.Publish("tables.zip", {{"common.csv", Settings("2")}});
    StartAndRead();
    std::atomic<int> asked = 0;
    // Counts the GETs only, as the game also posts its log.
    LocalServer silent([&](const std::string& request) { return asked += request.starts_with("GET"), std::string(); });
    server.Publish("tables.zip", {{"common.csv", Settings("3")}});
    auto stored = data.Path() / "Configs" / "actual_hash.csv";
    // Makes the stored list name a hash that the stored archive doesn't have, as if a newer list
    // had come without its archive. Finding the old hash relies on MakeZip giving the same bytes
    // for the same files.
    WriteFile(stored, ReplaceAll(ReadText(stored), Sha256(MakeZip({{"common.csv", Settings("2")}})), "newer"));

    TestProject project(data.Path(), silent.Url("/"));
    project.Start();
    // The first download may wait 1.5 seconds for the list, the second not at all, and half a
    // second is allowed on top. The single request counted below covers both of them.
    for (double longest : {1.5, 0.})
    {
        double start = Time::RealNow;
        auto downloaded = project.DownloadAsync();
        PlayUntil([&] { return downloaded.IsDone(); }, 0.1);
        EXPECT_EQ(Luckiness(project), "2");
        EXPECT_LE(Time::RealNow - start, longest + 0.5);
    }
    PlayUntil([&] { return asked > 0; }); // however late the server comes to read it
    EXPECT_EQ(asked, 1) << "the newer archive isn't asked for";
}

TEST_F(RemoteConfigs, DontWaitLongForFilesThatNeverCome)
{
    server.Publish("tables.zip", {{"common.csv", Settings("2")}});
    StartAndRead();
    server.Publish("tables.zip", {{"common.csv", Settings("3")}});
    server.HasOnlyTheList = true;
    TestProject project(data.Path(), server.Url());
    project.Start();
    // The two limits add up to 1.5 + 4 = 5.5 seconds, which leaves half a second to spare.
    double start = Time::RealNow;
    auto downloaded = project.DownloadAsync();
    PlayUntil([&] { return downloaded.IsDone(); }, 0.1);
    EXPECT_EQ(Luckiness(project), "2");
    EXPECT_LE(Time::RealNow - start, 6) << "1.5 for the list, 4 for the files";
}

TEST_F(RemoteConfigs, ThatComeLateAreThereTheNextTime)
{
    // In the first round 2 is stored and 3 comes late. In the second 3 is published again and 4
    // comes late, so the old value is "2" and then "3".
    int version = 2;
    for (auto* late : {"hash.csv", "tables.zip"})
    {
        server.Publish("tables.zip", {{"common.csv", Settings(std::to_string(version))}});
        auto old = StartAndRead();
        server.Publish("tables.zip", {{"common.csv", Settings(std::to_string(++version))}});
        server.Late = late;
        TestProject project(data.Path(), server.Url());
        project.Start();
        EXPECT_EQ(DownloadAndRead(project), old) << late;
        // Lets the file through after the download has given up on it. The cache still takes it
        // in, but the provider goes on reading the old table until another download is run.
        server.Late = nullptr;
        PlayUntil([&] { return project.container->Resolve<IConfigsCacheService>().IsConfigActual("tables.zip"); });
        EXPECT_EQ(Read(project, "common.csv"), Settings(old)) << "all stays as it is while they play";
        PlayUntil([&] { return DownloadAndRead(project) == std::to_string(version); });
    }
}

TEST_F(RemoteConfigs, ThatComeLateAreNotTakenForNewerOnes)
{
    auto project = StartBeforeTheNewOnesCome();
    ConfigServer newer;
    newer.Publish("tables.zip", {{"common.csv", Settings("4")}});
    project->ChooseServer(newer.Url());
    auto& cache = project->container->Resolve<IConfigsCacheService>();
    auto asked = cache.InitOrWaitForFinishAsync({});
    PlayUntil([&] { return asked.IsDone(); });
    // Noted while version 3 is still held back. A different hash after the release tells that the
    // cache has changed, and only then comes the last download, which must end with the 4 of the
    // newer server.
    auto old = cache.TryGetCachedHash("tables.zip");
    server.Late = nullptr;
    PlayUntil([&] { return cache.TryGetCachedHash("tables.zip") != old; });
    EXPECT_EQ(DownloadAndRead(*project), "4");
}

TEST_F(RemoteConfigs, ThatComeLateAreNotTakenForThoseOfOtherServers)
{
    auto project = StartBeforeTheNewOnesCome();
    ConfigServer other;
    other.Publish("tables.zip", {{"common.csv", Settings("4")}});
    project->ChooseServer(other.Url());
    project->container->Resolve<IConfigsCacheService>().ClearCache();
    PlayUntil([&] { return DownloadAndRead(*project) == "4"; });
    // Empties the record, which still holds earlier requests. A held request is noted only when it
    // is released, so a name that turns up now means the late archive is being answered.
    server.Asked();
    server.Late = nullptr;
    PlayUntil([&] { return !server.Asked().empty(); });
    // A late archive that is rightly ignored gives no sign to wait for. The lambda keeps its own
    // counter and is true at the 101st call, which gives the game time to handle the answer.
    PlayUntil([frames = 0]() mutable { return ++frames > 100; });
    EXPECT_EQ(DownloadAndRead(*project), "4");
}

// A table as a server would have it, with one thing wrong.
TEST_F(RemoteConfigs, TakeFromTheGameWhatTheServerHasSpoilt)
{
    std::string head = "order,attempt,name,released,coins_reward,reward_per_shot,chargeable_booster_max_charge,"
                       "tutorial,level_difficulty\n";
    // row(2, "5") gives "2,1,new.json,true,5,2,8,,Regular": nine cells for the nine columns, with
    // the tutorial left empty.
    auto row = [](int level, const std::string& coins)
    { return fmt::format("{},1,new.json,true,{},2,8,,Regular\n", level, coins); };
    struct Case
    {
        const char* name;
        std::string table;
        std::vector<std::string> files; // of the levels 1 to 3
    };
    // A row that can't be read costs only its own level, which then comes from the game. Level 3
    // has no row in the first three tables, so it doesn't exist and isn't filled in. Only a table
    // that names no level at all gives way to the game's levels as a whole.
    for (auto& [name, table, files] :
         {Case{"all is well", head + row(1, "5") + row(2, "5"), {"new.json", "new.json", ""}},
          Case{"a bad cell", head + row(1, "5") + row(2, "five"), {"new.json", "level_2.json", ""}},
          Case{"a missing column",
               ReplaceAll(head, "coins_reward", "coins") + row(1, "5") + row(2, "5"),
               {"level_1.json", "level_2.json", ""}},
          Case{"no levels that can be read", "<html>\n</html>", {"level_1.json", "level_2.json", "level_3.json"}},
          Case{"no levels", head, {"level_1.json", "level_2.json", "level_3.json"}},
          Case{"an empty file", "", {"level_1.json", "level_2.json", "level_3.json"}}})
    {
        server.Publish("tables.zip", {{"levels_order.csv", table}});
        TestProject project(data.Path(), server.Url());
        project.StartAndDownload();
        auto& levels = project.container->Resolve<ILevelsRepository>();
        // A level that isn't found becomes a default LevelVo, which is compared with the empty
        // path.
        for (int level : {1, 2, 3})
            EXPECT_EQ(levels.FindLevelVoById(level).value_or(LevelVo()).ConfigFilePath, files[level - 1])
                << name << ", level " << level;
    }
}

// Nobody can go on behind "Time to update".
TEST_F(RemoteConfigs, CallTheGameTooOldOnlyWhenTheySaySo)
{
    // One table says no: a whole row that starts at 900.1. Headers without rows, a header cut
    // short and pages of HTML name no version, so they must leave the game open.
    for (auto& [table, isSupported] :
         std::vector<std::pair<std::string, bool>>{{"from_app_version,platforms\n0.1,Linux", true},
                                                   {"from_app_version\n900.1", false},
                                                   {"from_app_version,platforms\n", true},
                                                   {"from_app_version,platforms", true},
                                                   {"from_app_ver", true},
                                                   {"<html><body>Welcome, guest</body></html>", true},
                                                   {"<html>\n<body>Welcome, guest\n", true}})
    {
        server.Publish("tables.zip", {{"active_versions.csv", table}});
        TestProject project(data.Path(), server.Url());
        project.StartAndDownload();
        EXPECT_EQ(project.container->Resolve<IAppVersionModel>().IsAppVersionSupported, isSupported) << table;
    }
}

TEST_F(RemoteConfigs, OfANewGameReplaceTheOldWithoutAServer)
{
    TemporaryFolder game;
    auto package = [&](const std::string& value)
    {
        auto archive = MakeZip({{"common.csv", Settings(value)}});
        WriteFolder(game.Path() / "EmbeddedConfigs",
                    {{"hash.csv", "file_name,hash\ntables.zip," + Sha256(archive)}, {"tables.zip", archive}});
    };
    // Both rounds use the same data folder, so the second finds what the first left there. The "2"
    // of the new package has to win, with no server to bring it.
    for (std::string version : {"1", "2"})
    {
        package(version);
        TestProject project(data.Path());
        AddAssetsFolder(game.Path());
        project.StartAndDownload();
        EXPECT_EQ(Luckiness(project), version);
    }
}

TEST_F(RemoteConfigs, ThatCantBeHadAreTold)
{
    TemporaryFolder nothing;
    TestProject project(data.Path(), server.Url());
    bool isTold = false;
    auto client = Make<EngineWebRequestHttpClient>();
    // Attached before the start, so that early failures are heard too. Once one of them asks to be
    // shown, isTold stays true whatever follows.
    client->OnRequestFailed.Add(this, [&](const std::exception_ptr&, bool show) { isTold |= show; });
    project.Start([&](Container& container) { container.BindInstance(client).As<IHttpClient>(); });
    // The assets are swapped for an empty folder after the start and before the download. The
    // server has no hash.csv yet either, so there is nothing to fall back on and the task ends
    // faulted.
    SetAssetsFolder(nothing.Path());
    auto first = project.DownloadAsync();
    PlayUntil([&] { return first.IsDone(); });
    EXPECT_TRUE(first.IsFaulted());
    EXPECT_TRUE(isTold);

    // Nothing is stuck: with the server back, the next run succeeds.
    server.Publish("tables.zip", {{"common.csv", Settings("2")}});
    auto second = project.DownloadAsync();
    PlayUntil([&] { return second.IsDone(); });
    EXPECT_EQ(Luckiness(project), "2");
}

TEST_F(RemoteConfigs, AreFetchedBeforeTheirLevels)
{
    server.Publish("tables.zip", {{"common.csv", Settings("2")}});
    server.Publish("soon.zip", {{"level_20.json", "20"}}, "20");
    server.Publish("later.zip", {{"level_21.json", "21"}}, "21");
    TestProject project(data.Path(), server.Url());
    auto preferences = Make<InMemoryPlayerPrefsRepository>();
    // At level 4 the archive for level 20 isn't fetched yet. At level 5 it is, while the one for
    // 21 still isn't: archives come 15 levels ahead, and 5 + 15 = 20.
    preferences->SetInt("UserLevel", 4);
    project.StartAndDownload([&](Container& container)
                             { container.BindInstance(preferences).As<IPlayerPrefsRepository>(); });
    EXPECT_EQ(Read(project, "level_20.json"), std::nullopt);

    project.container->Resolve<IUserModel>().SetUserLevel(5);
    PlayUntil([&] { return Read(project, "level_20.json") == "20"; });
    // The record covers the whole run and has the list once, so reaching a level doesn't ask for
    // the list again.
    EXPECT_THAT(server.Asked(), ElementsAre("hash.csv", "tables.zip", "soon.zip"));
    EXPECT_EQ(Read(project, "level_21.json"), std::nullopt);
}

TEST_F(RemoteConfigs, AreReadByPlainNamesOnly)
{
    // The unpacked tables lie two folders below data, so "../../secret.csv" would lead exactly
    // here.
    WriteFile(data.Path() / "secret.csv", "secret");
    server.Publish("tables.zip", {{"common.csv", Settings("2")}, {"empty.csv", ""}});
    TestProject project(data.Path(), server.Url());
    project.StartAndDownload();
    EXPECT_TRUE(Read(project, "common.csv"));
    // The empty table is in the archive, yet it reads like one that doesn't exist.
    for (std::string name : {"../../secret.csv", "..", "", "empty.csv", "missing.csv"})
        EXPECT_EQ(Read(project, name), std::nullopt) << name;

    auto& cache = project.container->Resolve<IConfigsCacheService>();
    int cleared = 0;
    cache.CacheCleared.Add(this, [&] { cleared++; });
    cache.ClearCache();
    EXPECT_EQ(cleared, 1);
    EXPECT_FALSE(cache.IsInitialised());
    EXPECT_FALSE(std::filesystem::exists(data.Path() / "Configs"));
    EXPECT_EQ(Read(project, "common.csv"), std::nullopt);
}

// ---- A program that is killed while it downloads

constexpr auto ServerVariable = "VELMORA_TEST_SERVER";
// The test below sets both variables, and the program it starts inherits them through environ.
constexpr auto DataVariable = "VELMORA_TEST_DATA";

// Not a test of its own: what the next one kills.
TEST(KilledDownload, DISABLED_Program)
{
    // Without the variables there is no server or folder to work with, and the null from getenv
    // must not reach the project.
    if (!std::getenv(ServerVariable))
        GTEST_SKIP();
    TestProject project(std::getenv(DataVariable), std::getenv(ServerVariable));
    project.StartAndDownload();
}

TEST_F(RemoteConfigs, SurviveAKillAtAnyMoment)
{
    constexpr int Files = 100; // so that unpacking them takes a while
    auto publish = [&](const std::string& version)
    {
        OrderedMap<std::string, std::string> files{{"common.csv", Settings(version)}};
        // Each file begins with the version, so a folder mixed from two versions shows when its
        // files are compared with common.csv.
        for (int i = 0; i < Files; i++)
            files.Add(fmt::format("level_{}.json", i), version + std::string(10'000, 'x'));
        server.Publish("tables.zip", files);
    };
    publish("1");
    StartAndRead();
    setenv(ServerVariable, server.Url().c_str(), 1);
    setenv(DataVariable, data.Path().c_str(), 1);

    std::string before = "1";
    // The delays count from the request for the archive, so the kills fall at different points of
    // receiving and storing it. The version grows by a digit each round, "11", then "111", so no
    // two are alike.
    for (int milliseconds : {0, 5, 20, 50, 150})
    {
        auto version = before + "1";
        publish(version);
        // Forgets the requests of earlier runs, which would otherwise end the wait below at once.
        server.Asked();
        // On Linux this path leads the child to the same binary. The filter picks the program
        // above, which is disabled and so has to be allowed as well.
        std::string program = "/proc/self/exe", filter = "--gtest_filter=KilledDownload.*",
                    disabled = "--gtest_also_run_disabled_tests";
        char* arguments[] = {program.data(), filter.data(), disabled.data(), nullptr};
        pid_t process = 0;
        ASSERT_EQ(posix_spawn(&process, program.c_str(), nullptr, nullptr, arguments, environ), 0);
        while (!std::ranges::count(server.Asked(), "tables.zip"))
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
        kill(process, SIGKILL);
        // The killed process must be gone before another project opens its folder.
        waitpid(process, nullptr, 0);

        {
            // Without a server, what is read here is what the killed program left behind.
            TestProject alone(data.Path());
            alone.StartAndDownload();
            auto found = Luckiness(alone);
            EXPECT_THAT(found, testing::AnyOf(before, version)) << "whole, old or new";
            for (int i = 0; i < Files; i++)
                EXPECT_EQ(Read(alone, fmt::format("level_{}.json", i)), found + std::string(10'000, 'x'));
        }
        EXPECT_EQ(StartAndRead(), version);
        before = version;
    }
    publish("last");
    StartAndRead();
    // The list, the map and one folder: the remains of killed runs and old versions are gone.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(data.Path() / "Configs"), {}), 3) << "nothing is left";
}
}
