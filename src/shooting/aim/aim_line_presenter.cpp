#include "shooting/aim/aim_line_presenter.h"

#include "grid/bubble_events.h"
#include "grid/views/i_bubble_view.h"

namespace velmora
{
void AimLinePresenter::InitializeLevel()
{
    _view = _level.Object().GetInChildren<AimLineView>(true);
    _view->Hide();
    MessageDispatcher::AddListener(BubbleEvents::Aiming, this, &AimLinePresenter::OnAiming);
    MessageDispatcher::AddListener(BubbleEvents::AimingPositionChanged, this,
                                   &AimLinePresenter::OnAimingPositionChanged);
    MessageDispatcher::AddListener(BubbleEvents::AimingFinished, this, &AimLinePresenter::OnAimingFinished);
    MessageDispatcher::AddListener(BubbleEvents::ChangedShooterBubble, this, &AimLinePresenter::OnChangedShooterBubble);
}

void AimLinePresenter::OnAimingPositionChanged()
{
    _view->SetPoints(_aim.Points());
    _view->SetTarget(_aim.VisualEdgePosition());
}

void AimLinePresenter::OnChangedShooterBubble(const Message& message)
{
    if (message.HasData())
        _view->SetColor(message.Data<ChangedShooterBubbleMessagePayload>().Bubble->Type());
}
}
