/*
 * Recolours the items that a pot of paint reaches. Each item of the action runs as its own task:
 * it is marked as started, waits for the executions it depends on, gets covered by an effect and
 * changes its type once the new colour can be seen. The pot splashes once along the way, whatever
 * the number of its items. The services are bound only for levels that begin with paint.
 */
#include "items/paint/paint_and_change_grid_item_type_action_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "actions/paint/paint_controller.h"
#include "actions/paint/paint_matcher.h"
#include "engine/scene/settings.h"
#include "engine/tasks/waits.h"
#include "grid/grid_item_type_to_colors.h"
#include "items/grid_items_installer.h"
#include "items/paint/paint_effects.h"
#include "items/paint/paint_view.h"
#include "items/type_changers/nested_bubble.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"

namespace velmora
{
namespace
{
// They show any colour of theirs by themselves. Other things need a new look.
constexpr auto Recolorable = GridItemTypes::Colors | GridItemTypes::MultiColors | GridItemTypes::EnergyBubbles |
                             GridItemTypes::Creatures | GridItemTypes::Fruits | GridItemTypes::ColorButterflies |
                             GridItemTypes::Boxes;

void InstallPaint(Container& container)
{
    // Without paint in the initial grid nothing is bound, so no executor for this action comes
    // from here.
    if (!container.Resolve<BubbleLevelInitialGridItems>().Has({GridItemType::Paint}))
        return;
    container.BindInstance(FindSettings<PaintConfig>("items/paint"));
    container.Bind<PaintAvailableColorsModel>();
    container.Bind<PaintController>().As<ILevelInitializable>();
    container.Bind<PaintAndChangeGridItemTypeActionExecutor>().As<IBubbleActionExecutor>();
    container.Bind<PaintMatcher>().As<IBubbleMatcher>().AsSelf();
}
const RegisterItem PaintRegistered("paint", InstallPaint);

Task<> PlayAndDestroyAsync(IPainterEffect& effect, Ref<SceneObject> object, CancellationToken token)
{
    co_await WasCancelled(effect.PlayAsync(std::move(token)));
    // The object may have been destroyed while the effect played.
    if (object)
        object->Destroy();
}
}

Task<> PaintAndChangeGridItemTypeActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action,
                                                              ExecutionContext context)
{
    auto& paint = dynamic_cast<const PaintAndChangeGridItemTypeActionVo&>(*action);
    std::vector<AnyTask> items;
    // Both lists run in parallel: item i becomes type i, so there must be a type for each id. The
    // action is over when the last item is.
    for (std::size_t i = 0; i < paint.GridItemIds.size(); i++)
        items.push_back(
            PaintAsync(paint.GridItemIds[i], paint.ChangeToGridItemTypes[i], paint.PainterGridItemId, context));
    co_await WhenEveryOne(std::move(items));
}

Task<> PaintAndChangeGridItemTypeActionExecutor::PaintAsync(GridItemId id, GridItemType type, GridItemId painter,
                                                            ExecutionContext context)
{
    // Marked before the wait and completed after the change. An item whose view is gone still gets
    // to the completion, since the change then simply returns.
    context->AddStartedExecutionGridItem(id, *this);
    co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);
    co_await TryChangeTypeAsync(id, type, painter, context->CancellationToken());
    context->AddCompletedGridItem(id, *this);
}

Task<> PaintAndChangeGridItemTypeActionExecutor::TryChangeTypeAsync(GridItemId id, GridItemType type,
                                                                    GridItemId painter, CancellationToken token)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    // Looked up only after the wait for other executions, during which the item may have left the
    // grid.
    if (!view)
        co_return;
    SceneObject& item = view->Object();
    // As a child of the item, the effect follows it and goes with it.
    auto& effect = CreateEffect(_paintConfig.PaintEffect, item, &item);
    // Every painted item comes by here, but only the first one adds the pot's id and splashes: of
    // five items, four skip this. A pot without a view isn't recorded.
    if (auto* pot = _bubbleViewsRepository.Get(painter); pot && _paintIds.Add(painter))
        Splash(*pot, token);
    // The pot can be among its own painted items, and then it says goodbye here.
    if (auto* pot = item.Get<PaintView>(); pot && id == painter)
        pot->Disappear();
    // This returns at the effect's recolour moment, not at its end, so the look changes while
    // paint still covers the item.
    co_await effect.PlayAsync(token);
    if (view && view->Type() != type)
        ChangeType(*view, type);
}

// At the item's place, in the paint's colour: a rock has none of its own. It is the caller's to play.
IPainterEffect& PaintAndChangeGridItemTypeActionExecutor::CreateEffect(const Template<>& effect,
                                                                       const SceneObject& item,
                                                                       SceneObject* parent) const
{
    auto& object = effect.Create(parent);
    object.SetPosition(item.Position());
    auto& painter = object.Require<IPainterEffect>();
    // Given before anybody plays the effect, because the colour decides which animation is
    // triggered.
    painter.SetColor(GridItemTypeToColors::ColorsOf(_colors.CurrentColor())[0]);
    return painter;
}

void PaintAndChangeGridItemTypeActionExecutor::Splash(const IBubbleView& painter, CancellationToken token)
{
    SceneObject& pot = painter.Object();
    // Hung beside the pot and not below it, so the splash doesn't depend on the pot's own object.
    auto& effect = CreateEffect(_paintConfig.PaintSplashEffect, pot, pot.Parent());
    Forget(PlayAndDestroyAsync(effect, dynamic_cast<Component&>(effect).Object(), std::move(token)));
}

void PaintAndChangeGridItemTypeActionExecutor::ChangeType(IBubbleView& view, GridItemType type)
{
    // Tests the old type, so it has to come before the type changes. A coloured bubble only takes
    // the new type, while an item outside the set first gets the look of a newly created bubble.
    if (!Recolorable.Contains(view.Type()))
        ReplaceLook(view, _bubbleCreator.Create(type), _popEffectPool, 0);
    view.ChangeGridItemType(type);
    if (GridItemTypes::Colors.Contains(type))
        _popEffectPool.Discard(view.Id());
}
}
