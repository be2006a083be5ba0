/*
 * A property setter stores text under a key, and the store is passed to the SDK once Firebase is
 * initialized. Callers need not know whether that has happened. The simple setters differ just in
 * their key, while boosters are read from the goods report.
 */
#pragma once

#include "analytics/analytics_event_parameters_builder.h"
#include "economy/analytics/owned_goods_report.h"
#include "engine/container/lifecycle.h"

namespace services
{
// Declared by name alone, as this header needs no more than a reference to it.
class AnalyticsSdk;
}

namespace velmora
{
class IFirebaseInitializer;

// Keeps in the analytics SDK what it is to know about the player. What is set before the SDK is ready counts then.
class IFirebaseAnalyticsUserPropertyTracker
{
public:
    virtual ~IFirebaseAnalyticsUserPropertyTracker() = default;

    virtual void SetUserProperties(const AnalyticsRecord& parameters) = 0;
    virtual void SetUserNameProperty(const std::string& name) = 0;
    virtual void SetUserABGroupProperty(const std::string& group) = 0;
    virtual void SetUserCoins(int coins) = 0;
    virtual void SetUserLevel(int level) = 0;
    virtual void SetUserStars(int stars) = 0;
    virtual void SetUserLives(int lives) = 0;
    // Takes no amounts: the implementation reads all boosters again, so it must be called after
    // the inventory has changed.
    virtual void SetBoosters() = 0;
    virtual void SetTotalTimePlayed(std::int64_t milliseconds) = 0;
};

class FirebaseAnalyticsUserPropertyTracker : public IFirebaseAnalyticsUserPropertyTracker, public IInitializable
{
public:
    FirebaseAnalyticsUserPropertyTracker(services::AnalyticsSdk& sdk, IFirebaseInitializer& initializer,
                                         const OwnedGoodsReport& ownedGoods)
        : _sdk(sdk)
        , _initializer(initializer)
        , _ownedGoods(ownedGoods)
    {
    }
    // Subscribes to the end of initialization. Without it, values set early would wait until some
    // later Set finds Firebase ready.
    void Initialize() override;

    void SetUserProperties(const AnalyticsRecord& parameters) override;
    void SetUserNameProperty(const std::string& name) override { Set(ServerLogFields::UserName, name); }
    void SetUserABGroupProperty(const std::string& group) override { Set(ServerLogFields::AbVersion, group); }
    void SetUserCoins(int coins) override { Set(ServerLogFields::UserCoins, coins); }
    void SetUserLevel(int level) override { Set(ServerLogFields::UserLevel, level); }
    void SetUserStars(int stars) override { Set(ServerLogFields::UserStars, stars); }
    void SetUserLives(int lives) override { Set(ServerLogFields::UserLives, lives); }
    void SetBoosters() override;
    void SetTotalTimePlayed(std::int64_t milliseconds) override
    {
        Set(ServerLogFields::TotalSessionsTime, milliseconds);
    }

private:
    // The key is taken by value, because the setters pass field names and SetUserProperties passes
    // converted keys.
    void Set(std::string key, const AnalyticsValue& value);
    void SetWaiting();

    services::AnalyticsSdk& _sdk;
    IFirebaseInitializer& _initializer;
    const OwnedGoodsReport& _ownedGoods;
    // Holds one text per key, the latest. Coins set to 5 and then to 8 before Firebase is ready
    // are told once, as 8.
    OrderedMap<std::string, std::string> _waiting;
};
}
