#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"

namespace velmora
{
// How a jar fills, and what breaks it.
struct PiggyBankConfig : AConfigPayload
{
    int RefillCoins = 0; // in a new jar
    int MaxCoins = 0;
    int MinCoinsToBreak = 0;
    float PercentAddedFromReceivedGold = 0; // 0.1 is a tenth of what a won level gives
    int BreakReminderLevelCooldown = 0;     // for a reminder that there isn't yet, as the next one
    int MaxCoinsToShowBreakReminderPopup = 0;
    std::string PackageId;
    std::string GoodsBundleId; // comes with the coins; may be empty

    static void Describe(Columns<PiggyBankConfig>& columns);
};

// The jar for this player. The table may have none: then there is no jar to see.
class PiggyBankConfigService
{
public:
    // In the order of their priority.
    void SetConfigurations(std::vector<PiggyBankConfig> available, std::vector<PiggyBankConfig> all);
    // Null without one.
    const PiggyBankConfig* Config() const { return _available.empty() ? nullptr : &_available.front(); }
    // Of all there are, the one that a product breaks. Null when it is none's.
    const PiggyBankConfig* FindByPackage(std::string_view packageId) const;

private:
    std::vector<PiggyBankConfig> _available;
    std::vector<PiggyBankConfig> _all;
};

class PiggyBackConfigInitializer : public WholeTableInitializer<PiggyBankConfig>
{
public:
    PiggyBackConfigInitializer(RemoteConfigFiles& files, PiggyBankConfigService& service);
};
}
