#pragma once

#include "level/session/bubble_level_interaction_model.h"
#include "round/lives/lives_level_model.h"
#include "round/settings/level_game_settings_popup_controller.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// "Leave the level?" What that costs.
class LevelQuitWindow : public BaseWindow
{
public:
    static constexpr const char* Id = ScreenIds::LevelQuitPopup;
    static void Describe(Fields<LevelQuitWindow>& fields);

    Button& NoButton() const { return *_noButton; }
    void SetOkButtonEnabled(bool enabled) { OkButton()->SetEnabled(enabled); }

private:
    Ref<Button> _noButton;
};

// Asks before a level is left that has a life at stake. Who has more to warn of vetoes ContinueButtonClicked.
class LevelQuitWindowPresenter : public BaseWindowPresenter<LevelQuitWindow>, public IInitializable
{
public:
    LevelQuitWindowPresenter(UIFrame& frame, const LivesLevelModel& levelLives, const ILivesModel& lives,
                             BubbleLevelInteractionModel& interaction, LevelGameSettingsPopupController& settings)
        : BaseWindowPresenter(frame, LevelQuitWindow::Id)
        , _levelLives(levelLives)
        , _lives(lives)
        , _interaction(interaction)
        , _settings(settings)
    {
    }

    Event<> NoButtonClicked;

    void Initialize() override
    {
        _settings.LevelQuitRequested.Add(this, &LevelQuitWindowPresenter::OnLevelQuitRequested);
    }
    // Unless the player has said yes, the level goes on.
    void CloseWindow(bool animate) override;
    void LockOkButton() { SetOkButtonEnabled(false); }
    void UnlockOkButton() { SetOkButtonEnabled(true); }

protected:
    void InitView() override { Listen(View()->NoButton().Clicked, &LevelQuitWindowPresenter::OnNoButtonClicked); }
    void OnContinueButtonClickApproved() override;

private:
    void OnLevelQuitRequested(IDeferredInvocation& quit);
    void OnNoButtonClicked();
    void SetOkButtonEnabled(bool enabled)
    {
        if (auto view = View())
            view->SetOkButtonEnabled(enabled);
    }

    const LivesLevelModel& _levelLives;
    const ILivesModel& _lives;
    BubbleLevelInteractionModel& _interaction;
    LevelGameSettingsPopupController& _settings;
    // While the window asks
    IDeferredInvocation* _quit = nullptr;
    Disposable _quitHold;
    Disposable _interactionLock;
};
}
