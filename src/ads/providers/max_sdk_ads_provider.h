#pragma once

#include "ads/loading/ads_loading_model.h"
#include "ads/providers/i_ads_provider.h"
#include "ads/providers/max_sdk_ad_info_builder.h"
#include "engine/container/lifecycle.h"

#include <mutex>

namespace velmora
{
// Requests that wait for the network, one for each ad unit.
class PendingAds
{
public:
    // An error when the unit has one already.
    CompletionSource<AdInfo> Add(const std::string& adUnitId);
    // Nothing happens when there is none.
    void Complete(const std::string& adUnitId, const AdInfo& ad);
    void Fail(const std::string& adUnitId, const auto& error)
    {
        if (auto request = _requests.extract(adUnitId))
            request.mapped().SetError(std::make_exception_ptr(error));
    }

private:
    std::map<std::string, CompletionSource<AdInfo>> _requests;
};

// What all formats have in common: it asks the network, and hears its answers, which come on another thread.
class MaxSdkAdsProvider : public virtual IAdsProvider, public IInitializable, public ITickable, public IDisposable
{
public:
    velmora::AdFormat AdFormat() const final { return _format; }
    Task<AdInfo> LoadAdAsync(std::string adUnitId, CancellationToken token) final;

    void Initialize() override;
    void Tick() override;
    void Dispose() override { _sdk.Listen(_kind, nullptr); }

protected:
    MaxSdkAdsProvider(velmora::AdFormat format, services::AdKind kind, services::AdNetwork& sdk,
                      const MaxSdkAdInfoBuilder& builder, AdsLoadingModel& model)
        : _sdk(sdk)
        , _builder(builder)
        , _model(model)
        , _format(format)
        , _kind(kind)
    {
    }
    // All but the answers to loads.
    virtual void OnAnswer(const services::AdAnswer& answer, const AdInfo& ad);
    // Tells that no ad was ready. The error is for who asked for one.
    std::runtime_error TellNotReady(AdPlacement adPlacement);

    services::AdNetwork& _sdk;
    const MaxSdkAdInfoBuilder& _builder;
    AdsLoadingModel& _model;

private:
    struct Mailbox
    {
        std::mutex mutex;
        std::vector<services::AdAnswer> answers;
    };

    velmora::AdFormat _format;
    services::AdKind _kind;
    std::shared_ptr<Mailbox> _mailbox = std::make_shared<Mailbox>();
    PendingAds _loads;
};
}
