#include "ui/parts/inventory_panel_item_tooltip_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<InventoryPanelItemTooltipView> InventoryPanelItemTooltipViewRegistered;
}

void InventoryPanelItemTooltipView::Describe(Fields<InventoryPanelItemTooltipView>& fields)
{
    using View = InventoryPanelItemTooltipView;
    fields("content", &View::_content)("label", &View::_label);
    fields("appearEffect", &View::_tooltipAppearEffect)("hideEffect", &View::_tooltipHideEffect);
}

Task<> InventoryPanelItemTooltipView::ShowAsync(std::string message)
{
    _label->SetText(std::move(message));
    _content->SetActive(true);
    co_await PlayAsync(_tooltipAppearEffect);
    Forget(HideAsync());
}

Task<> InventoryPanelItemTooltipView::HideAsync()
{
    if (!_content->IsActiveSelf())
        co_return;
    co_await PlayAsync(_tooltipHideEffect);
    _content->SetActive(false);
}

Task<> InventoryPanelItemTooltipView::PlayAsync(Ref<Effect> effect)
{
    CancelUnavailableTooltipEffectIfActive();
    auto token = _tooltipAppearEffectCts.emplace().Token();
    co_await effect->PlayAsync(token);
    token.ThrowIfCancelled();
    _tooltipAppearEffectCts.reset();
}

void InventoryPanelItemTooltipView::CancelUnavailableTooltipEffectIfActive()
{
    if (auto source = std::exchange(_tooltipAppearEffectCts, std::nullopt))
        source->Cancel();
}
}
