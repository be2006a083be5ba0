/*
 * Fills the popup from the room after the active one, and names it for reports after the active
 * one.
 */
#include "rooms/unlock/new_area_popup.h"

#include "engine/widgets/image.h"
#include "engine/widgets/label.h"

#include <fmt/format.h>

namespace velmora
{
void NewAreaPopupPresenter::InitView()
{
    auto& next = _config.RoomsConfigs().at(_model.ActiveRoomIndex() + 1);
    View()->Object().Find("Frame/Picture")->Require<Image>().SetSprite(next.RoomIcon);
    View()->Object().Find("Frame/Heading")->Require<Label>().SetText(next.RoomName);
}

std::string NewAreaPopupBiIdProvider::GetBiId(const std::string&) const
{
    // With RoomIndex 4 this gives "unlock_room_005": counted from one, padded to three digits.
    return fmt::format("unlock_room_{:03}", _model.ActiveRoomConfig().RoomIndex + 1);
}
}
