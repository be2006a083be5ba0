#pragma once

#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Tells somebody who has played all levels that there will be more.
class ComingSoonLevelsPopupPresenter : public BaseWindowPresenter<>
{
public:
    explicit ComingSoonLevelsPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::ComingSoonLevelsPopup)
    {
    }
};
}
