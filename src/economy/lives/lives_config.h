#pragma once

#include "config/common/common_remote_config.h"
#include "engine/scene/fields.h"
#include "engine/time/time_span.h"
#include "game.h"

#include <memory>

namespace velmora
{
// The rules of lives.
class ILivesConfig
{
public:
    virtual ~ILivesConfig() = default;
    virtual int InitialLives() const = 0;
    virtual int MaxLives() const = 0;
    virtual float LifeRefillDurationSeconds() const = 0;
    TimeSpan LifeRefillDuration() const { return TimeSpan::FromSeconds(LifeRefillDurationSeconds()); }
    virtual int RefillPrice() const = 0; // in coins, for all that are missing
};

// What holds while nobody steers the game from outside: assets/settings/lives.json.
struct PersistantLivesConfig
{
    int InitialLives = 5;
    int MaxLives = 5;
    float LifeRefillDurationSeconds = 1800;

    static void Describe(Fields<PersistantLivesConfig>& fields)
    {
        fields("initialLives", &PersistantLivesConfig::InitialLives);
        fields("maxLives", &PersistantLivesConfig::MaxLives);
        fields("lifeRefillDurationSeconds", &PersistantLivesConfig::LifeRefillDurationSeconds);
    }
};

// Remote settings are asked each time, so that new ones count at once.
class LivesConfig : public ILivesConfig
{
public:
    LivesConfig(const PersistantLivesConfig& config, const ICommonRemoteConfig& remoteConfig)
        : _config(config)
        , _remoteConfig(remoteConfig)
    {
    }
    int InitialLives() const override { return _config.InitialLives; }
    int MaxLives() const override { return _config.MaxLives; }
    float LifeRefillDurationSeconds() const override;
    int RefillPrice() const override;

private:
    static constexpr int DefaultRefillPrice = 900;

    const PersistantLivesConfig& _config;
    const ICommonRemoteConfig& _remoteConfig;
};
}
