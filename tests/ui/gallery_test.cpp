#include "animation/tweens/appear_effect.h"
#include "economy/rewards/reward_row.h"
#include "engine/scene/settings.h"
#include "engine/widgets/scroll_view.h"
#include "tests/ui/stage.h"
#include "ui/parts/event_icon.h"
#include "ui/windows/base_window.h"

#include <algorithm>
#include <filesystem>

namespace velmora
{
namespace
{
// All parts of windows on two pages, as players see them. Look at them in build/widget_gallery.png and
// build/parts_gallery.png.
class WidgetGallery : public Stage
{
protected:
    SceneObject& Page(const char* name)
    {
        auto& page = Instantiate(name, &frame->Object());
        FrameLoop::Play(0.1);
        return page;
    }
};

TEST_F(WidgetGallery, ShowsTheWidgets)
{
    Page("WidgetGallery");
    KeepPicture("widget_gallery");
    EXPECT_EQ(Problems(), "");
}

TEST_F(WidgetGallery, ShowsThePartsOfWindows)
{
    auto& parts = Page("PartsGallery");
    auto time = [&](const char* path, double hours)
    { parts.Find(path)->GetInChildren<Countdown>()->SetTimeLeft(TimeSpan::FromHours(hours)); };
    time("Icons/Race", 27.5);
    time("Icons/Album", 5.126);
    time("Icons/Timers/Short", 99);
    time("Icons/Timers/Lives", 2.2);
    parts.Find("Icons/Race")->Require<EventIcon>().SetBadge("!");
    parts.Find("Icons/Album")->Require<EventIcon>().SetBadge("128");
    parts.Find("Rewards")->Require<RewardRow>().ShowRewards(
        {{"UnlimitedLives", 3600}, {"Coins", 500}, {"GridItemType", "MultiColorBooster", 1}},
        TasksProgressionRewardItemViewProvider(FindSettings<RewardItemViews>("reward_item_views")->Entries));
    FrameLoop::Play(1);
    KeepPicture("parts_gallery");
    EXPECT_EQ(Problems(), "");
}

// Short and long, narrow and wide, with one button and with two.
TEST_F(WidgetGallery, PopupsAreAsHighAsWhatTheyHold)
{
    auto& page = Page("PopupsPage");
    for (auto* effect : page.GetAllInChildren<AppearEffect>())
        if (effect->To() == 1)
            effect->Complete();
    auto& list = *page.Find("List/Popup/Frame/List");
    for (int i = 0; i < 12; i++)
        Instantiate("PlayerRow", list.Find("Rows"));
    FrameLoop::Play(0.1);
    list.Require<ScrollView>().SetScrolledPart({0, 0.3f});
    FrameLoop::Play(0.1);
    KeepPicture("popups");
    EXPECT_EQ(Problems(), "");
    auto& frame = *page.Find("Two/MessagePopup/Frame");
    EXPECT_GT(frame.Size().y, 700);
    frame.Find("Picture")->SetActive(false);
    FrameLoop::Play(0.1);
    EXPECT_LT(frame.Size().y, 500);
}

std::vector<std::string> Windows()
{
    std::vector<std::string> names;
    for (auto& file : std::filesystem::recursive_directory_iterator(VELMORA_ASSETS "/templates/ui/windows"))
        if (file.path().extension() == ".json")
            names.push_back(file.path().stem().string());
    std::ranges::sort(names);
    return names;
}

// Each window as its file says it looks, before its presenter fills it: build/windows/NAME.png. Only one:
// ui_tests --gtest_filter='*/RateUsPopup'
class WindowGallery : public WidgetGallery, public testing::WithParamInterface<std::string>
{
};

TEST_P(WindowGallery, Shows)
{
    std::filesystem::create_directories(VELMORA_TESTS "/../build/windows");
    auto& name = GetParam();
    auto& window = Instantiate(name, &frame->Object());
    auto* view = window.Get<BaseWindow>();
    ASSERT_TRUE(view) << "has no window's component at its root";
    frame->RegisterScreen(name, *view);
    frame->OpenWindow(name);
    FrameLoop::Play(1);
    KeepPicture("windows/" + name);
    EXPECT_EQ(Problems(), "");
    if (auto* close = window.Find("Frame/Close"); close && close->IsActive())
        EXPECT_EQ(view->CloseButton(), close->Get<Button>()) << "its X does nothing";
    for (auto* label : window.GetAllInChildren<Label>())
    {
        Vec2 room = label->Object().Size(), text = label->Layout().Size();
        EXPECT_TRUE(text.x <= room.x * 1.05f && text.y <= room.y * 1.1f)
            << label->Object().Path() << ": \"" << label->Text() << "\" has no room";
    }
    for (auto* button : window.GetAllInChildren<Button>())
        if (button->Object().Name() == "Ok")
            EXPECT_EQ(view->OkButton(), button) << "its \"Ok\" does nothing: name it as the okButton";
}
INSTANTIATE_TEST_SUITE_P(Every, WindowGallery, testing::ValuesIn(Windows()),
                         [](auto& window)
                         {
                             auto name = window.param;
                             std::erase_if(name, [](char c) { return !std::isalnum(c) && c != '_'; });
                             return name;
                         });
}
}
