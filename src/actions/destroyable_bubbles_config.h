#pragma once

#include "actions/bubbles_action_vo.h"

namespace velmora
{
// Which actions destroy the items they name.
struct DestroyableBubblesConfig
{
    bool IsDestroyable(BubbleActionType type) const
    {
        return type == BubbleActionType::Pop || type == BubbleActionType::SequentialPop ||
               type == BubbleActionType::Uncover;
    }
};
}
