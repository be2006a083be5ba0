/*
 * Swaps the logo for a tip and reports how much of the reading time has passed. Show starts the
 * clock, ReadPart measures against it, and a touch ends the wait at once.
 */
#include "lobby/loading_tips/loading_tip_view.h"

#include "engine/tasks/time.h"

namespace velmora
{
namespace
{
const RegisterComponent<LoadingTipView> LoadingTipViewRegistered;
}

void LoadingTipView::Describe(Fields<LoadingTipView>& fields)
{
    fields("tipPanel", &LoadingTipView::_tipPanel)("tipImageSlot", &LoadingTipView::_tipImageSlot);
    fields("tipText", &LoadingTipView::_tipText)("logo", &LoadingTipView::_logo);
    fields("secondsToRead", &LoadingTipView::_secondsToRead);
    fields("secondsToRecognise", &LoadingTipView::_secondsToRecognise);
}

void LoadingTipView::Show(const LoadingTipConfigEntry& tip, bool isKnown)
{
    _logo->SetActive(false);
    tip.ImageTemplate.Create(_tipImageSlot.Get());
    _tipText->SetText(tip.Text);
    _tipPanel->SetActive(true);
    _shownAt = Time::Now;
    // ReadPart knows only _secondsToRead, so the time for a known tip is put in its place.
    if (isKnown)
        _secondsToRead = _secondsToRecognise;
}

float LoadingTipView::ReadPart() const
{
    // Without a tip there is nothing to read, so the view counts as read from the start.
    if (!_shownAt || _isRead)
        return 1;
    // With 3 seconds to read, 1.5 seconds after Show give 0.5; from 3 seconds on it stays at 1.
    return std::min(static_cast<float>(Time::Now - *_shownAt) / _secondsToRead, 1.0f);
}
}
