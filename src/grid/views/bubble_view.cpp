/*
 * Gives a grid item its body in the scene and turns what happens to it into events: landing,
 * popping, changing type and being destroyed. The factory picks the settings for a type, creates
 * the template with settings and id, and scales it to the level's bubble size. A view may follow a
 * root, whose type changes it repeats, and it has to let go of that root before it dies.
 */
#include "grid/views/bubble_view.h"

#include "engine/base/log.h"
#include "engine/physics/body.h"
#include "grid/grid_item_types.h"

#include <fmt/format.h>

#include <stdexcept>

namespace velmora
{
namespace
{
const RegisterComponent<BubbleView> BubbleViewRegistered;
}

void BubbleView::Construct(const BubbleSettings& settings, GridItemId id)
{
    _type = settings.Type;
    _id = id;
}

void BubbleView::Awake()
{
    if (auto* body = Object().Get<Body>())
        body->TriggerEntered.Add(this, &BubbleView::OnTriggerEntered);
}

void BubbleView::OnTriggerEntered(Collider& trigger)
{
    // The flag is set only by the bottom border, as the name is compared first. Landing is
    // therefore told once, even if the bubble touches the border again.
    if (trigger.Object().Name() == BottomBorderName && !std::exchange(_collisionEntered, true))
        OnCollider2DEntered(*this);
}

void BubbleView::Pop(bool destroy, bool isForced)
{
    // This logs a second Pop made while listeners of Popping are running, but doesn't stop it.
    if (_isPopping)
        LogError("BubbleView: {} already popping", Object().Name());
    _isPopping = true;
    // The collider goes off before anyone is told, so listeners that look for colliders no longer
    // meet this bubble.
    if (GridItemTypes::IgnoreColliderOnPop.Contains(_type))
        if (auto* collider = Object().Get<Collider>())
            collider->SetEnabled(false);
    // A forced pop skips Popping and goes straight to Popped.
    if (!isForced)
        Tell("A bubble is to pop", Popping, *this);
    _isPopping = false;
    Tell("A bubble pops", Popped, *this, isForced);
    // Last, because the listeners of both events are given the view.
    if (destroy)
        Object().Destroy();
}

void BubbleView::SetContainer(IBubbleView& root)
{
    // A view follows one root at a time. Without this, the old root would go on changing its type.
    if (_root)
        _root->GridItemTypeChanged.Remove(this, &BubbleView::OnRootTypeChanged);
    _root = root;
    root.GridItemTypeChanged.Add(this, &BubbleView::OnRootTypeChanged);
}

void BubbleView::ChangeGridItemType(GridItemType type)
{
    // The exchange stores the new type first, so listeners get old and new, and Type() already
    // returns the new one.
    Tell("A bubble changes", GridItemTypeChanged, std::exchange(_type, type), type);
}

void BubbleView::OnDestroy()
{
    // A root may outlive this view and would otherwise call a destroyed one. If the root went
    // first, the Ref is empty and there is nothing to remove.
    if (_root)
        _root->GridItemTypeChanged.Remove(this, &BubbleView::OnRootTypeChanged);
    Destroying(*this);
}

BubbleView& BubbleView::Factory::Create(GridItemType type, std::optional<GridItemId> id) const
{
    if (auto* settings = _gameSettings.GetBubbleSettingsByType(type))
        return Create(*settings, id);
    throw std::runtime_error(fmt::format("The bubble settings have no entry for {}", EnumName(type)));
}

BubbleView& BubbleView::Factory::Create(const BubbleSettings& settings, std::optional<GridItemId> id) const
{
    // An id that is passed in is kept, so that the view stands for an item that exists already.
    GridItemId newId = id ? *id : GridItemIdFactory::Generate();
    auto& view = settings.Template.CreateWith(Arguments(settings, newId), nullptr, &_container);
    view.Object().SetLocalScale(_dynamicSettings.BubbleSize());
    return view;
}
}
