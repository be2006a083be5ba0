#pragma once

#include "engine/tasks/task.h"
#include "engine/visuals/camera.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "ui/parts/tooltip.h"

namespace velmora
{
// A sheet over the game that shows the player one thing: a hole in the dark, a hand, a few words. They stay where that
// thing is, whatever it does and whatever shape the window gets. The template says which of them a lesson has, and
// whether the dark takes touches ("touchable"); the hole lets them through. "LevelLesson" and "LobbyLesson" have all.
class BaseTutorialView : public Component
{
public:
    static void Describe(Fields<BaseTutorialView>& fields);

    // A place in the world, as this camera shows it.
    void SetCutOutPosition(Vec2 world, const Camera& camera);
    // One that may move.
    void Follow(std::function<Vec2()> place, const Camera& camera);
    // A widget or a thing of the level. The hole is as large as a widget, with the margin around it. The hand lies in
    // its middle, or on a widget that belongs to it.
    void PointAt(SceneObject& target, SceneObject* hand = nullptr);
    // False once that was taken away or hidden: there is nothing more to show.
    bool IsTargetThere() const { return !_hadTarget || (_target && _target->IsActive()); }
    // Without a text there is no bubble.
    void SetMessageText(const std::string& text);

    float AnimationTransitionTime() const { return _animationTransitionTime; }
    bool IsHidden() const { return _isHidden; }
    virtual Task<> ShowAsync();
    virtual Task<> HideAsync();

protected:
    void Awake() override;
    void OnEnable() override { UpdateCutoutPosition(); }
    void LateUpdate() override { UpdateCutoutPosition(); }

    virtual Task<> ShowAnimationAsync() { return FadeAsync(1); }
    virtual Task<> HideAnimationAsync() { return FadeAsync(0); }
    void UpdateCutoutPosition();

private:
    Task<> FadeAsync(float alpha);
    void FollowTarget();
    void PlaceHand();
    void PlaceWords();
    Rect CutOutRect() const;
    Vec2 OnThisSheet(Vec2 world) const;

    Ref<CanvasGroup> _canvasGroup;
    float _animationTransitionTime = 1;
    Ref<Image> _cutOutImage;
    Ref<SceneObject> _cutOut; // holds the hole's picture, and what lies around it
    float _margin = 20;
    Vec2 _offset;            // of the hole from the place it is for
    Ref<SceneObject> _hand;  // comes from below on the right; turns when there is no room
    Ref<Tooltip> _words;     // on the other side than the hand
    bool _wordsStay = false; // where the template has them

    Ref<SceneObject> _target;
    Ref<SceneObject> _handTarget;
    bool _hadTarget = false;
    Ref<const Camera> _camera; // through which the place is seen; nothing until there is one
    Vec2 _place;
    std::function<Vec2()> _movingPlace;
    bool _isHidden = true;
};

// Shows the sheet until the task ends, what it points at is gone, or the token is cancelled. Then it goes, whatever
// went wrong: nobody is left in the dark. An error in the task reaches the caller. False: the thing was gone first.
Task<bool> ShowUntilAsync(Ref<BaseTutorialView> view, AnyTask done, CancellationToken token);
}
