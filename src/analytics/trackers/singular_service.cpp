/*
 * Passes events to the attribution SDK, with purchases and ad revenue going through calls of their
 * own. Initialize starts the SDK unless IsOff says no; events that come earlier wait for it.
 */
#include "analytics/trackers/singular_service.h"

#include "account/user_model.h"
#include "engine/base/log.h"
#include "engine/tasks/waits.h"
#include "foundation/environments/engine_cloud_build_info_config.h"
#include "services/attribution_sdk.h"

namespace velmora
{
namespace
{
// Gives a reference into the record, good only while the entry is there. A missing entry throws.
const AnalyticsValue& ValueIn(const AnalyticsRecord& record, const char* key)
{
    if (auto* value = record.Find(key))
        return *value;
    throw std::runtime_error(fmt::format("The record has no \"{}\"", key));
}
}

bool SingularService::IsOff() const
{
    return Env::IsDevBuild() || (_testLab && _testLab->IsTestLabSession());
}

void SingularService::Initialize()
{
    if (IsOff())
        return LogWarning("Disabling Singular in dev mode, no support for setting device as test device ");
    _sdk.Initialize();
    _isInitialized = true;
}

Task<> SingularService::TrackEventAsync(AnalyticsEvent analyticsEvent, AnalyticsRecord record)
{
    // Has to come before the wait: when off, _isInitialized stays false and the wait would last
    // until the lifetime is cancelled.
    if (IsOff())
        co_return;
    if (!_isInitialized)
        co_await WaitUntil([this] { return _isInitialized; }, _lifetime);
    // Set once; as long as the id is empty, the next event tries again.
    if (auto id = _userModel.UserId().value_or(""); !_userIdWasSet && !id.empty())
    {
        _sdk.SetCustomUserId(id);
        _userIdWasSet = true;
    }
    std::string name(EnumName(analyticsEvent));
    if (analyticsEvent == AnalyticsEvent::PaymentSuccess)
        TrackPurchase(name, std::move(record));
    else if (analyticsEvent == AnalyticsEvent::AdRevenuePaid)
        TrackAdRevenue(record);
    else
        _sdk.Event(name, Json(record).Members());
}

void SingularService::TrackPurchase(const std::string& name, AnalyticsRecord record)
{
    // Copied out before the entry is removed. Anything but an object is replaced by an empty Json.
    Json product(ValueIn(record, ServerLogFields::PurchasedProduct));
    record.Remove(ServerLogFields::PurchasedProduct);
    _sdk.InAppPurchase(name, product.IsObject() ? product : Json(), Json(record).Members(), false);
}

void SingularService::TrackAdRevenue(const AnalyticsRecord& record)
{
    // All fields are read before the SDK is called, so a missing one throws and nothing is sent.
    auto text = [&](const char* key) { return ValueIn(record, key).ToText(); };
    _sdk.AdRevenue({.platform = text(ServerLogFields::AdPlatform),
                    .currency = text(ServerLogFields::Currency),
                    .revenue = Json(ValueIn(record, ServerLogFields::AdRevenue)).As<double>(),
                    .unitId = text(ServerLogFields::AdUnitId),
                    .networkName = text(ServerLogFields::NetworkName),
                    .placement = text(ServerLogFields::Placement)});
}
}
