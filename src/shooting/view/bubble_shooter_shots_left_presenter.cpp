#include "shooting/view/bubble_shooter_shots_left_presenter.h"

namespace velmora
{
void BubbleShooterShotsLeftPresenter::InitializeLevel()
{
    _view = _shooter.View().Object().GetInChildren<BubbleShooterShotsLeftView>(true);
    _view->UpdateShotsLeftText(_model.ShotsLeft());
    ChangeHides(0);
    _model.ShotsLeftChanged.Add(this, &BubbleShooterShotsLeftPresenter::OnShotsLeftChanged);
    _model.ShotsLeftChangeUnlocked.Add(this, &BubbleShooterShotsLeftPresenter::OnShotsLeftChangeUnlocked);
    _shooter.BubbleTaking.Add(this, &BubbleShooterShotsLeftPresenter::OnBubbleTaking);
    _shooter.ShooterReceivedAdditionalBubble.Add(this, &BubbleShooterShotsLeftPresenter::OnAdditionalBubble);
    _level.LevelFailing.Add(this, &BubbleShooterShotsLeftPresenter::OnLevelEnding);
    _level.LevelSucceeding.Add(this, &BubbleShooterShotsLeftPresenter::OnLevelEnding);
}

void BubbleShooterShotsLeftPresenter::ChangeHides(int difference)
{
    _hides = std::max(0, _hides + difference);
    if (_view)
        _hides > 0 ? _view->Hide() : _view->Show();
}

void BubbleShooterShotsLeftPresenter::OnBubbleTaking(GridItemType type)
{
    _model.DecrementShotsLeft();
    _logger.Debug("Bubble taken from shooter, gridItemType=\"{}\" ShotsLeft=\"{}\"", EnumName(type),
                  _model.ShotsLeft());
}

void BubbleShooterShotsLeftPresenter::OnAdditionalBubble(GridItemType type)
{
    _model.IncrementShotsLeft();
    _logger.Debug("Bubble added to shooter, gridItemType=\"{}\" ShotsLeft=\"{}\"", EnumName(type), _model.ShotsLeft());
}

void BubbleShooterShotsLeftPresenter::OnShotsLeftChanged(int shots, int)
{
    _view->UpdateShotsLeftText(shots);
    if (shots <= MovesForReminder && _canPlayReminderAnimation)
        _view->PlayReminderEffect();
}
}
