#pragma once

#include "animation/composites/composite_effect.h"
#include "animation/tweens/transformation_effects.h"
#include "engine/scene/template.h"
#include "grid/grid_item_types.h"
#include "grid/views/bubble_spawner.h"

#include <optional>
#include <utility>
#include <vector>

namespace velmora
{
// Lets a bubble grow out of nothing. Put below it.
class BubbleLevelIntroSpawnEffect : public Component
{
public:
    static void Describe(Fields<BubbleLevelIntroSpawnEffect>& fields);

    Effect& WholeEffect() const { return *_compositeEffect; }
    // From now on `bubble` is what grows, to the size that it has.
    void GrowInto(SceneObject& bubble);

private:
    Ref<CompositeEffect> _compositeEffect;
    Ref<velmora::ScaleEffect> _scaleEffect;
};

// Shrinks the bubble that it is put below.
class BagOfBlastsBubbleDisappearEffect : public Component
{
public:
    static void Describe(Fields<BagOfBlastsBubbleDisappearEffect>& fields);

    Effect& ScaleEffect() const { return *_scaleEffect; }
    void Shrink(SceneObject& bubble);

private:
    Ref<velmora::ScaleEffect> _scaleEffect;
};

// Puts something better in the place of plain bubbles while a level begins.
class BubbleReplacer
{
public:
    // These stay, on top of what comes below them. Those go with the bubble.
    static constexpr GridItemTypeSet AllowedTopBubbles{GridItemType::GolemOpened, GridItemType::Snowflake};
    static constexpr GridItemTypeSet AllowedTopBubblesToRemove{GridItemType::ChainLeft, GridItemType::ChainRight,
                                                               GridItemType::Poisoned, GridItemType::Cloud,
                                                               GridItemType::Otter};
    struct Bubble
    {
        Vec2Int Coordinate;
        IBubbleView* View = nullptr;
    };

    BubbleReplacer(BubbleViewsRepository& views, BubbleViewsContainerPresenter& container, IBubbleCreator& creator,
                   const IDynamicBubbleGameSettings& settings, CancellationToken lifetimeToken)
        : _views(views)
        , _container(container)
        , _creator(creator)
        , _settings(settings)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // Up to so many, no two of them neighbours, and none that was chosen before.
    std::vector<Bubble> GetBubblesToReplace(int countToSpawn, bool onlyOnLevelStartScreen);
    // Hidden, until it takes its place.
    IBubbleView& CreateReplacementBubble(GridItemType type);
    // Ends when the new one has grown. A bubble that left the grid meanwhile isn't replaced.
    Task<> ReplaceAsync(Ref<IBubbleView> bubbleToRemove, Ref<IBubbleView> booster, Vec2Int coordinate,
                        std::optional<float> delaySeconds = {});
    // Without anything to see.
    void Replace(IBubbleView& bubbleToRemove, IBubbleView& booster, Vec2Int coordinate);

private:
    std::optional<Bubble> FindCandidate(const BubbleViewsRepository::Cell& cell, bool onlyOnLevelStartScreen) const;
    void Remove(IBubbleView& bubble);

    BubbleViewsRepository& _views;
    BubbleViewsContainerPresenter& _container;
    IBubbleCreator& _creator;
    const IDynamicBubbleGameSettings& _settings;
    CancellationToken _lifetimeToken;
    Template<BubbleLevelIntroSpawnEffect> _spawnEffect{"BubbleLevelIntroSpawnEffect"};
    Template<BagOfBlastsBubbleDisappearEffect> _disappearEffect{"BagOfBlastsBubbleDisappearEffect"};
    std::vector<Vec2Int> _coordsToBeReplaced; // in this level
};
}
