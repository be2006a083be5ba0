#pragma once

#include "engine/visuals/renderer.h"
#include "engine/widgets/button.h"
#include "engine/widgets/canvas_group.h"
#include "tutorials/base_tutorial_view.h"

#include <vector>

namespace velmora
{
class IBubbleView;

// Darkens the level but for some things on the grid, until the player taps anywhere.
class HighlightTutorialView : public BaseTutorialView
{
public:
    static constexpr int TutorialLayer = 18; // a camera of its own shows it above the dark

    static void Describe(Fields<HighlightTutorialView>& fields);

    Event<> TutorialClicked;

    // Out of the dark, and back.
    void PushForward(const std::vector<IBubbleView*>& views);
    void PushBackward();
    void ShowMessage(const std::string& text);

protected:
    void Start() override;
    void OnDestroy() override { PushBackward(); }
    Task<> ShowAnimationAsync() override;
    Task<> HideAnimationAsync() override;

private:
    struct Lifted
    {
        Ref<Renderer> renderer;
        int layer;
        Masking masking;
    };

    Ref<SceneObject> _messagePanel;
    Ref<Label> _messageText;
    Ref<Button> _button;
    Ref<CanvasGroup> _tintGroup;
    std::vector<Lifted> _lifted;
};
}
