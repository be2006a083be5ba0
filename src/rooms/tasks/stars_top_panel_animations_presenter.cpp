#include "rooms/tasks/stars_top_panel_animations_presenter.h"

#include "engine/scene/destroy_at_end.h"
#include "engine/tasks/waits.h"
#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
constexpr double DelayBetweenStars = 0.35;
constexpr double SecondsToFlash = 0.3;

Task<> Then(Task<> task, std::function<void()> next)
{
    co_await task;
    next();
}
}

Task<> StarsTopPanelAnimationsPresenter::PlayFromStarAnimationAsync(Vec2 target, int starsAmount,
                                                                    CancellationToken token,
                                                                    std::function<void()> isHit)
{
    std::vector<AnyTask> stars;
    for (int order = 0; order < starsAmount; order++)
    {
        auto star = LaunchStarAsync(target, order, token);
        stars.push_back(order == starsAmount - 1 ? star : Then(star, isHit));
    }
    return WhenEveryOne(std::move(stars));
}

Task<> StarsTopPanelAnimationsPresenter::LaunchStarAsync(Vec2 target, int order, CancellationToken token)
{
    if (order > 0)
        co_await Delay(order * DelayBetweenStars, token);
    auto counter = _counter.Panel();
    Vec2 from = counter ? counter->StartIcon().Position() : target;
    // Above the windows.
    Ref<StarProjectilePredefinedPath> star = _star.Create(&_frame->Object());
    auto gone = DestroyAtEnd(star);
    PlaySound(_signalBus, SoundNames::TaskStarFly, MixerGroups::FX);
    co_await WaitFor(star->PlayPowerEffectAsync(from, target), token);
    star->Hit();
    Forget(FadeAsync(std::move(gone), token));
}

Task<> StarsTopPanelAnimationsPresenter::FadeAsync(Disposable, CancellationToken token)
{
    co_await Delay(SecondsToFlash, token);
}
}
