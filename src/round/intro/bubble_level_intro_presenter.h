#pragma once

#include "engine/container/lifecycle.h"
#include "grid/bubble_level.h"
#include "level/session/bubble_level_intro_presenter.h"
#include "round/intro/level_intro_scroll.h"

namespace velmora
{
// The grid waits above the picture and comes down into its place. A deep one passes by, until its last rows are in
// view.
class BubbleLevelIntroPresenter : public IBubbleLevelIntroPresenter, public IInitializable
{
public:
    BubbleLevelIntroPresenter(BubbleLevel& level, LevelIntroScroll& scroll, CancellationToken lifetimeToken)
        : _level(level)
        , _scroll(scroll)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override;
    void Init() override {}
    Task<> Show() override;

private:
    BubbleLevel& _level;
    LevelIntroScroll& _scroll;
    CancellationToken _lifetimeToken;
};
}
