#pragma once

#include "level/file/bubble_level_vo.h"
#include "ui/windows/ui_frame_window_presenter.h"

namespace velmora
{
// A window in which the player can choose boosters for a level.
class IPreLevelBoosterPanelParentPresenter : public virtual IUIFrameWindowPresenter
{
public:
    // The level they are for; null while the window shows none.
    virtual const velmora::BubbleLevelVo* BubbleLevelVo() const = 0;
};
}
