/*
 * Turns a click on the popup's text into one of two events. The label tells which link lies under
 * the pointer, and its id is compared with the two ids that Describe reads from the popup's data;
 * the presenter listens and opens the page.
 */
#include "startup/terms/terms_and_conditions_popup.h"

#include "engine/base/log.h"

namespace velmora
{
namespace
{
const RegisterComponent<TermsAndConditionsPopup> TermsAndConditionsPopupRegistered;
}

void TermsAndConditionsPopup::Describe(Fields<TermsAndConditionsPopup>& fields)
{
    fields.Of<BaseWindow>()("description", &TermsAndConditionsPopup::_description);
    fields("termsOfUseLinkId", &TermsAndConditionsPopup::_termsOfUseLinkId);
    fields("privacyPolicyLinkId", &TermsAndConditionsPopup::_privacyPolicyLinkId);
}

void TermsAndConditionsPopup::OnPointerClick(const PointerEvent& event)
{
    auto linkId = _description->LinkAt(event.world);
    // A click beside the links is ordinary and no error.
    if (!linkId)
        return;
    if (*linkId == _termsOfUseLinkId)
        TermsOfUseLinkClicked();
    else if (*linkId == _privacyPolicyLinkId)
        PrivacyPolicyLinkClicked();
    else
        LogError("Unhandled link, linkId={}", *linkId);
}
}
