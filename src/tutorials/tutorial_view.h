#pragma once

#include "engine/events/event.h"
#include "engine/widgets/pointer_handlers.h"
#include "tutorials/base_tutorial_view.h"

namespace velmora
{
// The sheet of a lesson in the lobby: nothing but what it shows can be touched. It sleeps until it is shown.
class TutorialView : public BaseTutorialView, public IPointerDownHandler
{
public:
    static void Describe(Fields<TutorialView>& fields) { fields.Of<BaseTutorialView>(); }

    void DisableMessagePanel() { SetMessageText({}); }
    void OnPointerDown(const PointerEvent&) override { OnTintClicked(); }

    Event<> OnTintClicked; // a finger came down on the dark

protected:
    void Awake() override;
};
}
