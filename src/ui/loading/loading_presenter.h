#pragma once

#include "engine/container/lifecycle.h"
#include "engine/screens/ui_frame.h"
#include "foundation/loading/loading_controller.h"
#include "ui/loading/loading_view_config.h"

namespace velmora
{
// Covers the screen while something is loaded, and tells how far it is. Nothing is loaded before the player sees that,
// and nothing begins before they see what has been loaded.
class LoadingPresenter : public IInitializable, public ITickable
{
public:
    LoadingPresenter(CancellationToken lifetimeToken, LoadingController& loading, const LoadingViewConfig& config,
                     UIFrame& uiFrame)
        : _lifetimeToken(std::move(lifetimeToken))
        , _loading(loading)
        , _config(config)
        , _uiFrame(uiFrame)
    {
    }

    // With each run: its view, and its name.
    Event<BaseLoadingView&, const std::string&> LoadingViewInstantiated;

    // What the next run looks like. Whoever loads something says it first.
    bool ShowLoadingProgressLabel = false;
    bool ShouldHideOnFailedLoading = true;
    Template<BaseLoadingView> LoadingViewTemplate; // the usual one when there is none
    void ChooseView(std::string_view transitionFrom, std::string_view transitionTo)
    {
        LoadingViewTemplate = _config.GetLoadingViewTemplate(transitionFrom, transitionTo);
    }

    void Initialize() override;
    void Tick() override;

private:
    void OnLoadingStarting(IDeferredInvocation& starting, const std::string& taskName);
    void OnLoadingFinishing(IDeferredInvocation& finishing, bool isSuccessful);
    void PrepareView();
    Task<> ShowAsync(Disposable hold);
    Task<> HideAsync(Disposable hold);
    void ShowProgress(float progress);

    CancellationToken _lifetimeToken;
    LoadingController& _loading;
    const LoadingViewConfig& _config;
    Ref<UIFrame> _uiFrame;
    float _progress = 0; // as it is shown
    float _velocity = 0;
    Ref<BaseLoadingView> _view;
    Template<BaseLoadingView> _viewTemplate; // of the view
};
}
