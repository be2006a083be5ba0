#include "economy/coins/coins_top_panel.h"

#include "economy/goods/coins_formatter.h"
#include "engine/base/enum_names.h"
#include "engine/base/log.h"

namespace velmora
{
namespace
{
const RegisterComponent<CoinsTopPanel> CoinsTopPanelRegistered;
}

void CoinsTopPanel::Describe(Fields<CoinsTopPanel>& fields)
{
    fields.Of<HidablePanel>();
    fields("counter", &CoinsTopPanel::_counter)("icon", &CoinsTopPanel::_icon);
    fields("plusButton", &CoinsTopPanel::_plusButton)("plusButtonHolder", &CoinsTopPanel::_plusButtonHolder);
    fields("leftTop", &CoinsTopPanel::_leftTop)("middleTop", &CoinsTopPanel::_middleTop);
}

void CoinsTopPanel::SetCount(int value)
{
    _counter->SetText(CoinsFormatter::Format(value));
}

void CoinsTopPanel::SetLocation(Location location)
{
    auto place = location == Location::LeftTop ? _leftTop : _middleTop;
    auto* content = _icon->Parent();
    if (!place)
        return LogError("{}: Missing data for {} location", "CoinsTopPanel", EnumName(location));
    content->SetPlacement(place->Placement());
}
}
