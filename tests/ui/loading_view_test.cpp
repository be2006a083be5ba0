#include "analytics/loading_progress_analytic_event_sender.h"
#include "engine/tasks/time.h"
#include "lobby/loading_tips/loading_tips_configuration_service.h"
#include "tests/analytics/heard_events.h"
#include "tests/ui/stage.h"
#include "ui/loading/loading_presenter.h"

namespace velmora
{
namespace
{
class LoadingViews : public Stage
{
protected:
    LoadingViews()
    {
        config.DefaultViewTemplate = Template<BaseLoadingView>("LoadingView");
        config.Entries = {{Template<BaseLoadingView>("CloudsLoadingView"), "Level", "Lobby"},
                          {Template<BaseLoadingView>("SoftLoadingView"), "Lobby", "Level"}};
        presenter = Make<LoadingPresenter>(lifetime.Token(), loading, config, *frame);
        presenter->Initialize();
        presenter->LoadingViewInstantiated.Add(this, [this](BaseLoadingView&, const std::string&) { views++; });
    }

    // Goes on until the test says how it ends.
    Task<bool> Load(std::function<float()> progress = [] { return 0.0f; })
    {
        work = {};
        isSuccessful = true;
        loading.Enqueue(1, Make<LoadingTask>([this] { return work.Task(); }, progress, [this] { return isSuccessful; }),
                        LoadingStepNames::Default);
        return loading.StartLoadingAsync({}, "Test");
    }
    void End(bool successful = true)
    {
        isSuccessful = successful;
        work.SetResult();
        Play(1);
    }
    void Play(double seconds)
    {
        for (double end = Time::Now + seconds; Time::Now < end; FrameLoop::Step())
            presenter->Tick();
    }
    BaseLoadingView* View() { return frame->Object().GetInChildren<BaseLoadingView>(); }
    Slider& Bar() { return *View()->Object().Find("Bar")->Get<Slider>(); }

    CancellationSource lifetime;
    LoadingController loading{lifetime.Token()};
    LoadingViewConfig config;
    std::shared_ptr<LoadingPresenter> presenter;
    CompletionSource<> work;
    bool isSuccessful = true;
    int views = 0;
};

TEST_F(LoadingViews, FollowTheProgressAndGoWhenAllIsThere)
{
    presenter->ShowLoadingProgressLabel = true;
    float progress = 0.4f;
    auto run = Load([&] { return progress; });
    Play(0.1);
    EXPECT_GT(Bar().Value(), 1);
    EXPECT_LT(Bar().Value(), 39) << "it doesn't jump";
    Play(2);
    EXPECT_NEAR(Bar().Value(), 40, 0.5f);
    EXPECT_EQ(View()->Object().Find("Bar/Text")->Get<Label>()->Text(), "40%");
    EXPECT_FALSE(View()->Object().Find("Bar/Star")->IsActive());
    KeepPicture("loading_view");
    progress = 1;
    Play(0.3);
    EXPECT_TRUE(View()->Object().Find("Bar/Star")->IsActive());
    End();
    EXPECT_TRUE(run.Result());
    EXPECT_FALSE(View());
    EXPECT_EQ(Problems(), "");
}

TEST_F(LoadingViews, GoWithAFullBarAndComeWithAnEmptyOne)
{
    auto run = Load();
    work.SetResult();
    Play(0.1);
    EXPECT_EQ(Bar().Value(), 100) << "however soon it is over";
    Play(1);
    run = Load();
    Play(0.1);
    EXPECT_EQ(Bar().Value(), 0) << "nothing of the last one's haste is left";
    End();
}

TEST_F(LoadingViews, StayAfterAFailureWhenThereIsNothingBehindThem)
{
    presenter->ShouldHideOnFailedLoading = false;
    auto failed = Load();
    End(false);
    EXPECT_FALSE(failed.Result());
    auto* left = View();
    ASSERT_TRUE(left);
    auto second = Load();
    EXPECT_EQ(View(), left);
    End();
    EXPECT_FALSE(View());
    EXPECT_EQ(views, 2);

    presenter->ShouldHideOnFailedLoading = true;
    auto third = Load();
    End(false);
    EXPECT_FALSE(View());
    EXPECT_EQ(Problems(), "");
}

TEST_F(LoadingViews, DifferByTheWay)
{
    presenter->ChooseView("Level", "Lobby");
    auto run = Load();
    Play(1);
    EXPECT_TRUE(dynamic_cast<AnimatorLoadingView*>(View()));
    KeepPicture("loading_clouds");
    End();
    EXPECT_FALSE(View());
    presenter->ChooseView("Lobby", "Level");
    run = Load();
    EXPECT_TRUE(dynamic_cast<SimpleLoadingView*>(View()));
    Play(0.1);
    float alpha = View()->Object().Get<CanvasGroup>()->Alpha();
    EXPECT_TRUE(alpha > 0 && alpha < 1) << "it comes softly over a popup";
    End();
    EXPECT_EQ(Problems(), "");
}

TEST_F(LoadingViews, ThatCantBeShownKeepNobodyFromLoading)
{
    presenter->LoadingViewTemplate = Template<BaseLoadingView>("NoSuchView");
    auto run = Load();
    End();
    EXPECT_TRUE(run.Result());
    EXPECT_THAT(Problems(), testing::HasSubstr("NoSuchView"));
}

// Look at them in build/loading_tips.png.
TEST_F(LoadingViews, HaveAPictureForEveryTip)
{
    constexpr int Columns = 5;
    LoadingTipsConfigurationService tips;
    for (int i = 0; auto* tip = tips.GetTipEditorConfig(static_cast<LoadingTip>(i + 1)); i++)
    {
        auto& picture = tip->ImageTemplate.Create(&frame->Object());
        picture.SetLocalScale(0.48f);
        picture.SetAnchoredPosition(
            {static_cast<float>(i % Columns - 2) * 212, 780 - static_cast<float>(i / Columns) * 310});
        auto& text = Instantiate("NoteText", &picture);
        text.SetAnchoredPosition({0, -270});
        text.Require<Label>().SetText(tip->Text);
    }
    Play(0.1);
    KeepPicture("loading_tips");
    EXPECT_EQ(Problems(), "");
}

TEST_F(LoadingViews, ThatStayLongAreReported)
{
    HeardEvents heard;
    std::vector<std::string> reports;
    heard.Tracked.Add(this, [&](AnalyticsEvent, const AnalyticsRecord& record)
                      { reports.push_back(AnalyticsEventParametersBuilder::ConvertParametersToString(record)); });
    auto sender = Make<LoadingProgressAnalyticEventSender>(lifetime.Token(), loading, heard);
    auto run = Load([] { return 0.125f; });
    sender->StartMonitorLoadingProgress("Test");
    Play(12);
    sender->StopMonitorLoadingProgress();
    Play(6);
    ASSERT_EQ(reports.size(), 2);
    EXPECT_THAT(reports[1],
                testing::AllOf(testing::HasSubstr("10"), testing::HasSubstr("12"), testing::HasSubstr("Test")));
    End();
}
}
}
