#pragma once

#include "analytics/send_analytics_controller.h"
#include "analytics/windows/bi_id_provider.h"
#include "collection/lobby/collection_event_progress_panel.h"

namespace velmora
{
// Tells of every stage that players fill.
class CollectionEventAnalyticsTracker : public IInitializable
{
public:
    CollectionEventAnalyticsTracker(CollectionEventProgressPresenter& progress, const CollectionEventModel& event,
                                    const CollectionEventKind& kind, ISendAnalyticsController& analytics)
        : _progress(progress)
        , _event(event)
        , _kind(kind)
        , _analytics(analytics)
    {
    }
    void Initialize() override
    {
        _progress.StageCompleted.Add(this, &CollectionEventAnalyticsTracker::OnStageCompleted);
    }

private:
    void OnStageCompleted(int stage);

    CollectionEventProgressPresenter& _progress;
    const CollectionEventModel& _event;
    const CollectionEventKind& _kind;
    ISendAnalyticsController& _analytics;
};

// Reports call the list of stages by the event's name.
class CollectionEventBiIdProvider : public IBiIdProvider, public IInitializable, public IDisposable
{
public:
    CollectionEventBiIdProvider(BiIdProvider& biIds, const CollectionEventKind& kind)
        : _biIds(biIds)
        , _kind(kind)
    {
    }
    void Initialize() override { _biIds.RegisterProviderDecorator(*this); }
    void Dispose() override { _biIds.UnregisterProviderDecorator(*this); }
    bool IsApplicable(const std::string& windowId) const override;
    std::string GetBiId(const std::string& windowId) const override;

private:
    BiIdProvider& _biIds;
    const CollectionEventKind& _kind;
};
}
