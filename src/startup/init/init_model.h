#pragma once

#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// What the start of the game remembers.
class IInitModel
{
public:
    virtual ~IInitModel() = default;
    virtual bool IsTermsAndConditionsAgreed() const = 0;
    virtual void SetIsTermsAndConditionsAgreed(bool isAgreed) = 0;

    bool Initialized = false; // this start is over, well or not
};

class InitModel : public IInitModel
{
public:
    static constexpr const char* TermsAndConditionsAgreedPlayerPrefsKey = "Init.TermsAndConditions.Agreed";

    explicit InitModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }
    bool IsTermsAndConditionsAgreed() const override
    {
        return _preferences.GetBoolean(TermsAndConditionsAgreedPlayerPrefsKey, false);
    }
    void SetIsTermsAndConditionsAgreed(bool isAgreed) override
    {
        _preferences.SetBoolean(TermsAndConditionsAgreedPlayerPrefsKey, isAgreed);
    }

private:
    IPlayerPrefsRepository& _preferences;
};
}
