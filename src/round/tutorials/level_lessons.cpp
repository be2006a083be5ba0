/*
 * Shows a lesson's sheet until its deed is done or the level is decided. TeachAsync and
 * InstantiateAndWaitForCloseAsync both end in ShowAsync, which races the deed against the shared
 * _levelOver. Initialize connects that to the level's events and must run first, or a decided
 * level would close nothing.
 */
#include "round/tutorials/level_lessons.h"

#include "engine/scene/template.h"
#include "engine/tasks/waits.h"

namespace velmora
{
void LevelLessons::Initialize()
{
    _level.LevelSucceeding.Add(this, &LevelLessons::OnLevelOver);
    _level.LevelStartFailing.Add(this, &LevelLessons::OnLevelOver);
    // A rescue puts a fresh source in place, so that lessons after it don't end at once.
    _level.LevelFailingCancelled.Add(this, &LevelLessons::OnLevelRescued);
}

Task<> LevelLessons::TeachAsync(Ref<BaseTutorialView> view, Deed deed)
{
    // Held by the coroutine until the sheet is done.
    auto quiet = HintsModel::KeepAway(_hints);
    // Not awaited, so the lock covers the sheet's appearing and then ends by itself.
    Forget(LookOnAsync(view->AnimationTransitionTime()));
    co_await ShowAsync(view, std::move(deed));
}

Task<> LevelLessons::LookOnAsync(float seconds)
{
    auto lock = _interaction.LockInteraction();
    co_await Delay(seconds, _lifetimeToken);
}

Task<> LevelLessons::ShowAsync(Ref<BaseTutorialView> view, Deed deed)
{
    CancellationSource showing{_lifetimeToken};
    // Runs on every way out, an exception included, and stops the waits that lost the race.
    Disposable ending([&showing] { showing.Cancel(); });
    co_await ShowUntilAsync(view, WhenAny({deed(showing.Token()), _levelOver.Task()}), _lifetimeToken);
}

// Shooter and jar are still rising when a level begins.
LevelLessons::Place LevelLessons::At(std::function<Vec2()> place) const
{
    return [this, place](View& view) { view.Follow(place, LevelCamera()); };
}

LevelLessons::Place LevelLessons::AtShooter() const
{
    return At([this] { return _shooter.View().AimHelperContainer().Position(); });
}

Task<> LevelLessons::InstantiateAndWaitForCloseAsync(std::string viewTemplate, Place place,
                                                     std::optional<float> autoHideSeconds, Event<>* end)
{
    Ref<View> view = Template<View>(std::move(viewTemplate)).Create();
    if (place)
        place(*view);
    // Without a place nothing lies in the dark.
    auto quiet = place ? HintsModel::KeepAway(_hints) : Disposable();
    co_await ShowAsync(view, [=, this](CancellationToken token)
                       { return WaitForCloseAsync(view, autoHideSeconds, end, token); });
}

Task<> LevelLessons::WaitForCloseAsync(Ref<View> view, std::optional<float> autoHideSeconds, Event<>* end,
                                       CancellationToken token)
{
    // The first to end closes the remark. With 3 seconds and no event there are three waits:
    // button, shot and delay.
    std::vector<AnyTask> ends{WaitForEvent(view->CloseButtonClicked, token),
                              WaitForEvent(_shooter.BubbleFiring, token)};
    if (autoHideSeconds)
        ends.push_back(Delay(*autoHideSeconds, token));
    if (end)
        ends.push_back(WaitForEvent(*end, token));
    co_await WhenAny(std::move(ends));
}
}
