/*
 * Runs the lesson that the level's record describes. Execute checks the record and launches;
 * RunAsync gathers the views of the named cells, lifts them in a new sheet and waits for a tap.
 * The floating variant waits for the water first.
 */
#include "round/tutorials/highlight_tutorial_presenter.h"

#include "engine/scene/template.h"
#include "engine/tasks/waits.h"

#include <algorithm>

namespace velmora
{
namespace
{
// A wait for an event brings its values along; nobody asks for them here.
Task<> WaitForTap(Event<>& tapped, CancellationToken token)
{
    co_await WaitForEvent(tapped, token);
}
}

void HighlightTutorialPresenter::Execute(const TutorialStepEntry&, Disposable hold)
{
    if (!_record.LevelTutorialVo)
        throw std::logic_error(
            fmt::format("There are no {} for {}={}", "LevelTutorialVo", "TutorialStep", EnumName(_step)));
    LaunchTutorial(std::move(hold));
}

// The unnamed parameter lives as long as the coroutine, so the hold lasts until the lesson ends.
Task<> HighlightTutorialPresenter::RunAsync(Disposable)
{
    auto& lesson = *_record.LevelTutorialVo;
    std::vector<IBubbleView*> lifted;
    for (auto cell : lesson.TutorialItems.value_or(std::vector<Vec2Int>()))
        if (_views.IsVisible(cell, false)) // or it would lie over the panel above the level
            std::ranges::copy(_views.Get(cell), std::back_inserter(lifted));
    Ref<HighlightTutorialView> view = Template<HighlightTutorialView>("HighlightLesson").Create();
    view->PushForward(lifted);
    if (!lesson.Message.empty())
        view->ShowMessage(lesson.Message);
    co_await _lessons.TeachAsync(view,
                                 [view](CancellationToken token) { return WaitForTap(view->TutorialClicked, token); });
}

Task<> FloatingLevelTutorialPresenter::WaitForWaterAsync()
{
    // The level is looked at only after a filling: 0.4 waits for the next one, 0.5 goes on.
    do
        co_await WaitForEvent(_water.FilledUp, _lifetimeToken);
    while (_water.FillProgress() < 0.5f);
    co_await RunAsync({});
}
}
