#pragma once

#include "animation/effect.h"
#include "engine/widgets/label.h"

#include <optional>

namespace velmora
{
// A short message beside a button: "Coming soon". It goes by itself, and a newer one takes its place.
class InventoryPanelItemTooltipView : public Component
{
public:
    static void Describe(Fields<InventoryPanelItemTooltipView>& fields);

    SceneObject& Content() const { return *_content; }
    const std::string& Message() const { return _label->Text(); }
    // Of what plays now; none while nothing does.
    const std::optional<CancellationSource>& TooltipAppearEffectCts() const { return _tooltipAppearEffectCts; }

    // Ends when the player has read it, and it begins to go.
    Task<> ShowAsync(std::string message);
    Task<> HideAsync();
    void CancelUnavailableTooltipEffectIfActive();

protected:
    void OnDestroy() override { CancelUnavailableTooltipEffectIfActive(); }

private:
    Task<> PlayAsync(Ref<Effect> effect);

    Ref<SceneObject> _content;
    Ref<Effect> _tooltipAppearEffect;
    Ref<Effect> _tooltipHideEffect;
    Ref<Label> _label;
    std::optional<CancellationSource> _tooltipAppearEffectCts;
};
}
