/*
 * Fills the popup that explains the boosters, and swaps its bag of blasts picture when the opener
 * passes a sprite along.
 */
#include "round/pre_level_boosters/panel/pre_level_booster_info_presenter.h"

namespace velmora
{
namespace
{
const RegisterComponent<PreLevelBoosterInfoPopup> PreLevelBoosterInfoPopupRegistered;
}

void PreLevelBoosterInfoPopup::Describe(Fields<PreLevelBoosterInfoPopup>& fields)
{
    fields.Of<BaseWindow>()("bagOfBlasts", &PreLevelBoosterInfoPopup::_bagOfBlasts);
}

void PreLevelBoosterInfoPopup::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    // Without properties, or with an empty sprite in them, the picture stays as it is.
    auto* properties = WindowProperties<PreLevelBoosterInfoPopupWindowProperties>();
    if (properties && properties->BagOfBlastsSprite)
        _bagOfBlasts->SetSprite(properties->BagOfBlastsSprite);
}
}
