#pragma once

#include "engine/scene/component_type.h"
#include "engine/tasks/task.h"
#include "engine/visuals/sprite_renderer.h"
#include "grid/bubble_level.h"
#include "level/session/bubble_level_intro_presenter.h"
#include "round/intro/level_intro_scroll.h"

namespace velmora
{
// What hides the level until it is ready to be seen, and again when it is left.
class LevelCurtain : public Component
{
public:
    static void Describe(Fields<LevelCurtain>& fields);
    Task<> OpenAsync(CancellationToken token);
    Task<> CloseAsync(CancellationToken token);

private:
    Ref<SpriteRenderer> _cloth;
};

// The curtain opens and the grid comes down into its place. A deep one passes by, until its last rows are in view.
class BubbleLevelIntroPresenter : public IBubbleLevelIntroPresenter
{
public:
    BubbleLevelIntroPresenter(BubbleLevel& level, LevelCurtain& curtain, LevelIntroScroll& scroll,
                              CancellationToken lifetimeToken)
        : _level(level)
        , _curtain(curtain)
        , _scroll(scroll)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Init() override {}
    Task<> Show() override;

private:
    BubbleLevel& _level;
    LevelCurtain& _curtain;
    LevelIntroScroll& _scroll;
    CancellationToken _lifetimeToken;
};
}
