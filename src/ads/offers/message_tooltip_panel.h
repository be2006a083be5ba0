/*
 * Shows a short message over a window, one at a time. The panel holds the widgets, while the
 * presenter opens it, fills it and closes it when its button is clicked.
 */
#pragma once

#include "engine/widgets/button.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/parts/tooltip.h"

namespace velmora
{
struct DefaultTooltipMessages
{
    // Shown by AdWatcher::WatchAsync unless its caller passes another text.
    static constexpr const char* NoInternet = "No internet connection";
    static constexpr const char* NoAds = "No ads available. Try again later.";
    static constexpr const char* ComingSoon = "Coming soon";
};

// A short message at a button of a window. It stays until it is closed, or its window is.
class MessageTooltipPanel : public BasePanel
{
public:
    static void Describe(Fields<MessageTooltipPanel>& fields);

    // Read back from the label, as the panel keeps no copy of its own.
    const std::string& Message() const { return _content->Label().Text(); }
    void SetMessage(std::string message) { _content->Label().SetText(std::move(message)); }
    void Show(Vec2 position);
    Button& CloseButton() const { return *_closeButton; }

private:
    Ref<Tooltip> _content;
    Ref<Button> _closeButton;
};

class MessageTooltipPanelPresenter : public BasePanelPresenter<MessageTooltipPanel>
{
public:
    explicit MessageTooltipPanelPresenter(UIFrame& frame)
        : BasePanelPresenter(frame, "MessageTooltipPanel")
    {
    }
    // The message is taken by value because it is used only after the wait; the window is a
    // reference and has to outlive the opening.
    Task<> InstantiateAndOpenPanelAsync(std::string message, Vec2 position, IUIFrameWindowPresenter& window,
                                        CancellationToken token);

protected:
    void InitView() override { Listen(View()->CloseButton().Clicked, &MessageTooltipPanelPresenter::ClosePanel); }
};
}
