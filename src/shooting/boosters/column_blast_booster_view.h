#pragma once

#include "shooting/aim/aim_helper.h"
#include "shooting/aim/i_aim_model.h"
#include "shooting/boosters/booster_view.h"
#include "shooting/boosters/i_column_blast_booster_view.h"

namespace velmora
{
// What flies through the grid.
class ColumnBoosterAnimator : public Component, public IColumnBoosterAnimator
{
public:
    static void Describe(Fields<ColumnBoosterAnimator>& fields);

    SceneObject& RotateTransform() const { return *_rotateTransform; }
    Task<> ActiveAnimation() const override { return _activeAnimation; }
    // By way of all these places, at an even pace.
    void Shoot(const std::vector<Vec2>& translatePoints, CancellationToken token, float flyDuration);

private:
    Ref<SceneObject> _moveTransform;
    Ref<SceneObject> _rotateTransform;
    Ref<Effect> _prepareEffect;
    Task<> _activeAnimation = DoneTask();
};

// The column blast flies on by itself. What was seen of it in the shooter, and the flight, outlive the bubble.
class ColumnBlastBoosterView : public BoosterView, public IColumnBlastBoosterView
{
public:
    static void Describe(Fields<ColumnBlastBoosterView>& fields);

    IColumnBoosterAnimator& BoosterAnimator() const override { return *_boosterAnimator; }
    void Shoot(const std::vector<Vec2>& translatePoints, Vec2 heading, CancellationToken token);

private:
    static Task<> EndAsync(Ref<ColumnBoosterAnimator> flight, Ref<BoosterShooterAnimator> shooter);

    Ref<ColumnBoosterAnimator> _boosterAnimator;
};

// Turns the column blast in the shooter the way the player aims.
class ColumnShooterRotator : public Component
{
public:
    // Where one doesn't aim by dragging, it stays as it is.
    void Construct(AimHelper* helper, IBubbleShooterView* shooter, IAimModel* aim);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnMoved();
    void OnAimingFinished();

    AimHelper* _helper = nullptr;
    IBubbleShooterView* _shooter = nullptr;
    IAimModel* _aim = nullptr;
};
}
