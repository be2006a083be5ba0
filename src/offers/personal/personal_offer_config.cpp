/*
 * Maps the offers table to objects, keeps the offers in order of priority and picks those that can
 * be sold. SetConfigurations replaces the whole list, and the queries read from it. Availability
 * is worked out anew on each call, so it follows the validator, the products and the bundles as
 * they are then.
 */
#include "offers/personal/personal_offer_config.h"

#include "engine/base/log.h"
#include "foundation/time/date_time_provider.h"

#include <climits>

namespace velmora
{
void PersonalOfferConfigVo::Describe(Columns<PersonalOfferConfigVo>& columns)
{
    columns.Required("id", &PersonalOfferConfigVo::Id)
        .Required("po_type", &PersonalOfferConfigVo::PersonalOfferType)
        .Required("trigger", &PersonalOfferConfigVo::PersonalOfferTriggerType)
        .Required("package_id", &PersonalOfferConfigVo::PackageId)
        .Required("timer", &PersonalOfferConfigVo::Duration)
        .Required("timer_enabled", &PersonalOfferConfigVo::HaveTimer)
        .Required("ui_lobby_icon", &PersonalOfferConfigVo::LobbyIconActive)
        .Required("offer_name", &PersonalOfferConfigVo::OfferName)
        .Required("ribbon_percent", &PersonalOfferConfigVo::Percentage)
        .Required("ribbon_text", &PersonalOfferConfigVo::RibbonText)
        .Required("bundle_id", &PersonalOfferConfigVo::BundleId)
        .Required("price_usd", &PersonalOfferConfigVo::Price)
        .Required("coins", &PersonalOfferConfigVo::Coins)
        .Required("cooldown", &PersonalOfferConfigVo::Cooldown)
        .Required("ui_popup_skin", &PersonalOfferConfigVo::UiSkin)
        .Optional("level_ups_to_present", &PersonalOfferConfigVo::LevelUpsToPresent)
        .Of<AConfigPayload>();
}

TimeSpan PersonalOfferConfigVo::TimeLeft() const
{
    // Without an end date the result is zero, the same as for an offer ending right now, which is
    // why HasEnded checks EndDate first. Past the end it is negative: five minutes late gives
    // minus five minutes.
    return EndDate ? *EndDate - DateTimeProvider::Instance->Now() : TimeSpan();
}

void PersonalOfferConfigurationService::SetConfigurations(std::vector<PersonalOfferConfigVo> personalOffers)
{
    // Highest priority first, and those without one last: 5, none, 9 becomes 9, 5, none. Equal
    // ones keep their order from the table.
    std::ranges::stable_sort(personalOffers, std::greater(),
                             [](auto& offer) { return offer.SegmentPriority.value_or(INT_MIN); });
    _offers = std::move(personalOffers);
}

std::vector<PersonalOfferConfigVo> PersonalOfferConfigurationService::AvailablePersonalOffers() const
{
    std::vector<PersonalOfferConfigVo> available;
    // The validator is asked first, so an offer that isn't for this player logs no error about its
    // product or bundle.
    std::ranges::copy_if(_offers, std::back_inserter(available),
                         [this](auto& offer) { return _validator.IsAvailable(offer) && CanBeSold(offer); });
    return available;
}

bool PersonalOfferConfigurationService::CanBeSold(const PersonalOfferConfigVo& offer) const
{
    // Always returns false, so that a check can log and refuse in one statement.
    auto skip = [&](std::string_view column, std::string_view table, const std::string& value)
    {
        LogError("Personal Offer configuration contains '{}' that is not available in {} configuration and will be "
                 "skipped. id=\"{}\", {}=\"{}\"",
                 column, table, offer.Id, column, value);
        return false;
    };
    if (!_products.GetItemForFeature(offer.PackageId, PaymentFeatureType::PersonalOffer))
        return skip("package_id", "Mobile products", offer.PackageId);
    // A bundle is optional: an offer with an empty BundleId passes with coins alone. One that
    // names a bundle must find it, and with something in it.
    auto* goods = offer.HasGoods() ? _bundles.FindGoods(offer.BundleId) : nullptr;
    if (offer.HasGoods() && (!goods || goods->empty()))
        return skip("bundle_id", "Goods bundles", offer.BundleId);
    return true;
}

const PersonalOfferConfigVo*
PersonalOfferConfigurationService::GetPersonalOfferConfigVo(std::string_view packageId) const
{
    // If several offers share a package, the one with the highest priority is found. The pointer
    // leads into _offers and must not be kept across SetConfigurations.
    auto found = std::ranges::find(_offers, packageId, &PersonalOfferConfigVo::PackageId);
    return found == _offers.end() ? nullptr : &*found;
}
}
