/*
 * Remembers finished tutorials in the player's preferences, one integer per tutorial name. Callers
 * work with the interface, which offers no way to take a mark back.
 */
#pragma once

#include "foundation/preferences/player_prefs_repository.h"

#include <string>

namespace velmora
{
// Which tutorials the player has been through.
class ITutorialsStateStorage
{
public:
    virtual ~ITutorialsStateStorage() = default;
    virtual bool IsExecuted(const std::string& tutorialName) const = 0;
    virtual void SetExecuted(const std::string& tutorialName) = 0;
};

class TutorialsStateStorage : public ITutorialsStateStorage
{
public:
    explicit TutorialsStateStorage(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    bool IsExecuted(const std::string& tutorialName) const override
    {
        // Only exactly 1, the value that SetExecuted writes, counts as done.
        return _preferences.GetInt(KeyOf(tutorialName)) == 1;
    }
    void SetExecuted(const std::string& tutorialName) override { _preferences.SetInt(KeyOf(tutorialName), 1); }

private:
    // "Intro" gives "Tutorials.Intro.Executed". Reading and writing share this key, and changing
    // its form would make players' saved progress unfindable.
    static std::string KeyOf(const std::string& tutorialName) { return "Tutorials." + tutorialName + ".Executed"; }

    IPlayerPrefsRepository& _preferences;
};
}
