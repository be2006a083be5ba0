#pragma once

#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "lobby/tutorials/lobby_lessons.h"
#include "tutorials/tutorial_config.h"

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

class PresentTasksButtonTutorialStepPresenter : public ITutorialStepPresenter
{
public:
    PresentTasksButtonTutorialStepPresenter(PresentTasksButtonTutorialStep step, UIFrame& frame,
                                            const LobbyBottomPanelPresenter& bottomPanel)
        : _step(std::move(step))
        , _lessons(frame)
        , _bottomPanel(bottomPanel)
    {
    }
    Task<> PresentAsync(CancellationToken token) override;

private:
    PresentTasksButtonTutorialStep _step;
    LobbyLessons _lessons;
    const LobbyBottomPanelPresenter& _bottomPanel;
};

// ---- A hand on a button of the lobby. Everything else can be used as well.

struct PointerStep
{
    Template<TutorialView> PointerTemplate{"TutorialPointer"};
    static void Describe(Fields<PointerStep>& fields) { fields("pointerTemplate", &PointerStep::PointerTemplate); }
};

struct PresentTasksButtonAlternativeTutorialStep : PointerStep
{
    static void Describe(Fields<PresentTasksButtonAlternativeTutorialStep>& fields) { fields.Of<PointerStep>(); }
};

class PresentTasksButtonAlternativeTutorialStepPresenter : public ITutorialStepPresenter
{
public:
    PresentTasksButtonAlternativeTutorialStepPresenter(const PresentTasksButtonAlternativeTutorialStep& step,
                                                       UIFrame& frame, const LobbyBottomPanelPresenter& bottomPanel)
        : _step(step)
        , _lessons(frame)
        , _bottomPanel(bottomPanel)
    {
    }
    Task<> PresentAsync(CancellationToken token) override;

private:
    PresentTasksButtonAlternativeTutorialStep _step;
    LobbyLessons _lessons;
    const LobbyBottomPanelPresenter& _bottomPanel;
};

struct PresentPlayButtonTutorialStep : PointerStep
{
    static void Describe(Fields<PresentPlayButtonTutorialStep>& fields) { fields.Of<PointerStep>(); }
};

// It goes as soon as any window opens: the player has found something else.
class PresentPlayButtonTutorialStepPresenter : public ITutorialStepPresenter
{
public:
    PresentPlayButtonTutorialStepPresenter(const PresentPlayButtonTutorialStep& step, UIFrame& frame,
                                           const LobbyBottomPanelPresenter& bottomPanel,
                                           All<IUIFrameWindowPresenter> windows)
        : _step(step)
        , _lessons(frame)
        , _bottomPanel(bottomPanel)
        , _windows(std::move(windows))
    {
    }
    Task<> PresentAsync(CancellationToken token) override;

private:
    PresentPlayButtonTutorialStep _step;
    LobbyLessons _lessons;
    const LobbyBottomPanelPresenter& _bottomPanel;
    All<IUIFrameWindowPresenter> _windows;
};

// ---- The tab that leads to the tournaments

struct PresentContestButtonTutorialStep
{
    Template<TutorialView> ViewTemplate{"LobbyLesson"};
    std::string MessageText;
    static void Describe(Fields<PresentContestButtonTutorialStep>& fields);
};

class PresentContestButtonTutorialStepPresenter : public ITutorialStepPresenter
{
public:
    PresentContestButtonTutorialStepPresenter(PresentContestButtonTutorialStep step, UIFrame& frame,
                                              const LobbyScreensPresenter& screens)
        : _step(std::move(step))
        , _lessons(frame)
        , _screens(screens)
    {
    }
    Task<> PresentAsync(CancellationToken token) override;

private:
    PresentContestButtonTutorialStep _step;
    LobbyLessons _lessons;
    const LobbyScreensPresenter& _screens;
};
}
