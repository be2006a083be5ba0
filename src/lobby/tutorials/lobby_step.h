#pragma once

#include "lobby/tutorials/lobby_lessons.h"
#include "tutorials/tutorial_config.h"

namespace velmora
{
// What a tutorial's file says about a step that explains one thing.
struct LessonStep
{
    Template<TutorialView> ViewTemplate{"LobbyLesson"};
    std::string MessageText;
    static void Describe(Fields<LessonStep>& fields)
    {
        fields("viewTemplate", &LessonStep::ViewTemplate);
        fields("messageText", &LessonStep::MessageText);
    }
};

// The same for one that only points at something.
struct PointerStep
{
    Template<TutorialView> PointerTemplate{"TutorialPointer"};
    static void Describe(Fields<PointerStep>& fields) { fields("pointerTemplate", &PointerStep::PointerTemplate); }
};

// Shows something that belongs to another presenter: a button of the lobby, a window's, a tournament.
template <class Step, class Shown>
class LobbyStepPresenter : public ITutorialStepPresenter
{
public:
    LobbyStepPresenter(Step step, UIFrame& frame, Shown& shown)
        : _step(std::move(step))
        , _lessons(frame)
        , _shown(shown)
    {
    }

protected:
    const Step _step;
    const LobbyLessons _lessons;
    Shown& _shown;
};
}
