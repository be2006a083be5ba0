/*
 * Swaps plain bubbles for better ones in separate steps. GetBubblesToReplace draws the cells and
 * hangs a shrink effect on each bubble; CreateReplacementBubble makes a hidden newcomer with a
 * grow effect; ReplaceAsync plays the first effect, swaps the two in the grid and plays the
 * second. Replace is the bare swap and plays neither. The effects travel as children of the
 * bubbles, which is how ReplaceAsync finds them again. Chosen coordinates are remembered, so later
 * draws pass them over.
 */
#include "round/layout/bubble_replacer.h"

#include "engine/tasks/waits.h"
#include "engine/visuals/sorting_group.h"
#include "foundation/random/random_number_generator.h"
#include "grid/bubble_grid_utils.h"

#include <algorithm>
#include <ranges>

namespace velmora
{
namespace
{
const RegisterComponent<BubbleLevelIntroSpawnEffect> BubbleLevelIntroSpawnEffectRegistered;
const RegisterComponent<BagOfBlastsBubbleDisappearEffect> BagOfBlastsBubbleDisappearEffectRegistered;
constexpr auto ReplaceableTypes = GridItemTypes::Colors | GridItemTypes::MultiColors;
}

void BubbleLevelIntroSpawnEffect::Describe(Fields<BubbleLevelIntroSpawnEffect>& fields)
{
    fields("compositeEffect", &BubbleLevelIntroSpawnEffect::_compositeEffect);
    fields("scaleEffect", &BubbleLevelIntroSpawnEffect::_scaleEffect);
}

void BubbleLevelIntroSpawnEffect::GrowInto(SceneObject& bubble)
{
    // The end size is read here, so the bubble must still have its full scale: read at 1 it grows
    // to 1, read after a reset to 0 it would stay at nothing.
    _scaleEffect->SetTo(bubble.LocalScale());
    _scaleEffect->SetTarget(bubble);
}

void BagOfBlastsBubbleDisappearEffect::Describe(Fields<BagOfBlastsBubbleDisappearEffect>& fields)
{
    fields("scaleEffect", &BagOfBlastsBubbleDisappearEffect::_scaleEffect);
}

void BagOfBlastsBubbleDisappearEffect::Shrink(SceneObject& bubble)
{
    // Shrinking starts from the scale of this moment; the end value is left as the effect has it.
    _scaleEffect->SetFrom(bubble.LocalScale());
    _scaleEffect->SetTarget(bubble);
}

// ---- Choosing

std::vector<BubbleReplacer::Bubble> BubbleReplacer::GetBubblesToReplace(int countToSpawn, bool onlyOnLevelStartScreen)
{
    std::vector<Bubble> candidates, chosen;
    for (auto& cell : _views.GlobalStorage())
        if (auto candidate = FindCandidate(cell, onlyOnLevelStartScreen))
            candidates.push_back(*candidate);
    auto& random = *RandomNumberGeneratorProvider::Instance;
    // Each draw uses up its neighbours too, so fewer may come back than were asked for: with two
    // adjacent candidates and a count of 3, the result is one bubble.
    while (std::ssize(chosen) < countToSpawn && !candidates.empty())
    {
        auto drawn = candidates.begin() + random.Next(0, static_cast<int>(candidates.size()));
        chosen.push_back(*drawn);
        candidates.erase(drawn);
        // Taken from `chosen`, since the erase above has made `drawn` invalid.
        auto neighbors = BubbleGridUtils::NeighborsGridCoordinates(chosen.back().Coordinate);
        std::erase_if(candidates,
                      [&](auto& other) { return std::ranges::find(neighbors, other.Coordinate) != neighbors.end(); });
    }
    for (auto& [coordinate, view] : chosen)
    {
        _disappearEffect.Create(&view->Object()).Shrink(view->Object());
        // The entry stays even if ReplaceAsync later gives up on the cell, so it isn't drawn a
        // second time.
        _coordsToBeReplaced.push_back(coordinate);
    }
    return chosen;
}

// Under what lies on it, at most.
std::optional<BubbleReplacer::Bubble> BubbleReplacer::FindCandidate(const BubbleViewsRepository::Cell& cell,
                                                                    bool onlyOnLevelStartScreen) const
{
    // Counts rows up from the deepest one. With 20 as the deepest and 12 visible rows, row 9
    // passes (11 < 12) and row 8 doesn't (12).
    if (onlyOnLevelStartScreen && _views.GetMaxGridY() - cell.Coordinate.y >= _settings.VisibleAmountOfRows())
        return {};
    if (std::ranges::find(_coordsToBeReplaced, cell.Coordinate) != _coordsToBeReplaced.end())
        return {};
    // From the top of the stack down: the first plain bubble wins, and a cover from neither
    // allowed set rules the cell out.
    for (auto* view : cell.Views | std::views::reverse)
    {
        if (ReplaceableTypes.Contains(view->Type()))
            return Bubble{cell.Coordinate, view};
        if (!AllowedTopBubbles.Contains(view->Type()) && !AllowedTopBubblesToRemove.Contains(view->Type()))
            return {};
    }
    return {};
}

// ---- Replacing

IBubbleView& BubbleReplacer::CreateReplacementBubble(GridItemType type)
{
    auto& bubble = _creator.Create(type);
    auto& object = bubble.Object();
    // Must come before the scale is set to 0 below, because GrowInto takes the present scale as
    // its goal.
    _spawnEffect.Create(&object).GrowInto(object);
    if (auto* group = object.Get<SortingGroup>())
        group->Destroy();
    object.SetActive(false);
    object.SetLocalScale(0);
    return bubble;
}

Task<> BubbleReplacer::ReplaceAsync(Ref<IBubbleView> bubbleToRemove, Ref<IBubbleView> booster, Vec2Int coordinate,
                                    std::optional<float> delaySeconds)
{
    // Expects a booster from CreateReplacementBubble, which put this effect below it.
    Ref<BubbleLevelIntroSpawnEffect> spawning = booster->Object().GetInChildren<BubbleLevelIntroSpawnEffect>(true);
    if (delaySeconds)
        co_await Delay(*delaySeconds, _lifetimeToken, TimeKind::Real);
    // True only while the old bubble exists and still sits in the same cell. It is asked twice,
    // because the player can change the grid during the delay and during the shrinking.
    auto isThere = [&] { return bubbleToRemove && _views.TryGetCoordinate(bubbleToRemove->Id()) == coordinate; };
    if (isThere())
        if (auto* going = bubbleToRemove->Object().GetInChildren<BagOfBlastsBubbleDisappearEffect>(true))
            co_await WasCancelled(going->ScaleEffect().PlayAsync(_lifetimeToken));
    // The result of the shrinking is ignored, so the end of the level has to be noticed here,
    // before the grid is touched.
    _lifetimeToken.ThrowIfCancelled();
    if (!isThere()) // the player was faster
    {
        // The booster never entered the grid and is still hidden, so it is destroyed here instead
        // of being left over.
        booster->Object().Destroy();
        co_return;
    }
    Replace(*bubbleToRemove, *booster, coordinate);
    // Shown only after the swap; its scale is still 0, so nothing pops up before the growing
    // starts.
    booster->Object().SetActive(true);
    co_await spawning->WholeEffect().PlayAsync(_lifetimeToken);
    // The booster may have gone while it grew, and its effect with it.
    if (spawning)
        spawning->Object().Destroy();
}

void BubbleReplacer::Replace(IBubbleView& bubbleToRemove, IBubbleView& booster, Vec2Int coordinate)
{
    // It is there first: where a cell empties, the snowflake beside it lets go.
    _views.Insert(booster, coordinate, 0);
    _container.Add(booster, coordinate);
    Remove(bubbleToRemove);
    // A chain or a cloud over the old bubble goes with it, while a snowflake or an opened golem
    // stays and now covers the booster.
    for (auto* above : _views.Get(coordinate))
        if (AllowedTopBubblesToRemove.Contains(above->Type()))
            Remove(*above);
}

void BubbleReplacer::Remove(IBubbleView& bubble)
{
    // Leaves the repository first, while the view can still give its id.
    _views.Remove(bubble.Id());
    bubble.Object().Destroy();
}
}
