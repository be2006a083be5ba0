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
                             GridItemTypes::Fruits | GridItemTypes::ColorButterflies | GridItemTypes::Boxes;

void InstallPaint(Container& container)
{
    if (!container.Resolve<BubbleLevelInitialGridItems>().Has({GridItemType::Paint}))
        return;
    container.BindInstance(FindSettings<PaintConfig>("items/paint"));
    container.Bind<PaintAvailableColorsModel>();
    container.Bind<PaintController>().As<ILevelInitializable>();
    container.Bind<PaintAndChangeGridItemTypeActionExecutor>().As<IBubbleActionExecutor>();
    container.Bind<PaintMatcher>().As<IBubbleMatcher>().AsSelf();
}
const RegisterItem PaintRegistered("paint", InstallPaint);

// At the item's place. It is the caller's to play.
IPainterEffect& CreateEffect(const Template<>& effect, GridItemType type, const SceneObject& item, SceneObject* parent)
{
    auto& object = effect.Create(parent);
    object.SetPosition(item.Position());
    auto& painter = object.Require<IPainterEffect>();
    painter.SetColor(GridItemTypeToColors::ColorsOf(type)[0]);
    return painter;
}

Task<> PlayAndDestroyAsync(IPainterEffect& effect, Ref<SceneObject> object, CancellationToken token)
{
    co_await WasCancelled(effect.PlayAsync(std::move(token)));
    if (object)
        object->Destroy();
}
}

Task<> PaintAndChangeGridItemTypeActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action,
                                                              ExecutionContext context)
{
    auto& paint = dynamic_cast<const PaintAndChangeGridItemTypeActionVo&>(*action);
    std::vector<AnyTask> items;
    for (std::size_t i = 0; i < paint.GridItemIds.size(); i++)
        items.push_back(
            PaintAsync(paint.GridItemIds[i], paint.ChangeToGridItemTypes[i], paint.PainterGridItemId, context));
    co_await WhenEveryOne(std::move(items));
}

Task<> PaintAndChangeGridItemTypeActionExecutor::PaintAsync(GridItemId id, GridItemType type, GridItemId painter,
                                                            ExecutionContext context)
{
    context->AddStartedExecutionGridItem(id, *this);
    co_await WaitDependentGridItemExecutionsCompleted(*this, context, id);
    co_await TryChangeTypeAsync(id, type, painter, context->CancellationToken());
    context->AddCompletedGridItem(id, *this);
}

Task<> PaintAndChangeGridItemTypeActionExecutor::TryChangeTypeAsync(GridItemId id, GridItemType type,
                                                                    GridItemId painter, CancellationToken token)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    if (!view)
        co_return;
    SceneObject& item = view->Object();
    auto& effect = CreateEffect(_paintConfig.PaintEffect, type, item, &item);
    if (auto* pot = _bubbleViewsRepository.Get(painter); pot && _paintIds.Add(painter))
        Splash(*pot, type, token);
    if (auto* pot = item.Get<PaintView>(); pot && id == painter)
        pot->Disappear();
    co_await effect.PlayAsync(token);
    if (view && view->Type() != type)
        ChangeType(*view, type);
}

void PaintAndChangeGridItemTypeActionExecutor::Splash(const IBubbleView& painter, GridItemType type,
                                                      CancellationToken token)
{
    SceneObject& pot = painter.Object();
    auto& effect = CreateEffect(_paintConfig.PaintSplashEffect, type, pot, pot.Parent());
    Forget(PlayAndDestroyAsync(effect, dynamic_cast<Component&>(effect).Object(), std::move(token)));
}

void PaintAndChangeGridItemTypeActionExecutor::ChangeType(IBubbleView& view, GridItemType type)
{
    if (!Recolorable.Contains(view.Type()))
        ReplaceLook(view, _bubbleCreator.Create(type), _popEffectPool, 0);
    view.ChangeGridItemType(type);
    if (GridItemTypes::Colors.Contains(type))
        _popEffectPool.Discard(view.Id());
}
}
