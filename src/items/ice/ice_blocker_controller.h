#pragma once

#include "items/stacks/composite_grid_item_modifier.h"

namespace velmora
{
// Shows the ice that a level begins with, half and full.
class IceBlockerController : public CompositeGridItemModifier
{
public:
    using CompositeGridItemModifier::CompositeGridItemModifier;

protected:
    void InitCompositeGridItems() override;
};
}
