#pragma once

#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "lobby/tutorials/lobby_step.h"

namespace velmora
{
// ---- The way to the tasks: a word of welcome, then the button

struct PresentTasksButtonTutorialStep
{
    Template<TutorialView> IntroTemplate{"LobbyWelcome"};
    Template<TutorialView> TasksTemplate{"LobbyLesson"};
    std::string IntroMessageText;
    std::string TasksMessageText;
    static void Describe(Fields<PresentTasksButtonTutorialStep>& fields);
};

class PresentTasksButtonTutorialStepPresenter
    : public LobbyStepPresenter<PresentTasksButtonTutorialStep, LobbyBottomPanelPresenter>
{
public:
    using LobbyStepPresenter::LobbyStepPresenter;
    Task<> PresentAsync(CancellationToken token) override;
};

// ---- A hand on a button of the lobby. Everything else can be used as well.

struct PresentTasksButtonAlternativeTutorialStep : PointerStep
{
    static void Describe(Fields<PresentTasksButtonAlternativeTutorialStep>& fields) { fields.Of<PointerStep>(); }
};

class PresentTasksButtonAlternativeTutorialStepPresenter
    : public LobbyStepPresenter<PresentTasksButtonAlternativeTutorialStep, LobbyBottomPanelPresenter>
{
public:
    using LobbyStepPresenter::LobbyStepPresenter;
    Task<> PresentAsync(CancellationToken token) override;
};

struct PresentPlayButtonTutorialStep : PointerStep
{
    static void Describe(Fields<PresentPlayButtonTutorialStep>& fields) { fields.Of<PointerStep>(); }
};

// It goes as soon as any window opens: the player has found something else.
class PresentPlayButtonTutorialStepPresenter
    : public LobbyStepPresenter<PresentPlayButtonTutorialStep, LobbyBottomPanelPresenter>
{
public:
    PresentPlayButtonTutorialStepPresenter(const PresentPlayButtonTutorialStep& step, UIFrame& frame,
                                           LobbyBottomPanelPresenter& bottomPanel, All<IUIFrameWindowPresenter> windows)
        : LobbyStepPresenter(step, frame, bottomPanel)
        , _windows(std::move(windows))
    {
    }
    Task<> PresentAsync(CancellationToken token) override;

private:
    All<IUIFrameWindowPresenter> _windows;
};

// ---- The tab that leads to the tournaments

struct PresentContestButtonTutorialStep : LessonStep
{
    static void Describe(Fields<PresentContestButtonTutorialStep>& fields) { fields.Of<LessonStep>(); }
};

class PresentContestButtonTutorialStepPresenter
    : public LobbyStepPresenter<PresentContestButtonTutorialStep, LobbyScreensPresenter>
{
public:
    using LobbyStepPresenter::LobbyStepPresenter;
    Task<> PresentAsync(CancellationToken token) override;
};
}
