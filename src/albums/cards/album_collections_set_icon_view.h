#pragma once

#include "albums/cards/album_collections_sets_config.h"
#include "animation/tweens/labeled_slider_progress_effect.h"
#include "engine/widgets/button.h"

namespace velmora
{
// A bar that fills up to so many of so many: "3/9".
void ShowAlbumProgress(LabeledSliderProgressEffect& progress, int completedCount, int totalCount);

// A set on the album's first page: its picture and name, how many of its cards are there, and what it brings.
class AlbumCollectionsSetIconView : public Component
{
public:
    static void Describe(Fields<AlbumCollectionsSetIconView>& fields);

    Event<std::string> ShowSetButtonClicked; // the set's id

    void Init(const AlbumCollectionsAlbumSetPayload& set, const AlbumCollectionsSetsConfig& looks,
              int collectedCardsCount);
    const std::string& SetId() const { return _setId; }
    SceneObject& RewardPlaceholder() const { return *_rewardPlaceholder; }
    void SetUnseenIndication(int amount);
    // Only picture and name.
    void ShowOnlyBaseElements();

protected:
    void Awake() override;

private:
    Ref<Button> _showSetButton;
    Ref<Image> _scene;
    Ref<Image> _icon;
    Ref<Label> _setNameTextField;
    Ref<SceneObject> _progressPanel;
    Ref<SceneObject> _completedPanel;
    Ref<LabeledSliderProgressEffect> _progress;
    Ref<SceneObject> _rewardPlaceholder;
    Ref<SceneObject> _unseenIndicationBadge;
    Ref<Label> _unseenIndicationText;
    std::string _setId;
};
}
