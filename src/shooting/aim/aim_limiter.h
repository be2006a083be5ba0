#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "game.h"
#include "grid/grid_item_type_set.h"

namespace velmora
{
// How often the way of a shot may turn at a wall.
struct AimLimiterModel
{
    static constexpr int Unlimited = -1;
    int ReflectionsAmount = 0;
    void SetReflectionModeEnabled(bool isEnabled) { ReflectionsAmount = isEnabled ? Unlimited : 0; }
};

// What flies straight on only.
struct AimReflectionConfig
{
    static constexpr GridItemTypeSet ReflectionRestrictedList{GridItemType::ColumnBlastBooster};
    static constexpr bool IsReflectionRestricted(GridItemType type) { return ReflectionRestrictedList.Contains(type); }
};

// Sets the limit for the bubble in front.
class AimLimiter : public IInitializable
{
public:
    explicit AimLimiter(AimLimiterModel& model)
        : _model(model)
    {
    }

    void Initialize() override;

private:
    void OnChangedShooterBubble(const Message& message);
    AimLimiterModel& _model;
};
}
