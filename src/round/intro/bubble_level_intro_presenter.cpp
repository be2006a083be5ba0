/*
 * Lifts the grid above its place at initialization, and on Show drops it back and then starts the
 * scroll. Initialize has to run before Show, or the grid would end 5 units too low.
 */
#include "round/intro/bubble_level_intro_presenter.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
constexpr float DropSeconds = 0.7f;
constexpr float DropHeight = 5; // world units
}

void BubbleLevelIntroPresenter::Initialize()
{
    auto& root = _level.BubbleRoot();
    root.SetPosition(root.Position() + Vec2{0, DropHeight});
}

Task<> BubbleLevelIntroPresenter::Show()
{
    _shooter.SetActive(true);
    // Each step adds only the change since the last: from 5 to 4.2 above moves the grid by -0.8.
    // OutBack overshoots below 0 and returns, and the steps still add up to -5.
    auto& root = _level.BubbleRoot();
    // Bit by bit, as its place changes with the window's shape.
    co_await Number(root, DropHeight, 0, DropSeconds, [&root, before = DropHeight](float above) mutable
                    { root.SetPosition(root.Position() + Vec2{0, above - std::exchange(before, above)}); })
        .Ease(Ease::OutBack)
        .AsTask(_lifetimeToken);
    co_await _scroll.Scroll();
}
}
