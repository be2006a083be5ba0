#include "actions/diagnostics/bubble_actions_performance_diagnostics.h"

#include "engine/base/log.h"
#include "engine/base/type_name.h"

#include <algorithm>

namespace velmora
{
void BubbleActionsPerformanceDiagnostics::Initialize()
{
    using Diagnostics = BubbleActionsPerformanceDiagnostics;
    _analyzer.AnalyzeStarting.Add(this, &Diagnostics::OnAnalyzeStarting);
    _analyzer.AnalyzeFinished.Add(this, &Diagnostics::OnAnalyzeFinished);
    _contextAnalyzer.BubbleMatcherMatchStarting.Add(this, &Diagnostics::OnMatchStarting);
    _contextAnalyzer.BubbleMatcherMatchCompleted.Add(this, &Diagnostics::OnMatchCompleted);
    _contextAnalyzer.AnalyzeCompleted.Add(this, &Diagnostics::OnAnalyzeCompleted);
}

void BubbleActionsPerformanceDiagnostics::OnAnalyzeStarting()
{
    _analysesAmount = 0;
    _matchersExecutionDuration = {};
    for (auto* matcher : _matchers)
        _matchersExecutionDuration[matcher] = {};
}

void BubbleActionsPerformanceDiagnostics::OnMatchCompleted(IBubbleMatcher& matcher)
{
    _matchersExecutionDuration[&matcher] += Clock::now() - _matchStart;
}

void BubbleActionsPerformanceDiagnostics::OnAnalyzeFinished()
{
    std::vector<std::pair<long long, std::string>> durations;
    for (auto& [matcher, duration] : _matchersExecutionDuration)
        durations.emplace_back(std::chrono::duration_cast<std::chrono::milliseconds>(duration).count(),
                               ClassName(typeid(*matcher)));
    std::ranges::stable_sort(durations, {}, &std::pair<long long, std::string>::first);
    std::string report;
    for (auto& [milliseconds, name] : durations)
        report += fmt::format("{}{}ms ({})", report.empty() ? "" : "\n", milliseconds, name);
    LogInfo("Analyse execution report: analysesAmount=\"{}\"\nmatchersExecutionDuration:\n{}", _analysesAmount, report);
}
}
