/*
 * Presents the window that follows a lost level and offers two ways on from it, another try or
 * home. BeforeContinue and BeforeClose each hand their listeners an IDeferredInvocation, through
 * which a listener can make the controller wait. The constructor only stores what it is given,
 * most of it by reference, so the services, the level and the records must outlive the controller.
 */
#pragma once

#include "round/goals/level_goal_analyzer.h"
#include "round/level_failed/level_fail_window_identifier_getter.h"
#include "round/level_failed/level_failed_window.h"
#include "round/lives/lives_level_model.h"
#include "round/pre_level_boosters/i_pre_level_booster_panel_parent_presenter.h"
#include "round/scene/bubble_module_service.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// Ends a lost level: shows how near it was, and leads to another try or home. Who wants to show something before that
// holds BeforeContinue or BeforeClose.
class LevelFailedWindowController : public BaseWindowPresenter<LevelFailedWindow, LevelFailedWindowProps>,
                                    public IPreLevelBoosterPanelParentPresenter,
                                    public IDisposable
{
public:
    // The id is that of an ordinary level; harder ones have windows of their own.
    LevelFailedWindowController(UIFrame& frame, std::string windowId, BubbleModuleService& module,
                                const ILevelFailWindowIdentifierGetter& failReason, ILevelGoalsAnalyzer& goals,
                                ILevelStartCommand& levelStart, const LevelsModel& record,
                                const velmora::BubbleLevelVo& level, const LivesLevelModel* lives,
                                CancellationToken lifetimeToken)
        : BaseWindowPresenter(frame, windowId)
        , _baseWindowId(std::move(windowId))
        , _module(module)
        , _failReason(failReason)
        , _goals(goals)
        , _levelStart(levelStart)
        , _record(record)
        , _level(level)
        , _lives(lives)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    Event<IDeferredInvocation&> BeforeContinue; // another try
    Event<IDeferredInvocation&> BeforeClose;    // home

    // Returns nothing, so it can serve as an event listener: BubbleRefillActionsProvider attaches
    // it to RefillCanceled. It can therefore be called again after the window has been shown once.
    void OpenWindow();
    // Not null here, since the level is held by reference from construction on.
    const velmora::BubbleLevelVo* BubbleLevelVo() const override { return &_level; }
    void Dispose() override;

protected:
    void OnCloseButtonClicked() override;
    void OnContinueButtonClicked() override;

private:
    Task<> OpenWindowAsync();
    std::shared_ptr<LevelFailedWindowProps> CreateProperties() const;
    Task<> RetryAsync();
    Task<> CloseAsync();

    // Moved out of the constructor's argument only after the base class has received the id,
    // because bases are initialised before members.
    std::string _baseWindowId;
    BubbleModuleService& _module;
    const ILevelFailWindowIdentifierGetter& _failReason;
    ILevelGoalsAnalyzer& _goals;
    ILevelStartCommand& _levelStart;
    const LevelsModel& _record;
    const velmora::BubbleLevelVo& _level;
    // May be null: LivesLevelInstaller binds no such model when the lives feature is off for the
    // level.
    const LivesLevelModel* _lives;
    CancellationToken _lifetimeToken;
};
}
