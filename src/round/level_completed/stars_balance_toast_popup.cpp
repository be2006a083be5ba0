/*
 * Registers the star counter popup as a component and binds its star target, balance label and
 * arrival effect to named fields.
 */
#include "round/level_completed/stars_balance_toast_popup.h"

namespace velmora
{
namespace
{
const RegisterComponent<StarsBalanceToastPopup> StarsBalanceToastPopupRegistered;
}

void StarsBalanceToastPopup::Describe(Fields<StarsBalanceToastPopup>& fields)
{
    fields.Of<PanelController>()("starTarget", &StarsBalanceToastPopup::_starTarget);
    fields("balance", &StarsBalanceToastPopup::_balance)("arrivalEffect", &StarsBalanceToastPopup::_arrivalEffect);
}
}
