/*
 * Opens a message at a given point of a window, in place of the one still open there. Text and
 * position are set after the opening, because they go into widgets of the view.
 */
#include "ads/offers/message_tooltip_panel.h"

namespace velmora
{
namespace
{
const RegisterComponent<MessageTooltipPanel> MessageTooltipPanelRegistered;
}

void MessageTooltipPanel::Describe(Fields<MessageTooltipPanel>& fields)
{
    fields.Of<BasePanel>();
    fields("content", &MessageTooltipPanel::_content)("closeButton", &MessageTooltipPanel::_closeButton);
}

void MessageTooltipPanel::Show(Vec2 position)
{
    _content->Object().SetActive(true);
    _content->PointAt(position, TooltipSide::Above);
}

Task<> MessageTooltipPanelPresenter::InstantiateAndOpenPanelAsync(std::string message, Vec2 position,
                                                                  IUIFrameWindowPresenter& window,
                                                                  CancellationToken token)
{
    if (ViewOpeningStatus() == ViewOpeningStatus::Open)
        ClosePanelImmediately();
    // When the panel doesn't open there is no view to write to, so the message is dropped.
    if (!co_await TryInstantiateAndOpenPanelAsync(nullptr, &window, std::move(token)))
        co_return;
    View()->SetMessage(std::move(message));
    View()->Show(position);
}
}
