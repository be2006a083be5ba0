/*
 * Puts the state of ads into words for the developers' console. ConsoleOptions offers three texts
 * and one button; the texts come from the methods below it, which only read the ads model, the
 * validator, the ad units and the network.
 */
#include "ads/debug/ads_debug_options_model.h"

namespace velmora
{
std::vector<ConsoleOption> AdsDebugOptionsModel::ConsoleOptions()
{
    // The getters hold `this` and build their text anew whenever they are called, so the options
    // mustn't outlive this model.
    auto text = [](const char* category, const char* name, std::function<std::string()> get)
    { return ConsoleOption{.category = category, .name = name, .get = [get] { return get(); }}; };
    return {text("Remove-Ads", "Remove Ads Configuration Info", [this] { return RemoveAdsAdsInformation(); }),
            text("Remove-Ads", "Remove Ads Purchase Info", [this] { return RemoveAdsPurchaseInformation(); }),
            Button("Remove-Ads", "Clear previous \"Remove Ads\" purchase", [this] { _ads.RestoreAds(); }),
            text("MaxSdk", "MediationDebugger", [this] { return MediationInformation(); })};
}

std::string AdsDebugOptionsModel::RemoveAdsAdsInformation() const
{
    if (_ads.AllRemoveAdsConfigs.empty())
        return "No available configs for Remove Ads";
    // An active config hides the rest. Only when none is active does the text go through them all
    // and tell why each was turned down.
    if (auto& active = _ads.ActiveRemoveAdsConfig)
        return fmt::format("package id    : {}\n\ndays duration : {}\n\n", active->PackageId, active->DaysToRemove);
    std::string text;
    for (auto& config : _ads.AllRemoveAdsConfigs)
    {
        std::string rules;
        // Broken rules are joined by commas: A and B give "A, B". Dereferencing the pointer lets
        // typeid name the rule's own class.
        for (auto* rule : _validator.NotAvailableRules(config))
            rules += (rules.empty() ? "" : ", ") + ClassName(typeid(*rule));
        text += fmt::format("Config {} not available because of {} \n\n", config.PackageId, rules);
    }
    return text;
}

std::string AdsDebugOptionsModel::RemoveAdsPurchaseInformation() const
{
    bool isPurchased = _ads.IsRemoveAdsPurchased();
    auto text = fmt::format("Was purchased: {} \n\n", isPurchased ? "True" : "False");
    if (!isPurchased)
        return text;
    // There may be no date even for a purchase; its place then stays blank.
    auto date = _ads.RemoveAdsPurchaseDate();
    return text + fmt::format("Was purchased at: {} \n\nDuration was: {} days \n\n",
                              date ? date->Format("yyyy-MM-dd") : "", _ads.RemoveAdsDaysDuration());
}

std::string AdsDebugOptionsModel::MediationInformation() const
{
    std::string text = _network.IsInitialized() ? "" : "The network hasn't started\n";
    for (auto& unit : _units.Configurations())
    {
        auto* status = _model.FindStatus(unit.AdUnitId);
        bool isLoaded = _model.Contains(unit.AdUnitId);
        // A loaded ad counts before any status, so a unit that has both reads "Loaded". A dash
        // means that neither is known.
        text += fmt::format("{}: {}\n", unit.AdUnitId,
                            isLoaded ? "Loaded"
                            : status ? EnumName(status->AdLoadStatus)
                                     : "-");
    }
    for (auto& answer : _network.LatestAnswers())
        text += "\n" + answer;
    return text;
}
}
