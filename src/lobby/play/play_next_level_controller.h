/*
 * Takes the player from a wish to play to a running level. The wish arrives as a signal and opens
 * the introduction; the introduction's continue button then calls StartLevel, which launches the
 * level. Both steps read the player's level from the user model at that moment, so neither passes
 * a level number to the other. The lobby waits for none of this, as the tasks are started and left
 * to run.
 */
#pragma once

#include "account/user_model.h"
#include "config/environments/app_version_model.h"
#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "foundation/platform/app_store_page_redirector.h"
#include "foundation/signals/project_signals.h"
#include "level/records/levels_repository.h"
#include "round/launch/level_launcher.h"
#include "round/level_intro/level_intro_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Asks for the newer game that a level needs.
class UpdateTheAppToPlayLevelWindowPresenter : public BaseWindowPresenter<>
{
public:
    UpdateTheAppToPlayLevelWindowPresenter(UIFrame& frame, IAppStorePageRedirector& store)
        : BaseWindowPresenter(frame, ScreenIds::UpdateTheAppToPlayLevelWindow)
        , _store(store)
    {
    }

protected:
    void OnContinueButtonClicked() override
    {
        // The base class handles the button as for any window, and only then is the player sent to
        // the store.
        BaseWindowPresenter::OnContinueButtonClicked();
        _store.RedirectToAppPageOnStore();
    }

private:
    IAppStorePageRedirector& _store;
};

// Hears every wish to play on, wherever the player said it, and leads to the next level.
class PlayNextLevelController : public IInitializable
{
public:
    // The services are held by reference and have to outlive the controller.
    PlayNextLevelController(SignalBus& signalBus, IUserModel& user, ILevelsRepository& levels,
                            const IAppVersionModel& appVersion, ComingSoonLevelsPopupPresenter& comingSoon,
                            UpdateTheAppToPlayLevelWindowPresenter& updateTheApp, LevelIntroPresenter& levelIntro,
                            LevelLauncher& launcher, ILevelStartCommand& levelStartCommand)
        : _signalBus(signalBus)
        , _user(user)
        , _levels(levels)
        , _appVersion(appVersion)
        , _comingSoon(comingSoon)
        , _updateTheApp(updateTheApp)
        , _levelIntro(levelIntro)
        , _launcher(launcher)
        , _levelStartCommand(levelStartCommand)
    {
    }
    void Initialize() override
    {
        // Before this line has run, a signal to play finds no ear here.
        _signalBus.Subscribe(this, &PlayNextLevelController::OnPlayNextLevel);
        // Continue goes to StartLevel and not to OnPlayNextLevel, which would set out to introduce
        // the level once more.
        _levelIntro.ContinueClick.Add(this, &PlayNextLevelController::StartLevel);
    }

private:
    // The signal is only a trigger: nothing in it is read, and the level is the user's current
    // one.
    void OnPlayNextLevel(const IPlayNextLevelSignal&);
    // Tells the player what they wait for when they can't.
    bool CanPlayOn();
    // Ends when the popup has been dealt with, not when the level is loaded; that comes with a
    // later click.
    Task<> IntroduceLevelAsync();
    void StartLevel();

    SignalBus& _signalBus;
    IUserModel& _user;
    // Gives null for a level that doesn't exist yet, which is how the end of the levels is
    // noticed.
    ILevelsRepository& _levels;
    const IAppVersionModel& _appVersion;
    ComingSoonLevelsPopupPresenter& _comingSoon;
    UpdateTheAppToPlayLevelWindowPresenter& _updateTheApp;
    LevelIntroPresenter& _levelIntro;
    LevelLauncher& _launcher;
    // Has the last word before the launch: when its TryStart says no, the level isn't loaded.
    ILevelStartCommand& _levelStartCommand;
};
}
