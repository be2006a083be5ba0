#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "level/session/i_bubble_level_controller.h"
#include "shooting/aim/aim_line_view.h"
#include "shooting/aim/i_aim_model.h"

namespace velmora
{
// Draws the aim while the player aims.
class AimLinePresenter : public ILevelInitializable
{
public:
    AimLinePresenter(BubbleLevel& level, IAimModel& aim)
        : _level(level)
        , _aim(aim)
    {
    }

    void InitializeLevel() override;

private:
    void OnAiming() { _view->Show(); }
    void OnAimingPositionChanged();
    void OnAimingFinished() { _view->Hide(); }
    void OnChangedShooterBubble(const Message& message);

    BubbleLevel& _level;
    IAimModel& _aim;
    Ref<AimLineView> _view;
};
}
