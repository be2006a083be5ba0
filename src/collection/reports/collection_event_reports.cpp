#include "collection/reports/collection_event_reports.h"

#include "ui/windows/screen_ids.h"

namespace velmora
{
void CollectionEventAnalyticsTracker::OnStageCompleted(int stage)
{
    _analytics.TrackEvent(AnalyticsEvent::LiveEvent, AnalyticsEventParametersBuilder()
                                                         .SetLiveEventName(_kind.GetCollectionEventName())
                                                         .SetLiveEventStep(stage)
                                                         .SetCollectedBubbles(_event.GetRequiredForStage(stage)));
}

bool CollectionEventBiIdProvider::IsApplicable(const std::string& windowId) const
{
    return windowId == ScreenIds::CollectionEventStepsPopup || windowId == ScreenIds::CollectionEventStepsPopupVEZE;
}

std::string CollectionEventBiIdProvider::GetBiId(const std::string&) const
{
    return _kind.Pick(BiIds::CollectionStepsPopup, BiIds::RedCollectionStepsPopup);
}
}
