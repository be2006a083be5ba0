/*
 * Decides which offers can be made or are running, from little more than a start date per offer in
 * the preferences. From its start an offer runs for Duration, then rests for Cooldown, after which
 * the date is deleted and it counts as never seen. Both queries clear such dates first and fill in
 * EndDate on copies, so the configured offers stay unchanged.
 */
#include "offers/personal/personal_offer_model.h"

#include "engine/text/text.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
namespace
{
std::string StartDateKey(const std::string& id)
{
    return "PersonalOffer." + id + ".StartDate";
}
std::string PresentedOnLevelUpsKey(const std::string& id)
{
    return "PersonalOffer." + id + ".PresentedOnLevelUps";
}
}

std::optional<PersonalOfferConfigVo> PersonalOfferModel::GetFirstActiveOffer(PersonalOfferTriggerType triggerType) const
{
    CheckForCooldown();
    // The list comes sorted by priority, so the first match is the one to show. It may be running
    // already; if it was never started, it leaves here without an end date until TrySetStartDate.
    for (auto& offer : _offers.AvailablePersonalOffers())
        if (!IsOnCooldown(offer) && offer.PersonalOfferTriggerType == triggerType && AvailableByLevelUp(offer))
        {
            SetEndTime(offer);
            return offer;
        }
    return {};
}

std::vector<PersonalOfferConfigVo> PersonalOfferModel::GetActiveOffers() const
{
    CheckForCooldown();
    // Copied from all offers, not just the available ones, so a run once begun stays listed when
    // the offer is no longer available to the player.
    auto running = _offers.PersonalOffers();
    std::erase_if(running, [this](auto& offer) { return !IsStarted(offer); });
    for (auto& offer : running)
        SetEndTime(offer);
    std::ranges::stable_sort(running,
                             [](auto& a, auto& b)
                             {
                                 // Among equal priorities the one that ends sooner comes first. A
                                 // missing priority compares lower than any number and so goes
                                 // last.
                                 return a.SegmentPriority == b.SegmentPriority ? a.EndDate < b.EndDate
                                                                               : a.SegmentPriority > b.SegmentPriority;
                             });
    return running;
}

void PersonalOfferModel::TrySetStartDate(PersonalOfferConfigVo& offer) const
{
    auto key = StartDateKey(offer.Id);
    // Seeing an offer again doesn't prolong it: the first start date stands.
    if (_preferences.HasKey(key))
        return SetEndTime(offer);
    auto now = DateTimeProvider::Instance->Now();
    offer.EndDate = now + offer.Duration;
    _preferences.SetDateTime(key, now);
}

void PersonalOfferModel::TryMarkCurrentLevelAsPresented(const PersonalOfferConfigVo& offer) const
{
    if (!offer.LevelUpsToPresent)
        return;
    auto levels = _preferences.GetString(PresentedOnLevelUpsKey(offer.Id), "");
    // Grows as a comma-separated list: "5" becomes "5,10" after a showing at level 10.
    levels += (levels.empty() ? "" : ",") + std::to_string(_user.UserLevel());
    _preferences.SetString(PresentedOnLevelUpsKey(offer.Id), levels);
}

void PersonalOfferModel::SetOfferAsBought(const PersonalOfferConfigVo& offer)
{
    // Moves the start back by a full run, so the offer is over at once and its rest begins. With a
    // Duration of 24 hours, one bought at noon counts as started at noon the day before.
    _preferences.SetDateTime(StartDateKey(offer.Id), DateTimeProvider::Instance->Now() - offer.Duration);
    Tell("An offer is bought", OfferBought, offer);
}

std::optional<TimeSpan> PersonalOfferModel::SinceStart(const PersonalOfferConfigVo& offer) const
{
    auto start = _preferences.TryGetDateTime(StartDateKey(offer.Id));
    return start ? std::optional(DateTimeProvider::Instance->Now() - *start) : std::nullopt;
}

bool PersonalOfferModel::IsStarted(const PersonalOfferConfigVo& offer) const
{
    auto elapsed = SinceStart(offer);
    return elapsed && *elapsed < offer.Duration;
}

bool PersonalOfferModel::IsOnCooldown(const PersonalOfferConfigVo& offer) const
{
    auto elapsed = SinceStart(offer);
    // With a Duration of 24 hours and a Cooldown of 48, this holds from hour 24 until just before
    // hour 72.
    return elapsed && *elapsed >= offer.Duration && *elapsed < offer.Duration + offer.Cooldown;
}

bool PersonalOfferModel::AvailableByLevelUp(const PersonalOfferConfigVo& offer) const
{
    if (!offer.LevelUpsToPresent)
        return true;
    int level = _user.UserLevel();
    auto presented = GetPresentedLevels(offer.Id);
    // With "5,10" stored, level 10 is refused even if the expression matches it, while a matching
    // level 15 passes.
    return offer.LevelUpsToPresent->Match(static_cast<float>(level)) &&
           std::ranges::find(presented, level) == presented.end();
}

// An offer whose rest is over can begin anew.
void PersonalOfferModel::CheckForCooldown() const
{
    for (auto& offer : _offers.PersonalOffers())
        if (auto elapsed = SinceStart(offer); elapsed && *elapsed > offer.Duration + offer.Cooldown)
            _preferences.DeleteKey(StartDateKey(offer.Id));
}

void PersonalOfferModel::SetEndTime(PersonalOfferConfigVo& offer) const
{
    if (auto start = _preferences.TryGetDateTime(StartDateKey(offer.Id)))
        offer.EndDate = *start + offer.Duration;
}

std::vector<int> PersonalOfferModel::GetPresentedLevels(const std::string& id) const
{
    std::vector<int> levels;
    auto text = _preferences.GetString(PresentedOnLevelUpsKey(id), "");
    // Pieces that aren't numbers are skipped, so a damaged entry costs only that level.
    for (auto& level : Split(text, ','))
        if (auto number = ParseNumber<int>(level))
            levels.push_back(*number);
    return levels;
}

void PersonalOfferDeprecatedPlayerPrefsCleaner::Initialize()
{
    constexpr int MaxOffers = 40;
    // Tries numbers 0 to 39 with both prefixes, 80 keys in all.
    for (int i = 0; i < MaxOffers; i++)
        for (auto* key : {"PersonalOffer.Entry_", "PersonalOffer.TimerEntry_"})
            if (auto old = key + std::to_string(i); _preferences.HasKey(old))
                _preferences.DeleteKey(old);
}
}
