/*
 * Runs one analysis over a small scene and checks the log written by the two diagnostics, then
 * checks how their switches are stored. The diagnostics listen to the analyzer, so they have to be
 * initialized before Analyze is called. Views are hung in the grid by hand, and the analysis reads
 * its field from them.
 */
#include "actions/diagnostics/bubble_actions_diagnostics_configuration.h"
#include "actions/diagnostics/bubble_actions_performance_diagnostics.h"
#include "actions/diagnostics/bubble_actions_state_diagnostics.h"
#include "actions/views_game_field_source.h"
#include "engine/base/log.h"
#include "engine/scene/scene.h"
#include "grid/views/bubble_view.h"
#include "tests/engine/temporary_folder.h"
#include "tests/grid/test_level.h"

#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;

namespace
{
// Records nothing, so the log holds only the Trigger actions of the analysis itself. Its type name
// appears in the time report.
struct IdleRule : IBubbleMatcher
{
    int Order() const override { return 0; }
    void Match(BubblesActionsAnalyzeContext&) override {}
};

TEST(ActionDiagnostics, TellWhatAShotDidAndToWhichGrid)
{
    TestLevel level;
    level.RowWidth = 2;
    BubbleViewsRepository views(level);
    Scene scene("Level");
    scene.Run();
    auto hang = [&](std::uint64_t id, Vec2Int cell, GridItemType type)
    {
        auto& view = SceneObject::Create("Bubble", scene).Add<BubbleView>();
        view.Construct({.Type = type}, {id});
        views.Add(view, cell);
    };
    // Items 16 and 7 share a cell and are printed in the order they were hung, as [16,7].
    hang(5, {0, 0}, GridItemType::Red);
    hang(16, {0, 1}, GridItemType::Blue);
    hang(7, {0, 1}, GridItemType::Cloud);

    DestroyableBubblesConfig destroyable;
    IdleRule rule;
    BubbleActionsContextAnalyzer contextAnalyzer(destroyable, {&rule});
    ViewsGameFieldSource field(views);
    BubbleActionsAnalyzer analyzer(contextAnalyzer, field, destroyable, {});
    BubbleActionsStateDiagnostics state(analyzer, views, level);
    BubbleActionsPerformanceDiagnostics performance(analyzer, contextAnalyzer, {&rule});
    state.Initialize();
    performance.Initialize();
    std::vector<std::string> log;
    LogListener listener([&](Severity, std::string_view text) { log.emplace_back(text); });
    analyzer.Analyze(GridItemIdList{{5}, {7}});
    // The order of the messages is checked too: three from the state diagnostics, then the time
    // report. With a row width of 2 the odd row has a single cell.
    EXPECT_THAT(log, ElementsAre("BubbleActionsStateDiagnostics Actions:\n5,7 self_5 Trigger\n5,7 self_7 Trigger",
                                 "BubbleActionsStateDiagnostics Grid State:\n"
                                 "0: 0:[5---]    1:[----]    \n"
                                 "_______1: 0:[16,7]    \n",
                                 "BubbleActionsStateDiagnostics Grid Types State:\n5:Red\n16:Blue\n7:Cloud\n",
                                 "Analyse execution report: analysesAmount=\"4\"\n"
                                 "matchersExecutionDuration:\n0ms (IdleRule)"));
}

// Testers' machines remember the switches by these keys, though each has the other's name.
TEST(ActionDiagnostics, SwitchesKeepTheirKeys)
{
    TemporaryFolder folder;
    SavedValues saved(folder.Path() / "saved.db");
    BubbleActionsDiagnosticsConfiguration configuration(saved);
    // A stored 1 means on and 2 means off; 0 is the default for a key never written. The values
    // differ so that a mix-up of the two keys would show.
    saved.Set("ActionsStateDiagnosticsEnabled.Enabled", 1);
    saved.Set("PerformanceDiagnosticsEnabled.Enabled", 2);
    EXPECT_TRUE(configuration.PerformanceDiagnosticsEnabled());
    EXPECT_FALSE(configuration.ActionsStateDiagnosticsEnabled());
    configuration.SetActionsStateDiagnosticsEnabled(true);
    EXPECT_EQ(saved.Get("PerformanceDiagnosticsEnabled.Enabled", 0), 1);
}
}
