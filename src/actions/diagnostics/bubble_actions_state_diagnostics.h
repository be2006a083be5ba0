#pragma once

#include "actions/bubble_actions_analyzer.h"
#include "grid/i_bubble_level_vo.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// Writes down after each shot what follows from it, and the grid it hit.
class BubbleActionsStateDiagnostics : public IInitializable
{
public:
    BubbleActionsStateDiagnostics(BubbleActionsAnalyzer& analyzer, const BubbleViewsRepository& views,
                                  const IBubbleLevelVo& level)
        : _analyzer(analyzer)
        , _views(views)
        , _level(level)
    {
    }
    void Initialize() override { _analyzer.AnalyzeFinished.Add(this, &BubbleActionsStateDiagnostics::OnFinished); }

private:
    void OnFinished(const ActionList& actions);
    std::string GridText() const;
    std::string GridTypesText() const;

    BubbleActionsAnalyzer& _analyzer;
    const BubbleViewsRepository& _views;
    const IBubbleLevelVo& _level;
};
}
