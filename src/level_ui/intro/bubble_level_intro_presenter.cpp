/*
 * Opens a level: the curtain fades while the bubbles drop from above to their place.
 */
#include "level_ui/intro/bubble_level_intro_presenter.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelCurtain> Registered;
constexpr float OpeningSeconds = 0.35f;
constexpr float DropSeconds = 0.7f;
constexpr float DropHeight = 5;
}

void LevelCurtain::Describe(Fields<LevelCurtain>& fields)
{
    fields("cloth", &LevelCurtain::_cloth);
}

Task<> BubbleLevelIntroPresenter::Show()
{
    auto& root = _level.BubbleRoot();
    // Read before the root is lifted, as the drop must end here.
    Vec2 place = root.Position();
    root.SetPosition(place + Vec2{0, DropHeight});
    // Not waited for: it takes half as long as the drop, after which the curtain is switched off.
    Fade(_curtain.Cloth(), 0, OpeningSeconds);
    co_await Move(root, place, DropSeconds).Ease(Ease::OutBack).AsTask(_lifetimeToken);
    _curtain.Object().SetActive(false);
}
}
