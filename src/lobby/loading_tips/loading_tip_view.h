#pragma once

#include "engine/widgets/label.h"
#include "engine/widgets/pointer_handlers.h"
#include "lobby/loading_tips/loading_tip.h"
#include "ui/loading/loading_view.h"

#include <optional>

namespace velmora
{
// The place for a tip on a loading view. Who has read it goes on with a touch.
class LoadingTipView : public Component, public ILoadingViewText, public IPointerClickHandler
{
public:
    static void Describe(Fields<LoadingTipView>& fields);

    // One that the player knows doesn't keep them waiting to read it.
    void Show(const LoadingTipConfigEntry& tip, bool isKnown);
    float ReadPart() const override;
    void OnPointerClick(const PointerEvent&) override { _isRead = true; }

private:
    Ref<SceneObject> _tipPanel;
    Ref<SceneObject> _tipImageSlot;
    Ref<Label> _tipText;
    Ref<SceneObject> _logo; // makes room for it
    float _secondsToRead = 0;
    float _secondsToRecognise = 0;
    std::optional<double> _shownAt;
    bool _isRead = false;
};
}
