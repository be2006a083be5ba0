#pragma once

#include "engine/container/lifecycle.h"
#include "grid/bubble_level.h"
#include "level/session/bubble_level_intro_presenter.h"
#include "round/intro/level_intro_scroll.h"
#include "shooting/i_bubble_shooter_view.h"

namespace velmora
{
// The grid waits above the picture and comes down into its place. A deep one passes by, until its last rows are in
// view. Meanwhile the shooter rises.
class BubbleLevelIntroPresenter : public IBubbleLevelIntroPresenter, public IInitializable
{
public:
    BubbleLevelIntroPresenter(BubbleLevel& level, LevelIntroScroll& scroll, IBubbleShooterView& shooter,
                              CancellationToken lifetimeToken)
        : _level(level)
        , _scroll(scroll)
        , _shooter(shooter)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override;
    void Init() override {}
    Task<> Show() override;

private:
    BubbleLevel& _level;
    LevelIntroScroll& _scroll;
    IBubbleShooterView& _shooter;
    CancellationToken _lifetimeToken;
};
}
