#pragma once

#include "engine/scene/template.h"
#include "engine/screens/ui_frame.h"
#include "tutorials/tutorial_view.h"

namespace velmora
{
// The player turned to something else before a lesson was over. It comes again in their next visit.
class LessonLeft : public std::runtime_error
{
public:
    LessonLeft()
        : std::runtime_error("the player has turned to something else")
    {
    }
};

// What the steps of the lobby's tutorials show, above its screens and windows. Whatever happens, it goes again.
class LobbyLessons
{
public:
    explicit LobbyLessons(UIFrame& frame)
        : _frame(frame)
    {
    }

    // For lessons that begin together: until no other one is on the screen.
    Task<> WaitForTurnAsync(CancellationToken token) const;
    // For those about the room and what lies around it: until the player looks there, and no window covers it, either.
    Task<> WaitForLobbyAsync(CancellationToken token) const;
    // For those about a window: whether no other one lies over it.
    bool IsInFront(const WindowController& window) const;
    Ref<TutorialView> Create(const Template<TutorialView>& view, const std::string& message) const;
    // Until the task ends. The lesson is left when what it shows is gone or covered by another window before that, and
    // when the player finds no other way out than to tap the dark again and again.
    Task<> ShowAsync(Ref<TutorialView> view, AnyTask done, CancellationToken token) const;
    // For a lesson that is only read: until the player goes on with a press anywhere. One in its first moment, as the
    // second of a double click, was meant for what the lesson has just come over.
    static Task<> WaitForReaderAsync(CancellationToken token);
    // A hand on something that can be used or not.
    Task<> PointAsync(const Template<TutorialView>& pointer, SceneObject& target, AnyTask done,
                      CancellationToken token) const;

private:
    static constexpr int TapsOfDespair = 5;
    static constexpr double SecondsToNotice = 0.8;

    SceneObject& Layer() const { return *_frame->Object().Find("TutorialPanels"); }

    Ref<UIFrame> _frame;
};
}
