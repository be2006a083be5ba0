/*
 * Carries requests to the ad network and brings its answers back to the main thread. The network's
 * callback only puts answers into a mailbox; Tick empties it, builds an AdInfo for each and passes
 * it to OnAnswer, which tells the listeners and then ends the waiting request. Requests are
 * matched to answers by ad unit alone, which is why a unit can have just one at a time.
 */
#include "ads/providers/max_sdk_ads_provider.h"

#include "engine/events/tell.h"

namespace velmora
{
using What = services::AdAnswer::What;

CompletionSource<AdInfo> PendingAds::Add(const std::string& adUnitId)
{
    // try_emplace leaves a waiting request untouched when the unit is busy. The copy returned
    // below shares its outcome with the one in the map, which is how Complete and Fail reach the
    // waiter.
    auto [request, isNew] = _requests.try_emplace(adUnitId);
    if (!isNew)
        throw std::logic_error("The ad unit " + adUnitId + " is busy");
    return request->second;
}

void PendingAds::Complete(const std::string& adUnitId, const AdInfo& ad)
{
    // The entry leaves the map before the result is set, so a waiter who goes on at once can ask
    // for the same unit again.
    if (auto request = _requests.extract(adUnitId))
        request.mapped().SetResult(ad);
}

void MaxSdkAdsProvider::Initialize()
{
    // The callback holds the mailbox itself and not the provider, so an answer that arrives late
    // on the other thread still finds a living mutex and vector.
    _sdk.Listen(_kind,
                [mailbox = _mailbox](const services::AdAnswer& answer)
                {
                    std::scoped_lock lock(mailbox->mutex);
                    mailbox->answers.push_back(answer);
                });
}

void MaxSdkAdsProvider::Tick()
{
    std::vector<services::AdAnswer> answers;
    {
        // The lock covers the swap only. Listeners run without it, so they neither hold up the
        // network's thread nor lock the mutex twice.
        std::scoped_lock lock(_mailbox->mutex);
        answers.swap(_mailbox->answers);
    }
    for (auto& answer : answers)
        Tell("The ad network answers",
             [&] { OnAnswer(answer, _builder.CreateAdInfo(AdFormat(), answer.unitId, answer.ad)); });
}

Task<AdInfo> MaxSdkAdsProvider::LoadAdAsync(std::string adUnitId, CancellationToken token)
{
    Tell("An ad begins to load", Loading, adUnitId);
    auto request = _loads.Add(adUnitId);
    // The registration lives in the coroutine's frame, so the token can cancel the request for as
    // long as it is awaited.
    auto registration = token.Register([request] { request.SetCancelled(); });
    _sdk.Load(_kind, adUnitId);
    co_return co_await request.Task();
}

// Who asked goes on after all others have heard.
void MaxSdkAdsProvider::OnAnswer(const services::AdAnswer& answer, const AdInfo& ad)
{
    if (answer.what == What::Loaded)
    {
        Tell("An ad is loaded", Loaded, ad);
        _loads.Complete(answer.unitId, ad);
    }
    else if (answer.what == What::LoadFailed)
    {
        Tell("An ad could not be loaded", LoadFailed,
             _builder.CreateAdErrorInfo(AdFormat(), answer.unitId, answer.error));
        _loads.Fail(answer.unitId, std::runtime_error(answer.error.message));
    }
    else if (answer.what == What::RevenuePaid)
        Tell("An ad pays", RevenuePaid, ad);
}

// Returns the error instead of throwing it, because FailDisplay only wants the event, while both
// ShowAsync methods throw what they get.
std::runtime_error MaxSdkAdsProvider::TellNotReady(AdPlacement adPlacement)
{
    auto error = _builder.CreateAdNotReadyErrorInfo(AdFormat());
    Tell("No ad is ready", DisplayFailed, _builder.CreateDefaultAdInfo(AdFormat(), adPlacement, ""), error);
    return std::runtime_error(error.Message);
}
}
