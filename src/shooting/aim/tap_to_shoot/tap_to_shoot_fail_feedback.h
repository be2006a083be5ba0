#pragma once

#include "shooting/aim/tap_to_shoot/tap_to_shoot_controller.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Words that float up and vanish: the shooter doesn't get there.
class TapToShootFailFeedbackPanel : public BasePanel
{
public:
    static void Describe(Fields<TapToShootFailFeedbackPanel>& fields);

    // Until they have floated all the way.
    Task<> LaunchLabelAsync();

protected:
    void Awake() override;

private:
    Ref<SceneObject> _floatingLabel;
    float _labelFloatEndY = 0;
    float _labelStartY = 0;
};

class TapToShootFailFeedbackPanelPresenter : public BasePanelPresenter<TapToShootFailFeedbackPanel>
{
public:
    explicit TapToShootFailFeedbackPanelPresenter(UIFrame& frame)
        : BasePanelPresenter(frame, ScreenIds::TapToShootFailFeedbackPanel)
    {
    }
};

class TapToShootFailFeedbackController : public ILevelInitializable, public IDisposable
{
public:
    TapToShootFailFeedbackController(TapToShootController& tapToShoot, TapToShootFailFeedbackPanelPresenter& panel,
                                     CancellationToken lifetimeToken)
        : _tapToShoot(tapToShoot)
        , _panel(panel)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void InitializeLevel() override;
    void Dispose() override;

private:
    void OnUnreachableClusterTouchUp() { Forget(ShowAsync()); }
    Task<> PrepareAsync();
    Task<> ShowAsync();

    TapToShootController& _tapToShoot;
    TapToShootFailFeedbackPanelPresenter& _panel;
    CancellationToken _lifetimeToken;
};
}
