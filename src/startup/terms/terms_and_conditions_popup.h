#pragma once

#include "engine/widgets/label.h"
#include "engine/widgets/pointer_handlers.h"
#include "ui/windows/base_window.h"

namespace velmora
{
// Greets a new player, who agrees to the terms before anything else. Two links in its text lead to them.
class TermsAndConditionsPopup : public BaseWindow, public IPointerClickHandler
{
public:
    static void Describe(Fields<TermsAndConditionsPopup>& fields);

    Event<> TermsOfUseLinkClicked;
    Event<> PrivacyPolicyLinkClicked;

    void OnPointerClick(const PointerEvent& event) override;

private:
    Ref<Label> _description;
    std::string _termsOfUseLinkId;
    std::string _privacyPolicyLinkId;
};
}
