/*
 * Shows chosen bubbles above the dark by moving their renderers to another layer, and puts them
 * back when the sheet is destroyed. What PushForward changes is noted in a list that PushBackward
 * empties. The dark fades along with the base class's own animations, and a click on the button is
 * passed on as TutorialClicked.
 */
#include "round/tutorials/highlight_tutorial_view.h"

#include "engine/tweens/tweens.h"
#include "grid/views/i_bubble_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<HighlightTutorialView> HighlightTutorialViewRegistered;
}

void HighlightTutorialView::Describe(Fields<HighlightTutorialView>& fields)
{
    fields.Of<BaseTutorialView>();
    fields("messagePanel", &HighlightTutorialView::_messagePanel);
    fields("messageText", &HighlightTutorialView::_messageText);
    fields("button", &HighlightTutorialView::_button);
    fields("tintGroup", &HighlightTutorialView::_tintGroup);
}

void HighlightTutorialView::Start()
{
    _button->Clicked.Add(this, [this] { TutorialClicked(); });
}

void HighlightTutorialView::PushForward(const std::vector<IBubbleView*>& views)
{
    for (auto* view : views)
        for (auto* renderer : view->Object().GetAllInChildren<Renderer>(true))
        {
            // Noted before the two changes below, since the old values can't be read afterwards.
            _lifted.push_back({renderer, renderer->Object().Layer(), renderer->MaskInteraction()});
            renderer->Object().SetLayer(TutorialLayer);
            renderer->SetMaskInteraction(Masking::None);
        }
}

void HighlightTutorialView::PushBackward()
{
    // The list is emptied as it is read, so a second call changes nothing. Renderers that have
    // gone in the meantime are skipped.
    for (auto& [renderer, layer, masking] : std::exchange(_lifted, {}))
        if (renderer)
        {
            renderer->Object().SetLayer(layer);
            renderer->SetMaskInteraction(masking);
        }
}

void HighlightTutorialView::ShowMessage(const std::string& text)
{
    _messageText->SetText(text);
    _messagePanel->SetActive(true);
}

Task<> HighlightTutorialView::ShowAnimationAsync()
{
    // Not awaited: it runs beside the base animation, whose task is the one returned.
    Fade(*_tintGroup, 1, AnimationTransitionTime());
    return BaseTutorialView::ShowAnimationAsync();
}

Task<> HighlightTutorialView::HideAnimationAsync()
{
    Fade(*_tintGroup, 0, AnimationTransitionTime());
    return BaseTutorialView::HideAnimationAsync();
}
}
