#pragma once

#include "actions/bubble_actions_analyzer.h"

#include <chrono>

namespace velmora
{
// Tells after each shot how long every rule has thought about it.
class BubbleActionsPerformanceDiagnostics : public IInitializable
{
public:
    BubbleActionsPerformanceDiagnostics(BubbleActionsAnalyzer& analyzer, BubbleActionsContextAnalyzer& contextAnalyzer,
                                        All<IBubbleMatcher> matchers)
        : _analyzer(analyzer)
        , _contextAnalyzer(contextAnalyzer)
        , _matchers(std::move(matchers))
    {
    }
    void Initialize() override;

private:
    using Clock = std::chrono::steady_clock;
    void OnAnalyzeStarting();
    void OnMatchStarting() { _matchStart = Clock::now(); }
    void OnMatchCompleted(IBubbleMatcher& matcher);
    void OnAnalyzeCompleted() { _analysesAmount++; }
    void OnAnalyzeFinished();

    BubbleActionsAnalyzer& _analyzer;
    BubbleActionsContextAnalyzer& _contextAnalyzer;
    All<IBubbleMatcher> _matchers;
    int _analysesAmount = 0;
    Clock::time_point _matchStart;
    OrderedMap<IBubbleMatcher*, Clock::duration> _matchersExecutionDuration;
};
}
