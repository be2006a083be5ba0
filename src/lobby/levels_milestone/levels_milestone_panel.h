/*
 * Shows how far the player is between two milestones, as a panel that lives beside a parent
 * window. The presenter does the arithmetic and hands the result over in the properties; the panel
 * only displays them and knows nothing of users or tables. Initialize has to run before the parent
 * opens, since the opening is what brings the panel up. The presenter keeps references and plain
 * pointers to its services and owns none of them.
 */
#pragma once

#include "account/user_model.h"
#include "engine/widgets/label.h"
#include "engine/widgets/slider.h"
#include "lobby/levels_milestone/levels_milestone_configuration.h"
#include "lobby/tutorials/tutorials_manager.h"
#include "round/bonus_level/bonus_level_lobby_model.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/level_intro/level_intro_presenter.h"
#include "ui/panels/base_panel.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
struct LevelsMilestonePanelProperties : PanelProperties
{
    // The first three arguments are plain ints in a row, so the compiler doesn't notice when two
    // are swapped.
    LevelsMilestonePanelProperties(int currentProgress, int maxProgress, int nextRewardLevel, bool isMilestoneLevel)
        : CurrentProgress(currentProgress)
        , MaxProgress(maxProgress)
        , NextRewardLevel(nextRewardLevel)
        , IsMilestoneLevel(isMilestoneLevel)
    {
    }

    // Levels finished since the last milestone: 0 right after it, and MaxProgress - 1 when the
    // milestone level itself comes next.
    int CurrentProgress;
    // The distance from the last milestone to the next one, or from level 0 to the first.
    int MaxProgress;
    // The number in the label, counted from the first level of the game and not from the last
    // milestone.
    int NextRewardLevel;
    bool IsMilestoneLevel; // it is the one that is played next
};

// How far it is to the next gift.
class LevelsMilestonePanel : public BasePanel
{
public:
    static void Describe(Fields<LevelsMilestonePanel>& fields);
    std::string PanelTextString() const { return _panelText->Text(); }

protected:
    void OnPropertiesSet() override;

private:
    Ref<Label> _panelText;
    Ref<Slider> _progress;
    Ref<SceneObject> _purpleGlow;
    Ref<SceneObject> _goldenGlow;
};

// Comes with the window that stands before the next try: the level's introduction, or the one that tells of a loss. A
// bonus level has its own reward, and goes without.
class LevelsMilestonePanelPresenter : public BasePanelPresenter<LevelsMilestonePanel, LevelsMilestonePanelProperties>,
                                      public IInitializable
{
public:
    // The four pointers may be null, and what hangs on a null one is left out: no bonus level
    // check, no tutorial check, or no parent to follow.
    LevelsMilestonePanelPresenter(UIFrame& frame, const IUserModel& user,
                                  const ILevelsMilestoneConfigurationService& milestones,
                                  LevelIntroPresenter* levelIntro, LevelFailedWindowController* levelFailed,
                                  const BonusLevelLobbyModel* bonusLevel, const TutorialsManager* tutorials,
                                  CancellationToken lifetimeToken)
        : BasePanelPresenter(frame, ScreenIds::LevelsMilestonePanel)
        , _user(user)
        , _milestones(milestones)
        , _levelIntro(levelIntro)
        , _levelFailed(levelFailed)
        , _bonusLevel(bonusLevel)
        , _tutorials(tutorials)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override;

private:
    IUIFrameWindowPresenter* SetParentPresenter() const;
    // An event handler can't wait, so the task runs on by itself. It takes _lifetimeToken along to
    // end with the presenter's surroundings.
    void OnParentOpening() { Forget(OpenAsync()); }
    bool IsWindowExplained() const;
    Task<> OpenAsync();

    const IUserModel& _user;
    const ILevelsMilestoneConfigurationService& _milestones;
    LevelIntroPresenter* _levelIntro;
    LevelFailedWindowController* _levelFailed;
    const BonusLevelLobbyModel* _bonusLevel;
    const TutorialsManager* _tutorials;
    CancellationToken _lifetimeToken;
    // Null until Initialize has run, and afterwards too when there is neither of the two windows.
    IUIFrameWindowPresenter* _parentPresenter = nullptr;
};
}
