/*
 * Moves an item to another cell with a tween and lifts it above the grid for as long as a handle
 * is held. Lifting changes the object's layer and the sorting layers of what it draws. The handle
 * puts both back, so it has to be kept until the item has landed.
 */
#include "grid/views/relocation.h"

#include "engine/tweens/tweens.h"
#include "engine/visuals/renderer.h"
#include "engine/visuals/sorting_group.h"
#include "grid/scene_names.h"

namespace velmora
{
namespace
{
constexpr float RelocateSeconds = 0.7f;

// What lies on another layer than the grid does stays there.
template <class T>
void ChangeSortingLayer(SceneObject& item, std::string_view from, std::string_view to)
{
    for (auto* part : item.GetAllInChildren<T>(true))
        if (part->Layer() == SortingLayer(from))
            part->SetLayer(SortingLayer(to));
}

void ChangeSortingLayers(SceneObject& item, std::string_view from, std::string_view to)
{
    ChangeSortingLayer<Renderer>(item, from, to);
    ChangeSortingLayer<SortingGroup>(item, from, to);
}
}

Task<> RelocateAsync(Ref<SceneObject> target, Vec2 localPosition)
{
    co_await Move(*target, localPosition, RelocateSeconds, Space::Local).AsTask(target->Token());
}

Disposable LiftOffGrid(SceneObject& item)
{
    int layer = item.Layer();
    item.SetLayer(Layers::Detached);
    ChangeSortingLayers(item, SortingLayers::Default, SortingLayers::Animations);
    return Disposable(
        [item = Ref(item), layer]
        {
            // The item may be destroyed before the handle is disposed; then nothing is left to put
            // back.
            if (!item)
                return;
            item->SetLayer(layer);
            ChangeSortingLayers(*item, SortingLayers::Animations, SortingLayers::Default);
        });
}
}
