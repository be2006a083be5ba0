#pragma once

#include "engine/base/math.h"
#include "grid/bubble_game_settings.h"
#include "shooting/aim/grid_snapper.h"

#include <string_view>

namespace velmora
{
// Shows developers why a shot goes to the cell that it goes to.
class AimLineDebugUtil
{
public:
    // Draws the points between which the aim chooses.
    static inline bool DebugEnabled = false;
    // Without a delay it stays.
    static void DrawPoint(Vec2 position, float width, Color color, float destroyDelay, std::string_view name = {});

    AimLineDebugUtil(const GridSnapper& snapper, const IBubbleGameSettings& settings)
        : _snapper(snapper)
        , _settings(settings)
    {
    }

    // The shot at the end of its way, and the free places near it with their squared distances.
    void ShowAimTargetDebugCollider(Vec2 aimPosition);
    // The shot stays where it was.
    void HideAimTargetDebugCollider();

private:
    SceneObject& GetParent();

    const GridSnapper& _snapper;
    const IBubbleGameSettings& _settings;
    Ref<SceneObject> _parent;
    Ref<SceneObject> _target;
    std::vector<Ref<SceneObject>> _nearestDebugBubblesPool;
};
}
