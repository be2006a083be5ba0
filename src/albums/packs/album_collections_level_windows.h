/*
 * Declares the badge that stands for a level's pack and the two controllers that open the panel
 * for it. The controllers differ in where the difficulty comes from: one asks its window for the
 * level, the other reads the levels' record. Both do nothing until Initialize has subscribed them,
 * and both look at the event each time the window opens.
 */
#pragma once

#include "albums/cards/album_collections_cards_pack_view_config.h"
#include "albums/collection/album_collections_event_model.h"
#include "round/indication/level_popup_indication_panel.h"
#include "round/level_failed/level_failed_window_controller.h"

namespace velmora
{
// The pack that the level is worth, as a badge on the windows before and after it.
class AlbumCollectionsLevelWinBadge : public ILevelWinBadge
{
public:
    AlbumCollectionsLevelWinBadge(const AlbumCollectionsActiveEventModel& activeEvent,
                                  const AlbumCollectionsCardsPackViewConfig& packs)
        : _activeEvent(activeEvent)
        , _packs(packs)
    {
    }
    // Hard with 0 tries leads to the template of the Gold pack, and with 1 or more to that of
    // Bronze. Regular levels have no badge.
    std::optional<Template<>> FindBadge(LevelDifficulty difficulty, int tries) const override;

private:
    const AlbumCollectionsActiveEventModel& _activeEvent;
    const AlbumCollectionsCardsPackViewConfig& _packs;
};

// Opens the panel with the badges on the window before a hard level.
class AlbumCollectionsLevelIntroController : public IInitializable
{
public:
    AlbumCollectionsLevelIntroController(LevelIntroPresenter& window, LevelPopupIndicationPanelPresenter& panel,
                                         const AlbumCollectionsActiveEventModel& activeEvent)
        : _window(window)
        , _panel(panel)
        , _activeEvent(activeEvent)
    {
    }
    // Has to run before the window opens, as an opening before the subscription goes unnoticed.
    void Initialize() override;

private:
    // Checks the event and the level anew at each opening, so an event that begins between two
    // levels is noticed without a new subscription.
    void OnWindowOpening();

    LevelIntroPresenter& _window;
    // Opened with the window passed along, here and in the controller for a lost level.
    LevelPopupIndicationPanelPresenter& _panel;
    const AlbumCollectionsActiveEventModel& _activeEvent;
};

// The same on the window that tells of its loss.
class AlbumCollectionsLevelFailedController : public IInitializable
{
public:
    AlbumCollectionsLevelFailedController(LevelFailedWindowController& window,
                                          LevelPopupIndicationPanelPresenter& panel,
                                          const AlbumCollectionsActiveEventModel& activeEvent,
                                          const LevelsModel& record)
        : _window(window)
        , _panel(panel)
        , _activeEvent(activeEvent)
        , _record(record)
    {
    }
    void Initialize() override;

private:
    void OnWindowOpening();

    LevelFailedWindowController& _window;
    LevelPopupIndicationPanelPresenter& _panel;
    const AlbumCollectionsActiveEventModel& _activeEvent;
    // Read for the difficulty when the window opens, so it must still describe the lost level at
    // that moment.
    const LevelsModel& _record;
};
}
