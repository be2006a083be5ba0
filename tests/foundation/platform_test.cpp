#include "engine/base/assets.h"
#include "engine/base/log.h"
#include "engine/loop/frame_loop.h"
#include "engine/tasks/waits.h"
#include "foundation/platform/app_store_page_redirector.h"
#include "foundation/platform/engine_services_initializer.h"
#include "foundation/platform/mail_sender.h"
#include "foundation/platform/screen_resolution.h"
#include "services/online_services.h"
#include "tests/engine/fake_program.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;
using testing::HasSubstr;

namespace
{
TEST(Platform, MailsKeepTheirTextsApart)
{
    FakeProgram desktop("xdg-open");
    MailSender().SendEmail("help?bcc=all@example.com", "Hello world & co", "Größe: 100%\n+1");
    EXPECT_EQ(desktop.WaitForWords(), "mailto:help%3Fbcc%3Dall@example.com?subject=Hello%20world%20%26%20co"
                                      "&body=Gr%C3%B6%C3%9Fe%3A%20100%25%0A%2B1|");
}

TEST(Platform, TheStorePageOpensWhereThereIsOne)
{
    TemporaryFolder assets;
    SetAssetsFolder(assets.Path());
    std::string log;
    auto listener = NoteLog(log);
    AppStorePageRedirector().RedirectToAppPageOnStore();
    EXPECT_THAT(log, HasSubstr("Can't show store page. Platform (Linux) is not supported"));

    FakeProgram desktop("xdg-open");
    WriteFile(assets.Path() / "settings" / "store_links.json", R"({"linux": "https://example.com/velmora"})");
    AppStorePageRedirector().RedirectToAppPageOnStore();
    EXPECT_EQ(desktop.WaitForWords(), "https://example.com/velmora|");
}

TEST(Platform, WithoutOnlineServicesThereIsStillAGame)
{
    auto usual = services::OnlineServices::StartAsync;
    services::OnlineServices::StartAsync = []() -> Task<>
    {
        co_await NextFrame();
        throw std::runtime_error("no network");
    };
    std::string log;
    auto listener = NoteLog(log);
    auto services = Make<EngineServicesInitializer>();
    services->Initialize();
    FrameLoop::Step();
    EXPECT_FALSE(services->Initialized());
    EXPECT_THAT(log, HasSubstr("Initialize failed, error=\"no network\""));
    services::OnlineServices::StartAsync = usual;
    services->Initialize();
    EXPECT_TRUE(services->Initialized());
}

TEST(Platform, TellsWhenTheWindowChanges)
{
    auto before = Screen::Size;
    ScreenResolutionModel model;
    ScreenResolutionController controller(model);
    std::vector<float> widths;
    model.CurrentResolutionChanged.Add(&model, [&](Vec2 size) { widths.push_back(size.x); });
    for (float width : {540, 540, 1920})
    {
        Screen::Size = {width, 960};
        controller.Tick();
    }
    EXPECT_THAT(widths, ElementsAre(540, 1920));
    Screen::Size = before;
}
}
