#pragma once

#include "round/level_intro/level_intro_presenter.h"
#include "round/win_streak/win_streak_info_popup.h"
#include "round/win_streak/win_streak_progress_bar.h"
#include "ui/panels/base_panel_presenter.h"

namespace velmora
{
// The pot that waits for the player of the next level, under the window before it.
class WinStreakStatusPanel : public BasePanel
{
public:
    static void Describe(Fields<WinStreakStatusPanel>& fields);

    Button& InfoButton() const { return *_infoButton; }
    // Where a tutorial points at.
    SceneObject& TutorialCutOutSlot() const { return *_tutorialCutOutSlot; }
    void MovePotToHigherSlot();

private:
    Ref<SceneObject> _pot;
    Ref<SceneObject> _higherPotSlot;
    Ref<Button> _infoButton;
    Ref<SceneObject> _tutorialCutOutSlot;
};

class WinStreakStatusPanelController : public BasePanelPresenter<WinStreakStatusPanel>, public IInitializable
{
public:
    WinStreakStatusPanelController(UIFrame& frame, const WinStreakModel& streak, LevelIntroPresenter& levelIntro,
                                   WinStreakInfoPopupPresenter& info, const IFeaturesModel& features,
                                   CancellationToken lifetimeToken)
        : BasePanelPresenter(frame, GetPanelIdForStreak(0))
        , _streak(streak)
        , _levelIntro(levelIntro)
        , _info(info)
        , _features(features)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    static std::string GetPanelIdForStreak(int streak);

    void Initialize() override;
    // Shows the streak as it is now.
    void UpdatePanel();

protected:
    void InitView() override;

private:
    void Open() { Forget(OpenAsync()); }
    Task<> OpenAsync();
    void OnLevelIntroClosing() { _opening.Cancel(); }
    void OnInfoClicked() { Forget(_info.ShowAsync()); }

    const WinStreakModel& _streak;
    LevelIntroPresenter& _levelIntro;
    WinStreakInfoPopupPresenter& _info;
    const IFeaturesModel& _features;
    CancellationToken _lifetimeToken;
    CancellationSource _opening;
};
}
