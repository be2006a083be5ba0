/*
 * Ties the event's lobby popups to the screens, sounds and progress bars they use. The gift
 * presenters hand a window id and an opening sound to a shared base, which keeps the sound until
 * it is asked for. The intro presenter fills its view from the event model when the view is set
 * up. CollectionEventPopups then joins popups and bars: a popup that opens calls its bar, which
 * looks for a place in it.
 */
#include "collection/lobby/collection_event_popups.h"

#include "foundation/sound/sound_names.h"
#include "ui/windows/screen_ids.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<CollectionEventIntroPopup> CollectionEventIntroPopupRegistered;
}

void CollectionEventIntroPopup::Describe(Fields<CollectionEventIntroPopup>& fields)
{
    fields.Of<BaseWindow>()("text", &CollectionEventIntroPopup::_text);
}

void CollectionEventIntroPopup::SetText(int toCollect)
{
    // The number is what the current stage requires in full, not what is left of it: with 3 of 10
    // collected the text still says 10.
    if (_text)
        _text->SetText(fmt::format(
            "Collect {} Falling Bubbles to\nwin the reward! Complete\nall steps to win the Grand Prize!", toCollect));
}

CollectionEventIntroPopupPresenter::CollectionEventIntroPopupPresenter(UIFrame& frame, const CollectionEventKind& kind,
                                                                       const CollectionEventModel& event)
    : CollectionEventWindowPresenter(kind, frame, ScreenIds::CollectionEventIntroPopup)
    , _event(event)
{
}

CollectionEventGiftPresenter::CollectionEventGiftPresenter(const GiftParts& parts, const CollectionEventKind& kind,
                                                           std::string windowId, std::string openingSound)
    : CollectionEventWindowPresenter(kind, parts, std::move(windowId))
    , _openingSound(std::move(openingSound))
{
}

CollectionEventRewardPopupPresenter::CollectionEventRewardPopupPresenter(const GiftParts& parts,
                                                                         const CollectionEventKind& kind)
    : CollectionEventGiftPresenter(parts, kind, ScreenIds::CollectionEventRewardPopup,
                                   SoundNames::CollectionEventRewardPopupAppear)
{
}

CollectionEventCongratsPresenter::CollectionEventCongratsPresenter(const GiftParts& parts,
                                                                   const CollectionEventKind& kind)
    : CollectionEventGiftPresenter(parts, kind, ScreenIds::CollectionEventCongratsPopup,
                                   SoundNames::CollectionEventCongratsPopupAppear)
{
}

CollectionEventEndPopupPresenter::CollectionEventEndPopupPresenter(const GiftParts& parts,
                                                                   const CollectionEventKind& kind)
    : CollectionEventGiftPresenter(parts, kind, ScreenIds::CollectionEventEndPopup, "")
{
}

void CollectionEventPopups::Initialize()
{
    // The handler keeps plain pointers, so popup and bar must both live as long as the popup can
    // raise WindowOpening.
    auto showIn = [](IUIFrameWindowPresenter& popup, CollectionEventPopupProgressPresenter& bar)
    { popup.WindowOpening.Add(&bar, [popup = &popup, bar = &bar] { bar->ShowIn(*popup); }); };
    // These three share one bar presenter, while Steps has the larger one to itself. Reward is
    // given no bar here.
    showIn(Intro, _progress);
    showIn(Congrats, _progress);
    showIn(End, _progress);
    showIn(Steps, _fullProgress);
}
}
