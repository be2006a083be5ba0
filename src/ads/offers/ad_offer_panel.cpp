/*
 * Ties the panel's button and label to their scene fields, listens to the button and moves the
 * panel under the window's "Frame" object.
 */
#include "ads/offers/ad_offer_panel.h"

namespace velmora
{
namespace
{
const RegisterComponent<AdOfferPanel> AdOfferPanelRegistered;
}

void AdOfferPanel::Describe(Fields<AdOfferPanel>& fields)
{
    fields.Of<BasePanel>()("playAdButton", &AdOfferPanel::_playAdButton)("text", &AdOfferPanel::_text);
}

void AdOfferPanel::AddListeners()
{
    BasePanel::AddListeners();
    _playAdButton->Clicked.Add(this, &AdOfferPanel::OnPlayAdButtonClicked);
}

void AdOfferPanel::PutInto(SceneObject& window)
{
    Object().SetParent(window.Find("Frame"), false);
}
}
