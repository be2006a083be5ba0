#pragma once

#include "animation/effect.h"
#include "engine/screens/panel_controller.h"
#include "engine/widgets/label.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// A counter that comes for the moment when the won star flies to it.
class StarsBalanceToastPopup : public PanelController
{
public:
    static constexpr const char* Id = ScreenIds::StarsBalanceToastPopup;
    static void Describe(Fields<StarsBalanceToastPopup>& fields);

    // In the world.
    Vec2 PositionForAnimations() const { return _starTarget->Position(); }
    void SetBalance(int stars) { _balance->SetText(std::to_string(stars)); }
    // The star has arrived.
    void ShowNewBalance(int stars)
    {
        SetBalance(stars);
        _arrivalEffect->Play();
    }

private:
    Ref<SceneObject> _starTarget;
    Ref<Label> _balance;
    Ref<Effect> _arrivalEffect;
};
}
