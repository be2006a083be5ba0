/*
 * Pairs a small panel, holding one label, with the presenter that decides whether it appears and
 * in which window. The number comes from the level's runtime model, which is only read.
 */
#pragma once

#include "collection/level/collection_event_runtime_model.h"
#include "collection/screens/collection_event_presenters.h"
#include "round/quit/i_quit_confirmation_tooltip_controller.h"

namespace velmora
{
// The label is bound by name in Describe; the accessor dereferences it unchecked, so the panel's
// layout has to supply it.
class WillLoseCollectedBubblesTooltip : public BasePanel
{
public:
    static void Describe(Fields<WillLoseCollectedBubblesTooltip>& fields);
    Label& CollectedBubblesCountLabel() const { return *_collectedBubblesCountLabel; }

private:
    Ref<Label> _collectedBubblesCountLabel;
};

// Tells whoever gives up a level how much they have collected in it for nothing.
class WillLoseCollectedBubblesTooltipPresenter
    : public CollectionEventPanelPresenter<BasePanelPresenter<WillLoseCollectedBubblesTooltip>>,
      public IQuitConfirmationTooltipController
{
public:
    WillLoseCollectedBubblesTooltipPresenter(UIFrame& frame, const CollectionEventKind& kind,
                                             const CollectionEventRuntimeModel& collected);

    QuitConfirmationPriority Priority() const override { return QuitConfirmationPriority::CollectionEvent; }
    // Both are needed: the runtime model may hold a count while no event is collecting, and with 0
    // collected there is nothing to lose.
    bool ShouldShow() const override { return _collected.IsCollecting() && _collected.Collected() > 0; }
    Task<> ShowOnOutOfMovesAsync(OutOfMovesWindowPresenter& window) override;
    Task<> ShowOnQuitMovesAsync(LevelQuitWindowPresenter& window) override;

protected:
    void InitView() override;

private:
    const CollectionEventRuntimeModel& _collected;
};
}
