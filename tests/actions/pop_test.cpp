/*
 * Checks in which waves popped bubbles go and which executor pops an item of a given type. The
 * fixture creates bubble views in a scene and registers them in a repository, which the wave
 * builder and the executor under test get along with the ids. NotedPop executors write what they
 * are asked to pop into a log that belongs to the fixture, so the order of calls can be compared.
 * Started pops are given a turn with Waits::RunUpdate before their results are read.
 */
#include "actions/bubble_actions_execution_context.h"
#include "actions/executors/bubble_pop_action_executor.h"
#include "actions/executors/neighbours_sequences_builder.h"
#include "engine/scene/scene.h"
#include "engine/tasks/waits.h"
#include "grid/bubble_grid_utils.h"
#include "grid/views/bubble_view.h"
#include "tests/grid/test_level.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;
using testing::HasSubstr;

namespace
{
struct NotedPop : IDefaultGridItemPopExecutor
{
    NotedPop(std::string name, std::vector<std::string>& log, GridItemTypeSet types)
        : name(std::move(name))
        , log(log)
        , types(types)
    {
    }
    bool IsSupportedType(GridItemType type) const override { return types.Contains(type); }
    Task<> ExecuteAsync(GridItemId id, ExecutionContext, std::function<void()> syncPart) override
    {
        log.push_back(name + " " + ToString(id));
        syncPart();
        // No test completes rest, so a noted pop never ends by itself; a caller that waited for it
        // would not succeed either.
        co_await rest.Task();
    }
    Task<> ExecuteAsync(GridItemId, CancellationToken) override { return DoneTask(); }

    std::string name;
    std::vector<std::string>& log;
    GridItemTypeSet types;
    CompletionSource<> rest;
};

class Pops : public testing::Test
{
protected:
    Pops() { scene.Run(); }
    ~Pops() override
    {
        // Pops may still be suspended on rest or on a wait. They are ended here because the
        // members they use, such as the scene and the views, are destroyed only after this body.
        Waits::CancelAll();
        DestroyWaitingTasks();
    }
    void Hang(std::uint64_t id, Vec2Int cell, GridItemType type = GridItemType::Blue)
    {
        auto& view = SceneObject::Create("Bubble", scene).Add<BubbleView>();
        view.Construct({.Type = type}, {id});
        views.Add(view, cell);
    }
    std::string Waves(const GridItemIdList& ids)
    {
        std::string text;
        for (auto& wave : NeighboursSequencesBuilder::Build(ids, views))
        {
            // Only waves are separated, not the ids in them: "24" is items 2 and 4, which reads
            // clearly only while ids have one digit.
            text += text.empty() ? "" : " | ";
            for (auto id : wave)
                text += ToString(id);
        }
        return text;
    }

    TestLevel level;
    BubbleViewsRepository views{level};
    Scene scene{"Level"};
    std::vector<std::string> log;
    CancellationSource run;
    ExecutionContext context =
        std::make_shared<BubbleActionsExecutionContext>(ActionList{}, run.Token(), CancellationToken());
};

TEST_F(Pops, AGroupPopsInWavesOfNeighbors)
{
    for (std::uint64_t i = 0; i < 7; i++)
        Hang(i, {static_cast<int>(i), 0});
    EXPECT_EQ(Waves({{0}, {1}, {2}, {3}, {4}, {5}, {6}}), "0 | 1 | 2 | 3 | 4 | 5 | 6");
    // The first id given starts the waves, wherever it hangs: from 3 to its neighbors 2 and 4,
    // then 1 and 5, then 0 and 6.
    EXPECT_EQ(Waves({{3}, {0}, {1}, {2}, {4}, {5}, {6}}), "3 | 24 | 15 | 06");
    // Without 3 the row falls into 0 1 2 and 4 5 6, so 0 and 4 share the first wave.
    EXPECT_EQ(Waves({{0}, {1}, {2}, {4}, {5}, {6}}), "04 | 15 | 26") << "groups begin together";
    EXPECT_EQ(Waves({{0}, {9}, {1}}), "09 | 1") << "an item that has left the grid keeps its place";
    EXPECT_EQ(Waves({}), "");
}

TEST_F(Pops, EveryTypeHasItsOwnPop)
{
    Hang(1, {1, 0}, GridItemType::Rock), Hang(2, {2, 0}), Hang(3, {3, 0}, GridItemType::Egg);
    NotedPop rocks("rock", log, {GridItemType::Rock, GridItemType::Egg}), eggs("egg", log, {GridItemType::Egg});
    // Takes the rock's type too and stands first in the list, yet the rock goes to rocks: the
    // default executor gives way to a specific one. The egg has two specific ones, which is an
    // error.
    NotedPop usual("usual", log, GridItemTypes::All);
    BubblePopActionExecutor executor(views, {&usual, &rocks, &eggs}, usual);

    auto pops = executor.ExecuteAsync(GridItemIdList{{1}, {2}}, context);
    auto again = executor.ExecuteAsync(GridItemIdList{{2}}, context);
    EXPECT_TRUE(again.IsSuccessful()) << "an item pops once";
    Waits::RunUpdate();
    EXPECT_THAT(log, ElementsAre("rock 1", "usual 2"));
    EXPECT_TRUE(pops.IsSuccessful()) << "nobody waits for the rest";
    EXPECT_TRUE(context->IsGridItemExecutionCompleted({1}));

    auto undecided = executor.ExecuteAsync(GridItemIdList{{3}}, context);
    Waits::RunUpdate();
    EXPECT_THAT(undecided.ErrorMessage(),
                HasSubstr("Few IGridItemPopExecutor implementation found, gridItemType=\"Egg\", current:NotedPop "
                          "gridItemPopExecutors=NotedPop"));
    // A pop that fails still counts as completed in the context.
    EXPECT_TRUE(context->IsGridItemExecutionCompleted({3}));
}

TEST_F(Pops, ASilentPopShowsNothing)
{
    Hang(1, {1, 0});
    bool hasPopped = false;
    views.Get(GridItemId{1})->Popping.Add(&hasPopped, [&](IBubbleView&) { hasPopped = true; });
    NotedPop usual("usual", log, GridItemTypes::All);
    BubblePopActionExecutor executor(views, {&usual}, usual);
    auto action = std::make_shared<PopBubbleActionVo>(GridItemIdList{}, GridItemId{1});
    // The view still announces its pop through Popping, but no pop executor is called, so the log
    // stays empty.
    action->DestroySilently = true;
    auto pop = executor.ExecuteAsync(action, context);
    Waits::RunUpdate();
    EXPECT_TRUE(pop.IsSuccessful());
    EXPECT_TRUE(hasPopped);
    EXPECT_THAT(log, ElementsAre());
}
}
