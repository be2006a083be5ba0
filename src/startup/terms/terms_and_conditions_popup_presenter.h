#pragma once

#include "startup/init/init_model.h"
#include "startup/terms/terms_and_conditions_popup.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// The pages of the game's maker, from assets/settings/legal_pages.json.
struct LegalPages
{
    std::string TermsOfUse;
    std::string PrivacyPolicy;
    static void Describe(Fields<LegalPages>& fields);
};

// Remembers that the player has agreed, so that they are asked once.
class TermsAndConditionsPopupPresenter : public BaseWindowPresenter<TermsAndConditionsPopup>
{
public:
    TermsAndConditionsPopupPresenter(UIFrame& frame, IInitModel& initModel)
        : BaseWindowPresenter(frame, ScreenIds::TermsAndConditionsPopup)
        , _initModel(initModel)
    {
    }

protected:
    void InitView() override;
    void OnContinueButtonClicked() override;

private:
    void OnTermsOfUseLinkClicked();
    void OnPrivacyPolicyLinkClicked();

    IInitModel& _initModel;
};
}
