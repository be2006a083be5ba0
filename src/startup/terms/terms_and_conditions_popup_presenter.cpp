/*
 * Connects the popup with the world outside: its link events open the legal pages, and its
 * continue button stores the agreement in the init model. TestLabRunner waits for that same flag.
 */
#include "startup/terms/terms_and_conditions_popup_presenter.h"

#include "engine/outside/open_url.h"
#include "engine/scene/settings.h"

namespace velmora
{
void LegalPages::Describe(Fields<LegalPages>& fields)
{
    fields("termsOfUse", &LegalPages::TermsOfUse)("privacyPolicy", &LegalPages::PrivacyPolicy);
}

void TermsAndConditionsPopupPresenter::InitView()
{
    Listen(View()->TermsOfUseLinkClicked, &TermsAndConditionsPopupPresenter::OnTermsOfUseLinkClicked);
    Listen(View()->PrivacyPolicyLinkClicked, &TermsAndConditionsPopupPresenter::OnPrivacyPolicyLinkClicked);
}

void TermsAndConditionsPopupPresenter::OnTermsOfUseLinkClicked()
{
    // Looked up at each click, so the presenter keeps no copy of the address.
    OpenUrl(FindSettings<LegalPages>("legal_pages")->TermsOfUse);
}

void TermsAndConditionsPopupPresenter::OnPrivacyPolicyLinkClicked()
{
    OpenUrl(FindSettings<LegalPages>("legal_pages")->PrivacyPolicy);
}

void TermsAndConditionsPopupPresenter::OnContinueButtonClicked()
{
    BaseWindowPresenter::OnContinueButtonClicked();
    // Without this flag the terms count as not agreed.
    _initModel.SetIsTermsAndConditionsAgreed(true);
}
}
