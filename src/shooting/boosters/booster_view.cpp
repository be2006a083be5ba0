#include "shooting/boosters/booster_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<BoosterShooterAnimator> BoosterShooterAnimatorRegistered;
}

void BoosterShooterAnimator::Describe(Fields<BoosterShooterAnimator>& fields)
{
    fields("initEffect", &BoosterShooterAnimator::_initEffect);
    fields("appearEffect", &BoosterShooterAnimator::_appearEffect);
    fields("shootEffect", &BoosterShooterAnimator::_shootEffect);
}

void BoosterView::Describe(Fields<BoosterView>& fields)
{
    fields("shooterAnimator", &BoosterView::_shooterAnimator);
}
}
