/*
 * Builds the analyzer's game field from the bubble views whenever it is asked and stores none
 * itself, so the views remain its one source.
 */
#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "grid/bubbles_utils.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
class ViewsGameFieldSource : public IGameFieldSource
{
public:
    explicit ViewsGameFieldSource(const BubbleViewsRepository& views)
        : _views(views)
    {
    }
    BubblesGameFieldRepository CreateGameField() const override
    {
        return BubblesUtils::CreateGameField(_views, false, false);
    }

private:
    const BubbleViewsRepository& _views;
};
}
