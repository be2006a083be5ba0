/*
 * Shows a number of coins, at once or by a running count, and moves the content to one of two
 * places in the scene. Both ways of setting the number end in Show, which remembers what is on
 * display, so that the next count starts there.
 */
#include "economy/coins/coins_top_panel.h"

#include "economy/goods/coins_formatter.h"
#include "engine/base/enum_names.h"
#include "engine/base/log.h"
#include "engine/tweens/tweens.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
namespace
{
const RegisterComponent<CoinsTopPanel> CoinsTopPanelRegistered;
constexpr float CountingSeconds = 0.5f;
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
    _counting.Kill();
    Show(value);
}

void CoinsTopPanel::CountTo(int value)
{
    // The running count is stopped first, or two would write to the same label. One from 100 to
    // 200 that is interrupted at 150 goes on from 150.
    _counting.Kill();
    _counting =
        Count(*this, _shown, value, CountingSeconds, [this](long long coins) { Show(static_cast<int>(coins)); });
}

void CoinsTopPanel::Show(int value)
{
    _shown = value;
    _counter->SetText(CoinsFormatter::Format(value));
}

void CoinsTopPanel::SetLocation(Location location)
{
    auto place = location == Location::LeftTop ? _leftTop : _middleTop;
    // The icon's parent is moved, not the panel itself.
    auto* content = _icon->Parent();
    if (!place)
        return LogError("{}: Missing data for {} location", ScreenIds::CoinsTopPanel, EnumName(location));
    content->SetPlacement(place->Placement());
}
}
