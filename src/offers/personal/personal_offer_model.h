#pragma once

#include "account/user_model.h"
#include "offers/personal/personal_offer_config.h"

namespace velmora
{
// When each offer began for this player, and at which levels they have seen it. An offer runs from when it is first
// shown, then it rests; bought, it rests at once.
class PersonalOfferModel
{
public:
    PersonalOfferModel(IPlayerPrefsRepository& preferences, const IUserModel& user,
                       const PersonalOfferConfigurationService& offers)
        : _preferences(preferences)
        , _user(user)
        , _offers(offers)
    {
    }

    Event<const PersonalOfferConfigVo&> OfferBought;

    // What to offer at this moment.
    std::optional<PersonalOfferConfigVo> GetFirstActiveOffer(PersonalOfferTriggerType triggerType) const;
    // All that run, the dearest to us first; of these, the one that ends first.
    std::vector<PersonalOfferConfigVo> GetActiveOffers() const;
    // The player sees it now. One that runs already keeps its end.
    void TrySetStartDate(PersonalOfferConfigVo& offer) const;
    void TryMarkCurrentLevelAsPresented(const PersonalOfferConfigVo& offer) const;
    void SetOfferAsBought(const PersonalOfferConfigVo& offer);
    bool IsOnCooldown(const PersonalOfferConfigVo& offer) const;

private:
    std::optional<TimeSpan> SinceStart(const PersonalOfferConfigVo& offer) const;
    bool IsStarted(const PersonalOfferConfigVo& offer) const;
    bool AvailableByLevelUp(const PersonalOfferConfigVo& offer) const;
    void CheckForCooldown() const;
    void SetEndTime(PersonalOfferConfigVo& offer) const;
    std::vector<int> GetPresentedLevels(const std::string& id) const;

    IPlayerPrefsRepository& _preferences;
    const IUserModel& _user;
    const PersonalOfferConfigurationService& _offers;
};

// Forgets what an earlier version of the game noted of its offers.
class PersonalOfferDeprecatedPlayerPrefsCleaner : public IInitializable
{
public:
    explicit PersonalOfferDeprecatedPlayerPrefsCleaner(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }
    void Initialize() override;

private:
    IPlayerPrefsRepository& _preferences;
};
}
