#include "round/intro/bubble_level_intro_presenter.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelCurtain> LevelCurtainRegistered;
constexpr float OpeningSeconds = 0.35f;
constexpr float ClosingSeconds = 0.2f;
constexpr float DropSeconds = 0.7f;
constexpr float DropHeight = 5; // world units
}

void LevelCurtain::Describe(Fields<LevelCurtain>& fields)
{
    fields("cloth", &LevelCurtain::_cloth);
}

Task<> LevelCurtain::OpenAsync(CancellationToken token)
{
    co_await Fade(*_cloth, 0, OpeningSeconds).AsTask(token);
    Object().SetActive(false);
}

Task<> LevelCurtain::CloseAsync(CancellationToken token)
{
    Object().SetActive(true);
    co_await Fade(*_cloth, 1, ClosingSeconds).AsTask(token);
}

Task<> BubbleLevelIntroPresenter::Show()
{
    auto& root = _level.BubbleRoot();
    root.SetPosition(root.Position() + Vec2{0, DropHeight});
    Forget(_curtain.OpenAsync(_lifetimeToken));
    // Bit by bit, as its place changes with the window's shape.
    co_await Number(root, DropHeight, 0, DropSeconds, [&root, before = DropHeight](float above) mutable
                    { root.SetPosition(root.Position() + Vec2{0, above - std::exchange(before, above)}); })
        .Ease(Ease::OutBack)
        .AsTask(_lifetimeToken);
    co_await _scroll.Scroll();
}
}
