#pragma once

#include "albums/book/album_collections_main_popup.h"
#include "albums/collection/album_collections_event_model.h"
#include "economy/rewards/tasks_progression_reward_item_view_provider.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Lets the player leaf through the album. It opens with all sets; the X leads from a set back to them. Whoever has
// looked at a set has seen its cards.
class AlbumCollectionsMainPopupPresenter : public BaseWindowPresenter<AlbumCollectionsMainPopup>
{
public:
    AlbumCollectionsMainPopupPresenter(UIFrame& frame, const AlbumCollectionsActiveEventModel& activeEvent,
                                       AlbumCollectionsEventModel& collection, const AlbumCollectionsSetsConfig& looks,
                                       const ITasksProgressionRewardItemViewProvider& rewardViews)
        : BaseWindowPresenter(frame, ScreenIds::AlbumCollectionsMainPopup)
        , _activeEvent(activeEvent)
        , _collection(collection)
        , _looks(looks)
        , _rewardViews(rewardViews)
    {
    }

protected:
    void InitView() override;
    void OnCloseButtonClicked() override;

private:
    using Set = AlbumCollectionsAlbumSetPayload;

    void ShowAlbum();
    void ShowSet(std::size_t index);
    void ShowSetWithId(std::string setId);
    void ShowNextSet() { ShowSet(*_shownSet + 1); }
    void ShowPreviousSet() { ShowSet(*_shownSet - 1); }
    void ShowUnseenCards();
    void ShowReward(const std::string& setId, SceneObject& place) const;
    std::vector<std::string> UnseenCardsIds(const Set& set) const;

    const AlbumCollectionsActiveEventModel& _activeEvent;
    AlbumCollectionsEventModel& _collection;
    const AlbumCollectionsSetsConfig& _looks;
    const ITasksProgressionRewardItemViewProvider& _rewardViews;
    // The event may end while the player still looks at its album.
    const AlbumCollectionsAlbumConfig* _album = nullptr;
    const AlbumCollectionsRewardsConfig* _rewards = nullptr;
    std::optional<std::size_t> _shownSet; // none: all of them
};
}
