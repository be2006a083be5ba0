#include "shooting/aim/tap_to_shoot/tap_to_shoot_fail_feedback.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<TapToShootFailFeedbackPanel> TapToShootFailFeedbackPanelRegistered;
constexpr float FloatSeconds = 1.2f;
}

void TapToShootFailFeedbackPanel::Describe(Fields<TapToShootFailFeedbackPanel>& fields)
{
    fields.Of<BasePanel>()("floatingLabel", &TapToShootFailFeedbackPanel::_floatingLabel);
    fields("labelFloatEndY", &TapToShootFailFeedbackPanel::_labelFloatEndY);
}

void TapToShootFailFeedbackPanel::Awake()
{
    BasePanel::Awake();
    _labelStartY = _floatingLabel->LocalPosition().y;
}

Task<> TapToShootFailFeedbackPanel::LaunchLabelAsync()
{
    _floatingLabel->SetLocalPosition({_floatingLabel->LocalPosition().x, _labelStartY});
    return MoveY(*_floatingLabel, _labelFloatEndY, FloatSeconds, Space::Local).Ease(Ease::OutCubic).AsTask();
}

void TapToShootFailFeedbackController::InitializeLevel()
{
    _tapToShoot.UnreachableClusterTouchUp.Add(this, &TapToShootFailFeedbackController::OnUnreachableClusterTouchUp);
    Forget(PrepareAsync());
}

void TapToShootFailFeedbackController::Dispose()
{
    _panel.ClosePanelImmediately();
}

// It stands ready, hidden.
Task<> TapToShootFailFeedbackController::PrepareAsync()
{
    co_await _panel.InstantiateAndOpenPanelAsync(nullptr, nullptr, _lifetimeToken);
    if (auto panel = _panel.View())
        panel->Object().SetActive(false);
}

Task<> TapToShootFailFeedbackController::ShowAsync()
{
    auto panel = _panel.View();
    if (!panel)
        co_return;
    panel->Object().SetActive(true);
    co_await panel->LaunchLabelAsync();
    if (panel)
        panel->Object().SetActive(false);
}
}
